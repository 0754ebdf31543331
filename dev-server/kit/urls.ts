import { URL } from 'node:url';

const LOCAL_HOST =
  /^(localhost|[\w-]+\.local|127(\.\d{1,3}){3}|10(\.\d{1,3}){3}|192\.168(\.\d{1,3}){2}|172\.(1[6-9]|2\d|3[01])(\.\d{1,3}){2}|\[::1\])$/;

export function isLocalUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  return (protocol === 'http:' || protocol === 'https:') && LOCAL_HOST.test(hostname);
}

/** Whether sign-in and payout pages may redirect to this URL. Only URLs of the app and local URLs are allowed. */
export function isAllowedRedirect(url: string): boolean {
  return URL.canParse(url) && (new URL(url).protocol === 'velostra:' || isLocalUrl(url));
}

const INTERNAL_DOMAIN = /\.(local|localhost|internal|intranet|lan|home|corp)$/;

/** Whether the server may send requests to this URL. Internal hosts, IP addresses and plain HTTP aren't allowed. */
export function isPublicUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname, username, password } = new URL(url);
  const isName = /^([a-z0-9-]+\.)+[a-z][a-z0-9-]*$/.test(hostname) && !INTERNAL_DOMAIN.test(hostname);
  return protocol === 'https:' && isName && !username && !password;
}
