/*
 * Builds and reads addresses on the page's own origin; any other origin gives null.
 */
import type * as phone from './returnAddress';

export const returnAddress: typeof phone.returnAddress = (path) => `${location.origin}/${path}`;

export const returnPath: typeof phone.returnPath = (address) => {
  if (!URL.canParse(address)) return null;
  const { origin, pathname } = new URL(address);
  // `/auth/callback/` becomes `auth/callback`, and `/` becomes an empty string, not null.
  return origin === location.origin ? pathname.replace(/^\/+|(?<!\/)\/+$/g, '') : null;
};
