/*
 * Tells whether two accounts have completed business together, looking at sales, then deliveries,
 * then service jobs, and stopping at the first match. A sale counts once it has a sale date and no
 * cancellation.
 */
import { deliveriesIn } from '../deliveries/records';
import type { World } from '../kit/world';
import { recordedListing } from '../listings/records';
import { salesIn } from '../sales/records';
import { serviceJobsIn } from '../services/jobs';

/** Whether these two have bought, delivered or done something for each other, and that to its end. */
export function haveDealt(world: World, one: string, other: string): boolean {
  // Either may be the seller or the buyer. A missing id matches neither.
  const areTheTwo = (first: string | null | undefined, second: string | null | undefined) =>
    (first === one && second === other) || (first === other && second === one);
  return (
    [...salesIn(world).values()].some(
      ({ sellerId, buyerId, soldAt, cancelledAt }) => areTheTwo(sellerId, buyerId) && soldAt && !cancelledAt,
    ) ||
    deliveriesIn(world).some(
      ({ status, buyerId, listingId }) =>
        status === 'COMPLETED' && areTheTwo(recordedListing(world, listingId)?.sellerId, buyerId),
    ) ||
    [...serviceJobsIn(world).values()].some(
      ({ status, accountId, providerId }) => status === 'RELEASED' && areTheTwo(accountId, providerId),
    )
  );
}
