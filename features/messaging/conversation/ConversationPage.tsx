/*
 * Loads a room and shows its conversation, or the loading, failure or not-found page in its place.
 * Once there is a room, RoomPage works out whether this user owes the buyer fee, which locks the
 * chat: messages and input give way to the payment page. While locked, the room is reloaded at
 * intervals, and when the lock ends the messages are loaded afresh. Messages and their loading
 * state live in the conversation store, which the list and the input share.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { use, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useInterval } from '@/core/useInterval';
import type { ChatRoom } from '@/data/chat/chatApi';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { KeyboardStickyView } from '@/ui/KeyboardStickyView';
import { pageColumn } from '@/ui/pageColumn';
import { ScreenBackBar } from '@/ui/ScreenBackBar';
import { BlockedBanner } from './BlockedBanner';
import { BuyerFeeLock } from './BuyerFeeLock';
import { ConversationHeader } from './ConversationHeader';
import type { Conversation } from './conversation';
import { ListingBanner } from './ListingBanner';
import { MessageInput } from './MessageInput';
import { MessageList } from './MessageList';
import { getFeeDebtorId, hasSupportAssistant } from './roomRules';
import { useBlocking } from './useBlocking';
import { useConversation } from './useConversation';
import { useMarkAsRead } from './useMarkAsRead';
import { useRoom } from './useRoom';
import { useOtherTyping } from './useTyping';

/**
 * Applies only while the room is locked and the screen is focused; otherwise the interval is given
 * undefined instead.
 */
const FEE_CHECK_INTERVAL = 30_000;

export function ConversationPage({ roomId }: { roomId: string }) {
  const navigation = useNavigation();
  // Obtained here and not in RoomPage, so it doesn't have to wait for the room.
  const conversation = useConversation(roomId);
  const { room, isRefreshing, error, refresh } = useRoom(roomId);
  // Checked before the loading and error states: a reload that is running or has failed leaves the
  // open conversation on screen.
  if (room) return <RoomPage room={room} conversation={conversation} onRefresh={refresh} />;
  // Neither loading nor failed, and still no room: it doesn't exist for this user.
  if (!isRefreshing && !error) {
    return (
      <View style={styles.page}>
        <EmptyState
          icon="chatbubbles-outline"
          title="Conversation not found"
          ctaLabel="Go Back"
          onCtaPress={navigation.goBack}
        />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ScreenBackBar forceSafeArea />
      {isRefreshing ? <Loading /> : <LoadError message={error ?? ''} onRetry={refresh} />}
    </View>
  );
}

interface RoomPageProps {
  room: ChatRoom;
  conversation: Conversation;
  /** Reloads the room. `false` means that it couldn't be loaded. */
  onRefresh: () => Promise<boolean>;
}

function RoomPage({ room, conversation, onRefresh }: RoomPageProps) {
  const { showToast } = use(GlobalToastContext);
  const userId = useAuthStore(selectCurrentUserId);
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  // Staff bid with the user id of their dealership's owner, so compare both ids with the winner's.
  const feeDebtorId = getFeeDebtorId(room);
  // Dealer access is needed just for the comparison below, so it's requested only for dealers in a
  // room where a fee is due.
  const { access, loading: isLoadingAccess } = useDealerAccess(isDealer && feeDebtorId !== undefined);
  // The check for undefined is essential. Without a debtor or dealer access, the list would
  // contain undefined and match, locking the room for everyone. Example: for debtor "owner" and a
  // colleague "staff" whose access names "owner", the second entry matches and the room is locked.
  const isLocked = feeDebtorId !== undefined && [userId, access?.ownerUserId].includes(feeDebtorId);
  const [isChecking, setChecking] = useState(false);
  const blocking = useBlocking(room);
  const isTyping = useOtherTyping(room.id, room.otherUser?.id);
  // An undefined cursor means that messages haven't loaded yet; any other value, even an empty one
  // for "nothing earlier", counts as loaded.
  const isLoaded = useStore(conversation, ({ earlierCursor }) => earlierCursor !== undefined);
  const error = useStore(conversation, (state) => state.error);
  // The last argument is true as long as the fee page or the access check keeps the messages off
  // the screen.
  useMarkAsRead(conversation, userId, isLocked || isLoadingAccess);
  useEffect(() => {
    // Read before the next line overwrites it. As it's kept in the conversation and not in this
    // component, a lock noted before a remount still counts if the conversation is the same.
    const { wasLocked } = conversation.getState();
    conversation.setState({ wasLocked: isLocked });
    // Only the change from locked to unlocked gets here. Messages with a delivery status are kept,
    // the others are dropped, and the cleared cursor makes the page show as loading until the new
    // ones arrive.
    if (wasLocked && !isLocked) {
      // While the fee was due, the server hid the seller's messages, so load them again.
      conversation.setState(({ messages }) => ({
        messages: messages.filter(({ deliveryStatus }) => deliveryStatus),
        earlierCursor: undefined,
      }));
      void conversation.loadMessages();
    }
  }, [conversation, isLocked]);
  // The payment may be confirmed later, or made by a colleague.
  useInterval(useIsFocused() && isLocked ? FEE_CHECK_INTERVAL : undefined, () => void onRefresh());

  // Failure is reported as false, not thrown, so the success toast depends on the result. It
  // confirms the check and not the payment; if the fee has been paid, the reloaded room unlocks
  // the page by itself.
  async function handleRefreshStatus() {
    setChecking(true);
    const isRefreshed = await onRefresh();
    setChecking(false);
    if (isRefreshed) showToast('Status checked!');
    else showToast('The status could not be checked. Please try again.', 'error');
  }

  // A lock takes priority over a block and over message errors, whose banners are hidden
  // meanwhile. If the messages failed to load, an empty area fills the space below the error, so
  // that the input stays at the bottom.
  return (
    <KeyboardStickyView style={styles.page}>
      <ConversationHeader room={room} isTyping={isTyping} blocking={blocking} />
      {room.listing ? <ListingBanner listing={room.listing} /> : null}
      {room.chatBlocked && !isLocked ? (
        <BlockedBanner blockedByMe={room.blockedByMe} blocking={blocking} />
      ) : null}
      {error && !isLocked ? <LoadError message={error} onRetry={conversation.loadMessages} /> : null}
      {isChecking || isLoadingAccess || (!isLoaded && !error && !isLocked) ? (
        <Loading />
      ) : isLocked ? (
        <BuyerFeeLock room={room} onRefresh={handleRefreshStatus} />
      ) : isLoaded ? (
        <MessageList room={room} conversation={conversation} userId={userId} isTyping={isTyping} />
      ) : (
        <View style={styles.emptyArea} />
      )}
      {room.chatBlocked || isLocked ? null : (
        <MessageInput
          roomId={room.id}
          conversation={conversation}
          placeholder={hasSupportAssistant(room) ? 'Ask Quillo or request a person...' : 'Type a message...'}
        />
      )}
    </KeyboardStickyView>
  );
}

const Loading = () => (
  <View aria-live="polite" style={styles.loading}>
    <ActivityIndicator size="large" color={Colors.accent} aria-label="Loading conversation" />
    <AppText>Loading conversation...</AppText>
  </View>
);

/**
 * Serves two failures with different retries: the room's reload in ConversationPage and the
 * message load in RoomPage.
 */
const LoadError = ({ message, onRetry }: { message: string; onRetry: () => void }) => (
  <View style={[pageColumn, styles.failure]}>
    <ErrorBanner message={message} onRetry={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  failure: { padding: 16 },
  emptyArea: { flex: 1 },
});
