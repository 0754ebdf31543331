import { loadAsync } from 'expo-font';
import type * as phone from './fonts';

// A browser draws text at once and changes the face when its file has come: nothing waits for it.
export const loadFonts: typeof phone.loadFonts = async (fonts) => {
  void loadAsync(fonts).catch(() => {});
};
