/*
 * Reconstructs the notifications that the sample accounts would have received before the start,
 * using the records already in the world. For each account, the auctions, listings, rooms and
 * service jobs are searched for events that concern it, and a welcome is added. The entries are
 * then cut off at a given moment, sorted and turned into notifications. The world must hold its
 * other records first, since an event without a record gives no entry.
 */
import type { World } from '../kit/world';
import { accountByEmail } from '../records/accounts';
import { auctionsIn, listingOf } from '../records/auctions';
import { roomsIn } from '../records/conversations';
import { listingsIn } from '../records/listings';
import { type Notice, type Notification, newNotification } from '../records/notifications';
import { aboutJob, serviceJobsIn } from '../records/serviceJobs';
import { type SampleEmail, sampleAccounts } from './accounts';

const HOUR_MS = 3_600_000;
/** What has just happened was told as it happened. */
const SAME_MOMENT_MS = 1000;

/**
 * The time is in milliseconds, for filtering and sorting. It is taken off again before the
 * notification is made.
 */
type Entry = Notice & { at: number };

const hoursAgo = (hours: number) => Date.now() - hours * HOUR_MS;

/** What the records tell this person: bids, sales, messages and jobs of the past weeks. */
function eventsOf(world: World, accountId: string): Entry[] {
  const entries: Entry[] = [];
  for (const auction of auctionsIn(world).values()) {
    const { id: auctionId, status, bids, winnerId, endTime } = auction;
    const listing = listingOf(world, auction);
    const { title, sellerId } = listing;
    const about = { entityType: 'AUCTION', entityId: auctionId, auctionId } as const;
    const [highest] = bids;
    const own = bids.find(({ bidderId }) => bidderId === accountId);
    if (winnerId === accountId) {
      const message = `Your bid for the ${title} was the highest.`;
      entries.push({
        ...about,
        type: 'AUCTION_WON',
        title: 'You won the auction',
        message,
        at: Date.parse(endTime),
      });
    } else if (status === 'ACTIVE' && highest && own) {
      const message = `Somebody has bid more for the ${title}.`;
      const at = Date.parse(highest.timestamp);
      entries.push({ ...about, type: 'OUTBID', title: 'You have been outbid', message, at });
    }
    // Stands apart from the checks above because it concerns the seller, not a bidder. An ended
    // auction without a winner is told as one without a sale.
    if (sellerId === accountId && status === 'ENDED') {
      const isSold = winnerId !== null;
      entries.push({
        ...about,
        type: isSold ? 'AUCTION_ENDED' : 'AUCTION_ENDED_NO_SALE',
        title: isSold ? 'Your auction has ended with a sale' : 'Your auction ended without a sale',
        message: title,
        at: Date.parse(endTime),
        data: { listingId: listing.id, retailAlreadyLive: listing.linkedListingId !== null },
      });
    }
  }
  for (const { sellerId, status, title, createdAt } of listingsIn(world).values()) {
    // Other states, such as DRAFT or SOLD, give no entry.
    if (sellerId !== accountId || (status !== 'ACTIVE' && status !== 'REJECTED')) continue;
    const isLive = status === 'ACTIVE';
    entries.push({
      type: isLive ? 'LISTING_APPROVED' : 'LISTING_REJECTED',
      title: isLive ? 'Your listing is live' : 'Your listing needs a change',
      message: title,
      link: '/dashboard/seller/listings',
      at: Date.parse(createdAt),
    });
  }
  for (const { id, memberIds, messages } of roomsIn(world)) {
    // An empty room gives undefined here and is skipped below.
    const last = messages.at(-1);
    // A room yields at most one entry, for its last message, and only while that is unread and
    // from somebody else. Earlier unread messages add nothing.
    if (!last || last.isRead || last.senderId === accountId || !memberIds.includes(accountId)) continue;
    entries.push({
      type: 'MESSAGE_RECEIVED',
      title: 'You have a new message',
      message: last.content,
      link: `/dashboard/messages?room=${id}`,
      roomId: id,
      at: Date.parse(last.createdAt),
    });
  }
  for (const job of serviceJobsIn(world).values()) {
    // The last update stands in for the time of the event. The three checks below need different
    // statuses, so a job gives one entry at most.
    const at = Date.parse(job.updatedAt);
    if (job.customerId === accountId && job.status === 'OPEN' && job.quotes.length > 0) {
      const about = aboutJob(job, 'customer');
      entries.push({
        ...about,
        type: 'SERVICE_QUOTE_RECEIVED',
        title: 'You have a new quote',
        message: job.title,
        at,
      });
    }
    if (job.customerId === accountId && job.status === 'COMPLETED') {
      const about = aboutJob(job, 'customer');
      entries.push({
        ...about,
        type: 'SERVICE_JOB_COMPLETED',
        title: 'Your service is complete',
        message: job.title,
        at,
      });
    }
    if (job.providerId === accountId && job.status === 'RELEASED') {
      const about = aboutJob(job, 'provider');
      entries.push({
        ...about,
        type: 'SERVICE_PAYOUT_RELEASED',
        title: 'Your payout is on its way',
        message: job.title,
        at,
      });
    }
  }
  return entries;
}

/**
 * Has no time of its own; it gets the moment when the account was created.
 */
const welcome: Notice = {
  type: 'ACCOUNT_WELCOME',
  title: 'Welcome to Velostra',
  message: 'Have a look around. The guided tour in Account Settings shows you the way.',
};

/** The newest first; what is older than two days has been read. */
export function earlierNotifications(world: World, before: number): [accountId: string, Notification[]][] {
  const entriesOf = (email: SampleEmail): [string, Notification[]] => {
    const { id, createdAt } = accountByEmail(world, email);
    // The welcome joins before the filter, so an account created at the cut-off gets none here. A
    // date that can't be parsed becomes NaN, fails the comparison and drops out too.
    const entries = [...eventsOf(world, id), { ...welcome, at: Date.parse(createdAt) }]
      .filter(({ at }) => at < before - SAME_MOMENT_MS)
      .sort((a, b) => b.at - a.at);
    // Something from 50 hours ago counts as read, something from 47 hours ago as unread. That age
    // is measured from now, not from the cut-off.
    const notifications = entries.map(({ at, ...notice }) =>
      newNotification(notice, { createdAt: new Date(at).toISOString(), isRead: at < hoursAgo(48) }),
    );
    return [id, notifications];
  };
  // Accounts keep the order of the sample list, and one without events still gets a pair.
  return sampleAccounts.map(({ email }) => entriesOf(email));
}
