import { type ApiEnvelope, ApiError, apiClient, pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';

/** A vehicle history report, which may still be in preparation. */
export interface HpiSummary {
  /** A `COMPLETED` report may still lack its results: use `isReportReady`. */
  status: string;
  /** `LEGACY` reports have their results in `checks`, `ADMIN` ones in `report`, in a PDF, or both. */
  format?: string;
  isClear?: boolean;
  vrm?: string | null;
  make?: string | null;
  model?: string | null;
  checks?: Record<string, { passed?: boolean; detail?: string | null }>;
  report?: {
    vehicle?: { make?: string | null; model?: string | null };
    checks?: Record<string, { passed?: boolean; note?: string | null } | undefined>;
  } | null;
  hasPdf?: boolean;
}

export const historyPath = (listingId: string) => `/hpi/listing/${pathSegment(listingId)}`;

/** Returns `null` for guests, and for listings without a history check. */
export async function getHpiSummary(listingId: string): Promise<HpiSummary | null> {
  const path = `${historyPath(listingId)}/summary`;
  const reply = await apiClient<Partial<ApiEnvelope<HpiSummary | null>> | undefined>(path).catch((error) => {
    if (/NO_SESSION|not found/i.test(error.message)) return { data: null };
    throw error;
  });
  // An empty response doesn't mean that there is no check.
  if (!reply) throw new ApiError('INVALID_API_RESPONSE');
  return reply.data ?? null;
}

export async function createHistoryCheckout(listingId: string, vrm: string | null): Promise<string> {
  const body = { listingId, ...(vrm && { vrm }) };
  const checkout = await send<{ url?: string }>('POST', '/payments/hpi-checkout', body);
  if (!checkout?.url) throw new Error('No checkout URL returned');
  return checkout.url;
}
