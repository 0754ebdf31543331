/*
 * Shows the chat rooms that belong to service jobs, with a search and an unread total. The rooms
 * live in the shared chat state, and this screen only triggers their refresh and filters them. The
 * rows and the unread total both come from the filtered list, so they change together as the user
 * types.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { useChat } from '@/data/chat/ChatProvider';
import { ConversationCard } from '@/features/messaging/shared/ConversationCard';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { SearchField } from '@/ui/SearchField';
import { filterServiceRooms, formatJobState, otherPartyName, serviceLabel } from './provider/serviceRooms';

export function ProviderMessagesScreen() {
  const navigation = useNavigation();
  const { rooms, isLoading, error, refreshRooms, markAsRead } = useChat((chat) => chat);
  // Used to run `refreshRooms`; the rooms themselves are read from `useChat`. Its loading and
  // error values are replaced by those of the chat in `load` below.
  const load = useLoad(refreshRooms);
  const [searchText, setSearchText] = useState('');
  const shown = filterServiceRooms(rooms, searchText);
  // Counts matching rooms only, so a search can lower the total. `|| 0` guards against a missing
  // count, which would turn the sum into NaN: 2, undefined and 3 give 5.
  const unread = shown.reduce((sum, { unreadCount }) => sum + (unreadCount || 0), 0);

  function open(threadId: string) {
    // A room with nothing unread is skipped, which spares a needless call.
    if (shown.some(({ id, unreadCount }) => id === threadId && unreadCount > 0)) markAsRead(threadId);
    navigation.navigate('ChatScreen', { threadId });
  }

  // Loading is reported only while there are no rooms at all, so a refresh doesn't replace
  // conversations already on screen. The empty text depends on `searchText`, to tell a search
  // without matches from having no conversations.
  return (
    <ListPage
      cards
      eyebrow="SERVICE JOB CHAT"
      title="Provider Messages"
      subtitle={`${unread} unread`}
      load={{ ...load, loading: isLoading && rooms.length === 0, error }}
      items={shown}
      keyExtractor={({ id }) => id}
      renderRow={(room) => (
        <ConversationCard
          room={room}
          name={otherPartyName(room)}
          subject={room.serviceJob.title}
          previewLines={2}
          onPress={open}
          state={
            <View style={styles.state}>
              <Badge tone="planned">{serviceLabel(room)}</Badge>
              <AppText kind="fact">{formatJobState(room)}</AppText>
            </View>
          }
        />
      )}
      header={
        <>
          <View style={styles.about}>
            <AppText kind="section">Customer conversations</AppText>
            <AppText kind="note">
              Delivery, Recovery and Inspection conversations tied to your Partner jobs. Other Velostra
              messages stay in the main Messages screen.
            </AppText>
          </View>
          <SearchField
            label="Search service conversations"
            placeholder="Search job, customer or message"
            value={searchText}
            onChangeText={setSearchText}
          />
        </>
      }
      empty={
        searchText
          ? {
              icon: 'chatbubbles-outline',
              title: 'No matching service conversations',
              subtitle: 'Try another customer, job title or message search.',
            }
          : {
              icon: 'chatbubbles-outline',
              title: 'No service-job messages yet',
              subtitle:
                'A service-job conversation appears here after an assigned paid job unlocks customer contact and chat.',
            }
      }
    />
  );
}

const styles = StyleSheet.create({
  about: { gap: 4 },
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginVertical: 4 },
});
