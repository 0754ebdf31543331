import { numberFrom } from '@/core/formats';
import { PROVISIONAL_WINDOW_MS } from './auctionDeadlines';
import type { Auction, Bid } from './auctionsApi';

/** No number where there is no such offer. */
export const getProvisionalOfferDeadline = ({
  provisionalOfferedAt,
}: Pick<Auction, 'provisionalOfferedAt'>): number =>
  Date.parse(provisionalOfferedAt ?? '') + PROVISIONAL_WINDOW_MS;

/**
 * Whether the seller may still take the highest bid of an ended auction, though it is below the reserve: for three days,
 * unless the vehicle is sold meanwhile.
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
    // Where only the amounts are sent, the highest bid is the one on offer.
    (highest.id ?? offerBidId) === offerBidId &&
    offerAmount > 0 &&
    offerAmount < (numberFrom(auction.reservePrice) ?? 0) &&
    now < getProvisionalOfferDeadline(auction)
  );
}
