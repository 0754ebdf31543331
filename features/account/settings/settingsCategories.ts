import type { IconName } from '@/ui/icons';

/** In the order of the page. Links and other screens pass the ids as `section`. */
export const settingsCategories = [
  { id: 'personal', label: 'Personal details', icon: 'person-outline' },
  { id: 'business', label: 'Business profile', icon: 'business-outline' },
  { id: 'verification', label: 'Verification', icon: 'shield-checkmark-outline' },
  { id: 'notifications', label: 'Notifications & privacy', icon: 'notifications-outline' },
  { id: 'payouts', label: 'Payouts', icon: 'wallet-outline' },
  { id: 'appearance', label: 'Appearance', icon: 'color-palette-outline' },
  { id: 'security', label: 'Security', icon: 'lock-closed-outline' },
  { id: 'reviews', label: 'Ratings & reviews', icon: 'star-outline' },
  { id: 'account', label: 'Account type', icon: 'settings-outline' },
] as const satisfies { id: string; label: string; icon: IconName }[];

export type SettingsCategory = (typeof settingsCategories)[number]['id'];

const isSettingsCategory = (value: unknown): value is SettingsCategory =>
  settingsCategories.some(({ id }) => id === value);

export const getVisibleCategories = (isDealerOwner: boolean) =>
  settingsCategories.filter(({ id }) => id !== 'business' || isDealerOwner);

/** Falls back to `personal` if the category is unknown or not available to the user. */
export function resolveCategory(value: unknown, isDealerOwner: boolean): SettingsCategory {
  return isSettingsCategory(value) && (value !== 'business' || isDealerOwner) ? value : 'personal';
}
