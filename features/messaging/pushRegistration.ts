import { request } from '@/core/request';
import { type PushChannel, requestPushToken } from '@/platform/push';
import { Colors } from '@/ui/colors';

const CHANNELS: Omit<PushChannel, 'lightColour'>[] = [
  { id: 'velostra-default', name: 'General', importance: 'max' },
  { id: 'velostra-bids', name: 'Auction & bid alerts', importance: 'high' },
  { id: 'velostra-messages', name: 'Messages & offers', importance: 'high' },
];

/** Lets the server address pushes for the signed-in user to this phone. Gives the token, or null without one. */
export async function registerForPushNotifications(_userId: string): Promise<string | null> {
  const channels = CHANNELS.map((channel) => ({ ...channel, lightColour: Colors.accent }));
  const token = await requestPushToken(channels).catch(() => null);
  if (!token) return null;
  // The next start sends it again.
  await request('PATCH', '/users/me', { preferences: { expoPushToken: token } }).catch(() => {});
  return token;
}
