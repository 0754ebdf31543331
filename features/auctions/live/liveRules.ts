/*
 * Decides who may see the auctions, and turns auction items into filtered lists and short texts
 * for display. The functions change neither their arguments nor any shared state, so a screen can
 * call them again on each render. The live and upcoming filters share one text search and
 * `matchesAuctionFilters`, but just the live one passes on a current price and sorts.
 */
import { createDateFormatter, formatPounds, formatPrice } from '@/core/formats';
import type { AuthState } from '@/core/session/authState';
import { type AuctionFilters, compareAuctions, matchesAuctionFilters } from './auctionFilters';
import { getCurrentPrice, getFirstBidFloor, type LiveAuctionItem } from './liveAuctionItem';

/**
 * Administrators need no user details. A dealer needs one of the two flags, so a dealer whose
 * `user` is null is refused, as is any other role.
 */
export const canViewAuctions = ({ accountRole, user }: Pick<AuthState, 'accountRole' | 'user'>): boolean =>
  accountRole === 'admin' || (accountRole === 'dealer' && Boolean(user?.isDealerStaff || user?.isVerified));

export interface AuctionSearch {
  text: string;
  filters: AuctionFilters;
}

/**
 * An empty or blank text matches every item, since each string includes "".
 */
const matchesText = ({ make, model }: LiveAuctionItem, text: string) =>
  `${make} ${model}`.toLowerCase().includes(text.trim().toLowerCase());

/**
 * `filter` makes a new array, so the sort in place leaves `items` in its order.
 */
export const filterLiveAuctions = (items: readonly LiveAuctionItem[], { text, filters }: AuctionSearch) =>
  items
    .filter((item) => matchesText(item, text) && matchesAuctionFilters(item, filters, getCurrentPrice(item)))
    .sort(compareAuctions(filters.sortBy));

/** Ignores `minBid` and `maxBid`, since there are no bids yet. The auctions stay sorted by start time. */
export function filterUpcomingAuctions(items: readonly LiveAuctionItem[], { text, filters }: AuctionSearch) {
  const upcomingFilters = { ...filters, minBid: '', maxBid: '' };
  return items.filter((item) => matchesText(item, text) && matchesAuctionFilters(item, upcomingFilters));
}

export const getMakes = (items: readonly LiveAuctionItem[]): string[] =>
  [...new Set(items.map(({ make }) => make).filter(Boolean))].sort((one, other) => one.localeCompare(other));

export function getMarketInsight(live: readonly LiveAuctionItem[]): string | null {
  const [first, ...others] = live;
  if (!first) return null;
  // The comparison is strict: of two equal bids, the auction that comes first in the list stays
  // the leader.
  const leader = others.reduce((best, item) => (item.currentBid > best.currentBid ? item : best), first);
  const name = `${leader.make} ${leader.model}`;
  if (leader.totalBids > 0) return `${name} is currently leading at ${formatPrice(leader.currentBid)}.`;
  // A floor of 0 leaves out the sentence on first offers.
  const floor = getFirstBidFloor(leader);
  return `${name} has no dealer bids yet.${floor ? ` First offers are accepted from ${formatPrice(floor)}.` : ''}`;
}

/** Returns "£13k", for example, or the full amount below £1,000. */
const formatRoundedPounds = (pounds: number) =>
  pounds < 1000 ? formatPounds(pounds) : `£${Math.round(pounds / 1000)}k`;

export const startingPriceText = ({ startingBid, buyItNowPrice }: LiveAuctionItem): string =>
  buyItNowPrice
    ? `From ${formatRoundedPounds(startingBid)} · Buy Now ${formatRoundedPounds(buyItNowPrice)}`
    : `Starting at ${formatRoundedPounds(startingBid)}`;

const startTime = createDateFormatter({ dateStyle: 'short', timeStyle: 'short' });

/** "Starts 03/01/2026 14:05" */
export const startTimeText = ({ startsAt }: LiveAuctionItem): string =>
  `Starts ${startTime(startsAt).replace(',', '')}`;
