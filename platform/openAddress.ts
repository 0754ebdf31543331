import { Linking } from 'react-native';
import { isSafeAddress, isSafePage } from './safeAddress';

/** Hands an address to the system: its browser, mail or telephone app. */
export async function openAddress(address: string): Promise<void> {
  if (!isSafeAddress(address)) throw new Error('This address can’t be opened.');
  await Linking.openURL(address);
}

/** Opens a page that ends by leading back to the app, such as an outside sign-in or a payout set-up. */
export async function openReturningPage(address: string): Promise<void> {
  if (!isSafePage(address)) throw new Error('This address can’t be opened.');
  await Linking.openURL(address);
}
