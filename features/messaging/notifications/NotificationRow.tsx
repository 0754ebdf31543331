/*
 * Shows one notification as a row that can be pressed, with an icon for its type, its title,
 * message and age. Unread rows have a dot and a brighter title, and tell screen readers so with a
 * hint, as the dot is only visual. The row doesn't mark anything as read: that is up to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/useNow';
import type { Notification } from '@/data/notifications/notificationsApi';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Pressable } from '@/ui/Pressable';
import { notifStyle, notifTimeAgo } from './notificationStyle';

interface NotificationRowProps {
  notification: Notification;
  onPress: () => void;
}

export function NotificationRow({ notification, onPress }: NotificationRowProps) {
  const { type, title, message, isRead, createdAt } = notification;
  const { icon, color, bg } = notifStyle(type);
  return (
    <Pressable
      role="button"
      accessibilityHint={isRead ? undefined : 'Unread'}
      onPress={onPress}
      style={styles.row}
    >
      {isRead ? null : <View style={styles.dot} />}
      <IconTile icon={icon} size={40} color={color} tint={bg} />
      <View style={styles.texts}>
        <View style={styles.top}>
          <AppText kind="rowTitle" numberOfLines={3} style={[styles.title, isRead && styles.read]}>
            {title}
          </AppText>
          <Age time={createdAt} />
        </View>
        <AppText kind="note" numberOfLines={2}>
          {message}
        </AppText>
      </View>
    </Pressable>
  );
}

/**
 * A component of its own, so that the ticking clock re-renders only this text and not the whole
 * row.
 */
const Age = ({ time }: { time: string }) => (
  <AppText kind="fact">{notifTimeAgo(time, useNow(30_000))}</AppText>
);

/**
 * The dot is positioned outside the row's left edge, so read and unread texts line up. The
 * container needs at least 11 points of space there. In the wrapping top line, the title asks for
 * a width of 120, and the age moves to a new line if it doesn't fit beside that.
 */
const styles = StyleSheet.create({
  row: { minHeight: 72, flexDirection: 'row', gap: 12, paddingVertical: 12 },
  dot: {
    position: 'absolute',
    top: 28,
    left: -11,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: Colors.accent,
  },
  texts: { flex: 1, gap: 4 },
  top: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 8 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
  read: { color: Colors.textSecondary },
});
