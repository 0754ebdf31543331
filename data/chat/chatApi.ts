import { textFrom } from '@/core/formats';
import { type ApiEnvelope, apiClient, pathSegment } from '@/core/requests/apiClient';
import { request, requestList, send } from '@/core/requests/request';

export interface ChatUser {
  id: string;
  firstName: string | null;
  lastName: string | null;
  profileImage: string | null;
  /** Such as "ADMIN" for the Velostra team. Missing on messages that haven't been sent yet. */
  role?: string;
}

/** Other conversations, for example about a listing, have another context or none. */
type ChatRoomContext = 'SUPPORT' | 'SERVICE_JOB' | (string & {});

export interface ChatRoom {
  id: string;
  context?: ChatRoomContext | null;
  /** `null` or missing if the other account was deleted. */
  otherUser?: ChatUser | null;
  listing?: {
    id: string;
    title: string;
    images: string[];
    price: number | string | null;
    type: string;
    auction?: {
      id: string;
      winnerId: string | null;
      buyerFeePaid: boolean;
      winningBidAmount: number | string | null;
      currentBid?: number | string | null;
      startingBid?: number | string | null;
    } | null;
  } | null;
  serviceJob?: {
    title: string;
    serviceType: string;
    status: string;
    payment?: { status?: string | null } | null;
  } | null;
  updatedAt?: string | null;
  lastMessage?: { content: string; createdAt: string; attachmentPath: string | null } | null;
  unreadCount: number;
  /** Whether at least one of the users has blocked the conversation. Neither can send messages then. */
  chatBlocked: boolean;
  blockedByMe: boolean;
  canBlockChat: boolean;
  canUnblockChat: boolean;
  /** `null` unless the user has turned off the assistant's replies in the support conversation. */
  supportAiOptedOutAt: string | null;
  supportHumanTakeoverAt: string | null;
}

export interface ChatMessage {
  id: string;
  chatRoomId: string;
  senderId: string;
  /**
   * Created by the sender's device. A message that is sent again keeps this id, so the server stores it only
   * once.
   */
  clientMessageId: string | null;
  /** For a photo, its caption. */
  content: string;
  createdAt: string;
  updatedAt: string;
  isRead: boolean;
  sender?: ChatUser | null;
  aiGenerated?: boolean;
  attachmentPath?: string | null;
  attachmentUrl?: string | null;
  /** Set only on this device, until the server has confirmed the message. */
  deliveryStatus?: 'sending' | 'failed';
}

/** Identifies an older page of messages, which ends before this message. */
export type ChatCursor = Pick<ChatMessage, 'createdAt' | 'id'>;

/** A page of messages, oldest first. */
type ChatHistoryPage = Omit<ApiEnvelope<ChatMessage[]>, 'pagination'> & {
  pagination?: { hasMore: boolean; nextCursor?: ChatCursor | null };
};

interface ChatAttachment {
  path: string;
  name: string;
  mime: string;
  size: number;
  caption?: string;
  clientMessageId: string;
}

export type ChatReportReason = 'HARASSMENT' | 'SCAM_FRAUD' | 'SPAM' | 'INAPPROPRIATE_CONTENT' | 'OTHER';

const roomPath = (roomId: string) => `/chat/rooms/${pathSegment(roomId)}`;

const parseUser = (user: ChatUser | null | undefined) =>
  user && { ...user, role: textFrom(user.role) ?? undefined };

export const parseMessage = (message: ChatMessage): ChatMessage => ({
  ...message,
  content: textFrom(message.content) ?? '',
  sender: parseUser(message.sender),
});

const parseRoom = (room: ChatRoom): ChatRoom => ({
  ...room,
  otherUser: parseUser(room.otherUser),
  listing: room.listing && {
    ...room.listing,
    title: textFrom(room.listing.title) ?? 'Vehicle',
    images: Array.isArray(room.listing.images) ? room.listing.images : [],
  },
});

export const getChatRooms = async () => (await requestList<ChatRoom>('/chat/rooms')).map(parseRoom);

/** May return an existing conversation instead of a new one. */
export const createChatRoom = (participantId: string, listingId?: string) =>
  request<ChatRoom>('POST', '/chat/rooms', { participantId, listingId });

export const getOrCreateSupportRoom = () => request<ChatRoom>('POST', '/chat/support');

export async function getOrCreateServiceJobRoom(jobId: string): Promise<ChatRoom> {
  const { room } = await request<{ room: ChatRoom }>('POST', `/chat/service-jobs/${pathSegment(jobId)}`);
  return room;
}

export async function getChatMessages(
  roomId: string,
  page = 1,
  limit = 50,
  before?: ChatCursor,
): Promise<ChatHistoryPage> {
  const cursorQuery = before
    ? `&before=${encodeURIComponent(before.createdAt)}&beforeId=${encodeURIComponent(before.id)}`
    : '';
  const response = await apiClient<ChatHistoryPage>(
    `${roomPath(roomId)}/messages?page=${page}&limit=${limit}${cursorQuery}`,
  );
  return Array.isArray(response?.data) ? { ...response, data: response.data.map(parseMessage) } : response;
}

export const sendChatMessage = (roomId: string, content: string, clientMessageId: string) =>
  request<ChatMessage>('POST', `${roomPath(roomId)}/messages`, { content, clientMessageId });

interface SignedUploadTarget {
  bucket: string;
  path: string;
  token: string;
}

/** Prepares the upload of a photo. Then call `uploadToSignedStorage` and `sendChatAttachment`. */
export const createChatAttachmentUpload = (
  roomId: string,
  { name, type: mime, size }: { name: string; type: string; size: number },
) => request<SignedUploadTarget>('POST', `${roomPath(roomId)}/attachments/upload-url`, { name, mime, size });

export const sendChatAttachment = (roomId: string, attachment: ChatAttachment) =>
  request<ChatMessage>('POST', `${roomPath(roomId)}/attachments`, attachment);

export const markMessagesAsRead = (roomId: string) => send('PATCH', `${roomPath(roomId)}/read`);

export const blockChatRoom = (roomId: string, reason?: string) =>
  send('POST', `${roomPath(roomId)}/block`, { reason: reason?.trim() || undefined });

export const unblockChatRoom = (roomId: string) => send('POST', `${roomPath(roomId)}/unblock`, {});

export const reportChatMessage = (messageId: string, reason: ChatReportReason, details?: string) =>
  send('POST', `/chat/messages/${pathSegment(messageId)}/report`, {
    reason,
    details: details?.trim() || undefined,
  });

export const setSupportAiEnabled = (roomId: string, consent: boolean) =>
  send('PATCH', `${roomPath(roomId)}/support-ai-consent`, { consent });
