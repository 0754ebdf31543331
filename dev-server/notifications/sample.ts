import { accountsIn } from '../accounts/records';
import { noticesOfBid, noticesOfNoSale, noticesOfSale } from '../auctions/notices';
import { auctionsIn, listingOf } from '../auctions/records';
import { noticeOfMessage, otherMember, roomsIn } from '../chat/records';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { aboutJob, serviceJobsIn } from '../services/jobs';
import { type Notice, type Notices, newNotification, notificationsOf } from './records';
import { addBacklog } from './sampleBacklog';

type Event = { at: string; notices: Notices };

function auctionEvents(world: World): Event[] {
  return [...auctionsIn(world).values()].flatMap((auction) => {
    const { status, bids, winnerId, winningBidAmount, endTime: at } = auction;
    const [highest, outbid] = bids;
    const lot = { auction, listing: listingOf(world, auction) };
    if (winnerId) return { at, notices: noticesOfSale(lot, winnerId, winningBidAmount ?? 0) };
    if (status === 'ENDED') return { at, notices: noticesOfNoSale(world, lot, highest) };
    return highest ? { at: highest.timestamp, notices: noticesOfBid(lot, highest, outbid) } : [];
  });
}

function listingEvents(world: World): Event[] {
  const told = {
    ACTIVE: { type: 'LISTING_APPROVED', title: 'Your listing is live' },
    REJECTED: { type: 'LISTING_REJECTED', title: 'Your listing needs a change' },
  };
  return [...listingsIn(world).values()].flatMap(({ sellerId, status, title: message, createdAt: at }) =>
    status === 'ACTIVE' || status === 'REJECTED'
      ? { at, notices: [[sellerId, { ...told[status], message, link: '/dashboard/seller/listings' }]] }
      : [],
  );
}

function messageEvents(world: World): Event[] {
  return roomsIn(world).flatMap((room) => {
    const last = room.messages.at(-1);
    if (!last || last.isRead) return [];
    return {
      at: last.createdAt,
      notices: [[otherMember(room, last.senderId), noticeOfMessage(world, room, last)]],
    };
  });
}

function jobEvents(world: World): Event[] {
  return [...serviceJobsIn(world).values()].flatMap((job) => {
    const { customerId, providerId, status, quotes, title: message, updatedAt: at } = job;
    const toCustomer = (type: string, title: string): Event => ({
      at,
      notices: [[customerId, { type, title, message, ...aboutJob(job, 'customer') }]],
    });
    if (status === 'OPEN' && quotes.length > 0)
      return toCustomer('SERVICE_QUOTE_RECEIVED', 'You have a new quote');
    if (status === 'COMPLETED') return toCustomer('SERVICE_JOB_COMPLETED', 'Your service is complete');
    if (status !== 'RELEASED' || !providerId) return [];
    const title = 'Your payout is on its way';
    const notice = { type: 'SERVICE_PAYOUT_RELEASED', title, message, ...aboutJob(job, 'provider') };
    return { at, notices: [[providerId, notice]] };
  });
}

const welcome: Notice = {
  type: 'ACCOUNT_WELCOME',
  title: 'Welcome to Velostra',
  message: 'Have a look around. The guided tour in Account Settings shows you the way.',
  screen: 'Settings',
};

/** Everybody finds what the other records tell of the past weeks; what is older than two days has been read. */
export function plantNotifications(world: World): void {
  const arrivals = [...accountsIn(world).values()].map(
    ({ id, createdAt: at }): Event => ({ at, notices: [[id, welcome]] }),
  );
  const events = [
    ...arrivals,
    ...auctionEvents(world),
    ...listingEvents(world),
    ...messageEvents(world),
    ...jobEvents(world),
  ].sort((a, b) => a.at.localeCompare(b.at));
  for (const { at, notices } of events) {
    for (const [accountId, notice] of notices) {
      const given = { createdAt: at, isRead: at < daysAgo(2) };
      notificationsOf(world, accountId).unshift(newNotification(notice, given));
    }
  }
  addBacklog(world);
}
