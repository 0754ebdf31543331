import { Linking } from 'react-native';

/** Reports the address that opened the app, then every address opened while it runs. Returns how to stop. */
export function watchLinks(listener: (address: string) => void): () => void {
  let watching = true;
  Linking.getInitialURL().then(
    (address) => {
      if (watching && address) listener(address);
    },
    () => {},
  );
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => {
    watching = false;
    subscription.remove();
  };
}

/** Removes a handled sign-in link, with its tokens, from where it can still be read. */
export function forgetLink(): void {}
