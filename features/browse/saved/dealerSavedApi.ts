/*
 * Requests one numbered page of saved entries, with a path that depends on the kind. An entry can
 * outlive its listing, so callers must handle a missing `listing`.
 */
import { requestNumberedPage } from '@/core/requests/request';
import type { AuctionListing } from '@/data/auctions/auctionsApi';

export type SavedKind = 'auctions' | 'retail';

export interface SavedEntry {
  id: string;
  listingId: string;
  /** Missing if the listing has been deleted. */
  listing?: AuctionListing | null;
}

const paths = { auctions: '/watchlist/auctions?view=all', retail: '/watchlist?type=retail' };

export const getSavedPage = (kind: SavedKind, page: number) =>
  requestNumberedPage<SavedEntry>(paths[kind], page, 12);
