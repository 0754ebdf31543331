import { type FontSource, useFonts } from 'expo-font';

/** Whether all fonts have loaded or one has failed. Text in a font that hasn't loaded uses the system font. */
export function useAppFonts(fonts: Record<string, FontSource>): boolean {
  const [areLoaded, error] = useFonts(fonts);
  return areLoaded || error !== null;
}
