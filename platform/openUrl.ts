import { Linking, Platform } from 'react-native';
import { createAppUrl } from './appUrl';
import { isSafeUrl, isSecureUrl } from './safeUrl';

/** Hands an address to the system: its browser, mail or telephone app. */
export async function openUrl(url: string): Promise<void> {
  if (!isSafeUrl(url)) throw new Error('This link can’t be opened.');
  await Linking.openURL(url);
}

/** Opens a page that ends by leading back to the app, such as a payout set-up. */
export async function openUrlWithReturn(url: string): Promise<void> {
  if (!isSecureUrl(url)) throw new Error('This link can’t be opened.');
  await Linking.openURL(url);
}

/**
 * Opens another service's page to sign in there. Apple wants it within the app: what leads back is then given here, and
 * to nobody else. Elsewhere it comes as a link. Null when the person has closed the page.
 */
export async function openSignInPage(url: string): Promise<string | null> {
  if (Platform.OS !== 'ios') {
    await openUrlWithReturn(url);
    return null;
  }
  if (!isSecureUrl(url)) throw new Error('This link can’t be opened.');
  const { openAuthSessionAsync } = require('expo-web-browser') as typeof import('expo-web-browser');
  const result = await openAuthSessionAsync(url, createAppUrl(''));
  return result.type === 'success' ? result.url : null;
}
