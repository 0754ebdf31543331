import { getBundleOrigin } from 'expo/internal/bundle-origin';
import { devServerPort, isRelease } from './build';

/** Returns null in a release build. */
export function getDevServerUrl(): string | null {
  if (isRelease) return null;
  // On a phone, `localhost` is the phone itself. So use the host from which the app's code was loaded: the dev server
  // runs there too.
  const { hostname } = new URL(getBundleOrigin() ?? 'http://localhost');
  return `http://${hostname}:${devServerPort}`;
}
