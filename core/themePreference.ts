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

let currentPreference: ThemePreference = DEFAULT_THEME_PREFERENCE;

export const getThemePreference = (): ThemePreference => currentPreference;

export const resolveThemeMode = (preference: ThemePreference): ColorScheme =>
  preference === 'system' ? getDeviceColorScheme() : preference;

const isPreference = (value: string | null): value is ThemePreference =>
  value === 'light' || value === 'dark' || value === 'system';

function applyDeviceColorScheme(preference: ThemePreference): void {
  try {
    overrideColorScheme(preference === 'system' ? null : preference);
  } catch {
    // Not essential: `applyThemePalette` sets the app's own colours.
  }
}

/**
 * Applies the stored theme. Must run before any screen is imported, because style sheets copy their colours from
 * `Colors` at import. For the same reason, a new theme needs a restart.
 */
export async function initThemeFromPreference(): Promise<ColorScheme> {
  const stored = await storage.getItem(THEME_STORAGE_KEY).catch(() => null);
  currentPreference = isPreference(stored) ? stored : DEFAULT_THEME_PREFERENCE;
  applyDeviceColorScheme(currentPreference);
  const mode = resolveThemeMode(currentPreference);
  applyThemePalette(mode);
  setPageColours({
    background: Colors.bgPrimary,
    surface: Colors.bgSecondary,
    border: Colors.border,
    text: Colors.textPrimary,
    textSecondary: Colors.textSecondary,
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
  currentPreference = preference;
  // Apply the scheme before the restart: phones take a moment to remove an override, and the app reads the device's
  // scheme as soon as it starts.
  applyDeviceColorScheme(preference);
  await reloadApp('theme-change');
}

export async function promptThemeChange(preference: ThemePreference): Promise<void> {
  if (preference === currentPreference && resolveThemeMode(preference) === themeMode) return;
  const isConfirmed = await confirm({
    title: preference === 'system' ? 'Match device appearance?' : `Switch to ${preference} mode?`,
    message:
      'Velostra will restart to apply the new appearance. Anything you have not saved on this screen will be lost.',
    action: 'Restart',
  });
  if (isConfirmed) await setThemePreferenceAndReload(preference);
}
