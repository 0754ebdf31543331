import { useIsFocused } from '@react-navigation/native';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';

/** Reloads the user's listings after a notification, and when the app returns to the foreground. */
export function useReloadOnStockChange(reload: () => Promise<void>): void {
  const isFocused = useIsFocused();
  useNotificationEvent(reload);
  // Hidden screens reload when they are shown, so don't load the whole stock for them now.
  useOnAppForeground(() => {
    if (isFocused) void reload();
  });
}
