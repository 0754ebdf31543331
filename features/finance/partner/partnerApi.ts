import { formatPounds, numberFrom } from '@/core/formats';
import { type ApiEnvelope, ApiError, apiClient, pathSegment } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';

/** A customer's request for an insurance quote. */
export interface LegacyPartnerRecord {
  id: string;
  status: 'PENDING' | 'QUOTED' | 'REJECTED' | (string & {});
  user?: { firstName?: string | null; lastName?: string | null; email?: string | null } | null;
  listing?: { title?: string | null; price?: number | string | null } | null;
  createdAt?: string | null;
  driverAge: number;
  ncbYears: number;
  /** The annual premium in pounds. */
  quotedPrice?: number | string | null;
  coverageType?: string | null;
}

interface LegacyPartnerStats {
  pending?: number;
  /** The number of quoted requests. */
  approved?: number;
  rejected?: number;
  totalValue?: number | string;
}

export interface LegacyPartnerSettings {
  companyName?: string | null;
  callbackUrl?: string | null;
  /** Whether the partner can generate a key. */
  isConfigured: boolean;
  apiKeyHint?: string | null;
}

/** Uses `apiClient`, since the response contains the total next to `data`. */
export async function getLegacyPartnerItems(page = 1, limit = 20) {
  const path = `/insurance/partner?page=${page}&limit=${limit}`;
  const response =
    await apiClient<Partial<ApiEnvelope<LegacyPartnerRecord[] | null> & { total: number | null }>>(path);
  if (!response?.success) throw new ApiError('INVALID_API_RESPONSE');
  return { data: response.data ?? [], total: response.total ?? 0 };
}

export const getLegacyPartnerStats = (): Promise<LegacyPartnerStats> =>
  request<LegacyPartnerStats>('GET', '/insurance/partner/stats');

export const getLegacyPartnerSettings = (): Promise<LegacyPartnerSettings> =>
  request<LegacyPartnerSettings>('GET', '/insurance/partner/settings');

export const saveLegacyPartnerSettings = (settings: {
  companyName: string;
  callbackUrl: string | null;
}): Promise<LegacyPartnerSettings> =>
  request<LegacyPartnerSettings>('PATCH', '/insurance/partner/settings', settings);

/** The previous key becomes invalid. Only the response contains the full new key. */
export const regenerateLegacyPartnerKey = () =>
  request<{ apiKey: string; apiKeyHint: string }>('POST', '/insurance/partner/api-key/regenerate');

export const updateInsurancePartnerQuote = (
  id: string,
  status: 'QUOTED' | 'REJECTED',
  quotedPrice?: number,
  coverageType?: string,
): Promise<LegacyPartnerRecord> =>
  request<LegacyPartnerRecord>('PATCH', `/insurance/${pathSegment(id)}/status`, {
    status,
    quotedPrice,
    coverageType: coverageType || undefined,
  });

/** Returns "£12,500", for example. Invalid values count as 0. */
export const formatPartnerCurrency = (value: unknown): string => formatPounds(numberFrom(value) ?? 0);
