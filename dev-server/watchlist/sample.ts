import { accountByEmail } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { randomFrom } from '../kit/random';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { isPublic, listingsIn } from '../listings/records';
import { type SavedCar, savedCarsIn } from './records';

const saved: Partial<Record<SampleEmail, number>> = {
  'buyer@velostra.test': 12,
  'seller@velostra.test': 4,
  'dealer@velostra.test': 31,
  'rival@velostra.test': 120,
};

export function plantSavedCars(world: World): void {
  const random = randomFrom(3);
  const listings = [...listingsIn(world).values()];
  // The dealership also saved one that was withdrawn, and one that has been deleted since.
  const lost = [listings.find(({ status }) => status === 'WITHDRAWN')?.id ?? '', random.id()].map(
    (listingId, index): SavedCar => ({
      id: random.id(),
      userId: accountByEmail(world, 'dealer@velostra.test').id,
      listingId,
      createdAt: daysAgo(index * 0.1),
    }),
  );
  const kept = Object.entries(saved).flatMap(([email, count]) => {
    const { id: userId } = accountByEmail(world, email as SampleEmail);
    const others = listings.filter((listing) => isPublic(listing) && listing.sellerId !== userId);
    // What Home shows first has caught everybody's eye.
    const [first, ...more] = others.sort((one, two) => Number(two.isFeatured) - Number(one.isFeatured));
    return [...(first ? [first] : []), ...random.some(random.shuffled(more), count - 1)].map(
      ({ id }, index) => ({ id: random.id(), userId, listingId: id, createdAt: daysAgo(index * 0.6) }),
    );
  });
  savedCarsIn(world).push(...lost, ...kept);
}
