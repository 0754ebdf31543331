/*
 * Shows the account's notifications by day, with a filter for unread ones, and opens the screen
 * that a pressed notification leads to. The list comes in pages while the unread count comes from
 * a request of its own, so the two can disagree for a while and the page has to reconcile them.
 * Opening a notification updates list and count at once alongside its request, whereas marking all
 * as read waits for the server first. A notification event reloads both, and a refresh of the page
 * also reloads the preferences behind the e-mail switch.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { joinLoads } from '@/core/loading/joinLoads';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { usePages } from '@/core/loading/usePages';
import { rethrowAs } from '@/core/requests/errorMessages';
import { serverNow } from '@/core/requests/serverClock';
import { useAuthStore } from '@/core/session/authStore';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import {
  getNotifications,
  getUnreadCount,
  markAllRead,
  markNotificationRead,
  type Notification,
} from '@/data/notifications/notificationsApi';
import { ListPage } from '@/navigation/layouts/ListPage';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { dayLabel } from './dayLabel';
import { EmailSwitch } from './notifications/EmailSwitch';
import { NotificationRow } from './notifications/NotificationRow';
import { loadPreferences } from './notifications/notificationPreferences';
import {
  getVisibleNotifications,
  markRead,
  type NotificationFilter,
} from './notifications/notificationRules';
import { resolveMobileNotificationTarget } from './notificationTargets';

const PAGE_SIZE = 50;

/**
 * The message depends on the page: a failure on page 1 says "Could not load notifications", one on
 * page 2 "Could not load older notifications".
 */
const loadPage = (page: number) =>
  getNotifications(page, PAGE_SIZE).catch(
    rethrowAs(
      `Could not load ${page > 1 ? 'older ' : ''}notifications. Check your connection and try again.`,
    ),
  );

export function NotificationsScreen() {
  const list = usePages(loadPage);
  const unreadCount = useLoad(getUnreadCount);
  const preferences = useLoad(loadPreferences);
  const navigateAsync = useAsyncNavigation();
  const [filter, setFilter] = useState<NotificationFilter>('all');

  const visible = getVisibleNotifications(list.items, filter);
  // Takes the larger number because either source can lag behind. A count of 8 with no unread row
  // loaded gives 8; a count of 2 with three unread rows loaded gives 3. A count that hasn't loaded
  // yet is taken as 0.
  const unread = Math.max(unreadCount.data ?? 0, getVisibleNotifications(list.items, 'unread').length);
  // Unless it's certain that nothing is unread, show a blank line, so that the layout doesn't move.
  const emptySubtitle =
    list.loading || list.error || unreadCount.data === undefined ? ' ' : "You're all caught up";

  // Leaves the preferences alone, unlike the page's refresh, which joins all three loads.
  function reload() {
    void list.reload();
    void unreadCount.reload();
  }
  useNotificationEvent(reload);
  // Reload after marking all as read: new notifications may have arrived in the meantime.
  const marking = useAction({ title: 'Unable to mark notifications read', reload });

  // Unread notifications may be on later pages, so the "unread" filter loads further pages to find them.
  const isSearching = filter === 'unread' && visible.length < unread && list.hasMore && !list.loadMoreError;
  // An effect event calls the latest loadMore without making it a dependency, so a new function on
  // a render doesn't start the effect again.
  const loadNextPage = useEffectEvent(list.loadMore);
  useEffect(() => {
    // Loads one page at a time: the effect runs again when busy turns false. With a count of 8 and
    // 3 unread rows found it goes on, and it stops at 8 rows, after the last page or on an error.
    if (isSearching && !list.busy) loadNextPage();
  }, [isSearching, list.busy]);

  function open(notification: Notification) {
    if (!notification.isRead) {
      // Sent once and shared by both updates below; a call in each of them would mark the
      // notification twice.
      const request = markNotificationRead(notification.id);
      // The rejection ends here, and nothing below waits for the request, so the notification
      // still opens if marking it fails.
      list.updateOptimistically(markRead(notification.id), () => request).catch(() => {});
      // The count is handled separately from the list and is kept from dropping below 0 if it was
      // already there.
      unreadCount
        .updateOptimistically(
          (current) => Math.max(0, current - 1),
          () => request,
        )
        .catch(() => {});
    }
    void navigateAsync(async () => {
      const target = await resolveMobileNotificationTarget(
        { ...notification },
        useAuthStore.getState().accountRole,
      );
      // When no target is found, that empty result is passed on instead of reading a screen from
      // it.
      return target && { name: target.screen, params: target.params };
    });
  }

  const markAllAsRead = () =>
    marking.run(async () => {
      // The server goes first. If it refuses, the error skips both local updates, so the rows stay
      // unread as the message says.
      await markAllRead().catch(rethrowAs('Your notifications are unchanged. Please try again.'));
      await list.updateOptimistically(markRead());
      await unreadCount.updateOptimistically(() => 0);
    });

  // While the unread search has found no row yet, the page counts as loading; otherwise "You're
  // all caught up" could appear before the later pages have been looked through.
  return (
    <ListPage
      title="Notifications"
      subtitle={unread > 0 ? `${unread} unread` : emptySubtitle}
      load={{
        ...list,
        refresh: joinLoads(list, unreadCount, preferences).refresh,
        loading: list.loading || (isSearching && visible.length === 0),
      }}
      items={visible}
      keyExtractor={({ id }) => id}
      getGroupLabel={({ createdAt }) => dayLabel(createdAt, serverNow())}
      renderRow={(item) => <NotificationRow notification={item} onPress={() => open(item)} />}
      header={
        <>
          <EmailSwitch {...preferences} />
          <View style={styles.controls}>
            <Chips
              label="Show"
              chips={[
                { id: 'all', label: 'All' },
                { id: 'unread', label: 'Unread' },
              ]}
              chosen={filter}
              onChoose={setFilter}
            />
            <Button
              size="sm"
              variant="ghost"
              label="Mark all read"
              loading={marking.busy}
              disabled={unread === 0}
              onPress={markAllAsRead}
            />
          </View>
        </>
      }
      empty={{
        icon: 'notifications-outline',
        title: "You're all caught up",
        subtitle: 'New notifications will show up here.',
      }}
    />
  );
}

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
