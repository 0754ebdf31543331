/*
 * Turns a live auction into the texts of its card: the latest price and, before the first bid, the
 * lowest first offer.
 */
import { formatPrice, numberFrom } from '@/core/formats';
import { getAuctionFirstOfferFloor } from '@/data/auctions/auctionPriceRules';
import type { Auction } from '@/data/auctions/auctionsApi';

export function getLiveAuctionPrice({ listing, startingBid, reservePrice }: Auction) {
  const bids = listing?.bids ?? [];
  // The count goes before the list: a count of 2 without a list still means "CURRENT BID", with an
  // amount of 0.
  const hasBids = (listing?._count?.bids ?? bids.length) > 0;
  const start = numberFrom(startingBid) ?? 0;
  const firstOffer = hasBids ? 0 : getAuctionFirstOfferFloor(start, numberFrom(reservePrice) ?? 0);
  return {
    label: hasBids ? 'CURRENT BID' : 'STARTING BID',
    amount: formatPrice(hasBids ? (numberFrom(bids[0]?.amount) ?? 0) : start),
    firstOffer: firstOffer > 0 ? `FIRST OFFER ${formatPrice(firstOffer)}` : null,
  };
}
