import { getCurrentUserId } from '@/core/session/authStore';
import { type ChatMessage, sendChatMessage } from './chatApi';
import { ChatSendError, type ChatState } from './chatStore';

const UNCONFIRMED_CODES = ['SOCKET_UNAVAILABLE', 'CHAT_ACK_TIMEOUT'];

/**
 * Sends a message live, and once more over REST when nothing has confirmed it. The client message id keeps it one
 * message for everybody, also when it had arrived the first time or is sent again later.
 */
export async function deliverMessage(
  { sendMessage }: Pick<ChatState, 'sendMessage'>,
  roomId: string,
  content: string,
  clientMessageId: string,
): Promise<ChatMessage> {
  const senderId = getCurrentUserId();
  try {
    return await sendMessage(roomId, content, clientMessageId);
  } catch (error) {
    if (!(error instanceof ChatSendError && UNCONFIRMED_CODES.includes(error.code))) throw error;
    // The next person on this device must not send it in their own name.
    if (getCurrentUserId() !== senderId) throw error;
  }
  return sendChatMessage(roomId, content, clientMessageId);
}
