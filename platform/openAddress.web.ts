import type * as phone from './openAddress';
import { isSafeAddress } from './safeAddress';

export const openAddress: typeof phone.openAddress = async (address) => {
  if (!isSafeAddress(address)) throw new Error('This address can’t be opened.');
  if (!address.startsWith('http')) location.assign(address);
  // A browser blocks new windows that open after a wait; this tab then takes the page.
  else if (!window.open(address, '_blank')) location.assign(address);
};

export const openReturningPage: typeof phone.openReturningPage = async (address) => {
  if (!isSafeAddress(address)) throw new Error('This address can’t be opened.');
  location.assign(address);
};
