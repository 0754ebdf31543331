import { deviceStorage } from '@/platform/deviceStorage';

const KEY = 'velostra.linkAskedAt';
const LIFETIME = 24 * 3_600_000;

/** Remembers that the user has requested a sign-in link, by email or from another service. */
export const markLinkRequested = (): Promise<void> =>
  deviceStorage.setItem(KEY, String(Date.now())).catch(() => {});

/**
 * Whether a sign-in link was requested on this device recently, and none has been used since. If not, don't trust a
 * link: anyone can send one.
 */
export async function wasLinkRequested(): Promise<boolean> {
  const requestedAt = Number(await deviceStorage.getItem(KEY).catch(() => null));
  return requestedAt > Date.now() - LIFETIME;
}

export const clearLinkRequest = (): Promise<void> => deviceStorage.removeItem(KEY).catch(() => {});
