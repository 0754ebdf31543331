import { type FontSource, loadAsync } from 'expo-font';

/** Resolves when the fonts can be drawn, or have failed: text then shows in the system's own face. */
export const loadFonts = (fonts: Record<string, FontSource>): Promise<void> =>
  loadAsync(fonts).catch(() => {});
