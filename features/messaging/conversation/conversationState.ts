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
  /** Identifies the next page of earlier messages. `null` if there is none, `undefined` until messages have loaded. */
  earlierCursor: ChatCursor | null | undefined;
  isLoadingEarlier: boolean;
  error: string | null;
  /** The error message from loading earlier messages. */
  earlierError: string | null;
  draft: string;
  isSendingPhoto: boolean;
  /** Whether the last attempt to send a text message was rejected because the conversation has ended. */
  hasEnded: boolean;
  /** Whether the unpaid buyer fee locked the conversation when it was last on screen. */
  wasLocked: boolean;
}
