import { requestPage } from '@/core/request';
import type { AuctionListing } from '@/data/auctions/auctionsApi';

export type SavedKind = 'auctions' | 'retail';

export interface SavedEntry {
  id: string;
  listingId: string;
  /** Missing once its seller has deleted it. */
  listing?: AuctionListing | null;
}

const paths = { auctions: '/watchlist/auctions?view=all', retail: '/watchlist?type=retail' };

export async function getSavedPage(kind: SavedKind, page: number) {
  const { items, total = items.length, totalPages } = await requestPage<SavedEntry>(paths[kind], page, 12);
  return { items, total, pages: Math.max(1, totalPages ?? 1) };
}
