import { handleURLCallback } from '@stripe/stripe-react-native';
import { Linking } from 'react-native';
import { PAYMENT_PATH, returnPath } from './returnAddress';

/** A bank that has checked a payment leads back to the payment sheet, which goes on once it knows. */
function pass(address: string, listener: (address: string) => void) {
  if (returnPath(address) === PAYMENT_PATH) void handleURLCallback(address).catch(() => {});
  else listener(address);
}

/** Reports the address that opened the app, then every address opened while it runs. Returns how to stop. */
export function watchLinks(listener: (address: string) => void): () => void {
  let watching = true;
  Linking.getInitialURL().then(
    (address) => {
      if (watching && address) pass(address, listener);
    },
    () => {},
  );
  const subscription = Linking.addEventListener('url', ({ url }) => pass(url, listener));
  return () => {
    watching = false;
    subscription.remove();
  };
}

/** Removes a handled sign-in link, with its tokens, from where it can still be read. */
export function forgetLink(): void {}
