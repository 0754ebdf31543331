import {
  type ColorScheme,
  getDeviceColorScheme,
  overrideColorScheme,
  setPageColours,
} from '@/platform/appearance';
import { confirm } from '@/platform/dialog';
import { reloadApp } from '@/platform/reloadApp';
import { storage } from '@/platform/storage';
import { applyThemePalette, Colors, themeMode } from '@/ui/colors';

type ThemePreference = ColorScheme | 'system';

const THEME_STORAGE_KEY = 'velostra.theme';
const DEFAULT_THEME_PREFERENCE: ThemePreference = 'light';

let current: ThemePreference = DEFAULT_THEME_PREFERENCE;

export const getThemePreference = (): ThemePreference => current;

export const resolveThemeMode = (preference: ThemePreference): ColorScheme =>
  preference === 'system' ? getDeviceColorScheme() : preference;

const isPreference = (value: string | null): value is ThemePreference =>
  value === 'light' || value === 'dark' || value === 'system';

function overrideDevice(preference: ThemePreference): void {
  try {
    overrideColorScheme(preference === 'system' ? null : preference);
  } catch {
    // The palette follows the preference all the same.
  }
}

/**
 * Applies the stored appearance. Style tables are built from the palette when their module loads, so this comes
 * before the first screen is read, and another appearance needs the app to start again.
 */
export async function initThemeFromPreference(): Promise<ColorScheme> {
  const stored = await storage.getItem(THEME_STORAGE_KEY).catch(() => null);
  current = isPreference(stored) ? stored : DEFAULT_THEME_PREFERENCE;
  overrideDevice(current);
  const mode = resolveThemeMode(current);
  applyThemePalette(mode);
  setPageColours({
    background: Colors.bgPrimary,
    surface: Colors.bgSecondary,
    line: Colors.border,
    text: Colors.textPrimary,
    textSoft: Colors.textSecondary,
    accent: Colors.accent,
  });
  return mode;
}

async function setThemePreferenceAndReload(preference: ThemePreference): Promise<void> {
  try {
    await storage.setItem(THEME_STORAGE_KEY, preference);
  } catch {
    return;
  }
  current = preference;
  // Phones take a moment to lift an override, and the next start asks them for their own scheme at once.
  overrideDevice(preference);
  await reloadApp('theme-change');
}

export async function promptThemeChange(preference: ThemePreference): Promise<void> {
  if (preference === current && resolveThemeMode(preference) === themeMode) return;
  const agreed = await confirm({
    title: preference === 'system' ? 'Match device appearance?' : `Switch to ${preference} mode?`,
    message:
      'Velostra will restart to apply the new appearance. Anything you have not saved on this screen will be lost.',
    action: 'Restart',
  });
  if (agreed) await setThemePreferenceAndReload(preference);
}
