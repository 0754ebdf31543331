/*
 * Turns auctions from the API into flat items for the cards, filters and sorting, and derives the
 * prices shown from them. Missing bids and reserves become 0, so the price functions needn't
 * handle null.
 */
import { numberFrom } from '@/core/formats';
import { getAuctionFirstOfferFloor } from '@/data/auctions/auctionPriceRules';
import { type Auction, type AuctionListing, auctionToListingParam } from '@/data/auctions/auctionsApi';

/** An auction in the list. The auction page accepts it as its `listing` parameter. */
export type LiveAuctionItem = ReturnType<typeof toItem>;

/**
 * The listing parameter is spread first, so the fields below it replace those of the same name.
 */
function toItem(auction: Auction, listing: AuctionListing) {
  // `_count` is preferred to the length of `bids`, and `??` keeps a count of 0.
  const totalBids = listing._count?.bids ?? listing.bids?.length ?? 0;
  return {
    ...auctionToListingParam(auction),
    fuelType: listing.fuelType ?? '',
    condition: listing.condition || 'Used',
    sellerId: listing.seller?.id,
    badgeTier: listing.badgeTier ?? null,
    isDepartedSale: listing.isDepartedSale ?? false,
    exteriorGrade: listing.exteriorGrade ?? null,
    deliveryAvailable: listing.deliveryAvailable === true,
    isLive: auction.status === 'ACTIVE',
    startsAt: auction.startTime,
    endsAt: auction.endTime,
    createdAt: auction.createdAt,
    totalBids,
    /** 0 without bids. */
    currentBid: totalBids > 0 ? (numberFrom(listing.bids?.[0]?.amount) ?? 0) : 0,
    startingBid: numberFrom(auction.startingBid) ?? 0,
    /** Only used to calculate the lowest first bid. Don't show the reserve itself to buyers. */
    reserve: numberFrom(auction.reservePrice) ?? 0,
    buyItNowPrice: numberFrom(auction.buyItNowPrice),
  };
}

/**
 * Leaves out auctions without a listing, so the result can be shorter than the input.
 */
export const toLiveAuctionItems = (auctions: readonly Auction[]): LiveAuctionItem[] =>
  auctions.flatMap((auction) => (auction.listing ? [toItem(auction, auction.listing)] : []));

/**
 * A `currentBid` of 0 means no bid, so `||` falls back to the starting bid.
 */
export const getCurrentPrice = ({ currentBid, startingBid }: LiveAuctionItem): number =>
  currentBid || startingBid;

/**
 * Returns 0 as soon as there is a bid, because the floor applies only to the first one.
 */
export const getFirstBidFloor = ({ totalBids, startingBid, reserve }: LiveAuctionItem): number =>
  totalBids > 0 ? 0 : getAuctionFirstOfferFloor(startingBid, reserve);
