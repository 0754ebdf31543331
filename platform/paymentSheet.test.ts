/*
 * Checks when the payment sheet opens and when its remembered customer is reset, with Stripe's
 * functions mocked to succeed.
 */
import { presentPaymentSheet, resetPaymentSheetCustomer } from '@stripe/stripe-react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { preparePaymentSheet } from './paymentSheet';

jest.mock('@stripe/stripe-react-native', () => ({
  // A result without `error` counts as success.
  initPaymentSheet: async () => ({}),
  presentPaymentSheet: jest.fn(async () => ({})),
  resetPaymentSheetCustomer: jest.fn(async () => null),
}));

/**
 * `colours` can be empty but not absent, because `preparePaymentSheet` passes it to
 * `Object.entries`.
 */
const prepareFor = (customerId: string) =>
  preparePaymentSheet({ customerId, colours: {} } as Parameters<typeof preparePaymentSheet>[0]);

test('opens the payment sheet when the app returns to the foreground', async () => {
  jest.replaceProperty(AppState, 'currentState', 'background');
  const listen = jest.spyOn(AppState, 'addEventListener');
  const open = await prepareFor('ann');
  const outcome = open();
  // Gives a sheet that doesn't wait for the foreground time to open, so that the next check would
  // catch it.
  await new Promise(process.nextTick);
  expect(presentPaymentSheet).not.toHaveBeenCalled();
  const change = listen.mock.calls[0]?.[1] as (state: AppStateStatus) => void;
  change('active');
  expect(await outcome).toBe('paid');
});

test('resets the payment sheet’s customer only if another user pays', async () => {
  const resets: number[] = [];
  for (const payer of ['ann', 'ann', 'bob', 'ann']) {
    jest.mocked(resetPaymentSheetCustomer).mockClear();
    await prepareFor(payer);
    resets.push(jest.mocked(resetPaymentSheetCustomer).mock.calls.length);
  }
  // The first count depends on whether the test above has already stored 'ann', so it is left out.
  // Then ann after ann gives 0, bob after ann 1, and ann after bob 1.
  expect(resets.slice(1)).toEqual([0, 1, 1]);
});
