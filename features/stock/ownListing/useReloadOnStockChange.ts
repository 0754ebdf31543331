import { useIsFocused } from '@react-navigation/native';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';

/** Loads the person's vehicles again when something may have happened to them: an offer was agreed, say. */
export function useReloadOnStockChange(reload: () => Promise<void>): void {
  const isFocused = useIsFocused();
  useNotificationEvent(reload);
  // A whole stock is much to read for a page out of sight, which loads again when it is shown.
  useOnAppForeground(() => {
    if (isFocused) void reload();
  });
}
