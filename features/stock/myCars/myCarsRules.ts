/*
 * Holds the rules for the user's cars: the status filters of each channel, the cars on a page and
 * the next step for a listing. These are plain functions without state, so the cards and tests can
 * call them directly.
 */
import { replaceUnderscores } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { isAuctionListing } from '@/data/listings/listingStatus';

export type MyCarsChannel = 'Listings' | 'Auctions';

const SHARED_STATUSES = ['ALL', 'ACTIVE'];

const statusesByChannel: Record<MyCarsChannel, readonly string[]> = {
  Listings: [
    ...SHARED_STATUSES,
    'DRAFT',
    'PENDING_REVIEW',
    'OFFER_ACCEPTED',
    'SOLD',
    'WITHDRAWN',
    'REJECTED',
  ],
  Auctions: [...SHARED_STATUSES, 'SCHEDULED', 'ENDED', 'CANCELLED'],
};

/**
 * The id stays the raw status that `getCarsOnPage` compares with; only the label is made readable,
 * as in 'PENDING_REVIEW' to 'pending review'.
 */
export const getStatusFilters = (channel: MyCarsChannel) =>
  statusesByChannel[channel].map((id) => ({
    id,
    label: id === 'ALL' ? 'All' : replaceUnderscores(id).toLowerCase(),
  }));

const PAGE_SIZE = 10;

/** Returns the last page if `requestedPage` is too high. */
export function getCarsOnPage<Car extends { status?: string | null }>(
  cars: readonly Car[],
  filter: string,
  requestedPage: number,
): { items: readonly Car[]; page: number; pages: number } {
  const matching = filter === 'ALL' ? cars : cars.filter(({ status }) => status === filter);
  // At least one page is reported, so an empty result is page 1 of 1 and not page 0.
  const pages = Math.max(1, Math.ceil(matching.length / PAGE_SIZE));
  const page = Math.min(requestedPage, pages);
  // Pages count from 1, so page 2 takes the indexes 10 to 19.
  return { items: matching.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE), page, pages };
}

export type CarStep = 'auction' | 'markSold' | 'acceptedOffer' | 'menu';

interface NextStep {
  step: CarStep;
  label: string;
}

export function getNextStep(listing: ApiListing): NextStep {
  const { status, auction } = listing;
  const isLot = isAuctionListing(listing);
  // Must come first, so that a lot with a running or ended auction leads there whatever its
  // listing status is. A lot without an auction, or with a cancelled one, goes on to the checks
  // below.
  if (isLot && auction && auction.status !== 'CANCELLED') {
    return { step: 'auction', label: 'Manage auction' };
  }
  if (status === 'OFFER_ACCEPTED') return { step: 'acceptedOffer', label: 'Mark Sold' };
  // Lots are excluded, so an active one falls through to 'Manage status'.
  if (status === 'ACTIVE' && !isLot) return { step: 'markSold', label: 'Mark Sold' };
  if (status === 'DRAFT') return { step: 'menu', label: 'Manage draft' };
  return { step: 'menu', label: status === 'REJECTED' ? 'Review rejection' : 'Manage status' };
}
