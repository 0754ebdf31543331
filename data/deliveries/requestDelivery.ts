import { ApiError } from '@/core/requests/apiClient';
import {
  createDeliveryRequest,
  type DeliveryQuote,
  type DeliveryRequest,
  formatAddress,
  getDeliveryQuote,
  getMyDeliveryRequests,
} from './deliveryRequestsApi';
import { findOpenDeliveryRequest } from './deliveryRules';

/** Null for a postcode that can't be found. */
export const findDeliveryQuote = (listingId: string, postcode: string): Promise<DeliveryQuote | null> =>
  getDeliveryQuote(listingId, postcode).catch((error) => {
    if (error instanceof ApiError && error.status === 400) return null;
    throw error;
  });

type RequestBody = Parameters<typeof createDeliveryRequest>[0];

/** Sends a request. Where the answer is lost, the person's requests tell whether it has arrived. */
export async function requestDelivery(body: RequestBody): Promise<DeliveryRequest> {
  try {
    return await createDeliveryRequest(body);
  } catch (error) {
    const found = findOpenDeliveryRequest(await getMyDeliveryRequests().catch(() => []), body.listingId);
    if (found && formatAddress(found.deliveryAddress) === formatAddress(body.deliveryAddress)) return found;
    throw error;
  }
}
