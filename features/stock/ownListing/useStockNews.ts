import { useIsFocused } from '@react-navigation/native';
import { useAppReturn } from '@/core/useAppReturn';
import { useNotificationNews } from '@/data/notifications/notificationNews';

/** Loads the person's vehicles again when something may have happened to them: an offer was agreed, say. */
export function useStockNews(reload: () => Promise<void>): void {
  const isFocused = useIsFocused();
  useNotificationNews(reload);
  // A whole stock is much to read for a page out of sight, which loads again when it is shown.
  useAppReturn(() => {
    if (isFocused) void reload();
  });
}
