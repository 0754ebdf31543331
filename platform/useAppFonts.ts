import { type FontSource, useFonts } from 'expo-font';

/** Whether the fonts have loaded or failed to load. After an error, text uses the system font. */
export function useAppFonts(fonts: Record<string, FontSource>): boolean {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}
