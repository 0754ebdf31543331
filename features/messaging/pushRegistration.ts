import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import { getCurrentUserId } from '@/core/session/authStore';
import { registerSessionStore, registerSignOutRequest } from '@/core/session/sessionCleanup';
import { dismissPushNotifications, type PushChannel, requestPushToken } from '@/platform/push';
import { Colors } from '@/ui/colors';

const CHANNELS: Omit<PushChannel, 'lightColour'>[] = [
  { id: 'velostra-default', name: 'General', importance: 'max' },
  { id: 'velostra-bids', name: 'Auction & bid alerts', importance: 'high' },
  { id: 'velostra-messages', name: 'Messages & offers', importance: 'high' },
];

const toTokenUpdate = (expoPushToken: string | null) => ({ preferences: { expoPushToken } });

async function register(userId: string): Promise<string | null> {
  const channels = CHANNELS.map((channel) => ({ ...channel, lightColour: Colors.accent }));
  const token = await requestPushToken(channels).catch(() => null);
  // Another user may have signed in while the permission dialog was open. That user is registered separately.
  if (!token || getCurrentUserId() !== userId) return null;
  // If this fails, the app sends the token again at its next start.
  await send('PATCH', '/users/me', toTokenUpdate(token)).catch(() => {});
  return token;
}

let registration: Promise<string | null> = Promise.resolve(null);

/**
 * Registers this phone for the user's push notifications. Resolves to the push token, or `null` if there is none or the
 * user is no longer signed in.
 */
export function registerForPushNotifications(userId: string): Promise<string | null> {
  registration = register(userId);
  return registration;
}

registerSessionStore(async (isSigningOut) => {
  if (isSigningOut) dismissPushNotifications();
});

/** Stops the user's push notifications to this phone, which another user may use next. */
registerSignOutRequest(async (headers) => {
  const token = await registration;
  if (!token) return;
  const account = await apiClient<ApiEnvelope<{ preferences?: { expoPushToken?: string } }>>('/users/me', {
    headers,
  });
  // Another phone may have been registered since. It stays registered.
  if (account.data.preferences?.expoPushToken !== token) return;
  await apiClient('/users/me', { method: 'PATCH', headers, body: JSON.stringify(toTokenUpdate(null)) });
});
