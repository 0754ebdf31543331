/*
 * Turns an auction's data into words to show: a status badge, a title, the reason why a scheduled
 * auction can't start, and a notice for a submitted one.
 */
import { listingTitle } from '@/data/listings/vehicleName';
import type { Tone } from '@/ui/Badge';
import type { Auction, AuctionStatus } from './auctionsApi';

interface StatusStyle {
  label: string;
  tone: Tone;
}

const AUCTION_STATUS_STYLES: Record<AuctionStatus, StatusStyle> = {
  SCHEDULED: { label: 'SCHEDULED', tone: 'planned' },
  ACTIVE: { label: 'LIVE', tone: 'good' },
  ENDED: { label: 'ENDED', tone: 'over' },
  CANCELLED: { label: 'CANCELLED', tone: 'over' },
};

/**
 * A status that the table lacks gets the CANCELLED badge instead of undefined.
 */
export const auctionStatusBadge = ({ status }: Pick<Auction, 'status'>): StatusStyle =>
  AUCTION_STATUS_STYLES[status] ?? AUCTION_STATUS_STYLES.CANCELLED;

export const auctionTitle = ({ listing }: Pick<Auction, 'listing'>, fallback = 'Vehicle auction'): string =>
  listingTitle(listing, fallback);

/** Returns why a scheduled auction can't start, or `null`. Before the start time, a pending review is no reason. */
export function getStartBlocker(
  { status, startTime, listing }: Pick<Auction, 'status' | 'startTime' | 'listing'>,
  now: number,
): string | null {
  if (status !== 'SCHEDULED') return null;
  // A draft or rejected listing blocks the start whatever the time is.
  if (listing?.status === 'DRAFT') return 'Not submitted: see My Listings';
  if (listing?.status === 'REJECTED') return 'Not approved: see My Listings';
  // A start time equal to `now` already counts as late. An unreadable one parses to NaN, which
  // fails the comparison, so the result is null.
  const isLate = listing?.status === 'PENDING_REVIEW' && Date.parse(startTime) <= now;
  return isLate ? 'Starts once reviewed' : null;
}

export const AUCTION_SUBMITTED_NOTICE = {
  title: 'Auction Submitted for Review',
  message:
    'Your auction has been scheduled and sent for review. Once approved, it will run for a full 24 hours.',
};
