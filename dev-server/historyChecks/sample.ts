import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { listingsIn } from '../listings/records';
import { paidChecksIn } from './records';

/** Somebody has just asked for the check of a car, and it will take the team a while. */
export function seedHistoryChecks(state: ServerState): void {
  const listings = [...listingsIn(state).values()].filter(
    ({ garageName }) => garageName === 'Tamar Valley Garage',
  );
  for (const { id } of listings) {
    paidChecksIn(state).set(id, { requestedAt: daysAgo(0.05), readyAt: daysAhead(1) });
  }
}
