import { ApiError } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

/** What waits for an account, whether it buys or sells. */
interface UnifiedDashboardSummary {
  /** Offers that a seller answered with a new price. */
  buyer: { counteredOffersPending: number };
  /** Offers for the account's own vehicles. */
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

/** How many wait under this path: offers for "/offers/pending-count", messages for "/chat/unread". */
export async function readCount(path: string): Promise<number> {
  const count = (await send<{ count?: unknown }>('GET', path))?.count;
  if (!isCount(count)) throw new Error('Count unavailable');
  return count;
}
