import { numberFrom } from '@/core/formats';
import { PROVISIONAL_WINDOW_MS } from './auctionDeadlines';
import type { Auction, Bid } from './auctionsApi';

/** Returns `NaN` if there is no provisional offer. */
export const getProvisionalOfferDeadline = ({
  provisionalOfferedAt,
}: Pick<Auction, 'provisionalOfferedAt'>): number =>
  Date.parse(provisionalOfferedAt ?? '') + PROVISIONAL_WINDOW_MS;

/**
 * Whether the seller can still accept the highest bid of an auction that ended below its reserve. The offer ends after
 * 72 hours, or earlier, for example if the vehicle is sold elsewhere.
 */
export function provisionalPending(
  auction: Auction,
  highest: Partial<Pick<Bid, 'id' | 'amount'>> | undefined,
  now: number,
): boolean {
  const { status, type } = auction.listing ?? {};
  const { provisionalOfferBidId: offerBidId } = auction;
  const isUnsold = status === 'DRAFT' || (status === 'ACTIVE' && type === 'CLASSIFIED');
  const offerAmount = numberFrom(highest?.amount) ?? 0;
  return (
    auction.status === 'ENDED' &&
    !auction.winnerId &&
    isUnsold &&
    highest !== undefined &&
    Boolean(offerBidId) &&
    // If the response contains no bid ids, the highest bid is the offer.
    (highest.id ?? offerBidId) === offerBidId &&
    offerAmount > 0 &&
    offerAmount < (numberFrom(auction.reservePrice) ?? 0) &&
    now < getProvisionalOfferDeadline(auction)
  );
}
