/*
 * Serves the chat's HTTP requests: listing and opening conversations, reading and sending
 * messages, photos, blocking and reporting. Handlers find a conversation through the user's own
 * rooms, so membership is checked before anything is read or changed. The three routes that open a
 * conversation return an existing one where they can and otherwise add a new one to the shared
 * state. Text and photos are both sent through `sendWithAutoReply`, and rooms are returned through
 * `roomView`, which shapes them for the person asking.
 */
import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionOf } from '../auctions/records';
import { createUploadToken, getFile } from '../files/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, patch, post, Reply, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { boolean, number, oneOf, optional, pagingFields, text } from '../kit/validation';
import { leadsOf } from '../leads/records';
import {
  actingUserId,
  findListing,
  findListingOrRemoved,
  type Listing,
  listingsIn,
} from '../listings/records';
import { getUpToDateJobs } from '../services/jobs';
import { requireTeamPermission } from '../services/providers';
import {
  chatReportsIn,
  findUnpaidWin,
  fullMemberView,
  hasCurrentMembers,
  markRead,
  memberView,
  messageView,
  newRoom,
  otherMember,
  PHOTO_BUCKET,
  type Room,
  requireBuyerFee,
  requireOwnRoom,
  roomsIn,
  roomsOf,
  visibleContent,
} from './records';
import { emitPresence, handleChatSocket, sendWithAutoReply } from './socket';

/**
 * 10 × 1024 × 1024 = 10,485,760 bytes. The check is on the size that the client states, but a
 * photo is only sent if its stored length equals that size, so the limit holds for the file as
 * well.
 */
const MAX_PHOTO_BYTES = 10 * 1024 * 1024;

/**
 * Returns null for a room without a listing and for an id that is no longer stored, so the app
 * must cope with a conversation that has no listing.
 */
function listingView(state: ServerState, listingId: string | null) {
  const listing = listingId && listingsIn(state).get(listingId);
  if (!listing) return null;
  const { id, title, images, price, type } = listing;
  const auction = auctionOf(state, id);
  return { id, title, images, price, type, auction: auction ? auctionOutcomeView(auction) : null };
}

/**
 * Picks the fields to send and reduces the bids to one amount. `currentBid` relies on the current
 * bid being first in `bids`, and is null if there are none.
 */
const auctionOutcomeView = ({
  id,
  winnerId,
  buyerFeePaid,
  winningBidAmount,
  startingBid,
  bids,
}: Auction) => ({
  id,
  winnerId,
  buyerFeePaid,
  winningBidAmount,
  startingBid,
  currentBid: bids[0]?.amount ?? null,
});

/**
 * Of the payment, just the status is sent. A job without a payment keeps its empty value.
 */
function jobView(state: ServerState, jobId: string | null) {
  const job = jobId && getUpToDateJobs(state).get(jobId);
  if (!job) return null;
  const { title, serviceType, status, payment } = job;
  return { title, serviceType, status, payment: payment && { status: payment.status } };
}

/**
 * The result depends on the viewer and must not be reused for the other member. If the buyer alone
 * has blocked the chat, both get `chatBlocked: true`, but the buyer gets `canUnblockChat: true`
 * and `canBlockChat: false`, and the seller the reverse. Unread messages are counted only if
 * someone else sent them.
 */
function roomView(state: ServerState, room: Room, { id: viewerId }: Account) {
  // Messages are kept oldest first, so the last element is the newest.
  const last = room.messages.at(-1);
  const blockedByMe = room.blockedBy.includes(viewerId);
  return {
    id: room.id,
    context: room.context,
    otherUser: memberView(state, room, otherMember(room, viewerId)),
    // If the user owes the buyer fee, return the auction's listing, so that the app asks for the fee.
    listing: listingView(state, findUnpaidWin(state, room.listingId, viewerId)?.listingId ?? room.listingId),
    serviceJob: jobView(state, room.jobId),
    lastMessage: last ? { ...visibleContent(state, room, viewerId, last), createdAt: last.createdAt } : null,
    updatedAt: last?.createdAt ?? null,
    unreadCount: room.messages.filter(({ senderId, isRead }) => senderId !== viewerId && !isRead).length,
    chatBlocked: room.blockedBy.length > 0,
    blockedByMe,
    canBlockChat: room.context !== 'SUPPORT' && !blockedByMe,
    canUnblockChat: blockedByMe,
    supportAiOptedOutAt: room.aiPausedAt,
    supportHumanTakeoverAt: room.humanTakeoverAt,
  };
}

/**
 * ISO times sort correctly as text. A room without messages gives an empty string, which sorts
 * before any time, so it ends up last in the list with the newest first.
 */
const getLastMessageTime = ({ messages }: Room) => messages.at(-1)?.createdAt ?? '';

/**
 * `newRoom` only builds the room. Without the push, no later request would find it.
 */
function createRoom(state: ServerState, values: Parameters<typeof newRoom>[1]): Room {
  const room = newRoom(state, values);
  roomsIn(state).push(room);
  emitPresence(state, room);
  return room;
}

/**
 * Throws unless these two people may talk about this listing. The order matters: once one side is
 * known to be the seller, the auction check only has to look for the winner.
 */
function requireParticipants(state: ServerState, listing: Listing, user: Account, other: Account): void {
  const participantIds = [actingUserId(state, user), actingUserId(state, other)];
  // The user may act for the seller, but the other person must be the seller's own account. A
  // buyer who names someone else from the seller's team is therefore refused.
  if (![other.id, actingUserId(state, user)].includes(listing.sellerId)) {
    throwHttpError(403, 'Conversations about a listing are between its seller and one other person.');
  }
  // The winner can open a conversation about the auction's own listing before paying the buyer fee.
  if (!auctionOf(state, listing.id)) requireBuyerFee(state, listing.id, user.id);
  if (listing.type !== 'AUCTION') return;
  // The fallback covers an auction listing without an auction record: there is no winner then, and
  // the request is refused like one during a running auction.
  const { winnerId } = auctionOf(state, listing.id) ?? {};
  if (!winnerId || !participantIds.includes(winnerId)) {
    throwHttpError(403, 'The seller and the winner can message each other once the auction is over.');
  }
}

/**
 * Accepts a UUID in lower case, in groups of 8, 4, 4, 4 and 12 hex digits. Capital letters are
 * refused.
 */
const clientMessageId = text({ pattern: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/ });
/**
 * Shared by the upload and the sending route, so that a photo accepted by the first isn't refused
 * by the second for its type or stated size.
 */
const photoFields = {
  name: text({ min: 1, max: 200 }),
  mime: oneOf(['image/jpeg', 'image/png', 'image/webp']),
  size: number({ min: 1, max: MAX_PHOTO_BYTES, integer: true }),
};

/**
 * Handlers mostly return plain data. The message history returns a `Reply` instead, because its
 * pagination stands beside the data and not inside it.
 */
export const chat: Router = {
  onConnection: { '/chat': handleChatSocket },

  routes: [
    get('/chat/rooms', requireUser, {}, ({ state, user }) =>
      roomsOf(state, user.id)
        .sort((a, b) => getLastMessageTime(b).localeCompare(getLastMessageTime(a)))
        .map((room) => roomView(state, room, user)),
    ),

    post(
      '/chat/rooms',
      requireUser,
      { participantId: text({ min: 1 }), listingId: optional(text({ min: 1 })) },
      ({ state, user, body }) => {
        const other = requireFound(accountsIn(state).get(body.participantId), 'This person');
        if (other.id === user.id) throwHttpError(400, 'You cannot start a conversation with yourself.');
        const listing = findListing(state, body.listingId ?? '');
        // There are two ways in: a listing that passes the participant checks, or a person among
        // the user's leads.
        if (listing) requireParticipants(state, listing, user, other);
        // Sellers can also write to their leads without a listing.
        else if (!leadsOf(state, actingUserId(state, user)).some(({ buyerId }) => buyerId === other.id)) {
          throwHttpError(404, 'This listing could not be found.');
        }
        // If the listing was deleted, still find its existing conversation, which may be blocked.
        const listingId = (listing ?? findListingOrRemoved(state, body.listingId ?? ''))?.id ?? null;
        // Looking for a room first keeps two people from getting a second conversation about the
        // same listing. Blocked rooms are included so that opening the chat again doesn't get
        // round the block.
        const existing = roomsOf(state, user.id).find(
          (room) =>
            room.context === 'LISTING' &&
            room.listingId === listingId &&
            room.memberIds.includes(other.id) &&
            // If a member has left their dealership, start a new conversation, unless the existing one is blocked.
            (hasCurrentMembers(state, room) || room.blockedBy.length > 0),
        );
        // These are the two people themselves, even where the checks above used the id that the
        // user acts for. Colleagues thus have separate conversations.
        const memberIds: Room['memberIds'] = [user.id, other.id];
        return roomView(
          state,
          existing ?? createRoom(state, { context: 'LISTING', listingId, memberIds }),
          user,
        );
      },
    ),

    post('/chat/support', requireUser, {}, ({ state, user }) => {
      // The first administrator account stands for the whole support team and becomes the second
      // member of each support room made here.
      const team = requireFound(
        [...accountsIn(state).values()].find(({ role }) => role === 'ADMIN'),
        'The support team',
      );
      if (user.id === team.id)
        throwHttpError(403, 'Your account replies to support requests. Open Messages to see them.');
      // The context alone identifies the room, so the user returns to the same support
      // conversation each time.
      const existing = roomsOf(state, user.id).find(({ context }) => context === 'SUPPORT');
      return roomView(
        state,
        existing ?? createRoom(state, { context: 'SUPPORT', memberIds: [user.id, team.id] }),
        user,
      );
    }),

    post('/chat/service-jobs/:jobId', requireUser, {}, ({ state, user, params }) => {
      const { jobId } = params;
      const job = requireFound(getUpToDateJobs(state).get(jobId), 'This service job');
      const { customerId, providerId, serviceType, payment } = job;
      const isCustomer = customerId === user.id;
      // An outsider gets the answer for a missing job, which doesn't reveal that the job exists.
      if (!isCustomer && providerId !== actingUserId(state, user))
        throwHttpError(404, 'This service job could not be found.');
      // This applies to the provider's side only. Customers need no team permission to talk about
      // their own job.
      if (!isCustomer) requireTeamPermission(state, user, 'canChat', serviceType);
      if (!providerId || !payment?.paidAt) {
        // The `return` tells TypeScript that `providerId` is set in the code below, where it
        // becomes a member id.
        return throwHttpError(409, 'The conversation opens once the service is paid for.');
      }
      // A room whose members are no longer current is passed over, and a new one is created for
      // the same job.
      const existing = roomsOf(state, user.id).find(
        (room) => room.jobId === jobId && hasCurrentMembers(state, room),
      );
      // The customer comes first. If the customer opens the chat, the other member is the
      // provider's account; if someone on the provider's side does, it is that person.
      const memberIds: Room['memberIds'] = [customerId, isCustomer ? providerId : user.id];
      return {
        room: roomView(
          state,
          existing ?? createRoom(state, { context: 'SERVICE_JOB', jobId, memberIds }),
          user,
        ),
      };
    }),

    get(
      '/chat/rooms/:id/messages',
      requireUser,
      { ...pagingFields, before: optional(text()), beforeId: optional(text()) },
      ({ state, user, params, query }) => {
        const room = requireOwnRoom(state, user.id, params.id);
        const { page = 1, limit = 50, before, beforeId } = query;
        // This is -1 without a cursor id, and also if that message has been removed since.
        const cursorIndex = room.messages.findIndex(({ id }) => id === beforeId);
        // The position is exact even if messages share a time. Comparing times is the fallback for
        // an unknown id, and without any cursor the whole history counts.
        const older =
          cursorIndex >= 0
            ? room.messages.slice(0, cursorIndex)
            : room.messages.filter(({ createdAt }) => !before || createdAt < before);
        // Pages count back from the newest message. With 53 messages and a limit of 20, page 1 has
        // end 53 and shows indexes 33 to 52. With the cursor at 33 the next request shows 13 to
        // 32, and the one after shows 0 to 12.
        const end = older.length - (page - 1) * limit;
        // `slice` counts negative indexes from the end, so without the limits at 0 a page past the
        // beginning could return messages again. It now returns an empty list.
        const shown = older.slice(Math.max(0, end - limit), Math.max(0, end));
        // The page starts at `end - limit`, so something older is left exactly when that is above
        // 0.
        const hasMore = end > limit;
        const [oldest] = shown;
        const nextCursor = hasMore && oldest ? { createdAt: oldest.createdAt, id: oldest.id } : null;
        const data = shown.map((message) => messageView(state, room, message, user.id));
        return new Reply({ success: true, data, pagination: { hasMore, nextCursor } });
      },
    ),

    post(
      '/chat/rooms/:id/messages',
      requireUser,
      { content: text({ min: 1, max: 4000 }), clientMessageId },
      ({ state, user, params, body }) =>
        sendWithAutoReply(state, requireOwnRoom(state, user.id, params.id), user, body),
    ),

    post('/chat/rooms/:id/attachments/upload-url', requireUser, photoFields, ({ state, user, params }) => {
      const { id } = requireOwnRoom(state, user.id, params.id);
      // The path names the room and the uploader, which the sending route checks. The random part
      // keeps a new photo from replacing an earlier one.
      return createUploadToken(state, PHOTO_BUCKET, `${id}/${user.id}/${randomUUID()}`);
    }),

    post(
      '/chat/rooms/:id/attachments',
      requireUser,
      { ...photoFields, path: text({ min: 1 }), caption: optional(text({ max: 4000 })), clientMessageId },
      ({ state, user, params, body: { path, size, caption = '', clientMessageId } }) => {
        const room = requireOwnRoom(state, user.id, params.id);
        // The prefix limits users to photos they uploaded themselves for this room. Without it, a
        // path from another conversation could be attached here.
        const photo = path.startsWith(`${room.id}/${user.id}/`) && getFile(state, PHOTO_BUCKET, path);
        // A missing file and a partly uploaded one are treated alike, and nothing is sent.
        if (!photo || photo.bytes.length !== size) {
          throwHttpError(400, 'The photo has not arrived in full. Please send it again.');
        }
        return sendWithAutoReply(state, room, user, {
          content: caption,
          clientMessageId,
          attachmentPath: path,
        });
      },
    ),

    patch('/chat/rooms/:id/read', requireUser, {}, ({ state, user, params }) => ({
      markedCount: markRead(state, requireOwnRoom(state, user.id, params.id), user.id),
    })),

    post(
      '/chat/rooms/:id/block',
      requireUser,
      { reason: optional(text({ max: 1000 })) },
      ({ state, user, params }) => {
        const room = requireOwnRoom(state, user.id, params.id);
        // Keep this in step with `canBlockChat` in `roomView`, which hides the option for the same
        // context.
        if (room.context === 'SUPPORT') throwHttpError(403, 'The support conversation cannot be blocked.');
        // The check keeps each id in the list once, so blocking twice has the same effect as
        // blocking once.
        if (!room.blockedBy.includes(user.id)) room.blockedBy.push(user.id);
        return roomView(state, room, user);
      },
    ),

    post('/chat/rooms/:id/unblock', requireUser, {}, ({ state, user, params }) => {
      const room = requireOwnRoom(state, user.id, params.id);
      // Only the user's own id is removed. If both members have set a block, the chat stays
      // blocked until both have removed theirs.
      room.blockedBy = room.blockedBy.filter((id) => id !== user.id);
      return roomView(state, room, user);
    }),

    patch(
      '/chat/rooms/:id/support-ai-consent',
      requireUser,
      { consent: boolean() },
      ({ state, user, params, body }) => {
        const room = requireOwnRoom(state, user.id, params.id);
        if (room.context !== 'SUPPORT')
          throwHttpError(400, 'Only the support conversation has automated replies.');
        // While a member of the support team is helping, the assistant doesn't reply, even with consent.
        room.aiPausedAt = body.consent ? null : now();
      },
    ),

    post(
      '/chat/messages/:id/report',
      requireUser,
      {
        reason: oneOf(['HARASSMENT', 'SCAM_FRAUD', 'SPAM', 'INAPPROPRIATE_CONTENT', 'OTHER']),
        details: optional(text({ max: 1000 })),
      },
      ({ state, user, params, body }) => {
        // Searching the user's own rooms means that a message from someone else's conversation, or
        // from support, is simply not found.
        const rooms = roomsOf(state, user.id).filter(({ context }) => context !== 'SUPPORT');
        const message = requireFound(
          rooms.flatMap(({ messages }) => messages).find(({ id }) => id === params.id),
          'This message',
        );
        if (message.senderId === user.id) throwHttpError(400, 'You cannot report your own message.');
        // If there is no view of the sender, the comparison is false and the message can still be
        // reported.
        if (fullMemberView(state, message.senderId)?.role === 'ADMIN') {
          throwHttpError(403, 'Please tell our support team about messages from Velostra.');
        }
        const reports = chatReportsIn(state);
        // The pair of message and reporter must be unique.
        const isReported = reports.some(
          (report) => report.messageId === message.id && report.reporterId === user.id,
        );
        if (isReported) throwHttpError(409, 'You have already reported this message.');
        const report = { id: randomUUID(), messageId: message.id, reporterId: user.id, ...body };
        reports.push(report);
        return { id: report.id };
      },
    ),
  ],
};
