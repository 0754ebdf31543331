import { setBackgroundColorAsync } from 'expo-system-ui';
import { Appearance } from 'react-native';

export type ColorScheme = 'light' | 'dark';

interface PageColours {
  background: string;
  surface: string;
  border: string;
  text: string;
  textSecondary: string;
  accent: string;
}

export const getDeviceColorScheme = (): ColorScheme =>
  Appearance.getColorScheme() === 'dark' ? 'dark' : 'light';

/** Sets the scheme of the system's own controls; null follows the device. */
export const overrideColorScheme = (scheme: ColorScheme | null) =>
  Appearance.setColorScheme(scheme ?? 'unspecified');

/** Colours what stands around and above the app's own views. */
export function setPageColours({ background }: PageColours): void {
  void setBackgroundColorAsync(background).catch(() => {});
}
