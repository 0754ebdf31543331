import { deviceStorage } from '@/platform/deviceStorage';
import { useAuthStore } from './authStore';
import { markLinkRequested, wasLinkRequested } from './linkRequest';

const KEY = 'velostra.openAfterSignIn';

/**
 * Whether `saveRedirect` was called since the app started. If so, `restoreRedirect` doesn't change the auth store, where
 * the redirect may have been replaced or used since.
 */
let isInMemory = false;

/**
 * Stores `postLoginRedirect` for a sign-in that continues with an emailed link or on another service's page. The app
 * may restart before the user returns, or continue in another tab.
 */
export async function saveRedirect(): Promise<void> {
  isInMemory = true;
  await markLinkRequested();
  const { postLoginRedirect, redirectOwner } = useAuthStore.getState();
  await deviceStorage.setItem(KEY, JSON.stringify({ postLoginRedirect, redirectOwner })).catch(() => {});
}

export async function restoreRedirect(): Promise<void> {
  const storedRedirect = await deviceStorage.getItem(KEY).catch(() => null);
  await deviceStorage.removeItem(KEY).catch(() => {});
  if (storedRedirect && !isInMemory && (await wasLinkRequested()))
    useAuthStore.setState(JSON.parse(storedRedirect));
}
