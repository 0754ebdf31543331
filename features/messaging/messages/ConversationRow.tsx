import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/useNow';
import type { ChatRoom } from '@/data/chat/chatApi';
import { getDisplayName, isSupportRoom } from '@/features/messaging/conversation/roomRules';
import { formatMessageTime, messagePreview } from '@/features/messaging/messageTexts';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface ConversationRowProps {
  room: ChatRoom;
  isOnline: boolean;
  onPress: (roomId: string) => void;
}

/** One conversation in the list: with whom, about what, and its last word. */
export function ConversationRow({ room, isOnline, onPress }: ConversationRowProps) {
  const { id, otherUser, listing, lastMessage, unreadCount } = room;
  const isUnread = unreadCount > 0;
  return (
    <Card active={isUnread}>
      <Pressable role="button" onPress={() => onPress(id)} style={styles.row}>
        <View style={styles.avatar}>
          {isSupportRoom(room) ? (
            <Logo width={44} />
          ) : otherUser?.profileImage ? (
            <PresentedProfileImage uri={otherUser.profileImage} style={styles.photo} />
          ) : (
            <Ionicons name="person-outline" size={22} color={Colors.textMuted} />
          )}
          {isOnline ? <View role="img" aria-label="Online" style={styles.presence} /> : null}
        </View>
        <View style={styles.texts}>
          <View style={styles.top}>
            <Words kind="rowTitle" numberOfLines={1} style={[styles.name, isUnread && styles.unreadName]}>
              {isSupportRoom(room) ? 'Velostra' : getDisplayName(otherUser)}
            </Words>
            <Age of={lastMessage?.createdAt} />
          </View>
          {listing ? (
            <Words kind="fact" numberOfLines={1} style={styles.listing}>
              {listing.title}
            </Words>
          ) : null}
          <View style={styles.top}>
            <Words kind="note" numberOfLines={1} style={[styles.preview, isUnread && styles.unreadPreview]}>
              {messagePreview(lastMessage)}
            </Words>
            {isUnread ? (
              <View aria-label={`${unreadCount} unread`} style={styles.badge}>
                <Words kind="fact" style={styles.count}>
                  {unreadCount}
                </Words>
              </View>
            ) : null}
          </View>
        </View>
      </Pressable>
    </Card>
  );
}

const Age = ({ of }: { of: string | undefined }) => (
  <Words kind="fact">{formatMessageTime(of, useNow(60_000))}</Words>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  avatar: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: Colors.bgSurface,
  },
  photo: { width: 48, height: 48, borderRadius: 24 },
  presence: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: Colors.bgCard,
    backgroundColor: Colors.success,
  },
  texts: { flex: 1, gap: 2 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, color: Colors.textSecondary },
  unreadName: { fontFamily: FontFamily.bodyBold, color: Colors.textPrimary },
  listing: { color: Colors.errorLight },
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
