import { daysAgo, daysAhead } from '../kit/time';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import type { HistoryCheck } from './records';

/** Somebody has just asked for the check of a car, and it will take the team a while. */
export function sampleHistoryChecks(world: World): Map<string, HistoryCheck> {
  const asked = [...listingsIn(world).values()].filter(
    ({ garageName }) => garageName === 'Tamar Valley Garage',
  );
  return new Map(asked.map(({ id }) => [id, { requestedAt: daysAgo(0.05), readyAt: daysAhead(1) }]));
}
