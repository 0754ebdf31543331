import type * as phone from './appUrl';

export const createAppUrl: typeof phone.createAppUrl = (path) => `${location.origin}/${path}`;

export const parseAppUrl: typeof phone.parseAppUrl = (url) => {
  if (!URL.canParse(url)) return null;
  const { origin, pathname } = new URL(url);
  return origin === location.origin ? pathname.replace(/^\/+|(?<!\/)\/+$/g, '') : null;
};
