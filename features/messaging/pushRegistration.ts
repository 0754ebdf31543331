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
  // The person may have taken their time over the permission. Whoever is there now is registered by themselves.
  if (!token || getCurrentUserId() !== userId) return null;
  // The next start sends it again.
  await send('PATCH', '/users/me', toTokenUpdate(token)).catch(() => {});
  return token;
}

let registration: Promise<string | null> = Promise.resolve(null);

/** Lets the server address pushes for the signed-in user to this phone. Gives the token, or null without one. */
export function registerForPushNotifications(userId: string): Promise<string | null> {
  registration = register(userId);
  return registration;
}

registerSessionStore(async (isSigningOut) => {
  if (isSigningOut) dismissPushNotifications();
});

/** What happens on the account is no business of whoever uses the phone next. */
registerSignOutRequest(async (headers) => {
  const token = await registration;
  if (!token) return;
  const account = await apiClient<ApiEnvelope<{ preferences?: { expoPushToken?: string } }>>('/users/me', {
    headers,
  });
  // The account may have moved on to another phone, which stays.
  if (account.data.preferences?.expoPushToken !== token) return;
  await apiClient('/users/me', { method: 'PATCH', headers, body: JSON.stringify(toTokenUpdate(null)) });
});
