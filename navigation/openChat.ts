import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { rethrowAsPlainError } from '@/core/requests/errorMessages';
import { type ChatRoom, createChatRoom } from '@/data/chat/chatApi';

const getCurrentScreenKey = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/**
 * Opens a conversation, and creates it if there is none. If the user moves to another screen in the meantime, the
 * conversation doesn't open. Run this with `useAction`, which shows errors.
 */
export async function openChat(createRoom: () => Promise<ChatRoom>): Promise<void> {
  const initialScreenKey = getCurrentScreenKey();
  // Safe to repeat after a network error: the server returns the existing conversation if there is one.
  const room = await createRoom().catch(rethrowAsPlainError);
  if (getCurrentScreenKey() === initialScreenKey)
    navigateToTarget({ name: 'ChatScreen', params: { threadId: room.id } });
}

export const openListingChat = (userId: string, listingId: string): Promise<void> =>
  openChat(() => createChatRoom(userId, listingId));
