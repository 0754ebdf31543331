import { countOf, formatPence } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';

export type JobTab = 'open' | 'assigned';

export const vehicleCount = ({ vehicles = [] }: ServiceJob): string => countOf(vehicles.length, 'vehicle');

/** What a job brings its provider, what they ask for it, or how many others do. */
export function jobPay({ contractorAmountPence, quotes, _count }: ServiceJob, tab: JobTab) {
  const own = quotes?.[0];
  const figureTone = own?.status === 'ACTIVE' ? ('good' as const) : undefined;
  if (tab === 'assigned' && contractorAmountPence != null) {
    return { figure: formatPence(contractorAmountPence), figureLabel: 'payout', figureTone };
  }
  if (own && figureTone)
    return { figure: formatPence(own.amountPence), figureLabel: 'Your quote', figureTone };
  const count = _count?.quotes ?? 0;
  return { figure: String(count), figureLabel: count === 1 ? 'quote' : 'quotes' };
}

/** "Available (20+)" while there are more than have been loaded. */
export const tabLabel = (
  name: string,
  list: { items: readonly unknown[]; hasMore: boolean } | null,
): string => (list ? `${name} (${list.items.length}${list.hasMore ? '+' : ''})` : name);
