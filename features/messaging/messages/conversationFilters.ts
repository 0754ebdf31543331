/*
 * Narrows a list of rooms to one tab and a search text, and counts the rooms of a tab. Both use
 * the same table of tab filters, but the counts take no search text, so they stay the same while
 * the user searches.
 */
import type { ChatRoom } from '@/data/chat/chatApi';
import {
  getDisplayName,
  isSupportRoom,
  isVelostraConversation,
} from '@/features/messaging/conversation/roomRules';

export type MessagesTab = 'all' | 'unread' | 'support';

const tabFilters: Record<MessagesTab, (room: ChatRoom) => boolean> = {
  all: () => true,
  unread: ({ unreadCount }) => unreadCount > 0,
  support: isSupportRoom,
};

export const getTabCount = (rooms: readonly ChatRoom[], tab: MessagesTab): number =>
  rooms.filter(tabFilters[tab]).length;

const getSearchTexts = (room: ChatRoom) => [
  isVelostraConversation(room) ? 'velostra support' : getDisplayName(room.otherUser),
  room.listing?.title || 'general inquiry',
  room.lastMessage?.content ?? '',
];

export function filterRooms(rooms: readonly ChatRoom[], tab: MessagesTab, searchText: string): ChatRoom[] {
  // A search of spaces trims to an empty term, which is part of every text, so it keeps the whole
  // tab.
  const term = searchText.trim().toLowerCase();
  return rooms.filter(
    (room) => tabFilters[tab](room) && getSearchTexts(room).some((text) => text.toLowerCase().includes(term)),
  );
}
