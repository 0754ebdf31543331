import { getBundleOrigin } from 'expo/internal/bundle-origin';
import { devServerPort, isRelease } from './build';

/** Where the marketplace on the developer's machine answers; null in a release build. */
export function getDevServerUrl(): string | null {
  if (isRelease) return null;
  // A phone reaches the developer's machine by the address from which it loaded the script.
  const { hostname } = new URL(getBundleOrigin() ?? 'http://localhost');
  return `http://${hostname}:${devServerPort}`;
}
