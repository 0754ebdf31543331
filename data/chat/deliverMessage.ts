import { currentUserId } from '@/core/session/authStore';
import { type ChatMessage, sendChatMessage } from './chatApi';
import { type Chat, ChatSendError } from './chatStore';

const UNCONFIRMED = ['SOCKET_UNAVAILABLE', 'CHAT_ACK_TIMEOUT'];

/**
 * Sends a message live, and once more over REST when nothing has confirmed it. The client message id keeps it one
 * message for everybody, also when it had arrived the first time or is sent again later.
 */
export async function deliverMessage(
  { sendMessage }: Pick<Chat, 'sendMessage'>,
  roomId: string,
  content: string,
  clientMessageId: string,
): Promise<ChatMessage> {
  const sender = currentUserId();
  try {
    return await sendMessage(roomId, content, clientMessageId);
  } catch (error) {
    if (!(error instanceof ChatSendError && UNCONFIRMED.includes(error.code))) throw error;
    // The next person on this device must not send it in their own name.
    if (currentUserId() !== sender) throw error;
  }
  return sendChatMessage(roomId, content, clientMessageId);
}
