import { URL } from 'node:url';

const LOCAL_HOST =
  /^(localhost|[\w-]+\.local|127(\.\d{1,3}){3}|10(\.\d{1,3}){3}|192\.168(\.\d{1,3}){2}|172\.(1[6-9]|2\d|3[01])(\.\d{1,3}){2}|\[::1\])$/;

/** A page or server of this machine or its own network. */
export function isLocalUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  return (protocol === 'http:' || protocol === 'https:') && LOCAL_HOST.test(hostname);
}

/** Where a sign-in, e-mail or payment page may lead back to: the app itself, or its browser form. */
export function isAllowedRedirect(url: string): boolean {
  return URL.canParse(url) && (new URL(url).protocol === 'velostra:' || isLocalUrl(url));
}
