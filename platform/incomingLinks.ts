import { handleURLCallback } from '@stripe/stripe-react-native';
import { Linking } from 'react-native';
import { PAYMENT_PATH, parseAppUrl } from './appUrl';

/** On iOS, a bank redirects to `PAYMENT_PATH` after it has checked a payment, and the payment sheet needs that URL. */
function handleUrl(url: string, listener: (url: string) => void) {
  if (parseAppUrl(url) === PAYMENT_PATH) void handleURLCallback(url).catch(() => {});
  else listener(url);
}

/**
 * Calls `listener` with the URL that opened the app, and with each later one, except for those of the payment sheet.
 * Returns an unsubscribe function.
 */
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

/** Removes a sign-in link and its tokens from the browser's address bar and history. */
export function removeLinkFromHistory(): void {}
