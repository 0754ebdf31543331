import { getBundleOrigin } from 'expo/internal/bundle-origin';
import { devServerPort, isRelease } from './build';

/** Returns null in a release build. */
export function getDevServerUrl(): string | null {
  if (isRelease) return null;
  // On a phone, `localhost` is the phone itself. The app was loaded from the computer that also runs the dev server.
  const { hostname } = new URL(getBundleOrigin() ?? 'http://localhost');
  return `http://${hostname}:${devServerPort}`;
}
