import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, at, auctionOf } from '../auctions/records';
import { BUYER_FEE_MS } from '../auctions/rules';
import { passingAddress } from '../files/records';
import { refuse } from '../kit/refusals';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { noteMessage } from '../leads/records';
import { actingId, listingsIn, recordedListing } from '../listings/records';
import { type Notice, notificationsOf, notify } from '../notifications/records';
import { shownSurname } from '../sellers/shownAccount';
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
  /** Where the photo lies in the file storage. */
  attachmentPath: string | null;
};

export type Room = {
  id: string;
  context: 'LISTING' | 'SUPPORT' | 'SERVICE_JOB';
  memberIds: [string, string];
  /** For whom the two spoke when it began. */
  sideIds: string[];
  listingId: string | null;
  jobId: string | null;
  /** The oldest first. */
  messages: Message[];
  /** Either side can pause the conversation; it goes on when neither does. */
  blockedBy: string[];
  aiPausedAt: string | null;
  humanTakeoverAt: string | null;
};

export const roomsIn = keeps((): Room[] => []);

/** Where in the file storage the photos of conversations lie. */
export const PHOTO_BUCKET = 'chat-photos';

/** For whom somebody speaks: staff do for the owner of their dealership. */
function sideOf(world: World, accountId: string): string {
  const account = accountsIn(world).get(accountId);
  return account ? actingId(world, account) : accountId;
}

export const newRoom = (world: World, given: Pick<Room, 'context' | 'memberIds'> & Partial<Room>): Room => ({
  id: randomUUID(),
  sideIds: given.memberIds.map((id) =>
    recordedListing(world, given.listingId ?? '')?.sellerId === id ? id : sideOf(world, id),
  ),
  listingId: null,
  jobId: null,
  messages: [],
  blockedBy: [],
  aiPausedAt: null,
  humanTakeoverAt: null,
  ...given,
});

export const newMessage = (given: Pick<Message, 'senderId' | 'content'> & Partial<Message>): Message => {
  const createdAt = given.createdAt ?? now();
  return {
    id: randomUUID(),
    clientMessageId: null,
    createdAt,
    updatedAt: createdAt,
    isRead: false,
    aiGenerated: false,
    attachmentPath: null,
    ...given,
  };
};

type ChatReport = { id: string; messageId: string; reporterId: string; reason: string; details?: string };

/** What moderators are to look at. */
export const reportsIn = keeps((): ChatReport[] => []);

export const roomsOf = (world: World, accountId: string): Room[] =>
  roomsIn(world).filter(({ memberIds }) => memberIds.includes(accountId));

/** The room, if this person takes part in it. */
export const ownRoom = (world: World, accountId: string, roomId: string): Room =>
  roomsOf(world, accountId).find(({ id }) => id === roomId) ??
  refuse(404, 'This conversation could not be found.');

export const otherMember = ({ memberIds: [first, second] }: Room, accountId: string): string =>
  first === accountId ? second : first;

/** The person as others see them in a conversation. */
export function personIn(world: World, accountId: string) {
  const account = accountsIn(world).get(accountId);
  // Who has closed their account leaves only what they wrote.
  if (!account?.email) return null;
  const { id, firstName, lastName, profileImage, role } = account;
  return { id, firstName, lastName, profileImage: profileImage || null, role };
}

/** Until the buyer fee is paid, nobody reads more of a private seller's surname than its first letter. */
export function memberView(world: World, { listingId, memberIds }: Room, accountId: string) {
  const person = personIn(world, accountId);
  const listing = recordedListing(world, listingId ?? '');
  const isKnown =
    !listing ||
    (listing.type !== 'AUCTION' && !memberIds.some((id) => owesBuyerFee(world, listingId, id))) ||
    ![accountId, sideOf(world, accountId)].includes(listing.sellerId) ||
    !!auctionOf(world, listing.id)?.buyerFeePaid;
  return person && { ...person, lastName: shownSurname(world, person, isKnown) };
}

/** A message as one of the two reads it. */
export function messageView(world: World, room: Room, message: Message, readerId: string) {
  const { content, attachmentPath } = previewFor(world, room, readerId, message);
  return {
    ...message,
    content,
    attachmentPath,
    chatRoomId: room.id,
    sender: memberView(world, room, message.senderId),
    attachmentUrl: attachmentPath && passingAddress(world, PHOTO_BUCKET, attachmentPath),
  };
}

/**
 * Whether both still speak for whom they did when the conversation began. A private sale stays its seller's own when
 * they join a dealership; a dealership's business is closed to colleagues who have left.
 */
export function hasBothSides(world: World, { context, memberIds, sideIds, jobId }: Room): boolean {
  const sides = memberIds.map((id) => sideOf(world, id));
  const job = jobsIn(world).get(jobId ?? '');
  if (job) return memberIds.includes(job.customerId) && sides.includes(job.providerId ?? '');
  return context === 'SUPPORT' || sideIds.every((id, at) => id === memberIds[at] || id === sides[at]);
}

/** A vehicle's listing, and its other advert if it has one. */
const advertsOf = (world: World, listingId: string | null) => [
  listingId,
  recordedListing(world, listingId ?? '')?.linkedListingId,
];

/** A winner and the seller of an auction talk once the buyer fee is paid. The other advert is no way round it. */
const owesBuyerFee = (world: World, listingId: string | null, accountId: string): boolean =>
  advertsOf(world, listingId).some((id) => {
    const auction = id ? auctionOf(world, id) : undefined;
    return !!auction && auction.winnerId === sideOf(world, accountId) && !auction.buyerFeePaid;
  });

export function needBuyerFee(world: World, listingId: string | null, accountId: string): void {
  if (owesBuyerFee(world, listingId, accountId)) {
    refuse(403, 'Pay the £125 buyer fee to message the seller.', 'BUYER_FEE_DUE');
  }
}

/** Who never paid the buyer fee never reads what the seller has written since the win. */
export function forgetUnpaidTalk(world: World, { listingId, winnerId, buyerFeeDeadlineAt }: Auction): void {
  const wonAt = at(buyerFeeDeadlineAt) - BUYER_FEE_MS;
  const rooms = roomsIn(world);
  for (const room of [...rooms]) {
    if (!room.listingId || !advertsOf(world, listingId).includes(room.listingId)) continue;
    if (!room.sideIds.includes(winnerId ?? '')) continue;
    room.messages = room.messages.filter(({ createdAt }) => at(createdAt) < wonAt);
    if (room.messages.length === 0) rooms.splice(rooms.indexOf(room), 1);
  }
}

/** What a person reads of a message without opening the conversation. */
export const previewFor = (
  world: World,
  room: Room,
  readerId: string,
  { senderId, content, attachmentPath }: Message,
): Pick<Message, 'content' | 'attachmentPath'> =>
  senderId !== readerId && owesBuyerFee(world, room.listingId, readerId)
    ? { content: 'Pay the buyer fee to read this.', attachmentPath: null }
    : { content, attachmentPath };

type Sent = Pick<Message, 'content' | 'clientMessageId'> & Partial<Pick<Message, 'attachmentPath'>>;

/** Keeps a message and tells both sides. The same client message id is the same message. */
export function say(
  world: World,
  room: Room,
  sender: Account,
  { content, clientMessageId, attachmentPath = null }: Sent,
) {
  const known = room.messages.find(
    (message) =>
      clientMessageId && message.clientMessageId === clientMessageId && message.senderId === sender.id,
  );
  if (known) return messageView(world, room, known, sender.id);
  if (!personIn(world, otherMember(room, sender.id))) {
    refuse(410, 'This person has left Velostra and cannot read new messages.', 'PERSON_GONE');
  }
  if (!hasBothSides(world, room)) {
    refuse(
      410,
      'One of you no longer works for this business. Start a new conversation from the vehicle or the job.',
      'PERSON_GONE',
    );
  }
  if (room.blockedBy.length > 0) {
    refuse(403, 'Messaging is paused because this conversation has been blocked.', 'CHAT_BLOCKED');
  }
  needBuyerFee(world, room.listingId, sender.id);
  const message = newMessage({
    senderId: sender.id,
    content: content.trim(),
    clientMessageId,
    attachmentPath,
  });
  deliver(world, room, message);
  if (room.context === 'SUPPORT' && sender.role === 'ADMIN') room.humanTakeoverAt = message.createdAt;
  return messageView(world, room, message, sender.id);
}

export function deliver(world: World, room: Room, message: Message): void {
  room.messages.push(message);
  const listing = listingsIn(world).get(room.listingId ?? '');
  if (listing) noteMessage(world, listing, message.senderId, otherMember(room, message.senderId));
  for (const id of room.memberIds) {
    world.live.tell('/chat', [id], 'message:new', messageView(world, room, message, id));
  }
  notify(world, otherMember(room, message.senderId), noticeOfMessage(world, room, message));
}

export function noticeOfMessage(world: World, room: Room, message: Message): Notice {
  const sender = personIn(world, message.senderId);
  const vehicle = room.listingId && listingsIn(world).get(room.listingId)?.title;
  const from =
    room.context === 'SUPPORT' && sender?.role === 'ADMIN' ? 'Velostra support' : sender?.firstName;
  return {
    type: 'MESSAGE_RECEIVED',
    title: vehicle ? `${from} wrote about the ${vehicle}` : `New message from ${from}`,
    message: previewFor(world, room, otherMember(room, message.senderId), message).content || 'Photo',
    link: `/dashboard/messages?room=${room.id}`,
    roomId: room.id,
  };
}

export function markRead(world: World, room: Room, readerId: string): number {
  if (owesBuyerFee(world, room.listingId, readerId)) return 0;
  const unread = room.messages.filter(({ senderId, isRead }) => senderId !== readerId && !isRead);
  if (unread.length === 0) return 0;
  const updatedAt = now();
  for (const message of unread) Object.assign(message, { isRead: true, updatedAt });
  for (const notification of notificationsOf(world, readerId)) {
    if (notification.roomId === room.id) notification.isRead = true;
  }
  world.live.tell('/chat', room.memberIds, 'messages:read', { roomId: room.id, readBy: readerId });
  return unread.length;
}
