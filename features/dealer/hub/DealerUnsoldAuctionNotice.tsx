/*
 * Tells a dealer in a dialog that an auction has ended without a sale, and offers the next step.
 * Notifications are loaded every 30 seconds, those already dismissed are filtered out, and
 * `getUnsoldAuctionPrompt` picks the one to show. Dismissing hides it at once and marks it as read
 * in the background. The component keeps two things apart: `nextNotice`, which decides whether the
 * dialog is visible, and `shownNotice`, which supplies its text and outlives the other while the
 * dialog fades out.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import {
  getNotifications,
  markNotificationRead,
  type Notification,
} from '@/data/notifications/notificationsApi';
import { useGuidedTourStore } from '@/navigation/tour/guidedTourStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { Radius } from '@/ui/tokens';
import { getUnsoldAuctionPrompt, unsoldAuctionTarget } from './dealerNotices';

const POLL_INTERVAL_MS = 30_000;

/**
 * `useLoad` keeps the previous object if a reload returns equal data. The timestamp makes each result a new
 * object.
 */
const loadNotifications = async () => ({ ...(await getNotifications(1, 20)), at: Date.now() });

export function DealerUnsoldAuctionNotice() {
  // The guided tour explains the dashboard, which this notice would cover.
  const isTouring = useGuidedTourStore(({ openFor }) => openFor !== null);
  // The hook has to come first: after `&&` it would be skipped during the tour, and React needs
  // the same hooks in each render. Loading goes on while the notice is hidden.
  const isShown = useIsFocused() && !isTouring;
  // Is `undefined` for accounts that aren't dealers, which switches off the loading below. As the
  // key, it also ties the data to one user.
  const userId = useAuthStore(({ user, accountRole }) => (accountRole === 'dealer' ? user?.id : undefined));
  const { data } = useLoad(loadNotifications, {
    key: userId,
    enabled: userId !== undefined,
    every: POLL_INTERVAL_MS,
  });
  // `loadedData` is the result that was on screen at the last dismissal. With notices A and B,
  // dismissing A makes `remaining` empty until the next load brings a new object; then B appears.
  // The ids keep A away even if the server still reports it as unread.
  const [dismissed, setDismissed] = useState<{ ids: readonly string[]; loadedData?: typeof data }>({
    ids: [],
  });
  // After the user dismisses a notice, don't show another one until the notifications reload.
  const remaining =
    data && data !== dismissed.loadedData ? data.items.filter(({ id }) => !dismissed.ids.includes(id)) : [];
  const nextNotice = getUnsoldAuctionPrompt(remaining);
  // Keep the text while the notice fades out.
  const [shownNotice, setShownNotice] = useState(nextNotice);
  // Setting state during rendering makes React render again at once. The comparison ends this
  // after one round, provided that the same data gives the same notification object.
  if (nextNotice && nextNotice !== shownNotice) setShownNotice(nextNotice);

  // Changes the local state before the request, so the dialog closes without waiting for the
  // server.
  function dismiss({ id }: Notification) {
    setDismissed({ ids: [...dismissed.ids, id], loadedData: data });
    // If this fails, the notice may appear again later.
    void markNotificationRead(id).catch(() => {});
  }

  // Nothing is rendered until there has been a first notice. After that the card stays mounted,
  // and `visible` alone opens and closes it.
  if (!shownNotice) return null;
  return (
    <UnsoldAuctionCard
      notification={shownNotice}
      visible={nextNotice !== null && isShown}
      onDismiss={() => dismiss(shownNotice)}
      onOpen={() => {
        // Closes the dialog before moving on, so that it doesn't cover the screen that opens.
        dismiss(shownNotice);
        navigateToTarget(unsoldAuctionTarget(shownNotice));
      }}
    />
  );
}

interface CardProps {
  notification: Notification;
  visible: boolean;
  /**
   * Called by the close button, by "Not now" and by the system's back action.
   */
  onDismiss: () => void;
  onOpen: () => void;
}

function UnsoldAuctionCard({ notification, visible, onDismiss, onOpen }: CardProps) {
  // `data` may be missing, and anything other than `true` counts as not yet listed. The title,
  // text and button label all follow from this.
  const isLive = notification.data?.retailAlreadyLive === true;
  const title = 'Give your vehicle a wider audience';
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onDismiss} aria-label={title}>
      <View style={styles.backdrop}>
        <View style={styles.card}>
          <View style={styles.heading}>
            <Ionicons name="hammer-outline" size={24} color={Colors.accent} />
            <View style={styles.titles}>
              <AppText kind="caption">AUCTION UPDATE</AppText>
              <AppText kind="section">{title}</AppText>
            </View>
            <IconButton
              accessibilityLabel="Dismiss auction update"
              icon={<Ionicons name="close" size={20} color={Colors.textPrimary} />}
              onPress={onDismiss}
            />
          </View>
          <ScrollView style={styles.scroller} contentContainerStyle={styles.body}>
            <AppText>{notification.message}</AppText>
            <StatusNote
              tone="good"
              icon="bag-outline"
              title={isLive ? 'Your Retail Listing is already live' : 'Retail Listing — £1 until sold'}
              text={
                isLive
                  ? 'Manage your existing vehicle in your dealership stock.'
                  : 'Review your unsold auction in My Auctions before choosing whether to list it in the retail marketplace.'
              }
            />
          </ScrollView>
          <SideBySide>
            <Button fullWidth label="Not now" variant="ghost" onPress={onDismiss} />
            <Button
              fullWidth
              label={isLive ? 'Manage Retail Listing' : 'Open My Auctions'}
              onPress={onOpen}
            />
          </SideBySide>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The card takes at most 88% of the height. Only `scroller` may shrink, so a long message scrolls
 * while the heading and the buttons stay in view, and a short one leaves no gap.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
    backgroundColor: Colors.blackAlpha75,
  },
  card: {
    width: '100%',
    maxWidth: 490,
    maxHeight: '88%',
    gap: 16,
    padding: 20,
    borderRadius: Radius.sheet,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgSecondary,
  },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  titles: { flex: 1, gap: 4 },
  scroller: { flexGrow: 0, flexShrink: 1 },
  body: { gap: 16 },
});
