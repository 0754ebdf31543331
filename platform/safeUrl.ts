import { getDevServerUrl } from './devServerUrl';

const getProtocol = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '');

/** Whether `openUrl` may open a URL. A `javascript:` URL, for example, could run a script. */
export const isSafeUrl = (url: string): boolean =>
  ['https:', 'http:', 'mailto:', 'tel:'].includes(getProtocol(url));

/** Whether a URL uses HTTPS. The dev server may also use HTTP. */
export const isSecureUrl = (url: string): boolean =>
  getProtocol(url) === 'https:' ||
  (getProtocol(url) === 'http:' && new URL(url).origin === getDevServerUrl());
