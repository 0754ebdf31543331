import { useIsFocused } from '@react-navigation/native';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';

/**
 * While the screen has the focus, calls `reload` after each notification or reconnect, and when the app returns to the
 * foreground.
 */
export function useReloadOnNotification(reload: () => Promise<void>): void {
  const isFocused = useIsFocused();
  useNotificationEvent(reload);
  // `useLoad` reloads the other screens when they get the focus.
  useOnAppForeground(() => {
    if (isFocused) void reload();
  });
}
