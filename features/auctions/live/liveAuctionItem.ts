import { numberFrom } from '@/core/formats';
import { getAuctionFirstOfferFloor } from '@/data/auctions/auctionPriceRules';
import { type Auction, type AuctionListing, auctionToListingParam } from '@/data/auctions/auctionsApi';

/** A running or coming auction as its list holds it. Its own page opens with the same record. */
export type LiveAuctionItem = ReturnType<typeof toItem>;

function toItem(auction: Auction, listing: AuctionListing) {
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
    /** 0 before the first bid. */
    currentBid: totalBids > 0 ? (numberFrom(listing.bids?.[0]?.amount) ?? 0) : 0,
    startingBid: numberFrom(auction.startingBid) ?? 0,
    /** The first offer's floor needs it. Nobody but the seller may read it. */
    reserve: numberFrom(auction.reservePrice) ?? 0,
    buyItNowPrice: numberFrom(auction.buyItNowPrice),
  };
}

/** Auctions whose vehicle is gone are left out. */
export const toLiveAuctionItems = (auctions: readonly Auction[]): LiveAuctionItem[] =>
  auctions.flatMap((auction) => (auction.listing ? [toItem(auction, auction.listing)] : []));

/** What a vehicle stands at: the highest bid, or where the bidding starts. */
export const getCurrentPrice = ({ currentBid, startingBid }: LiveAuctionItem): number =>
  currentBid || startingBid;

/** The least that the first bid may offer; 0 once there is one. */
export const getFirstBidFloor = ({ totalBids, startingBid, reserve }: LiveAuctionItem): number =>
  totalBids > 0 ? 0 : getAuctionFirstOfferFloor(startingBid, reserve);
