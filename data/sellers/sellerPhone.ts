import { pathSegment } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';

interface SellerPhone {
  phone?: string | null;
  phoneAvailable?: boolean;
}

/** A seller's number, or null where they keep it. They may give it for one listing and not for another. */
export async function getSellerPhone(sellerId: string, listingId?: string): Promise<string | null> {
  const query = listingId ? `?listingId=${encodeURIComponent(listingId)}` : '';
  const { phone, phoneAvailable } = await request<SellerPhone>(
    'GET',
    `/sellers/${pathSegment(sellerId)}/phone${query}`,
  );
  return (phoneAvailable && phone) || null;
}
