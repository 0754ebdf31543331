import { pathSegment } from '@/core/requests/apiClient';
import { request } from '@/core/requests/request';

interface SellerPhone {
  phone?: string | null;
  phoneAvailable?: boolean;
}

/** Returns `null` if the server doesn't share the seller's phone number. This may depend on the listing. */
export async function getSellerPhone(sellerId: string, listingId?: string): Promise<string | null> {
  const query = listingId ? `?listingId=${encodeURIComponent(listingId)}` : '';
  const { phone, phoneAvailable } = await request<SellerPhone>(
    'GET',
    `/sellers/${pathSegment(sellerId)}/phone${query}`,
  );
  return (phoneAvailable && phone) || null;
}
