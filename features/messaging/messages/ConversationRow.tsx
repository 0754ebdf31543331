/*
 * Draws one conversation of a list by filling the shared card with a name, the listing's title and
 * a round picture. The room decides the picture: a Velostra conversation gets the logo, another
 * one the other user's photo, and a person icon stands in when there is no user or no photo. The
 * online dot is laid over the corner of that picture, and the press handler goes straight to the
 * card.
 */
import { StyleSheet, View } from 'react-native';
import type { ChatRoom } from '@/data/chat/chatApi';
import { getDisplayName, isVelostraConversation } from '@/features/messaging/conversation/roomRules';
import { ConversationCard } from '@/features/messaging/shared/ConversationCard';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Logo } from '@/ui/Logo';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';

interface ConversationRowProps {
  room: ChatRoom;
  isOnline: boolean;
  onPress: (roomId: string) => void;
}

export function ConversationRow({ room, isOnline, onPress }: ConversationRowProps) {
  // Either can be missing: without a listing the card gets no subject, and without a user the icon
  // is shown.
  const { otherUser, listing } = room;
  return (
    <ConversationCard
      room={room}
      name={isVelostraConversation(room) ? 'Velostra' : getDisplayName(otherUser)}
      subject={listing?.title}
      onPress={onPress}
      lead={
        <View style={styles.avatar}>
          {isVelostraConversation(room) ? (
            <Logo width={44} />
          ) : otherUser?.profileImage ? (
            <PresentedProfileImage uri={otherUser.profileImage} style={styles.photo} />
          ) : (
            <Ionicons name="person-outline" size={22} color={Colors.textMuted} />
          )}
          {isOnline ? <View role="img" aria-label="Online" style={styles.presence} /> : null}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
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
});
