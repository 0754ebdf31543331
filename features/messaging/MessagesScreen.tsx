/*
 * Lists the user's conversations, narrowed down by a tab and a search text. The rooms, the online
 * users and the error come from the shared chat state, while this page keeps just the tab and the
 * search. `filterRooms` applies both each time the page renders, and tapping a row opens that room
 * in `ChatScreen`.
 */
import { useNavigation } from '@react-navigation/native';
import { useDeferredValue, useState } from 'react';
import { Keyboard } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { useChat } from '@/data/chat/ChatProvider';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ListPage } from '@/navigation/layouts/ListPage';
import { Chips } from '@/ui/Chips';
import { SearchField } from '@/ui/SearchField';
import { ConversationRow } from './messages/ConversationRow';
import { filterRooms, getTabCount, type MessagesTab } from './messages/conversationFilters';

/**
 * `empty` is the title shown when a tab has no rooms and nothing is being searched for.
 */
const tabs: { id: MessagesTab; name: string; empty: string }[] = [
  { id: 'all', name: 'All', empty: 'No messages yet' },
  { id: 'unread', name: 'Unread', empty: 'No unread conversations' },
  { id: 'support', name: 'Velostra support', empty: 'No support conversations' },
];

export function MessagesScreen() {
  const navigation = useNavigation();
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const { rooms, isLoading, error, onlineUserIds, refreshRooms } = useChat((chat) => chat);
  // Reloads the shared rooms. The result isn't read from `load`, because the refreshed rooms come
  // back through `useChat`.
  const load = useLoad(refreshRooms);
  const [tab, setTab] = useState<MessagesTab>('all');
  const [searchText, setSearchText] = useState('');
  // Keeps typing responsive while a long list is being filtered.
  const search = useDeferredValue(searchText);

  // The other tabs may be empty although conversations exist, so their hint points back to All.
  const subtitle =
    tab === 'all'
      ? 'Messages from people you contact about cars, or from Velostra support, will appear here.'
      : 'Choose All to see your other conversations.';

  // A room's id serves as the `threadId` of the chat page.
  const openConversation = (threadId: string) => navigation.navigate('ChatScreen', { threadId });

  // The chat's own `loading` and `error` replace those of `load`, so they must come after the
  // spread. Loading counts only while there are no rooms, which keeps a filled list on screen
  // during a refresh. The empty text depends on the deferred `search`, as the list does, so the
  // two always agree.
  return (
    <ListPage
      cards
      title="Messages"
      load={{ ...load, loading: isLoading && rooms.length === 0, error }}
      items={filterRooms(rooms, tab, search)}
      keyExtractor={({ id }) => id}
      renderRow={(room) => (
        <ConversationRow
          room={room}
          isOnline={!!room.otherUser && onlineUserIds.has(room.otherUser.id)}
          onPress={openConversation}
        />
      )}
      onScrollBeginDrag={Keyboard.dismiss}
      header={
        <>
          <Chips
            label="Conversations"
            chips={tabs.map(({ id, name }) => {
              // Counts from all rooms and ignores the search, so the numbers stay the same while
              // typing. A count of 0 leaves just the name.
              const count = getTabCount(rooms, id);
              return { id, label: count > 0 ? `${name} · ${count}` : name };
            })}
            chosen={tab}
            onChoose={setTab}
          />
          <SearchField
            label="Search conversations"
            placeholder="Search conversations..."
            value={searchText}
            onChangeText={setSearchText}
          />
        </>
      }
      empty={
        search
          ? {
              icon: 'chatbubbles-outline',
              title: 'No matching conversations',
              subtitle: 'Try another name, vehicle or message.',
            }
          : {
              icon: 'chatbubbles-outline',
              title: tabs.find(({ id }) => id === tab)?.empty ?? '',
              subtitle,
            }
      }
      pinnedFooter={isDealer ? <DealerPageTabs /> : undefined}
    />
  );
}
