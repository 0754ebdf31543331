/** The address by which a page outside the app leads back to it. */
export const returnAddress = (path: string): string => `velostra://${path}`;

/** The path within the app that a return address names, or null for any other address. */
export function returnPath(address: string): string | null {
  const match = /^velostra:\/\/([^?#]*)/i.exec(address);
  return match ? (match[1] ?? '').replace(/\/+$/, '') : null;
}
