import Constants from 'expo-constants';
import { isRelease, marketplacePort } from './build';

/** Where the marketplace on the developer's machine answers; null in a release build. */
export function localMarketplace(): string | null {
  if (isRelease) return null;
  // A phone reaches the developer's machine by the address from which it loaded the script.
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${marketplacePort}`;
}
