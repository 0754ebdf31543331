import type { ChatRoom } from '@/data/chat/chatApi';
import { getDisplayName, isSupportRoom, isWithVelostra } from '@/features/messaging/conversation/roomRules';

export type MessagesTab = 'all' | 'unread' | 'support';

const belongs: Record<MessagesTab, (room: ChatRoom) => boolean> = {
  all: () => true,
  unread: ({ unreadCount }) => unreadCount > 0,
  support: isSupportRoom,
};

export const getTabCount = (rooms: readonly ChatRoom[], tab: MessagesTab): number =>
  rooms.filter(belongs[tab]).length;

/** What a search can find a room by. */
const textsOf = (room: ChatRoom) => [
  isWithVelostra(room) ? 'velostra support' : getDisplayName(room.otherUser),
  room.listing?.title || 'general inquiry',
  room.lastMessage?.content ?? '',
];

export function filterRooms(rooms: readonly ChatRoom[], tab: MessagesTab, searchText: string): ChatRoom[] {
  const term = searchText.trim().toLowerCase();
  return rooms.filter(
    (room) => belongs[tab](room) && textsOf(room).some((text) => text.toLowerCase().includes(term)),
  );
}
