/*
 * Turns auction data into the route parameters of the completion page and the purchase page,
 * filling gaps with fallbacks.
 */
import { getFullName } from '@/core/session/accountMapping';
import type { Auction, ListingParam } from '@/data/auctions/auctionsApi';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import type { MainStackParamList } from '@/navigation/routeParams';
import type { AuctionSnapshot } from './auctionSnapshot';
import { lotTitle } from './lotTitle';

export function toAuctionCompleteParams(
  { auction, bidRows }: AuctionSnapshot,
  listing: ListingParam,
): MainStackParamList['AuctionComplete'] {
  // `Number` gives NaN for an undefined winning amount and 0 for null, and `||` replaces both with
  // the amount of the first bid row, which is the highest. With "12500" the price is 12500; with
  // null and a first row of 12000 it is 12000; without any rows it stays undefined.
  return {
    listingId: auction.listingId || listing.id,
    auctionId: auction.id,
    hammerPrice: Number(auction.winningBidAmount) || bidRows[0]?.amount,
    buyerFee: BUYER_FEE,
    bidCount: bidRows.length,
    listingTitle: lotTitle(auction, listing),
    listingImage: auction.listing?.images?.[0] ?? listing.images[0],
  };
}

export function toPurchaseFlowParams({
  id,
  listingId,
  listing,
}: Auction): MainStackParamList['PurchaseFlow'] {
  // A missing listing leaves `seller` undefined instead of throwing.
  const { seller } = listing ?? {};
  return {
    listingId,
    auctionId: id,
    salePrice: 0,
    buyerFee: BUYER_FEE,
    paymentType: 'COMMISSION',
    listingTitle: listing?.title ?? 'Vehicle',
    listingImage: listing?.images?.[0],
    sellerName: getFullName(seller) || undefined,
  };
}
