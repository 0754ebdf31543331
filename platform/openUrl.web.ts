import type * as phone from './openUrl';
import { isSafeUrl, isSecureUrl } from './safeUrl';

export const openUrl: typeof phone.openUrl = async (url) => {
  if (!isSafeUrl(url)) throw new Error('This link can’t be opened.');
  const opened = /^http/i.test(url) ? window.open(url, '_blank') : null;
  // Through `opener`, the new page could navigate this one.
  if (opened) opened.opener = null;
  // For email and phone links, and for web pages if the browser has blocked the new window.
  else location.assign(url);
};

export const openUrlWithReturn: typeof phone.openUrlWithReturn = async (url) => {
  if (!isSecureUrl(url)) throw new Error('This link can’t be opened.');
  location.assign(url);
};

export const openProviderSignInPage: typeof phone.openProviderSignInPage = async (url) => {
  await openUrlWithReturn(url);
  return null;
};
