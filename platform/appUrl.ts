/** On iOS, a bank redirects to this path after it has checked a payment. */
export const PAYMENT_PATH = 'payment';

/** Returns a URL that opens the app. */
export const createAppUrl = (path: string): string => `velostra://${path}`;

/** Returns the path of a URL like those from `createAppUrl`, or null for any other URL. */
export function parseAppUrl(url: string): string | null {
  const match = /^velostra:\/\/([^?#]*)/i.exec(url);
  // Without the lookbehind, this would be slow for a URL with thousands of slashes, which anyone could send.
  return match ? (match[1] ?? '').replace(/(?<!\/)\/+$/, '') : null;
}
