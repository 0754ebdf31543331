import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';

/** What waits for an account, whether it buys or sells. */
export interface UnifiedDashboardSummary {
  /** Offers that a seller answered with a new price. */
  buyer: { counteredOffersPending: number };
  /** Offers for the account's own vehicles. */
  seller: { incomingOffers: number };
  unreadMessages: number;
}

const isCount = (value: unknown) => typeof value === 'number' && Number.isFinite(value) && value >= 0;

export async function getUnifiedDashboard(): Promise<UnifiedDashboardSummary> {
  const reply: ApiEnvelope<UnifiedDashboardSummary> = await apiClient('/dashboard/unified');
  const { buyer, seller, unreadMessages } = reply?.data ?? {};
  const counts = [buyer?.counteredOffersPending, seller?.incomingOffers, unreadMessages];
  if (!reply?.success || !counts.every(isCount)) throw new Error('Could not load your dashboard.');
  return reply.data;
}
