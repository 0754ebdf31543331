import { type FontSource, useFonts } from 'expo-font';

/** Whether the fonts can be drawn, or have failed: text then shows in the system's own face. */
export function useAppFonts(fonts: Record<string, FontSource>): boolean {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}
