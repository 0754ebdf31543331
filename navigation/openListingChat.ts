import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { rethrowAsPlainError } from '@/core/requests/errorMessages';
import { type ChatRoom, createChatRoom } from '@/data/chat/chatApi';

const screenOnShow = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);

/**
 * Opens a conversation that may begin only now. Run it by `useAction`, which tells a failure. Whoever has gone elsewhere
 * meanwhile stays there.
 */
export async function openChat(begin: () => Promise<ChatRoom>): Promise<void> {
  const start = screenOnShow();
  // Begun twice, it's still one conversation.
  const room = await begin().catch(rethrowAsPlainError);
  if (screenOnShow() === start) navigateToTarget({ name: 'ChatScreen', params: { threadId: room.id } });
}

/** The conversation with a person about a listing. */
export const openListingChat = (personId: string, listingId: string): Promise<void> =>
  openChat(() => createChatRoom(personId, listingId));
