/*
 * Shows an offer's age, or nothing if `since` is missing; an empty result from `formatTimeAgo`
 * becomes "just now", without the suffix.
 */
import { formatTimeAgo } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { AppText } from '@/ui/AppText';

/** How long ago an offer was made: "5m". */
export function OfferAge({ since, suffix = '' }: { since: string | null; suffix?: string }) {
  // Called before the early return, because hooks must run on every render.
  const now = useNow(60_000);
  if (!since) return null;
  const age = formatTimeAgo(since, now, '');
  return <AppText kind="fact">{age ? age + suffix : 'just now'}</AppText>;
}
