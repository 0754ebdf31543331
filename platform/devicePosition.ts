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

/** The person doesn't allow it, the device's location is off, or it took too long. */
export type PositionFailure = 'denied' | 'off' | 'slow';

/** Where the device is, to some hundred metres. The limit begins once the person has allowed it. */
export async function getCurrentPosition(timeoutMs: number): Promise<DevicePosition | PositionFailure> {
  const { granted } = await requestForegroundPermissionsAsync();
  if (!granted) return 'denied';
  if (!(await hasServicesEnabledAsync())) return 'off';
  const timeout = new Promise<'slow'>((resolve) => setTimeout(() => resolve('slow'), timeoutMs));
  const position = getCurrentPositionAsync({ accuracy: Accuracy.Balanced });
  return Promise.race([position.then(({ coords }) => coords), timeout]);
}
