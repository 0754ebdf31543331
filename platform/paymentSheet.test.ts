import { presentPaymentSheet } from '@stripe/stripe-react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { preparePaymentSheet } from './paymentSheet';

jest.mock('@stripe/stripe-react-native', () => ({
  initPaymentSheet: async () => ({}),
  presentPaymentSheet: jest.fn(async () => ({})),
}));

test('a sheet that is ready while another app is in front opens on return', async () => {
  jest.replaceProperty(AppState, 'currentState', 'background');
  const listen = jest.spyOn(AppState, 'addEventListener');
  const open = await preparePaymentSheet({ colours: {} } as Parameters<typeof preparePaymentSheet>[0]);
  const outcome = open();
  await new Promise(process.nextTick);
  expect(presentPaymentSheet).not.toHaveBeenCalled();
  const change = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  change('active');
  expect(await outcome).toBe('paid');
});
