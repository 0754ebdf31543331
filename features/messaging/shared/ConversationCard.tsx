/*
 * Shows one conversation as a pressable card, from the room and texts that the caller passes in.
 * The room's unread count decides how strongly the card stands out, and its last message supplies
 * both the preview and the time. `Age` draws the time separately because it depends on the clock
 * as well as on the room. The card keeps no state of its own and reports a press with the room's
 * id.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/useNow';
import type { ChatRoom } from '@/data/chat/chatApi';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius } from '@/ui/tokens';
import { formatMessageTime, messagePreview } from './messageTexts';

interface ConversationCardProps {
  /**
   * `updatedAt` is used for the time when a room has no last message, so a new conversation can
   * still show when it was active.
   */
  room: Pick<ChatRoom, 'id' | 'lastMessage' | 'updatedAt' | 'unreadCount'>;
  name: string;
  /** The vehicle or service job that the conversation is about. */
  subject?: string | null;
  /** Shown at the start of the card, such as the other user's photo. */
  lead?: ReactNode;
  /** Shown above the last message, such as the status of a service job. */
  state?: ReactNode;
  /**
   * Line limit for the message preview, 1 if left out. The name and subject stay on one line
   * whatever this is.
   */
  previewLines?: number;
  /**
   * Gets the id as an argument, so a list can pass the same handler to all its cards.
   */
  onPress: (roomId: string) => void;
}

export function ConversationCard({
  room: { id, lastMessage, updatedAt, unreadCount },
  name,
  subject,
  lead,
  state,
  previewLines = 1,
  onPress,
}: ConversationCardProps) {
  // Switches the active card, the bold name, the stronger preview colour and the badge together. A
  // count of 3 shows all four with "3" in the badge, while 0 shows none of them.
  const isUnread = unreadCount > 0;
  return (
    <Card active={isUnread}>
      <Pressable role="button" onPress={() => onPress(id)} style={styles.row}>
        {lead}
        <View style={styles.texts}>
          <View style={styles.textRow}>
            <AppText kind="rowTitle" numberOfLines={1} style={[styles.name, isUnread && styles.unreadName]}>
              {name}
            </AppText>
            <Age time={lastMessage?.createdAt ?? updatedAt} />
          </View>
          {subject ? (
            <AppText kind="fact" numberOfLines={1} style={styles.subject}>
              {subject}
            </AppText>
          ) : null}
          {state}
          <View style={styles.textRow}>
            <AppText
              kind="note"
              numberOfLines={previewLines}
              style={[styles.preview, isUnread && styles.unreadPreview]}
            >
              {messagePreview(lastMessage)}
            </AppText>
            {isUnread ? (
              <View aria-label={`${unreadCount} unread`} style={styles.badge}>
                <AppText kind="fact" style={styles.count}>
                  {unreadCount}
                </AppText>
              </View>
            ) : null}
          </View>
        </View>
      </Pressable>
    </Card>
  );
}

/**
 * Calls `useNow` here and not in the card, so a new clock value re-renders this one text and
 * leaves the rest alone. A missing time gives an empty text.
 */
const Age = ({ time }: { time: string | null | undefined }) => (
  <AppText kind="fact">{formatMessageTime(time, useNow(60_000))}</AppText>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  texts: { flex: 1, gap: 2 },
  textRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, color: Colors.textSecondary },
  unreadName: { fontFamily: FontFamily.bodyBold, color: Colors.textPrimary },
  subject: { color: Colors.errorLight },
  preview: { flex: 1 },
  unreadPreview: { color: Colors.textPrimary },
  badge: {
    minWidth: 22,
    minHeight: 22,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: Radius.pill,
    backgroundColor: Colors.accent,
  },
  count: { fontFamily: FontFamily.bodyBold, color: Colors.onAccent },
});
