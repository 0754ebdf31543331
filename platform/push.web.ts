import type * as phone from './push';

// Browsers get no push notifications. To simulate a tap, run this in the browser's console:
// velostra.tapNotification({ screen: 'Messages' })
const taps = new Set<(tap: phone.PushTap) => void>();

export const tapNotification = (data: Record<string, unknown>) => {
  for (const listener of taps) listener({ id: crypto.randomUUID(), data });
};

export const watchPushTaps: typeof phone.watchPushTaps = (listener) => {
  taps.add(listener);
  return () => taps.delete(listener);
};

export const dismissPushNotifications: typeof phone.dismissPushNotifications = () => {};

export const requestPushToken: typeof phone.requestPushToken = async () => null;
