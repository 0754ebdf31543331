import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useChat } from '@/data/chat/ChatProvider';

/**
 * Returns a room from the chat store, and reloads it on focus: the chat socket doesn't report that the buyer fee was
 * paid or that the other user has removed a block.
 */
export function useRoom(roomId: string) {
  const { room, error, refreshRooms } = useChat((chat) => ({
    room: chat.rooms.find(({ id }) => id === roomId),
    error: chat.error,
    refreshRooms: chat.refreshRooms,
  }));
  const isFocused = useIsFocused();
  const [isRefreshing, setRefreshing] = useState(true);

  async function refresh() {
    setRefreshing(true);
    const isRefreshed = await refreshRooms();
    setRefreshing(false);
    return isRefreshed;
  }
  const refreshOnFocus = useEffectEvent(refresh);
  useEffect(() => {
    if (isFocused) void refreshOnFocus();
  }, [isFocused]);

  return { room, isRefreshing, error, refresh };
}
