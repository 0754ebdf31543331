import { useNow } from '@/core/useNow';
import { BID_CANCEL_MS, formatCancelWindowRemaining } from '@/data/auctions/auctionDeadlines';
import { AppText } from '@/ui/AppText';

/** How long a bid can still be taken back. */
export function TimeToCancel({ until }: { until: number }) {
  // The clock goes in steps, and may stand before the bid.
  const left = Math.min(BID_CANCEL_MS, until - useNow(30_000));
  return <AppText kind="fact">{`${formatCancelWindowRemaining(left)} left to cancel`}</AppText>;
}
