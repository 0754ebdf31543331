import { formatPence, pluralize } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';

export type JobTab = 'open' | 'assigned';

export const formatVehicleCount = ({ vehicles }: ServiceJob): string =>
  pluralize(vehicles?.length ?? 0, 'vehicle');

/** Returns the provider's payout, their own quote, or the number of quotes. */
export function formatJobPay({ contractorAmountPence, quotes, _count }: ServiceJob, tab: JobTab): string {
  if (tab === 'assigned' && contractorAmountPence != null) {
    return `${formatPence(contractorAmountPence)} payout`;
  }
  const own = quotes?.[0];
  return own?.status === 'ACTIVE'
    ? `Your quote ${formatPence(own.amountPence)}`
    : pluralize(_count?.quotes ?? 0, 'quote');
}

/** Returns a label such as "Available (20+)". The "+" means that there are more jobs to load. */
export const tabLabel = (
  name: string,
  list: { items: readonly unknown[]; hasMore: boolean } | null,
): string => (list ? `${name} (${list.items.length}${list.hasMore ? '+' : ''})` : name);
