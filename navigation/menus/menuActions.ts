/*
 * Holds what the account menu and the site menu share: the closing delay, the theme to offer next
 * and the sign-out question.
 */
import { useAuthStore } from '@/core/session/authStore';
import { getThemePreference, resolveThemeMode } from '@/core/themePreference';
import { confirm } from '@/platform/dialog';

/**
 * In milliseconds; callers wait this long after closing a menu before they act.
 */
export const MENU_CLOSE_MS = 120;

/**
 * Resolves the stored preference to an actual mode first, then returns the opposite with its icon:
 * dark gives 'light' and the sun.
 */
export const getOtherTheme = () =>
  resolveThemeMode(getThemePreference()) === 'dark'
    ? ({ mode: 'light', icon: 'sunny-outline' } as const)
    : ({ mode: 'dark', icon: 'moon-outline' } as const);

export async function signOutIfConfirmed(closeDrawer: () => void): Promise<void> {
  const isConfirmed = await confirm({
    title: 'Sign Out',
    message: 'Are you sure you want to sign out?',
    action: 'Sign Out',
    destructive: true,
  });
  // Declining leaves both the session and an open drawer untouched.
  if (!isConfirmed) return;
  // Closes the drawer before awaiting the logout, so it doesn't stay open for as long as that
  // takes.
  closeDrawer();
  await useAuthStore.getState().logout();
}
