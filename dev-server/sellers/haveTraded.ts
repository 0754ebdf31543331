/*
 * Answers whether two accounts have a completed sale, delivery or service between them. A delivery
 * names just its buyer, so the seller is looked up through the listing. Jobs are fetched last,
 * when nothing earlier matched.
 */
import { deliveryRequestsIn } from '../deliveries/records';
import type { ServerState } from '../kit/serverState';
import { findListingOrRemoved } from '../listings/records';
import { salesIn } from '../sales/records';
import { getUpToDateJobs } from '../services/jobs';

export function haveTraded(state: ServerState, firstId: string, secondId: string): boolean {
  // Roles don't matter: A selling to B counts the same as B selling to A.
  const isPair = (first: string | null | undefined, second: string | null | undefined) =>
    (first === firstId && second === secondId) || (first === secondId && second === firstId);
  return (
    [...salesIn(state).values()].some(
      ({ sellerId, buyerId, soldAt, cancelledAt }) => isPair(sellerId, buyerId) && soldAt && !cancelledAt,
    ) ||
    deliveryRequestsIn(state).some(
      ({ status, buyerId, listingId }) =>
        status === 'COMPLETED' && isPair(findListingOrRemoved(state, listingId)?.sellerId, buyerId),
    ) ||
    [...getUpToDateJobs(state).values()].some(
      ({ status, accountId, providerId }) => status === 'RELEASED' && isPair(accountId, providerId),
    )
  );
}
