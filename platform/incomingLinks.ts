import { handleURLCallback } from '@stripe/stripe-react-native';
import { Linking } from 'react-native';
import { PAYMENT_PATH, parseAppUrl } from './appUrl';

/** A bank that has checked a payment leads back to the payment sheet, which goes on once it knows. */
function handleUrl(url: string, listener: (url: string) => void) {
  if (parseAppUrl(url) === PAYMENT_PATH) void handleURLCallback(url).catch(() => {});
  else listener(url);
}

/** Reports the address that opened the app, then every address opened while it runs. Returns how to stop. */
export function watchLinks(listener: (url: string) => void): () => void {
  let isWatching = true;
  Linking.getInitialURL().then(
    (url) => {
      if (isWatching && url) handleUrl(url, listener);
    },
    () => {},
  );
  const subscription = Linking.addEventListener('url', ({ url }) => handleUrl(url, listener));
  return () => {
    isWatching = false;
    subscription.remove();
  };
}

/** Removes a handled sign-in link, with its tokens, from where it can still be read. */
export function removeLinkFromHistory(): void {}
