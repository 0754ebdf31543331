/*
 * Checks how `watchLinks` divides URLs: the payment redirect goes to Stripe's mocked handler, and
 * the others to the listener.
 */
import { handleURLCallback } from '@stripe/stripe-react-native';
import { Linking } from 'react-native';
import { watchLinks } from './incomingLinks';

jest.mock('@stripe/stripe-react-native', () => ({ handleURLCallback: jest.fn(async () => true) }));

test('passes a bank’s redirect only to the payment sheet', async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('velostra://settings');
  const listen = jest.spyOn(Linking, 'addEventListener');
  const listener = jest.fn();
  watchLinks(listener);
  // Lets the promise of `getInitialURL` settle first, so that the opening URL precedes the later
  // ones in the listener's calls.
  await new Promise(process.nextTick);
  // The handler that `watchLinks` registered, called directly in place of a real link.
  const receive = listen.mock.lastCall?.[1] as (event: { url: string }) => void;
  receive({ url: 'velostra://payment?payment_intent=pi_1' });
  receive({ url: 'velostra://messages' });
  expect(jest.mocked(handleURLCallback).mock.calls).toEqual([['velostra://payment?payment_intent=pi_1']]);
  expect(listener.mock.calls).toEqual([['velostra://settings'], ['velostra://messages']]);
});
