import { getDevServerUrl } from './devServerUrl';

const getProtocol = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '');

/**
 * Whether an address from outside may be handed to the system: pages, e-mail and telephone links. Anything else could
 * start another app or run a script.
 */
export const isSafeUrl = (url: string): boolean =>
  ['https:', 'http:', 'mailto:', 'tel:'].includes(getProtocol(url));

/** Whether a page may do a part of the app's own work: only over https, though the local marketplace speaks http. */
export const isSecureUrl = (url: string): boolean =>
  getProtocol(url) === 'https:' ||
  (getProtocol(url) === 'http:' && new URL(url).origin === getDevServerUrl());
