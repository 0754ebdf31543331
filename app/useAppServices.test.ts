import { resetPaymentSheetCustomer } from '@stripe/stripe-react-native';
import { putAwayAll } from '@/core/session/putAway';
import './useAppServices';

jest.mock('@stripe/stripe-react-native', () => ({ resetPaymentSheetCustomer: jest.fn() }));
jest.mock('@/platform/push', () => ({ dismissPushes() {} }));

test('the card sheet forgets who signs out, but not whose session was over', async () => {
  await putAwayAll(false);
  expect(resetPaymentSheetCustomer).not.toHaveBeenCalled();
  await putAwayAll(true);
  expect(resetPaymentSheetCustomer).toHaveBeenCalledTimes(1);
});
