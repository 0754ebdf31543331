import { deviceStorage } from '@/platform/deviceStorage';
import { useAuthStore } from './authStore';
import { markLinkRequested, wasLinkRequested } from './linkRequest';

const KEY = 'velostra.openAfterSignIn';

/** As long as the app goes on running, its store knows better. */
let isInMemory = false;

/**
 * Keeps what is to be opened after a sign-in that ends elsewhere: on a provider's page, which takes the place of the app,
 * or by the link in an e-mail, which may start the app anew or open another tab.
 */
export async function saveRedirect(): Promise<void> {
  isInMemory = true;
  await markLinkRequested();
  const { postLoginRedirect, redirectOwner } = useAuthStore.getState();
  await deviceStorage.setItem(KEY, JSON.stringify({ postLoginRedirect, redirectOwner })).catch(() => {});
}

/** Brings it back where the app has started anew. */
export async function restoreRedirect(): Promise<void> {
  const storedRedirect = await deviceStorage.getItem(KEY).catch(() => null);
  await deviceStorage.removeItem(KEY).catch(() => {});
  if (storedRedirect && !isInMemory && (await wasLinkRequested()))
    useAuthStore.setState(JSON.parse(storedRedirect));
}
