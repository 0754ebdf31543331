import { useNow } from '@/core/useNow';
import { BID_CANCEL_MS, formatCancelWindowRemaining } from '@/data/auctions/auctionDeadlines';
import { AppText } from '@/ui/AppText';

export function TimeLeftToCancel({ until }: { until: number }) {
  // `useNow(30_000)` is rounded down, so it may be earlier than the bid. More than 24 hours would then be left.
  const left = Math.min(BID_CANCEL_MS, until - useNow(30_000));
  return <AppText kind="fact">{`${formatCancelWindowRemaining(left)} left to cancel`}</AppText>;
}
