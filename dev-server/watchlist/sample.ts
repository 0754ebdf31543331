/*
 * Gives the sample accounts their saved cars, chosen from the listings already in the state, so
 * accounts and listings must be seeded first. A fixed seed makes the choice repeatable as long as
 * the listings stay the same.
 */
import { accountByEmail } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { isPublic, listingsIn } from '../listings/records';
import { type WatchlistItem, watchlistItemsIn } from './records';

/**
 * The dealer ends up with 33 items, because the two unavailable ones are added to these 31.
 */
const savedCounts: Partial<Record<SampleEmail, number>> = {
  'buyer@velostra.test': 12,
  'seller@velostra.test': 4,
  'dealer@velostra.test': 31,
  'rival@velostra.test': 120,
};

export function seedWatchlist(state: ServerState): void {
  const random = createSeededRandom(3);
  const listings = [...listingsIn(state).values()];
  // The dealership has also saved a withdrawn listing and a deleted one.
  const unavailableItems = [listings.find(({ status }) => status === 'WITHDRAWN')?.id ?? '', random.id()].map(
    (listingId, index): WatchlistItem => ({
      id: random.id(),
      userId: accountByEmail(state, 'dealer@velostra.test').id,
      listingId,
      createdAt: daysAgo(index * 0.1),
    }),
  );
  const availableItems = Object.entries(savedCounts).flatMap(([email, count]) => {
    const { id: userId } = accountByEmail(state, email as SampleEmail);
    // `filter` returns a new array, so the sorting below doesn't reorder `listings` for the next
    // user.
    const others = listings.filter((listing) => isPublic(listing) && listing.sellerId !== userId);
    // Each user has saved a featured listing.
    const [first, ...more] = others.sort((one, two) => Number(two.isFeatured) - Number(one.isFeatured));
    // The featured listing takes one place, so 12 means 1 + 11 picked at random. Ages rise by 0.6
    // days per item, which puts the newest first, as the list expects.
    return [...(first ? [first] : []), ...random.pickSome(random.shuffled(more), count - 1)].map(
      ({ id }, index) => ({ id: random.id(), userId, listingId: id, createdAt: daysAgo(index * 0.6) }),
    );
  });
  watchlistItemsIn(state).push(...unavailableItems, ...availableItems);
}
