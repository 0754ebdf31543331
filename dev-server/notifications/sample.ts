/*
 * Fills the notification lists to match the other sample data, which must exist before this runs.
 * Each helper turns one kind of record into timed events, using the same content builders as the
 * auctions, chats and jobs. `seedNotifications` merges these events in order of time and writes
 * them to the lists. It bypasses `notify`, so seeding sends no emails and no socket events.
 */
import { accountsIn } from '../accounts/records';
import { bidNotifications, noSaleNotifications, saleNotifications } from '../auctions/notifications';
import { auctionsIn, listingOf } from '../auctions/records';
import { messageNotification, otherMember, roomsIn } from '../chat/records';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { listingsIn } from '../listings/records';
import { getUpToDateJobs, jobNotificationTarget } from '../services/jobs';
import {
  type NotificationContent,
  newNotification,
  notificationsOf,
  type OutgoingNotifications,
} from './records';
import { seedBacklog } from './sampleBacklog';

type SampleEvent = { time: string; notifications: OutgoingNotifications };

function auctionEvents(state: ServerState): SampleEvent[] {
  // The first match decides: a winner means a sale, an ended auction without one means no sale,
  // and otherwise the top bid is announced at the time it was made. A running auction without bids
  // yields nothing.
  return [...auctionsIn(state).values()].flatMap((auction) => {
    const { status, bids, winnerId, winningBidAmount, endTime: time } = auction;
    const [highest, outbid] = bids;
    const lot = { auction, listing: listingOf(state, auction) };
    if (winnerId) return { time, notifications: saleNotifications(lot, winnerId, winningBidAmount ?? 0) };
    if (status === 'ENDED') return { time, notifications: noSaleNotifications(state, lot, highest) };
    return highest ? { time: highest.timestamp, notifications: bidNotifications(lot, highest, outbid) } : [];
  });
}

function listingEvents(state: ServerState): SampleEvent[] {
  const titles = {
    ACTIVE: { type: 'LISTING_APPROVED', title: 'Your listing is live' },
    REJECTED: { type: 'LISTING_REJECTED', title: 'Your listing needs a change' },
  };
  // The advert's own title becomes the message. Listings in other states yield no event.
  return [...listingsIn(state).values()].flatMap(({ sellerId, status, title: message, createdAt: time }) =>
    status === 'ACTIVE' || status === 'REJECTED'
      ? {
          time,
          notifications: [[sellerId, { ...titles[status], message, link: '/dashboard/seller/listings' }]],
        }
      : [],
  );
}

function messageEvents(state: ServerState): SampleEvent[] {
  return roomsIn(state).flatMap((room) => {
    const last = room.messages.at(-1);
    // Only the last message of a room counts. An empty room, or one whose last message has been
    // read, yields nothing.
    if (!last || last.isRead) return [];
    return {
      time: last.createdAt,
      notifications: [[otherMember(room, last.senderId), messageNotification(state, room, last)]],
    };
  });
}

function jobEvents(state: ServerState): SampleEvent[] {
  return [...getUpToDateJobs(state).values()].flatMap((job) => {
    const { customerId, providerId, status, quotes, title: message, updatedAt: time } = job;
    const toCustomer = (type: string, title: string): SampleEvent => ({
      time,
      notifications: [[customerId, { type, title, message, ...jobNotificationTarget(job, 'customer') }]],
    });
    // A job yields at most one event, chosen by its current status. Open jobs need at least one
    // quote, and released ones need a provider, who is told instead of the customer.
    if (status === 'OPEN' && quotes.length > 0)
      return toCustomer('SERVICE_QUOTE_RECEIVED', 'You have a new quote');
    if (status === 'COMPLETED') return toCustomer('SERVICE_JOB_COMPLETED', 'Your service is complete');
    if (status !== 'RELEASED' || !providerId) return [];
    const title = 'Your payout is on its way';
    const content = {
      type: 'SERVICE_PAYOUT_RELEASED',
      title,
      message,
      ...jobNotificationTarget(job, 'provider'),
    };
    return { time, notifications: [[providerId, content]] };
  });
}

const welcome: NotificationContent = {
  type: 'ACCOUNT_WELCOME',
  title: 'Welcome to Velostra',
  message: 'Have a look around. The guided tour in Account Settings shows you the way.',
  screen: 'Settings',
};

/**
 * Creates notifications about events in the other sample data. Those older than two days are marked as read, except
 * in the list that `seedBacklog` extends.
 */
export function seedNotifications(state: ServerState): void {
  const welcomeEvents = [...accountsIn(state).values()].map(
    ({ id, createdAt: time }): SampleEvent => ({ time, notifications: [[id, welcome]] }),
  );
  // Sorted from oldest to newest, because `unshift` below puts each one at the front. The newest
  // therefore ends up first, the order that `notificationsOf` promises.
  const events = [
    ...welcomeEvents,
    ...auctionEvents(state),
    ...listingEvents(state),
    ...messageEvents(state),
    ...jobEvents(state),
  ].sort((a, b) => a.time.localeCompare(b.time));
  for (const { time, notifications } of events) {
    for (const [accountId, content] of notifications) {
      // Both times are texts in the same format, so comparing them compares the dates. An event
      // from three days ago is read, one from yesterday unread.
      const overrides = { createdAt: time, isRead: time < daysAgo(2) };
      notificationsOf(state, accountId).unshift(newNotification(content, overrides));
    }
  }
  // Comes last, because it tops up a list to a fixed length and so has to count the entries made
  // above.
  seedBacklog(state);
}
