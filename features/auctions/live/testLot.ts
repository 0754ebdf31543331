import type { Auction, AuctionListing } from '@/data/auctions/auctionsApi';
import { createTestFacts } from '@/features/auctions/detail/testAuction';
import { type LiveAuctionItem, toLiveAuctionItems } from './liveAuctionItem';

/** Creates an auction list item for tests, with bids of these amounts. */
export const createTestLot = (
  listing: Partial<AuctionListing> = {},
  auction: Partial<Auction> = {},
  ...amounts: number[]
) =>
  toLiveAuctionItems([
    createTestFacts({ listing, auction, bids: amounts.map((amount) => ['rival', amount]) }).auction,
  ])[0] as LiveAuctionItem;
