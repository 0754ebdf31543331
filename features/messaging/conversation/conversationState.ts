import type { ChatCursor } from '@/data/chat/chatApi';
import type { ChatState } from '@/data/chat/chatStore';
import type { ChatMessages } from './messageListRules';

/** What a conversation needs of the socket. */
export type ChatConnection = Pick<
  ChatState,
  'sendMessage' | 'refreshRooms' | 'markAsRead' | 'onConnect' | 'onNewMessage' | 'onMessagesRead'
>;

export interface ConversationState {
  messages: ChatMessages;
  /** Before which the next earlier page ends. Null once the first message is there, undefined before the first load. */
  earlierCursor: ChatCursor | null | undefined;
  isLoadingEarlier: boolean;
  /** Why the newest messages couldn't be loaded. */
  error: string | null;
  /** The same for the next earlier page. */
  earlierError: string | null;
  /** What stands in the input. */
  draft: string;
  isSendingPhoto: boolean;
  /** Whether the server refuses all further messages. */
  hasEnded: boolean;
  /** Whether the buyer fee was due when the conversation was last on screen. */
  wasLocked: boolean;
}
