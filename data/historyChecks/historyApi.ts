import { type ApiEnvelope, ApiError, apiClient, pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';

/** What registers know of a vehicle's past, as far as it's known yet. There is one once somebody has asked for it. */
export interface HpiSummary {
  /** "COMPLETED" at the end. */
  status: string;
  /** "LEGACY" holds its results in `checks`; "ADMIN" in `report`, in a document, or both. */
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

/** The check of a listing, or null where nobody has asked for one. Guests aren't told. */
export async function getHpiSummary(listingId: string): Promise<HpiSummary | null> {
  const path = `${historyPath(listingId)}/summary`;
  const reply = await apiClient<Partial<ApiEnvelope<HpiSummary | null>> | undefined>(path).catch((error) => {
    if (/NO_SESSION|not found/i.test(error.message)) return { data: null };
    throw error;
  });
  // An empty reply doesn't say that there is none.
  if (!reply) throw new ApiError('INVALID_API_RESPONSE');
  return reply.data ?? null;
}

/** Asks for the page on which the check of a vehicle is paid for. */
export async function createHistoryCheckout(listingId: string, vrm: string | null): Promise<string> {
  const body = { listingId, ...(vrm && { vrm }) };
  const checkout = await send<{ url?: string }>('POST', '/payments/hpi-checkout', body);
  if (!checkout?.url) throw new Error('No checkout URL returned');
  return checkout.url;
}
