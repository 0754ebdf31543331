import { deliveriesIn } from '../deliveries/records';
import type { ServerState } from '../kit/serverState';
import { findListingOrRemoved } from '../listings/records';
import { salesIn } from '../sales/records';
import { getUpToDateJobs } from '../services/jobs';

/** Whether these two have bought, delivered or done something for each other, and that to its end. */
export function haveTraded(state: ServerState, one: string, other: string): boolean {
  const areTheTwo = (first: string | null | undefined, second: string | null | undefined) =>
    (first === one && second === other) || (first === other && second === one);
  return (
    [...salesIn(state).values()].some(
      ({ sellerId, buyerId, soldAt, cancelledAt }) => areTheTwo(sellerId, buyerId) && soldAt && !cancelledAt,
    ) ||
    deliveriesIn(state).some(
      ({ status, buyerId, listingId }) =>
        status === 'COMPLETED' && areTheTwo(findListingOrRemoved(state, listingId)?.sellerId, buyerId),
    ) ||
    [...getUpToDateJobs(state).values()].some(
      ({ status, accountId, providerId }) => status === 'RELEASED' && areTheTwo(accountId, providerId),
    )
  );
}
