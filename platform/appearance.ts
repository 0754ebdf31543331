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

/** Sets the colour scheme of the native controls. `null` follows the device. */
export const overrideColorScheme = (scheme: ColorScheme | null) =>
  Appearance.setColorScheme(scheme ?? 'unspecified');

/** Colours the window behind the app. In browsers, also colours the dialogs of `showDialog`. */
export function setPageColours({ background }: PageColours): void {
  void setBackgroundColorAsync(background).catch(() => {});
}
