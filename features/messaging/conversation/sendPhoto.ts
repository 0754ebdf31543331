/*
 * Converts a photo to a compressed file, uploads it to storage and then sends a chat message that
 * refers to it. Each step needs the previous one: the upload is requested with the file's final
 * size, and the message carries the path received for it. Only the last step is retried here.
 */
import { retryUnlessRefused } from '@/core/requests/retry';
import { withTimeout } from '@/core/requests/timeouts';
import { type ChatMessage, createChatAttachmentUpload, sendChatAttachment } from '@/data/chat/chatApi';
import { convertAndCompress, uploadToSignedStorage } from '@/data/uploads';
import { getFileSize } from '@/platform/localFile';

const MAX_BYTES = 10 * 1024 * 1024;
const UPLOAD_TIMEOUT = 90_000;
const type = 'image/jpeg';

export async function sendPhoto(
  roomId: string,
  uri: string,
  { caption, clientMessageId }: { caption: string; clientMessageId: string },
): Promise<ChatMessage> {
  const file = await convertAndCompress(uri);
  const size = await getFileSize(file);
  // Exactly 10,485,760 bytes is still accepted. An empty file is refused with the same error.
  if (size <= 0 || size > MAX_BYTES) throw new Error('Photo must be 10 MB or smaller.');
  const name = `chat-photo-${Date.now()}.jpg`;
  const { bucket, path, token } = await createChatAttachmentUpload(roomId, { name, type, size });
  await withTimeout(UPLOAD_TIMEOUT, uploadToSignedStorage(file, bucket, path, token, type));
  const attachment = { path, name, mime: type, size, caption: caption || undefined, clientMessageId };
  // A retry is safe: the server recognises the message by `clientMessageId`.
  return retryUnlessRefused(() => sendChatAttachment(roomId, attachment));
}
