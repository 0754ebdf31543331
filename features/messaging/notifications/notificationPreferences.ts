import { request, send } from '@/core/requests/request';

/** When and how the marketplace tells the person what happens. The server goes by it; the app hides nothing. */
export const defaultPreferences = {
  muteAll: false,
  outbid: true,
  winning: true,
  endingSoon: true,
  newLot: false,
  counterOffer: true,
  offerAccepted: true,
  offerDeclined: false,
  push: true,
  email: true,
  quietHours: true,
  quietStart: '22:00',
  quietEnd: '08:00',
};

export type NotificationPreferences = typeof defaultPreferences;

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What is stored, as far as it has the wanted form. */
export const parsePreferences = (stored: Record<string, unknown>): NotificationPreferences =>
  Object.fromEntries(
    Object.entries(defaultPreferences).map(([key, value]) => [
      key,
      typeof stored[key] === typeof value ? stored[key] : value,
    ]),
  ) as NotificationPreferences;

async function loadStoredPreferences(): Promise<Record<string, unknown>> {
  const { preferences } = await request<{ preferences?: { notifications?: unknown } | null }>(
    'GET',
    '/users/me',
  );
  const stored = preferences?.notifications ?? {};
  // The server can't add a choice to such a value.
  if (!isObject(stored)) throw new Error('These settings can’t be read.');
  return stored;
}

export const loadPreferences = async () => parsePreferences(await loadStoredPreferences());

/**
 * The settings are stored as one: what was changed elsewhere meanwhile, and what only others know, goes back with them.
 * Gives what is stored now.
 */
export async function savePreferences(
  changes: Partial<NotificationPreferences>,
  { withDefaults = false } = {},
): Promise<NotificationPreferences> {
  const stored = await loadStoredPreferences();
  const defaults = withDefaults && parsePreferences(stored);
  const notifications = { ...stored, ...defaults, ...changes };
  await send('PATCH', '/users/me', { preferences: { notifications } });
  return parsePreferences(notifications);
}

/** What was changed while `saved` was on its way. */
export const removeSavedEdits = (
  edits: Partial<NotificationPreferences>,
  saved: Partial<NotificationPreferences>,
): Partial<NotificationPreferences> =>
  Object.fromEntries(
    Object.entries(edits).filter(([key, value]) => saved[key as keyof typeof saved] !== value),
  );

/** The full hour after this one. */
export function nextHour(time: string): string {
  const hour = /^([01]\d|2[0-3]):00$/.exec(time)?.[1];
  return `${`${hour === undefined ? 0 : (Number(hour) + 1) % 24}`.padStart(2, '0')}:00`;
}
