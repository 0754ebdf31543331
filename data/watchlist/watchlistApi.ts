/*
 * Reads and changes the saved cars through the `/watchlist` endpoints. Loaded records are brought
 * into one form before they are mapped to a `CarListing`, and a response without usable totals
 * becomes an error instead of a list that looks complete. Adding and removing succeed if the
 * server already has the wanted state, so repeating either does no harm.
 */
import { ApiError, pathSegment, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { requestPage, send } from '@/core/requests/request';
import type { ApiListing } from '@/data/listings/apiListing';
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';

/** If `auction.hasBids` is missing, `bids` contains the auction's latest bid first. */
type SavedRecord = ApiListing & { bids?: { amount: number | string }[] | null };

export interface WatchlistItem {
  id: string;
  listingId: string;
  listing?: SavedRecord | null;
  /** Set by `getWatchlist` if the listing still exists. */
  mappedListing?: CarListing;
}

const MAX_SHORTLIST_PAGES = 40;

/**
 * Derives the bid fields from `bids` if the server hasn't sent `hasBids`. A first bid of 5200
 * gives `hasBids: true` and `currentBid: 5200`; an empty or missing list gives `false` and
 * `undefined`.
 */
function withLatestBid(listing: SavedRecord): ApiListing {
  const { auction, bids } = listing;
  if (!auction || typeof auction.hasBids === 'boolean') return listing;
  const latest = bids?.[0];
  return { ...listing, auction: { ...auction, hasBids: !!latest, currentBid: latest?.amount } };
}

export async function getWatchlist(page = 1, limit = 20): Promise<{ items: WatchlistItem[]; total: number }> {
  const unreadable = 'Could not load your saved cars.';
  const { items, total } = await requestPage<WatchlistItem>('/watchlist', page, limit).catch(
    rethrowInvalidResponseAs(unreadable),
  );
  // `loadWatchlist` compares its item count with `total` to find the last page, and a comparison
  // with `undefined` would never end the paging.
  if (total === undefined || !Number.isInteger(total)) throw new Error(unreadable);
  return {
    items: items.map((row) =>
      row.listing ? { ...row, mappedListing: mapApiListingToCarListing(withLatestBid(row.listing)) } : row,
    ),
    total,
  };
}

/** Returns `null` if the listing isn't saved or has no auction. */
export async function getSavedAuctionIdForListing(listingId: string): Promise<string | null> {
  for (let page = 1; ; page += 1) {
    const { items, totalPages } = await requestPage<WatchlistItem>(
      '/watchlist/auctions?view=all',
      page,
      50,
    ).catch(rethrowInvalidResponseAs('Could not load your saved auctions.'));
    const saved = items.find((row) => row.listingId === listingId);
    // A match counts even if `totalPages` is unusable, because the remaining pages no longer
    // matter.
    if (saved) return saved.listing?.auction?.id ?? null;
    const pages = Number(totalPages);
    // An undefined `totalPages` becomes `NaN` and is rejected here. Otherwise `null` could be
    // returned although some pages were never read.
    if (!Number.isInteger(pages) || pages < 0 || pages > MAX_SHORTLIST_PAGES) {
      throw new Error('Could not load the complete auction shortlist.');
    }
    if (page >= pages) return null;
  }
}

function isAlreadySaved(error: unknown): boolean {
  if (error instanceof ApiError && error.status === 409) return true;
  return error instanceof Error && (error.message.includes('409') || error.message === 'Conflict');
}

export async function addToWatchlist(listingId: string): Promise<void> {
  try {
    await send('POST', `/watchlist/${pathSegment(listingId)}`);
  } catch (error) {
    if (!isAlreadySaved(error)) throw error;
  }
}

/** Ignores a 404, because the car may already have been removed, for example on another device. */
export async function removeFromWatchlist(listingId: string): Promise<void> {
  await send('DELETE', `/watchlist/${pathSegment(listingId)}`).catch(rethrowUnlessNotFound);
}
