import type { CarListing } from '@/data/listings/carListing';
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { shownPrice } from '@/features/vehicle/shared/cards/listingPriceRules';

/** The orders in which saved cars can stand. A press on the control leads from one to the next. */
export const savedSortOptions = [
  { id: 'saved', label: 'Recently saved' },
  { id: 'price-low', label: 'Price: low to high' },
  { id: 'price-high', label: 'Price: high to low' },
] as const;

type SavedOrder = (typeof savedSortOptions)[number]['id'];

/** Cars whose price isn't known come last, whichever way the others stand. */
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

/** The badge of a saved car. A car that was saved a moment ago may not say how it stands. */
export function savedBadge(status: CarListing['status']) {
  if (!status) return null;
  if (status === 'ACTIVE') return { label: 'Available', variant: 'green' } as const;
  return { label: 'No longer available', variant: status === 'SOLD' ? 'blue' : 'grey' } as const;
}

/** Whether the person can make an offer: on a car that is for sale at a price, and isn't their own. */
export const mayMakeOffer = ({ status, listingType, seller }: SavedListing, userId: string | undefined) =>
  status === 'ACTIVE' && listingType !== 'AUCTION' && (!seller || seller.id !== userId);
