import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useChat } from '@/data/chat/ChatProvider';

/**
 * The room as the chat provider has it. It's read again whenever its screen is shown: no event tells that the buyer fee
 * has been paid, or that the other side has lifted its block.
 */
export function useRoom(roomId: string) {
  const { room, error, refreshRooms } = useChat((chat) => ({
    room: chat.rooms.find(({ id }) => id === roomId),
    error: chat.error,
    refreshRooms: chat.refreshRooms,
  }));
  const isFocused = useIsFocused();
  const [isLooking, setLooking] = useState(true);

  async function look() {
    setLooking(true);
    const hasWorked = await refreshRooms();
    setLooking(false);
    return hasWorked;
  }
  const lookAgain = useEffectEvent(look);
  useEffect(() => {
    if (isFocused) void lookAgain();
  }, [isFocused]);

  return { room, isLooking, error, look };
}
