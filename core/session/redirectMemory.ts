import { secureStorage } from '@/platform/secureStorage';
import { useAuthStore } from './authStore';
import { awaitLink } from './awaitedLink';

const KEY = 'velostra.openAfterSignIn';

/** As long as the app goes on running, its store knows better. */
let isKeptInStore = false;

/** Keeps what is to be opened after the sign-in while a provider's page takes the place of the app. */
export async function keepRedirect(): Promise<void> {
  isKeptInStore = true;
  await awaitLink();
  const { postLoginRedirect, redirectOwner } = useAuthStore.getState();
  await secureStorage.setItem(KEY, JSON.stringify({ postLoginRedirect, redirectOwner })).catch(() => {});
}

/** Brings it back after the app has started anew. */
export async function restoreRedirect(): Promise<void> {
  const kept = await secureStorage.getItem(KEY).catch(() => null);
  await secureStorage.removeItem(KEY).catch(() => {});
  if (kept && !isKeptInStore) useAuthStore.setState(JSON.parse(kept));
}
