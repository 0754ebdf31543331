import { deviceStorage } from '@/platform/deviceStorage';

const KEY = 'velostra.linkAskedAt';
/** As long as the links in e-mails work. */
const LIFETIME = 24 * 3_600_000;

/** Notes that somebody here has asked for a link that signs in: by e-mail, or from another service's page. */
export const markLinkRequested = (): Promise<void> =>
  deviceStorage.setItem(KEY, String(Date.now())).catch(() => {});

/** Anybody can send a link. One that was asked for here needs no second question. */
export async function wasLinkRequested(): Promise<boolean> {
  const requestedAt = Number(await deviceStorage.getItem(KEY).catch(() => null));
  return requestedAt > Date.now() - LIFETIME;
}

export const clearLinkRequest = (): Promise<void> => deviceStorage.removeItem(KEY).catch(() => {});
