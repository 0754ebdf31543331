/*
 * Gives one garage's listings a check requested 72 minutes ago and ready in a day, so that the
 * pending state can be seen without a payment. The listings must exist first.
 */
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { listingsIn } from '../listings/records';
import { paidChecksIn } from './records';

/** Adds a check that isn't ready yet. */
export function seedHistoryChecks(state: ServerState): void {
  const listings = [...listingsIn(state).values()].filter(
    ({ garageName }) => garageName === 'Tamar Valley Garage',
  );
  for (const { id } of listings) {
    paidChecksIn(state).set(id, { requestedAt: daysAgo(0.05), readyAt: daysAhead(1) });
  }
}
