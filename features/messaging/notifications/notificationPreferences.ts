import { request, send } from '@/core/requests/request';

/** The server applies these settings. The app doesn't filter notifications by them. */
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

/** Uses the default for stored values that are missing or have the wrong type. */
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
  // Don't use the defaults here, because saving them would overwrite the malformed value.
  if (!isObject(stored)) throw new Error('These settings can’t be read.');
  return stored;
}

export const loadPreferences = async () => parsePreferences(await loadStoredPreferences());

/** Adds the changes to the latest stored settings and sends them all, in case the server replaces them as a whole. */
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

export const removeSavedEdits = (
  edits: Partial<NotificationPreferences>,
  saved: Partial<NotificationPreferences>,
): Partial<NotificationPreferences> =>
  Object.fromEntries(
    Object.entries(edits).filter(([key, value]) => saved[key as keyof typeof saved] !== value),
  );

/** Returns the next full hour, or "00:00" if `time` isn't a full hour. */
export function nextHour(time: string): string {
  const hour = /^([01]\d|2[0-3]):00$/.exec(time)?.[1];
  return `${`${hour === undefined ? 0 : (Number(hour) + 1) % 24}`.padStart(2, '0')}:00`;
}
