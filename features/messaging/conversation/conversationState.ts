import type { ChatCursor } from '@/data/chat/chatApi';
import type { Chat } from '@/data/chat/chatStore';
import type { MessageList } from './messageList';

/** What a conversation needs of the live line. */
export type ChatLine = Pick<
  Chat,
  'sendMessage' | 'refreshRooms' | 'markAsRead' | 'onConnect' | 'onNewMessage' | 'onMessagesRead'
>;

export interface ConversationState {
  messages: MessageList;
  /** Before which the next earlier page ends. Null once the first message is there, undefined before the first load. */
  earlier: ChatCursor | null | undefined;
  isLoadingEarlier: boolean;
  /** Why the newest messages couldn't be loaded. */
  error: string | null;
  /** The same for the next earlier page. */
  earlierError: string | null;
  /** What stands in the input. */
  draft: string;
  isSendingPhoto: boolean;
  /** Whether the server refuses all further messages. */
  isOver: boolean;
  /** Whether the buyer fee was due when the conversation was last on screen. */
  wasLocked: boolean;
}
