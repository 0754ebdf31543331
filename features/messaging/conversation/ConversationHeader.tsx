/*
 * Shows who the conversation is with, their current status and the actions the room allows. Where
 * a support assistant is available, its status replaces the person's presence and a menu button is
 * added. The block button works in both directions through a single toggle, with its label and
 * icon following who has blocked. Each action shows a spinner while it is busy.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getInitials } from '@/core/session/accountMapping';
import { useChat } from '@/data/chat/ChatProvider';
import type { ChatRoom } from '@/data/chat/chatApi';
import { BackBar } from '@/navigation/layouts/BackBar';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { getAvatarBg, getDisplayName } from './roomRules';
import type { useBlocking } from './useBlocking';
import { useSupportAssistant } from './useSupportAssistant';

interface ConversationHeaderProps {
  room: ChatRoom;
  isTyping: boolean;
  blocking: ReturnType<typeof useBlocking>;
}

export function ConversationHeader({ room, isTyping, blocking }: ConversationHeaderProps) {
  const assistant = useSupportAssistant(room);
  const { otherUser, blockedByMe } = room;
  // False for a room without another user, whose id is then never looked up.
  const isOnline = useChat((chat) => !!otherUser && chat.onlineUserIds.has(otherUser.id));
  const name = getDisplayName(otherUser);
  // The avatar's colour is derived from the initials as well, so people with the same initials get
  // the same colour.
  const initials = getInitials(name);

  // Typing comes before being online, so someone who is both shows as typing, in the online
  // colour. The last case says "Conversation" rather than claiming that the person is offline.
  const presence = isTyping ? 'typing…' : isOnline ? '● Online' : 'Conversation';
  const assistantStatus = assistant.isPaused ? 'Quillo AI paused' : 'Quillo AI';
  // Either permission is enough to show the block button, since the same handler blocks and
  // unblocks.
  return (
    <BackBar>
      <Avatar initials={initials} color={getAvatarBg(initials)} />
      <View style={styles.texts}>
        <AppText kind="cardTitle" aria-level={1} numberOfLines={1} maxFontSizeMultiplier={1.4}>
          {name}
        </AppText>
        <AppText kind="fact" numberOfLines={1} style={!assistant.isAvailable && isOnline && styles.online}>
          {assistant.isAvailable ? assistantStatus : presence}
        </AppText>
      </View>
      {assistant.isAvailable ? (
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
    </BackBar>
  );
}

interface HeaderActionProps {
  label: string;
  icon: IconName;
  /**
   * Swaps the icon for a spinner and disables the button, so a second tap can't start the action
   * again.
   */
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
  texts: { flex: 1 },
  online: { color: Colors.successLight },
});
