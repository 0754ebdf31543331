import { Linking, Platform } from 'react-native';
import { returnAddress } from './returnAddress';
import { isSafeAddress, isSafePage } from './safeAddress';

/** Hands an address to the system: its browser, mail or telephone app. */
export async function openAddress(address: string): Promise<void> {
  if (!isSafeAddress(address)) throw new Error('This address can’t be opened.');
  await Linking.openURL(address);
}

/** Opens a page that ends by leading back to the app, such as a payout set-up. */
export async function openReturningPage(address: string): Promise<void> {
  if (!isSafePage(address)) throw new Error('This address can’t be opened.');
  await Linking.openURL(address);
}

/**
 * Opens another service's page to sign in there. Apple wants it within the app: what leads back is then given here, and
 * to nobody else. Elsewhere it comes as a link. Null when the person has closed the page.
 */
export async function openSignInPage(address: string): Promise<string | null> {
  if (Platform.OS !== 'ios') {
    await openReturningPage(address);
    return null;
  }
  if (!isSafePage(address)) throw new Error('This address can’t be opened.');
  const { openAuthSessionAsync } = require('expo-web-browser') as typeof import('expo-web-browser');
  const result = await openAuthSessionAsync(address, returnAddress(''));
  return result.type === 'success' ? result.url : null;
}
