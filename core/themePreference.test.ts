/*
 * Runs the theme code with real storage and palettes, but with a mocked dialog, restart and device
 * scheme. The current preference and `themeMode` are module state that outlives a test, so each
 * test first calls `startApp`.
 */
import { Appearance } from 'react-native';
import { confirm } from '@/platform/dialog';
import { reloadApp } from '@/platform/reloadApp';
import { storage } from '@/platform/storage';
import { Colors, palettes, themeMode } from '@/ui/colors';
import { getThemePreference, initThemeFromPreference, promptThemeChange } from './themePreference';

jest.mock('@/platform/dialog');
jest.mock('@/platform/reloadApp');

/**
 * The cast only satisfies the type checker; null still reaches the code.
 */
const mockDeviceColorScheme = (scheme: 'light' | 'dark' | null) =>
  jest.spyOn(Appearance, 'getColorScheme').mockReturnValue(scheme as 'light');

async function startApp(stored: string) {
  await storage.setItem('velostra.theme', stored);
  return initThemeFromPreference();
}

beforeEach(() => {
  jest.spyOn(Appearance, 'setColorScheme').mockImplementation();
  // The user agrees to every restart unless a test says otherwise.
  jest.mocked(confirm).mockReset().mockResolvedValue(true);
  jest.mocked(reloadApp).mockReset();
});

// Also undoes the failing `setItem` of the last test, which would break `startApp` in any test
// after it.
afterEach(() => jest.restoreAllMocks());

// Columns are the stored value, the device's scheme and the expected mode. 'Dark' isn't a valid
// preference because of its capital, so the default, light, wins even on a dark device.
test.each([
  ['dark', 'light', 'dark'],
  ['light', 'dark', 'light'],
  ['system', 'dark', 'dark'],
  ['system', null, 'light'],
  ['Dark', 'dark', 'light'],
] as const)('with "%s" stored on a device in %s mode the app starts %s', async (stored, scheme, mode) => {
  mockDeviceColorScheme(scheme);
  expect(await startApp(stored)).toBe(mode);
  expect(themeMode).toBe(mode);
  expect(Colors.bgPrimary).toBe(palettes[mode].bgPrimary);
});

test('asks before it restarts with another theme, but not for the current one', async () => {
  mockDeviceColorScheme('light');
  await startApp('light');
  await promptThemeChange('light');
  expect(confirm).not.toHaveBeenCalled();

  await promptThemeChange('dark');
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ title: 'Switch to dark mode?' }));
  expect(reloadApp).toHaveBeenCalledTimes(1);
  // Reads storage again, which shows that the choice would survive the restart.
  expect(await initThemeFromPreference()).toBe('dark');
});

test('asks again for "system" if the device’s theme has changed since the start', async () => {
  mockDeviceColorScheme('light');
  await startApp('system');
  await promptThemeChange('system');
  expect(confirm).not.toHaveBeenCalled();
  mockDeviceColorScheme('dark');
  // The preference is unchanged, but it now resolves to dark while `themeMode` is still light, so
  // a restart is needed.
  await promptThemeChange('system');
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ title: 'Match device appearance?' }));
});

test('keeps the theme if the new one can’t be stored', async () => {
  mockDeviceColorScheme('light');
  await startApp('light');
  // Fails only after `startApp` has stored 'light'. The user's consent then leads to neither a
  // restart nor a changed preference.
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  await promptThemeChange('dark');
  expect(reloadApp).not.toHaveBeenCalled();
  expect(getThemePreference()).toBe('light');
});
