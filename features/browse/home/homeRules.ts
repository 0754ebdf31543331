import type { CarListing } from '@/data/listings/carListing';

/** The newest cars that don't stand among the featured ones already. */
export const getMoreCars = (newest: readonly CarListing[], featured: readonly CarListing[]): CarListing[] =>
  newest.filter(({ id }) => !featured.some((other) => other.id === id)).slice(0, 8);

/** Beside the heading of the live auctions. A guest isn't told how many there are. */
export function liveBadge(count: number, isSignedIn: boolean): string | undefined {
  if (count === 0) return undefined;
  return isSignedIn ? `${count} LIVE` : 'LIVE';
}
