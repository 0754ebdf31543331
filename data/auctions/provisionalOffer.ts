import { numberFrom } from '@/core/formats';
import type { Auction, Bid } from './auctionsApi';
import { PROVISIONAL_WINDOW_MS } from './periods';

/** No number where there is no such offer. */
export const provisionalUntil = ({ provisionalOfferedAt }: Pick<Auction, 'provisionalOfferedAt'>): number =>
  Date.parse(provisionalOfferedAt ?? '') + PROVISIONAL_WINDOW_MS;

/**
 * Whether the seller may still take the highest bid of an ended auction, though it is below the reserve: for three days,
 * unless the vehicle is sold meanwhile.
 */
export function provisionalPending(
  auction: Auction,
  highest: Pick<Bid, 'id' | 'amount'> | undefined,
  now: number,
): boolean {
  const { status, type } = auction.listing ?? {};
  const isUnsold = status === 'DRAFT' || (status === 'ACTIVE' && type === 'CLASSIFIED');
  const offered = numberFrom(highest?.amount) ?? 0;
  return (
    auction.status === 'ENDED' &&
    !auction.winnerId &&
    isUnsold &&
    highest !== undefined &&
    highest.id === auction.provisionalOfferBidId &&
    offered > 0 &&
    offered < (numberFrom(auction.reservePrice) ?? 0) &&
    now < provisionalUntil(auction)
  );
}
