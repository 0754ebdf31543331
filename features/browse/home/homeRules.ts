/*
 * Holds two pure display rules for the home page.
 */
import type { CarListing } from '@/data/listings/carListing';

/**
 * Filters before slicing, so featured cars don't take up any of the eight places.
 */
export const getMoreCars = (newest: readonly CarListing[], featured: readonly CarListing[]): CarListing[] =>
  newest.filter(({ id }) => !featured.some((other) => other.id === id)).slice(0, 8);

/** Guests don't see how many auctions are live. */
export function liveBadge(count: number, isSignedIn: boolean): string | undefined {
  if (count === 0) return undefined;
  return isSignedIn ? `${count} LIVE` : 'LIVE';
}
