import { getDevServerUrl } from './devServerUrl';

const getProtocol = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '');

/** Whether a URL from outside may be opened. Other schemes could start another app or run a script. */
export const isSafeUrl = (url: string): boolean =>
  ['https:', 'http:', 'mailto:', 'tel:'].includes(getProtocol(url));

/**
 * Whether a page may take part in the app's own processes, such as sign-in. Only the dev server may use HTTP for that.
 */
export const isSecureUrl = (url: string): boolean =>
  getProtocol(url) === 'https:' ||
  (getProtocol(url) === 'http:' && new URL(url).origin === getDevServerUrl());
