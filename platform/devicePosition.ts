import {
  Accuracy,
  getCurrentPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

interface DevicePosition {
  latitude: number;
  longitude: number;
}

/** "off" means that the device's location services are disabled, or that the browser has none. */
export type PositionFailure = 'denied' | 'off' | 'slow';

/** `timeoutMs` starts after the user has given permission. */
export async function getCurrentPosition(timeoutMs: number): Promise<DevicePosition | PositionFailure> {
  const { granted } = await requestForegroundPermissionsAsync();
  if (!granted) return 'denied';
  if (!(await hasServicesEnabledAsync())) return 'off';
  const timeout = new Promise<'slow'>((resolve) => setTimeout(() => resolve('slow'), timeoutMs));
  const position = getCurrentPositionAsync({ accuracy: Accuracy.Balanced });
  return Promise.race([position.then(({ coords }) => coords), timeout]);
}
