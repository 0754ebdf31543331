import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionOf, toTimestamp } from '../auctions/records';
import { BUYER_FEE_DUE_MS } from '../auctions/rules';
import { createSignedUrl } from '../files/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { recordMessageInterest } from '../leads/records';
import { actingUserId, findListingOrRemoved, listingsIn } from '../listings/records';
import { type NotificationContent, notificationsOf, notify } from '../notifications/records';
import { publicSurname } from '../sellers/publicAccount';
import { jobsIn } from '../services/records';

export type Message = {
  id: string;
  senderId: string;
  clientMessageId: string | null;
  content: string;
  createdAt: string;
  updatedAt: string;
  isRead: boolean;
  aiGenerated: boolean;
  /** Path in `PHOTO_BUCKET`. */
  attachmentPath: string | null;
};

export type Room = {
  id: string;
  context: 'LISTING' | 'SUPPORT' | 'SERVICE_JOB';
  memberIds: [string, string];
  /**
   * The accounts that the members represented when the conversation began. For staff, this is their
   * dealership's owner, except in conversations about their own listings.
   */
  actingUserIds: string[];
  listingId: string | null;
  jobId: string | null;
  /** Oldest first. */
  messages: Message[];
  /** The members who have blocked the conversation. While there are any, neither member can send messages. */
  blockedBy: string[];
  aiPausedAt: string | null;
  humanTakeoverAt: string | null;
};

export const roomsIn = defineStore((): Room[] => []);

export const PHOTO_BUCKET = 'chat-photos';

function getActingUserId(state: ServerState, accountId: string): string {
  const account = accountsIn(state).get(accountId);
  return account ? actingUserId(state, account) : accountId;
}

export const newRoom = (
  state: ServerState,
  values: Pick<Room, 'context' | 'memberIds'> & Partial<Room>,
): Room => ({
  id: randomUUID(),
  actingUserIds: values.memberIds.map((id) =>
    findListingOrRemoved(state, values.listingId ?? '')?.sellerId === id ? id : getActingUserId(state, id),
  ),
  listingId: null,
  jobId: null,
  messages: [],
  blockedBy: [],
  aiPausedAt: null,
  humanTakeoverAt: null,
  ...values,
});

export const newMessage = (values: Pick<Message, 'senderId' | 'content'> & Partial<Message>): Message => {
  const createdAt = values.createdAt ?? now();
  return {
    id: randomUUID(),
    clientMessageId: null,
    createdAt,
    updatedAt: createdAt,
    isRead: false,
    aiGenerated: false,
    attachmentPath: null,
    ...values,
  };
};

type ChatReport = { id: string; messageId: string; reporterId: string; reason: string; details?: string };

export const chatReportsIn = defineStore((): ChatReport[] => []);

export const roomsOf = (state: ServerState, accountId: string): Room[] =>
  roomsIn(state).filter(({ memberIds }) => memberIds.includes(accountId));

export const requireOwnRoom = (state: ServerState, accountId: string, roomId: string): Room =>
  roomsOf(state, accountId).find(({ id }) => id === roomId) ??
  throwHttpError(404, 'This conversation could not be found.');

export const otherMember = ({ memberIds: [first, second] }: Room, accountId: string): string =>
  first === accountId ? second : first;

/** Returns null if the account doesn't exist or has no email address, as after `closeAccount`. */
export function fullMemberView(state: ServerState, accountId: string) {
  const account = accountsIn(state).get(accountId);
  if (!account?.email) return null;
  const { id, firstName, lastName, profileImage, role } = account;
  return { id, firstName, lastName, profileImage: profileImage || null, role };
}

/**
 * Until the buyer fee is paid, shortens the surname of a seller who doesn't own a dealership: in conversations about
 * an auction listing, and in those with the winner about the linked Retail listing.
 */
export function memberView(state: ServerState, { listingId, memberIds }: Room, accountId: string) {
  const member = fullMemberView(state, accountId);
  const listing = findListingOrRemoved(state, listingId ?? '');
  const isNameVisible =
    !listing ||
    (listing.type !== 'AUCTION' && !memberIds.some((id) => owesBuyerFee(state, listingId, id))) ||
    ![accountId, getActingUserId(state, accountId)].includes(listing.sellerId) ||
    !!auctionOf(state, listing.id)?.buyerFeePaid;
  return member && { ...member, lastName: publicSurname(state, member, isNameVisible) };
}

export function messageView(state: ServerState, room: Room, message: Message, readerId: string) {
  const { content, attachmentPath } = visibleContent(state, room, readerId, message);
  return {
    ...message,
    content,
    attachmentPath,
    chatRoomId: room.id,
    sender: memberView(state, room, message.senderId),
    attachmentUrl: attachmentPath && createSignedUrl(state, PHOTO_BUCKET, attachmentPath),
  };
}

/**
 * Except for support conversations, returns `false` if a member has left the dealership that they represented, or if
 * the service job no longer has this provider. Users who join a dealership can continue their earlier conversations
 * about vehicles.
 */
export function hasCurrentMembers(
  state: ServerState,
  { context, memberIds, actingUserIds, jobId }: Room,
): boolean {
  const currentUserIds = memberIds.map((id) => getActingUserId(state, id));
  const job = jobsIn(state).get(jobId ?? '');
  if (job) return memberIds.includes(job.customerId) && currentUserIds.includes(job.providerId ?? '');
  return (
    context === 'SUPPORT' ||
    actingUserIds.every((id, index) => id === memberIds[index] || id === currentUserIds[index])
  );
}

const getListingIds = (state: ServerState, listingId: string | null) => [
  listingId,
  findListingOrRemoved(state, listingId ?? '')?.linkedListingId,
];

/**
 * Returns the auction in which the user has won this vehicle, if the buyer fee hasn't been paid. Also checks the
 * linked listing. Otherwise, the winner could message the seller about that one without paying.
 */
export const findUnpaidWin = (
  state: ServerState,
  listingId: string | null,
  accountId: string,
): Auction | undefined =>
  getListingIds(state, listingId)
    .map((id) => (id ? auctionOf(state, id) : undefined))
    .find((auction) => auction?.winnerId === getActingUserId(state, accountId) && !auction.buyerFeePaid);

const owesBuyerFee = (state: ServerState, listingId: string | null, accountId: string): boolean =>
  findUnpaidWin(state, listingId, accountId) !== undefined;

export function requireBuyerFee(state: ServerState, listingId: string | null, accountId: string): void {
  if (owesBuyerFee(state, listingId, accountId)) {
    throwHttpError(403, 'Pay the £125 buyer fee to message the seller.', 'BUYER_FEE_DUE');
  }
}

/**
 * Called when a win is cancelled before the buyer fee is paid, because `visibleContent` then no longer hides the
 * seller's messages from the winner.
 */
export function deleteMessagesSinceWin(
  state: ServerState,
  { listingId, winnerId, buyerFeeDeadlineAt }: Auction,
): void {
  const wonAt = toTimestamp(buyerFeeDeadlineAt) - BUYER_FEE_DUE_MS;
  const rooms = roomsIn(state);
  for (const room of [...rooms]) {
    if (!room.listingId || !getListingIds(state, listingId).includes(room.listingId)) continue;
    if (!room.actingUserIds.includes(winnerId ?? '')) continue;
    room.messages = room.messages.filter(({ createdAt }) => toTimestamp(createdAt) < wonAt);
    if (room.messages.length === 0) rooms.splice(rooms.indexOf(room), 1);
  }
}

/** In conversations about a vehicle, hides the other member's messages from its winner until the buyer fee is paid. */
export const visibleContent = (
  state: ServerState,
  room: Room,
  readerId: string,
  { senderId, content, attachmentPath }: Message,
): Pick<Message, 'content' | 'attachmentPath'> =>
  senderId !== readerId && owesBuyerFee(state, room.listingId, readerId)
    ? { content: 'Pay the buyer fee to read this.', attachmentPath: null }
    : { content, attachmentPath };

type NewMessage = Pick<Message, 'content' | 'clientMessageId'> & Partial<Pick<Message, 'attachmentPath'>>;

/** A message with a known `clientMessageId` is a retry, and isn't sent again. */
export function sendMessage(
  state: ServerState,
  room: Room,
  sender: Account,
  { content, clientMessageId, attachmentPath = null }: NewMessage,
) {
  const existing = room.messages.find(
    (message) =>
      clientMessageId && message.clientMessageId === clientMessageId && message.senderId === sender.id,
  );
  if (existing) return messageView(state, room, existing, sender.id);
  if (!fullMemberView(state, otherMember(room, sender.id))) {
    throwHttpError(410, 'This person has left Velostra and cannot read new messages.', 'PERSON_GONE');
  }
  if (!hasCurrentMembers(state, room)) {
    throwHttpError(
      410,
      'One of you no longer works for this business. Start a new conversation from the vehicle or the job.',
      'PERSON_GONE',
    );
  }
  if (room.blockedBy.length > 0) {
    throwHttpError(403, 'Messaging is paused because this conversation has been blocked.', 'CHAT_BLOCKED');
  }
  requireBuyerFee(state, room.listingId, sender.id);
  const message = newMessage({
    senderId: sender.id,
    content: content.trim(),
    clientMessageId,
    attachmentPath,
  });
  addMessageAndNotify(state, room, message);
  if (room.context === 'SUPPORT' && sender.role === 'ADMIN') room.humanTakeoverAt = message.createdAt;
  return messageView(state, room, message, sender.id);
}

export function addMessageAndNotify(state: ServerState, room: Room, message: Message): void {
  room.messages.push(message);
  const listing = listingsIn(state).get(room.listingId ?? '');
  if (listing) recordMessageInterest(state, listing, message.senderId, otherMember(room, message.senderId));
  for (const id of room.memberIds) {
    state.sockets.emit('/chat', [id], 'message:new', messageView(state, room, message, id));
  }
  notify(state, otherMember(room, message.senderId), messageNotification(state, room, message));
}

export function messageNotification(state: ServerState, room: Room, message: Message): NotificationContent {
  const sender = fullMemberView(state, message.senderId);
  const vehicle = room.listingId && listingsIn(state).get(room.listingId)?.title;
  const senderName =
    room.context === 'SUPPORT' && sender?.role === 'ADMIN' ? 'Velostra support' : sender?.firstName;
  return {
    type: 'MESSAGE_RECEIVED',
    title: vehicle ? `${senderName} wrote about the ${vehicle}` : `New message from ${senderName}`,
    message: visibleContent(state, room, otherMember(room, message.senderId), message).content || 'Photo',
    link: `/dashboard/messages?room=${room.id}`,
    roomId: room.id,
  };
}

export function markRead(state: ServerState, room: Room, readerId: string): number {
  if (owesBuyerFee(state, room.listingId, readerId)) return 0;
  const unread = room.messages.filter(({ senderId, isRead }) => senderId !== readerId && !isRead);
  if (unread.length === 0) return 0;
  const updatedAt = now();
  for (const message of unread) Object.assign(message, { isRead: true, updatedAt });
  for (const notification of notificationsOf(state, readerId)) {
    if (notification.roomId === room.id) notification.isRead = true;
  }
  state.sockets.emit('/chat', room.memberIds, 'messages:read', { roomId: room.id, readBy: readerId });
  return unread.length;
}
