import { ApiError } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

interface UnifiedDashboardSummary {
  /** The number of sent offers where the seller's new price is waiting for a reply. */
  buyer: { counteredOffersPending: number };
  seller: { incomingOffers: number };
  unreadMessages: number;
}

const isCount = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value >= 0;

export async function getUnifiedDashboard(): Promise<UnifiedDashboardSummary> {
  const summary = await request<Partial<UnifiedDashboardSummary>>('GET', '/dashboard/unified');
  const { buyer, seller, unreadMessages } = summary;
  const counts = [buyer?.counteredOffersPending, seller?.incomingOffers, unreadMessages];
  if (!counts.every(isCount)) throw new ApiError('INVALID_API_RESPONSE');
  return summary as UnifiedDashboardSummary;
}

/** Loads the count from `/offers/pending-count` or `/chat/unread`. */
export async function readCount(path: string): Promise<number> {
  const count = (await send<{ count?: unknown }>('GET', path))?.count;
  if (!isCount(count)) throw new Error('Count unavailable');
  return count;
}
