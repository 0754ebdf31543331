import { daysAgo, daysAhead } from '../kit/time';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { boughtIn } from './records';

/** Somebody has just asked for the check of a car, and it will take the team a while. */
export function plantHistoryChecks(world: World): void {
  const asked = [...listingsIn(world).values()].filter(
    ({ garageName }) => garageName === 'Tamar Valley Garage',
  );
  for (const { id } of asked) {
    boughtIn(world).set(id, { requestedAt: daysAgo(0.05), readyAt: daysAhead(1) });
  }
}
