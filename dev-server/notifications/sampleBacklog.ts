/*
 * Tops up one dealership's notification list to a fixed length, so that paging and unread entries
 * beyond the first page can be tried out. It cycles through the sample texts and the ended
 * auctions, dates each entry further back than the one before, and then sorts the whole list. The
 * read flags are set last, by position, and replace those the list had before.
 */
import { accountByEmail } from '../accounts/records';
import { auctionsIn, listingOf } from '../auctions/records';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { type NotificationContent, newNotification, notificationsOf } from './records';

const TOTAL = 60;
const UNREAD = 8;

type Row = [type: string, title: string, message: string, link?: string];

/** Notifications without a link refer to an auction. */
const rows: Row[] = [
  ['OUTBID', 'You have been outbid', 'Another dealer has bid more for the {car}.'],
  ['WATCHLIST_ENDING_24H', 'A saved auction ends within a day', 'Place your bid for the {car} in time.'],
  [
    'OFFER_RECEIVED',
    'You have an offer',
    'Someone would like to buy your {car}.',
    '/dashboard/dealer/offers',
  ],
  ['AUCTION_ENDED', 'The auction has ended', 'The {car} went to another dealer.'],
  ['OFFER_COUNTERED', 'You have a counter-offer', '{car}', '/dashboard/dealer/my-offers'],
  ['LISTING_APPROVED', 'Your listing is live', '{car}', '/dashboard/dealer/inventory'],
  ['OFFER_ACCEPTED', 'Your offer was accepted', '{car}', '/dashboard/buyer/offers'],
  ['DELIVERY_REQUESTED', 'A buyer has asked for delivery', '{car}', '/dashboard/seller/offers'],
  ['DEAL_CLOSED', 'The sale is complete', '{car}', '/dashboard/dealer/offers'],
  ['OFFER_REJECTED', 'Your offer was declined', '{car}', '/dashboard/buyer/offers'],
  ['AUCTION_WIN_EXPIRED', 'Your win has expired', 'The buyer fee for the {car} was not paid in time.'],
  ['LISTING_REJECTED', 'Your listing needs a change', '{car}', '/dashboard/dealer/inventory'],
  ['OFFER_WITHDRAWN', 'An offer was withdrawn', '{car}', '/dashboard/dealer/offers'],
  ['PAYOUT_FAILED', 'A payout did not go through', 'Please check your bank details.', '/settings'],
  ['KYC_APPROVED', 'Your dealership is verified', 'You can now bid in auctions.', '/dashboard/dealer/kyc'],
];

/** Gives a dealership more notifications than fit on one page. The oldest ones are unread. */
export function seedBacklog(state: ServerState): void {
  const list = notificationsOf(state, accountByEmail(state, 'rival@velostra.test').id);
  // The notifications are at least four days old, so they must be about auctions that have ended.
  const auctions = [...auctionsIn(state).values()].filter(({ status }) => status === 'ENDED');
  // Counts the entries that are already there: a list with 5 gets 55 more.
  for (let index = 0; list.length < TOTAL; index += 1) {
    // The two lists repeat independently. There are 15 rows, so index 15 starts again with the
    // first text, usually about another car.
    const [type, title, message, link] = rows[index % rows.length] as Row;
    const auction = auctions[index % auctions.length];
    // Without ended auctions, the remainder of a division by 0 is NaN and finds nothing. Stopping
    // here leaves the list as it was.
    if (!auction) return;
    const target: Partial<NotificationContent> = link
      ? { link }
      : { entityType: 'AUCTION', entityId: auction.id, auctionId: auction.id };
    const car = listingOf(state, auction).title;
    const content = { type, title, message: message.replace('{car}', car), ...target };
    // The first is 4 days old, the second 5.1 and the eleventh 15.
    list.push(newNotification(content, { createdAt: daysAgo(4 + index * 1.1) }));
  }
  // The entries that were there before can be older than some of the added ones, so appending
  // alone doesn't keep the newest first.
  list.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  // With 60 entries, positions 0 to 51 are read and the last 8, 52 to 59, are unread.
  for (const [index, notification] of list.entries()) notification.isRead = index < TOTAL - UNREAD;
}
