import Constants from 'expo-constants';
import { isDevice } from 'expo-device';
import * as Notifications from 'expo-notifications';
import { AppState, Platform } from 'react-native';

export interface PushTap {
  /** Stays the same when a tap is reported again, even after the JavaScript code was reloaded. */
  id: string;
  data: Record<string, unknown> | null;
}

export interface PushChannel {
  id: string;
  name: string;
  importance: 'high' | 'max';
  lightColour: string;
}

const importances = {
  high: Notifications.AndroidImportance.HIGH,
  max: Notifications.AndroidImportance.MAX,
};

Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: true,
  }),
});

// On Android, `setBadgeCountAsync(0)` would also remove all notifications.
const clearBadge = () => {
  if (Platform.OS === 'ios') void Notifications.setBadgeCountAsync(0).catch(() => {});
};
clearBadge();
AppState.addEventListener('change', (state) => {
  if (state === 'active') clearBadge();
});

export const dismissPushNotifications = () =>
  void Notifications.dismissAllNotificationsAsync().catch(() => {});

const toPushTap = ({ notification: { request, date } }: Notifications.NotificationResponse): PushTap => ({
  id: `${request.identifier}@${date}`,
  data: request.content.data ?? null,
});

/**
 * Calls `listener` for the latest tap, which may have launched the app, and for each later one. Returns an unsubscribe
 * function.
 */
export function watchPushTaps(listener: (tap: PushTap) => void): () => void {
  const launched = Notifications.getLastNotificationResponse();
  if (launched) listener(toPushTap(launched));
  const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
    listener(toPushTap(response)),
  );
  return () => subscription.remove();
}

/** Creates the channels on Android, and asks for permission. Returns null without permission or on a simulator. */
export async function requestPushToken(channels: PushChannel[]): Promise<string | null> {
  if (!isDevice) return null;
  if (Platform.OS === 'android') {
    for (const { id, name, importance, lightColour } of channels) {
      await Notifications.setNotificationChannelAsync(id, {
        name,
        importance: importances[importance],
        vibrationPattern: [0, 250, 250, 250],
        lightColor: lightColour,
        sound: 'default',
      });
    }
  }
  const currentPermission = await Notifications.getPermissionsAsync();
  const permission = currentPermission.granted
    ? currentPermission
    : await Notifications.requestPermissionsAsync();
  if (!permission.granted) return null;
  const projectId = Constants.expoConfig?.extra?.eas?.projectId ?? Constants.easConfig?.projectId;
  const { data } = await Notifications.getExpoPushTokenAsync(projectId ? { projectId } : {});
  return data;
}
