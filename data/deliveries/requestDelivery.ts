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

/** Returns `null` if the server can't find the postcode. */
export const findDeliveryQuote = (listingId: string, postcode: string): Promise<DeliveryQuote | null> =>
  getDeliveryQuote(listingId, postcode).catch((error) => {
    if (error instanceof ApiError && error.status === 400) return null;
    throw error;
  });

type RequestBody = Parameters<typeof createDeliveryRequest>[0];

/** If the request fails, checks whether the server has saved it anyway: the response may have been lost. */
export async function requestDelivery(body: RequestBody): Promise<DeliveryRequest> {
  try {
    return await createDeliveryRequest(body);
  } catch (error) {
    const found = findOpenDeliveryRequest(await getMyDeliveryRequests().catch(() => []), body.listingId);
    if (found && formatAddress(found.deliveryAddress) === formatAddress(body.deliveryAddress)) return found;
    throw error;
  }
}
