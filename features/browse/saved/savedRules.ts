import type { CarListing } from '@/data/listings/carListing';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { shownPrice } from '@/features/vehicle/shared/cards/listingPriceRules';

/** Each press on the sort button selects the next option. */
export const savedSortOptions = [
  { id: 'saved', label: 'Recently saved' },
  { id: 'price-low', label: 'Price: low to high' },
  { id: 'price-high', label: 'Price: high to low' },
] as const;

type SavedOrder = (typeof savedSortOptions)[number]['id'];

/** Cars without a price come last in both price orders. */
export function sortSavedListings(listings: readonly SavedListing[], order: SavedOrder): SavedListing[] {
  if (order === 'saved') return [...listings];
  const sign = order === 'price-low' ? 1 : -1;
  const rank = (listing: SavedListing) => {
    const price = shownPrice(listing);
    return price === null ? Number.POSITIVE_INFINITY : sign * price;
  };
  return [...listings].sort((one, other) => {
    const [ownRank, otherRank] = [rank(one), rank(other)];
    return ownRank === otherRank ? 0 : ownRank - otherRank;
  });
}

/** A car that was just saved may have no status yet. */
export function savedBadge(status: CarListing['status']) {
  if (!status) return null;
  if (status === 'ACTIVE') return { label: 'Available', variant: 'green' } as const;
  return { label: 'No longer available', variant: status === 'SOLD' ? 'blue' : 'grey' } as const;
}

export const mayMakeOffer = ({ status, listingType, seller }: SavedListing, userId: string | undefined) =>
  status === 'ACTIVE' && listingType !== 'AUCTION' && (!seller || seller.id !== userId);
