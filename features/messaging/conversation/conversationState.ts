import type { ChatCursor } from '@/data/chat/chatApi';
import type { ChatState } from '@/data/chat/chatStore';
import type { ChatMessages } from './messageListRules';

/** The parts of the chat store that a conversation uses. */
export type ChatConnection = Pick<
  ChatState,
  'sendMessage' | 'refreshRooms' | 'markAsRead' | 'onConnect' | 'onNewMessage' | 'onMessagesRead'
>;

export interface ConversationState {
  messages: ChatMessages;
  /** The position of the next page of earlier messages. `null` if there is none, `undefined` before the first load. */
  earlierCursor: ChatCursor | null | undefined;
  isLoadingEarlier: boolean;
  error: string | null;
  /** The error message from loading earlier messages. */
  earlierError: string | null;
  draft: string;
  isSendingPhoto: boolean;
  /** Whether the server rejects all further messages. */
  hasEnded: boolean;
  /** Whether the unpaid buyer fee locked the conversation when it was last on screen. */
  wasLocked: boolean;
}
