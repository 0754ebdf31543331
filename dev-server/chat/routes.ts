import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type Auction, auctionOf } from '../auctions/records';
import { reserveUpload, storedFile } from '../files/records';
import { flag, number, oneOf, optional, paging, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, patch, post, Reply, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { leadsOf } from '../leads/records';
import { actingId, findListing, type Listing, listingsIn, recordedListing } from '../listings/records';
import { serviceJobsIn } from '../services/jobs';
import { needTeamRight } from '../services/providers';
import { chatLive, introduce, sayAndAssist } from './live';
import {
  hasBothSides,
  markRead,
  memberView,
  messageView,
  needBuyerFee,
  newRoom,
  otherMember,
  ownRoom,
  PHOTO_BUCKET,
  personIn,
  previewFor,
  type Room,
  reportsIn,
  roomsIn,
  roomsOf,
} from './records';

const PHOTO_BYTES = 10 * 1024 * 1024;

function listingView(world: World, listingId: string | null) {
  const listing = listingId && listingsIn(world).get(listingId);
  if (!listing) return null;
  const { id, title, images, price, type } = listing;
  const auction = auctionOf(world, id);
  return { id, title, images, price, type, auction: auction ? outcomeOf(auction) : null };
}

const outcomeOf = ({ id, winnerId, buyerFeePaid, winningBidAmount, startingBid, bids }: Auction) => ({
  id,
  winnerId,
  buyerFeePaid,
  winningBidAmount,
  startingBid,
  currentBid: bids[0]?.amount ?? null,
});

function jobView(world: World, jobId: string | null) {
  const job = jobId && serviceJobsIn(world).get(jobId);
  if (!job) return null;
  const { title, serviceType, status, payment } = job;
  return { title, serviceType, status, payment: payment && { status: payment.status } };
}

function roomView(world: World, room: Room, { id: viewerId }: Account) {
  const last = room.messages.at(-1);
  const blockedByMe = room.blockedBy.includes(viewerId);
  return {
    id: room.id,
    context: room.context,
    otherUser: memberView(world, room, otherMember(room, viewerId)),
    listing: listingView(world, room.listingId),
    serviceJob: jobView(world, room.jobId),
    lastMessage: last ? { ...previewFor(world, room, viewerId, last), createdAt: last.createdAt } : null,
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

const lastWord = ({ messages }: Room) => messages.at(-1)?.createdAt ?? '';

function open(world: World, given: Parameters<typeof newRoom>[1]): Room {
  const room = newRoom(world, given);
  roomsIn(world).push(room);
  introduce(world, room);
  return room;
}

/** Who may talk about a listing. */
function needSides(world: World, listing: Listing, user: Account, other: Account): void {
  const sides = [actingId(world, user), actingId(world, other)];
  if (![other.id, actingId(world, user)].includes(listing.sellerId)) {
    refuse(403, 'Conversations about a listing are between its seller and one other person.');
  }
  // The auction's own conversation opens at once, and says how to pay.
  if (!auctionOf(world, listing.id)) needBuyerFee(world, listing.id, user.id);
  if (listing.type !== 'AUCTION') return;
  const { winnerId } = auctionOf(world, listing.id) ?? {};
  if (!winnerId || !sides.includes(winnerId)) {
    refuse(403, 'At auction, the seller and the winner can write to each other once it is over.');
  }
}

const clientMessageId = text({ matches: /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/ });
const photoFields = {
  name: text({ min: 1, max: 200 }),
  mime: oneOf(['image/jpeg', 'image/png', 'image/webp']),
  size: number({ min: 1, max: PHOTO_BYTES, whole: true }),
};

/** Conversations between people, with the support team, and about service jobs. */
export const chat: Area = {
  live: { '/chat': chatLive },

  routes: [
    get('/chat/rooms', signedIn, {}, ({ world, user }) =>
      roomsOf(world, user.id)
        .sort((a, b) => lastWord(b).localeCompare(lastWord(a)))
        .map((room) => roomView(world, room, user)),
    ),

    post(
      '/chat/rooms',
      signedIn,
      { participantId: text({ min: 1 }), listingId: optional(text({ min: 1 })) },
      ({ world, user, body }) => {
        const other = found(accountsIn(world).get(body.participantId), 'This person');
        if (other.id === user.id) refuse(400, 'You cannot start a conversation with yourself.');
        const listing = findListing(world, body.listingId ?? '');
        if (listing) needSides(world, listing, user, other);
        // Sellers reach their customers also when the vehicle is gone, or there never was one.
        else if (!leadsOf(world, actingId(world, user)).some(({ buyerId }) => buyerId === other.id)) {
          refuse(404, 'This listing could not be found.');
        }
        // A conversation about a vehicle goes on, or stays blocked, when that is gone.
        const listingId = (listing ?? recordedListing(world, body.listingId ?? ''))?.id ?? null;
        const known = roomsOf(world, user.id).find(
          (room) =>
            room.context === 'LISTING' &&
            room.listingId === listingId &&
            room.memberIds.includes(other.id) &&
            // Former colleagues may ask for themselves. No block ends by that.
            (hasBothSides(world, room) || room.blockedBy.length > 0),
        );
        const memberIds: Room['memberIds'] = [user.id, other.id];
        return roomView(world, known ?? open(world, { context: 'LISTING', listingId, memberIds }), user);
      },
    ),

    post('/chat/support', signedIn, {}, ({ world, user }) => {
      const team = found(
        [...accountsIn(world).values()].find(({ role }) => role === 'ADMIN'),
        'The support team',
      );
      if (user.id === team.id)
        refuse(403, 'Your account answers support requests. Open Messages to see them.');
      const known = roomsOf(world, user.id).find(({ context }) => context === 'SUPPORT');
      return roomView(
        world,
        known ?? open(world, { context: 'SUPPORT', memberIds: [user.id, team.id] }),
        user,
      );
    }),

    post('/chat/service-jobs/:jobId', signedIn, {}, ({ world, user, params }) => {
      const { jobId } = params;
      const job = found(serviceJobsIn(world).get(jobId), 'This service job');
      const { customerId, providerId, serviceType, payment } = job;
      const isCustomer = customerId === user.id;
      if (!isCustomer && providerId !== actingId(world, user))
        refuse(404, 'This service job could not be found.');
      if (!isCustomer) needTeamRight(world, user, 'canChat', serviceType);
      if (!providerId || !payment?.paidAt) {
        return refuse(409, 'The conversation opens once the service is paid for.');
      }
      const known = roomsOf(world, user.id).find((room) => room.jobId === jobId && hasBothSides(world, room));
      const memberIds: Room['memberIds'] = [customerId, isCustomer ? providerId : user.id];
      return {
        room: roomView(world, known ?? open(world, { context: 'SERVICE_JOB', jobId, memberIds }), user),
      };
    }),

    get(
      '/chat/rooms/:id/messages',
      signedIn,
      { ...paging, before: optional(text()), beforeId: optional(text()) },
      ({ world, user, params, query }) => {
        const room = ownRoom(world, user.id, params.id);
        const { page = 1, limit = 50, before, beforeId } = query;
        const cut = room.messages.findIndex(({ id }) => id === beforeId);
        const older =
          cut >= 0
            ? room.messages.slice(0, cut)
            : room.messages.filter(({ createdAt }) => !before || createdAt < before);
        const end = older.length - (page - 1) * limit;
        const shown = older.slice(Math.max(0, end - limit), Math.max(0, end));
        const hasMore = end > limit;
        const [oldest] = shown;
        const nextCursor = hasMore && oldest ? { createdAt: oldest.createdAt, id: oldest.id } : null;
        const data = shown.map((message) => messageView(world, room, message, user.id));
        return new Reply({ success: true, data, pagination: { hasMore, nextCursor } });
      },
    ),

    post(
      '/chat/rooms/:id/messages',
      signedIn,
      { content: text({ min: 1, max: 4000 }), clientMessageId },
      ({ world, user, params, body }) => sayAndAssist(world, ownRoom(world, user.id, params.id), user, body),
    ),

    post('/chat/rooms/:id/attachments/upload-url', signedIn, photoFields, ({ world, user, params }) => {
      const { id } = ownRoom(world, user.id, params.id);
      return reserveUpload(world, PHOTO_BUCKET, `${id}/${user.id}/${randomUUID()}`);
    }),

    post(
      '/chat/rooms/:id/attachments',
      signedIn,
      { ...photoFields, path: text({ min: 1 }), caption: optional(text({ max: 4000 })), clientMessageId },
      ({ world, user, params, body: { path, size, caption = '', clientMessageId } }) => {
        const room = ownRoom(world, user.id, params.id);
        const photo = path.startsWith(`${room.id}/${user.id}/`) && storedFile(world, PHOTO_BUCKET, path);
        if (!photo || photo.bytes.length !== size) {
          refuse(400, 'The photo has not arrived in full. Please send it again.');
        }
        return sayAndAssist(world, room, user, { content: caption, clientMessageId, attachmentPath: path });
      },
    ),

    patch('/chat/rooms/:id/read', signedIn, {}, ({ world, user, params }) => ({
      markedCount: markRead(world, ownRoom(world, user.id, params.id), user.id),
    })),

    post(
      '/chat/rooms/:id/block',
      signedIn,
      { reason: optional(text({ max: 1000 })) },
      ({ world, user, params }) => {
        const room = ownRoom(world, user.id, params.id);
        if (room.context === 'SUPPORT') refuse(403, 'The support conversation cannot be blocked.');
        if (!room.blockedBy.includes(user.id)) room.blockedBy.push(user.id);
        return roomView(world, room, user);
      },
    ),

    post('/chat/rooms/:id/unblock', signedIn, {}, ({ world, user, params }) => {
      const room = ownRoom(world, user.id, params.id);
      room.blockedBy = room.blockedBy.filter((id) => id !== user.id);
      return roomView(world, room, user);
    }),

    patch(
      '/chat/rooms/:id/support-ai-consent',
      signedIn,
      { consent: flag() },
      ({ world, user, params, body }) => {
        const room = ownRoom(world, user.id, params.id);
        if (room.context !== 'SUPPORT') refuse(400, 'Only the support conversation has automated replies.');
        // While somebody of the team is helping, the assistant waits all the same.
        room.aiPausedAt = body.consent ? null : now();
      },
    ),

    post(
      '/chat/messages/:id/report',
      signedIn,
      {
        reason: oneOf(['HARASSMENT', 'SCAM_FRAUD', 'SPAM', 'INAPPROPRIATE_CONTENT', 'OTHER']),
        details: optional(text({ max: 1000 })),
      },
      ({ world, user, params, body }) => {
        const rooms = roomsOf(world, user.id).filter(({ context }) => context !== 'SUPPORT');
        const message = found(
          rooms.flatMap(({ messages }) => messages).find(({ id }) => id === params.id),
          'This message',
        );
        if (message.senderId === user.id) refuse(400, 'You cannot report your own message.');
        if (personIn(world, message.senderId)?.role === 'ADMIN') {
          refuse(403, 'Please tell our support team about messages from Velostra.');
        }
        const reports = reportsIn(world);
        const isKnown = reports.some(
          (report) => report.messageId === message.id && report.reporterId === user.id,
        );
        if (isKnown) refuse(409, 'You have already reported this message.');
        const report = { id: randomUUID(), messageId: message.id, reporterId: user.id, ...body };
        reports.push(report);
        return { id: report.id };
      },
    ),
  ],
};
