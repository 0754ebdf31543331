import { useNavigation } from '@react-navigation/native';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useChat } from '@/data/chat/ChatProvider';
import type { ChatRoom } from '@/data/chat/chatApi';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { InitialsAvatar } from './InitialsAvatar';
import { getDisplayName, initialsOf } from './roomRules';
import type { useBlocking } from './useBlocking';
import { useSupportAssistant } from './useSupportAssistant';

interface ConversationHeaderProps {
  room: ChatRoom;
  isTyping: boolean;
  blocking: ReturnType<typeof useBlocking>;
}

/** With whom one talks, whether they are there, and what can be done about it. */
export function ConversationHeader({ room, isTyping, blocking }: ConversationHeaderProps) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const assistant = useSupportAssistant(room);
  const { otherUser, blockedByMe } = room;
  const isOnline = useChat((chat) => !!otherUser && chat.onlineUserIds.has(otherUser.id));
  const name = getDisplayName(otherUser);

  const presence = isTyping ? 'typing…' : isOnline ? '● Online' : 'Conversation';
  const assistance = assistant.isPaused ? 'Quillo AI paused' : 'Quillo AI';
  return (
    <View style={[styles.header, { paddingTop: top + 8 }]}>
      <IconButton
        accessibilityLabel="Go back"
        onPress={() => navigation.goBack()}
        icon={<Ionicons name="chevron-back" size={24} color={Colors.textPrimary} />}
      />
      <InitialsAvatar initials={initialsOf(name)} size={40} />
      <View style={styles.texts}>
        <Words kind="cardTitle" aria-level={1} numberOfLines={1} maxFontSizeMultiplier={1.4}>
          {name}
        </Words>
        <Words kind="fact" numberOfLines={1} style={!assistant.isHere && isOnline && styles.online}>
          {assistant.isHere ? assistance : presence}
        </Words>
      </View>
      {assistant.isHere ? (
        <HeaderAction
          label="Quillo support menu"
          icon="ellipsis-horizontal"
          busy={assistant.busy}
          onPress={assistant.openSupportAiMenu}
        />
      ) : null}
      {room.canBlockChat || room.canUnblockChat ? (
        <HeaderAction
          label={blockedByMe ? 'Unblock conversation' : 'Block conversation'}
          icon={blockedByMe ? 'lock-open-outline' : 'ban-outline'}
          busy={blocking.busy}
          onPress={blocking.handleBlockToggle}
        />
      ) : null}
    </View>
  );
}

interface HeaderActionProps {
  label: string;
  icon: IconName;
  busy: boolean;
  onPress: () => void;
}

const HeaderAction = ({ label, icon, busy, onPress }: HeaderActionProps) => (
  <IconButton
    accessibilityLabel={label}
    disabled={busy}
    onPress={onPress}
    icon={
      busy ? (
        <ActivityIndicator size="small" color={Colors.textMuted} />
      ) : (
        <Ionicons name={icon} size={22} color={Colors.textMuted} />
      )
    }
  />
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
    backgroundColor: Colors.bgElevated,
  },
  texts: { flex: 1 },
  online: { color: Colors.successLight },
});
