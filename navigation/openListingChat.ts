import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { rethrowAsPlainError } from '@/core/requests/errorMessages';
import { type ChatRoom, createChatRoom } from '@/data/chat/chatApi';

const getCurrentScreenKey = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined;

/**
 * Opens a conversation that may begin only now. Run it by `useAction`, which tells a failure. Whoever has gone elsewhere
 * meanwhile stays there.
 */
export async function openChat(createRoom: () => Promise<ChatRoom>): Promise<void> {
  const initialScreenKey = getCurrentScreenKey();
  // Begun twice, it's still one conversation.
  const room = await createRoom().catch(rethrowAsPlainError);
  if (getCurrentScreenKey() === initialScreenKey)
    navigateToTarget({ name: 'ChatScreen', params: { threadId: room.id } });
}

/** The conversation with a person about a listing. */
export const openListingChat = (userId: string, listingId: string): Promise<void> =>
  openChat(() => createChatRoom(userId, listingId));
