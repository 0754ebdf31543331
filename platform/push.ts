import Constants from 'expo-constants';
import { isDevice } from 'expo-device';
import * as Notifications from 'expo-notifications';
import { AppState, Platform } from 'react-native';

export interface PushTap {
  /** The same for every report of one tap, also after the script has been loaded again. */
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

// Whoever looks at the app has seen what the number on its icon told. On Android the notifications would go with it.
const clearBadge = () => {
  if (Platform.OS === 'ios') void Notifications.setBadgeCountAsync(0).catch(() => {});
};
clearBadge();
AppState.addEventListener('change', (state) => {
  if (state === 'active') clearBadge();
});

/** Takes away what the phone still shows of the app's notifications. */
export const dismissPushNotifications = () =>
  void Notifications.dismissAllNotificationsAsync().catch(() => {});

const toPushTap = ({ notification: { request, date } }: Notifications.NotificationResponse): PushTap => ({
  id: `${request.identifier}@${date}`,
  data: request.content.data ?? null,
});

/** Reports the tap that launched the app, then every tap on a notification. Returns how to stop. */
export function watchPushTaps(listener: (tap: PushTap) => void): () => void {
  const launched = Notifications.getLastNotificationResponse();
  if (launched) listener(toPushTap(launched));
  const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
    listener(toPushTap(response)),
  );
  return () => subscription.remove();
}

/** Sets up the channels, asks for permission and gives this device's push token; null when there is none to be had. */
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
