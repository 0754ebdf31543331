import { Linking, Platform } from 'react-native';
import { createAppUrl } from './appUrl';
import { isSafeUrl, isSecureUrl } from './safeUrl';

export async function openUrl(url: string): Promise<void> {
  if (!isSafeUrl(url)) throw new Error('This link can’t be opened.');
  await Linking.openURL(url);
}

/** Opens a page that later redirects back to the app, for example to set up payouts. */
export async function openUrlWithReturn(url: string): Promise<void> {
  if (!isSecureUrl(url)) throw new Error('This link can’t be opened.');
  await Linking.openURL(url);
}

/**
 * Opens the sign-in page of another service. On iOS, the page opens within the app, as Apple requires. The function
 * returns the redirect URL, or null if the user has closed the page. On other platforms, it returns null, and
 * `watchLinks` reports the redirect URL.
 */
export async function openProviderSignInPage(url: string): Promise<string | null> {
  if (Platform.OS !== 'ios') {
    await openUrlWithReturn(url);
    return null;
  }
  if (!isSecureUrl(url)) throw new Error('This link can’t be opened.');
  const { openAuthSessionAsync } = require('expo-web-browser') as typeof import('expo-web-browser');
  const result = await openAuthSessionAsync(url, createAppUrl(''));
  return result.type === 'success' ? result.url : null;
}
