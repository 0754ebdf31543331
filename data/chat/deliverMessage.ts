import { getCurrentUserId } from '@/core/session/authStore';
import { type ChatMessage, sendChatMessage } from './chatApi';
import { ChatSendError, type ChatState } from './chatStore';

const UNCONFIRMED_CODES = ['SOCKET_UNAVAILABLE', 'CHAT_ACK_TIMEOUT'];

/**
 * Sends a message over the socket, or over REST if the socket is disconnected or doesn't acknowledge the
 * message. `clientMessageId` prevents duplicates.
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
    // If another user has signed in meanwhile, the REST request would use their session.
    if (getCurrentUserId() !== senderId) throw error;
  }
  return sendChatMessage(roomId, content, clientMessageId);
}
