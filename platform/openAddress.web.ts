import type * as phone from './openAddress';
import { isSafeAddress, isSafePage } from './safeAddress';

export const openAddress: typeof phone.openAddress = async (address) => {
  if (!isSafeAddress(address)) throw new Error('This address can’t be opened.');
  const opened = /^http/i.test(address) ? window.open(address, '_blank') : null;
  // The new page gets no hold on this one.
  if (opened) opened.opener = null;
  // A browser blocks new windows that open after a wait; this tab then takes the page.
  else location.assign(address);
};

export const openReturningPage: typeof phone.openReturningPage = async (address) => {
  if (!isSafePage(address)) throw new Error('This address can’t be opened.');
  location.assign(address);
};

export const openSignInPage: typeof phone.openSignInPage = async (address) => {
  await openReturningPage(address);
  return null;
};
