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

type Event = { at: string; notices: OutgoingNotifications };

function auctionEvents(state: ServerState): Event[] {
  return [...auctionsIn(state).values()].flatMap((auction) => {
    const { status, bids, winnerId, winningBidAmount, endTime: at } = auction;
    const [highest, outbid] = bids;
    const lot = { auction, listing: listingOf(state, auction) };
    if (winnerId) return { at, notices: saleNotifications(lot, winnerId, winningBidAmount ?? 0) };
    if (status === 'ENDED') return { at, notices: noSaleNotifications(state, lot, highest) };
    return highest ? { at: highest.timestamp, notices: bidNotifications(lot, highest, outbid) } : [];
  });
}

function listingEvents(state: ServerState): Event[] {
  const told = {
    ACTIVE: { type: 'LISTING_APPROVED', title: 'Your listing is live' },
    REJECTED: { type: 'LISTING_REJECTED', title: 'Your listing needs a change' },
  };
  return [...listingsIn(state).values()].flatMap(({ sellerId, status, title: message, createdAt: at }) =>
    status === 'ACTIVE' || status === 'REJECTED'
      ? { at, notices: [[sellerId, { ...told[status], message, link: '/dashboard/seller/listings' }]] }
      : [],
  );
}

function messageEvents(state: ServerState): Event[] {
  return roomsIn(state).flatMap((room) => {
    const last = room.messages.at(-1);
    if (!last || last.isRead) return [];
    return {
      at: last.createdAt,
      notices: [[otherMember(room, last.senderId), messageNotification(state, room, last)]],
    };
  });
}

function jobEvents(state: ServerState): Event[] {
  return [...getUpToDateJobs(state).values()].flatMap((job) => {
    const { customerId, providerId, status, quotes, title: message, updatedAt: at } = job;
    const toCustomer = (type: string, title: string): Event => ({
      at,
      notices: [[customerId, { type, title, message, ...jobNotificationTarget(job, 'customer') }]],
    });
    if (status === 'OPEN' && quotes.length > 0)
      return toCustomer('SERVICE_QUOTE_RECEIVED', 'You have a new quote');
    if (status === 'COMPLETED') return toCustomer('SERVICE_JOB_COMPLETED', 'Your service is complete');
    if (status !== 'RELEASED' || !providerId) return [];
    const title = 'Your payout is on its way';
    const notice = {
      type: 'SERVICE_PAYOUT_RELEASED',
      title,
      message,
      ...jobNotificationTarget(job, 'provider'),
    };
    return { at, notices: [[providerId, notice]] };
  });
}

const welcome: NotificationContent = {
  type: 'ACCOUNT_WELCOME',
  title: 'Welcome to Velostra',
  message: 'Have a look around. The guided tour in Account Settings shows you the way.',
  screen: 'Settings',
};

/** Everybody finds what the other records tell of the past weeks; what is older than two days has been read. */
export function seedNotifications(state: ServerState): void {
  const arrivals = [...accountsIn(state).values()].map(
    ({ id, createdAt: at }): Event => ({ at, notices: [[id, welcome]] }),
  );
  const events = [
    ...arrivals,
    ...auctionEvents(state),
    ...listingEvents(state),
    ...messageEvents(state),
    ...jobEvents(state),
  ].sort((a, b) => a.at.localeCompare(b.at));
  for (const { at, notices } of events) {
    for (const [accountId, notice] of notices) {
      const given = { createdAt: at, isRead: at < daysAgo(2) };
      notificationsOf(state, accountId).unshift(newNotification(notice, given));
    }
  }
  seedBacklog(state);
}
