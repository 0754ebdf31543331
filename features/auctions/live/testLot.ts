import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { createTestAuctionState } from '@/features/auctions/detail/testAuction';
import { type LiveAuctionItem, toLiveAuctionItems } from './liveAuctionItem';

/** Creates an auction list item for tests. `amounts` are its bids, highest first. */
export const createTestLot = (
  listing: Partial<AuctionListing> = {},
  auction: Partial<Auction> = {},
  ...amounts: number[]
) =>
  toLiveAuctionItems([
    createTestAuctionState({ listing, auction, bids: amounts.map((amount) => ['rival', amount]) }).auction,
  ])[0] as LiveAuctionItem;
