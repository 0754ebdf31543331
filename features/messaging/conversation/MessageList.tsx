/*
 * Shows a room's messages with the newest at the bottom and connects the rows to the
 * `conversation` store. The store keeps messages from oldest to newest. The list is inverted, so
 * it gets them reversed, and scroll offset 0 is at the newest one. Scrolling records in a ref
 * whether the user is near that end, and the tracker takes this into account when it decides
 * whether to scroll to a new message. The report sheet and the IDs of reported messages are kept
 * here too, outside the rows.
 */
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  FlatList,
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { useStore } from 'zustand';
import { navigateToTarget } from '@/core/navigationRef';
import { getInitials } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { useNow } from '@/core/useNow';
import type { ChatMessage, ChatRoom } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { dayLabel } from '@/features/messaging/dayLabel';
import { nativeContentTarget } from '@/navigation/links/nativeContentTarget';
import { pageColumn } from '@/ui/pageColumn';
import { useSheet } from '@/ui/useSheet';
import type { Conversation } from './conversation';
import { EarlierMessagesButton } from './EarlierMessagesButton';
import { MessageAnnouncer } from './MessageAnnouncer';
import { MessageReportSheet } from './MessageReportSheet';
import { MessageRow } from './MessageRow';
import { getMessageKey } from './messageListRules';
import { ChatFollowTracker } from './messageRules';
import { canReport, getDisplayName, isSupportRoom } from './roomRules';
import { TypingDots } from './TypingDots';

/**
 * Distance from scroll offset 0. `onScroll` and the list's own autoscroll share it, so that both
 * agree on what is near.
 */
const NEAR_NEWEST_DISTANCE = 80;
const QUARTER_HOUR = 15 * 60_000;

interface MessageListProps {
  room: ChatRoom;
  conversation: Conversation;
  userId: string | undefined;
  isTyping: boolean;
}

export function MessageList({ room, conversation, userId, isTyping }: MessageListProps) {
  const { showToast } = use(GlobalToastContext);
  const accountRole = useAuthStore((state) => state.accountRole);
  const messages = useStore(conversation, (state) => state.messages);
  const isOver = useStore(conversation, (state) => state.hasEnded);
  // The day labels are relative to this time, so a chat left open past midnight needs a newer
  // value.
  const now = useNow(QUARTER_HOUR);
  const list = useRef<FlatList>(null);
  // A ref, so that scrolling doesn't render the list again. It starts as true because an inverted
  // list opens at its newest end.
  const isNearNewest = useRef(true);
  // Created once per mount. A new instance on each render would restart the effect below every
  // time.
  const [tracker] = useState(() => new ChatFollowTracker());
  const reportSheet = useSheet();
  const [reportedMessage, setReportedMessage] = useState<ChatMessage>();
  // Covers the reports sent since this list was mounted. Their rows show "Reported" instead of the
  // button.
  const [reportedIds, setReportedIds] = useState<readonly string[]>([]);

  const newest = messages.at(-1);
  const newestKey = newest && getMessageKey(newest);
  // Searches from the end, so replies that came later don't matter. Without an own message, it is
  // undefined and no row is marked as the last one.
  const lastOwnId = messages.findLast(({ senderId }) => senderId === userId)?.id;
  const otherName = getDisplayName(room.otherUser);
  const initials = getInitials(otherName);
  const author = room.otherUser?.firstName || otherName;
  // A missing user is checked first, so that reason wins even if the conversation has ended too.
  // Either text replaces the retry button of failed messages.
  const finalFailure = !room.otherUser
    ? 'This person has left Velostra'
    : isOver
      ? 'This conversation has ended. Start a new one from the vehicle, offer or service page.'
      : undefined;

  // Reads the current room, user and scroll position when the effect runs, without making them
  // dependencies.
  const shouldScrollToNewest = useEffectEvent(() =>
    tracker.update({
      room: room.id,
      message: newest,
      viewerId: userId,
      isSupport: isSupportRoom(room),
      isNearNewest: isNearNewest.current,
    }),
  );
  // Depends on the newest key, so adding earlier messages at the other end doesn't scroll the
  // list.
  useEffect(() => {
    if (!shouldScrollToNewest()) return;
    // Waits a frame so that the new row can be laid out first. The cleanup cancels the scroll if
    // the next message or an unmount comes sooner.
    const frame = requestAnimationFrame(() => list.current?.scrollToOffset({ offset: 0, animated: false }));
    return () => cancelAnimationFrame(frame);
  }, [tracker, newestKey]);

  // Opens only links that have a screen in the app. For any other URL, the user gets a hint
  // instead of a browser page.
  function openLink(url: string) {
    const target = nativeContentTarget(url);
    if (target) navigateToTarget(target);
    else showToast('Open your Dashboard to find this tool, or ask support for help.');
  }
  // The sheet isn't rendered until a message is set. The message stays set after closing, so the
  // sheet remains mounted while it hides.
  function openReport(message: ChatMessage) {
    setReportedMessage(message);
    reportSheet.open();
  }

  // `reverse` changes its array, so it works on a copy and leaves the store's messages alone. The
  // key on the report sheet mounts a fresh one when `openCount` changes, which drops the input of
  // an earlier report.
  return (
    <View style={styles.area}>
      <FlatList
        ref={list}
        inverted
        data={[...messages].reverse()}
        keyExtractor={getMessageKey}
        renderItem={({ item, index }) => {
          // `index` counts from the newest message, `messages` from the oldest. With 5 messages,
          // index 0 is `messages[4]`, and the one before it is `messages[3]`, from 5 - 2 - 0. The
          // oldest has index 4, which gives -1, so `previous` is undefined and the day is shown.
          const previous = messages[messages.length - 2 - index];
          const day = dayLabel(item.createdAt, now);
          const isOwn = item.senderId === userId;
          return (
            <MessageRow
              msg={item}
              day={previous && dayLabel(previous.createdAt, now) === day ? null : day}
              isOwn={isOwn}
              isLastOwnMessage={item.id === lastOwnId}
              author={isOwn ? 'You' : author}
              initials={initials}
              fallbackRole={isOwn ? accountRole : room.otherUser?.role}
              report={
                canReport(item, room, userId) ? (reportedIds.includes(item.id) ? 'sent' : 'open') : undefined
              }
              finalFailure={finalFailure}
              onRetry={conversation.retryMessage}
              onOpenLink={openLink}
              onPhotoExpired={conversation.refreshPhotoUrl}
              onReport={openReport}
            />
          );
        }}
        // In an inverted list, the header is at the bottom and the footer at the top.
        ListHeaderComponent={<View>{isTyping ? <TypingDots /> : null}</View>}
        ListFooterComponent={<EarlierMessagesButton conversation={conversation} />}
        maintainVisibleContentPosition={{
          minIndexForVisible: 0,
          autoscrollToTopThreshold: NEAR_NEWEST_DISTANCE,
        }}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
          // The offset grows towards older messages: 79 is near the newest, 80 isn't.
          isNearNewest.current = nativeEvent.contentOffset.y < NEAR_NEWEST_DISTANCE;
        }}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={Keyboard.dismiss}
        contentContainerStyle={[pageColumn, styles.content]}
      />
      <MessageAnnouncer newest={newest} userId={userId} otherName={author} />
      {reportedMessage ? (
        <MessageReportSheet
          key={reportSheet.openCount}
          message={reportedMessage}
          visible={reportSheet.visible}
          onClose={reportSheet.close}
          onReported={({ id }) => setReportedIds([...reportedIds, id])}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { paddingHorizontal: 16, paddingVertical: 12 },
});
