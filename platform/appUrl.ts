/** Where a bank's own page leads back to. */
export const PAYMENT_PATH = 'payment';

/** The address by which a page outside the app leads back to it. */
export const createAppUrl = (path: string): string => `velostra://${path}`;

/** The path within the app that a return address names, or null for any other address. */
export function parseAppUrl(url: string): string | null {
  const match = /^velostra:\/\/([^?#]*)/i.exec(url);
  // Looks at each run of slashes once: anybody can send a link, and one full of them would hold up the app.
  return match ? (match[1] ?? '').replace(/(?<!\/)\/+$/, '') : null;
}
