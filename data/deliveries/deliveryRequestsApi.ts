import { formatMileage, numberFrom, textFrom } from '@/core/formats';
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

export type DeliveryRequestStatus = 'PENDING' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED' | 'COMPLETED';

interface DeliveryAddress {
  street: string;
  city: string;
  postcode: string;
}

/** "1 Low Road, Harrogate, HG1 2AE" */
export const formatAddress = ({ street, city, postcode }: DeliveryAddress): string =>
  [street, city, postcode].filter(Boolean).join(', ');

export interface DeliveryRequest {
  id: string;
  listingId: string;
  listing?: { title: string } | null;
  status: DeliveryRequestStatus;
  deliveryAddress: DeliveryAddress;
  deliveryNotes?: string | null;
  distanceMiles: number | null;
  estimatedCostGbp: number | null;
}

export function parseDeliveryRequest(response: DeliveryRequest): DeliveryRequest {
  const { street, city, postcode } = response.deliveryAddress ?? {};
  return {
    ...response,
    deliveryAddress: {
      street: textFrom(street) ?? '',
      city: textFrom(city) ?? '',
      postcode: textFrom(postcode) ?? '',
    },
    distanceMiles: numberFrom(response.distanceMiles),
    // The server also sends 0 if the seller hasn't set a price per mile, so 0 counts as unknown.
    estimatedCostGbp: numberFrom(response.estimatedCostGbp) || null,
  };
}

/** "24 mi", or an empty text if the distance is unknown. */
export const formatDeliveryDistance = ({ distanceMiles }: Pick<DeliveryRequest, 'distanceMiles'>): string =>
  formatMileage(distanceMiles && Math.round(distanceMiles), '');

export interface DeliveryQuote {
  distanceMiles: number;
  /** 0 if delivery is free, or if the seller hasn't set a price per mile. */
  estimatedCostGbp: number;
  withinRadius: boolean;
}

export const getDeliveryQuote = (listingId: string, postcode: string) =>
  request<DeliveryQuote>(
    'GET',
    `/delivery-requests/quote?listingId=${encodeURIComponent(listingId)}&postcode=${encodeURIComponent(postcode)}`,
  );

export const createDeliveryRequest = async (
  body: Pick<DeliveryRequest, 'listingId' | 'deliveryAddress'> & { deliveryNotes?: string },
) => parseDeliveryRequest(await request<DeliveryRequest>('POST', '/delivery-requests', body));

/** Returns the updated request, if the response contains it. */
async function updateDeliveryRequest(id: string, action: 'accept' | 'decline' | 'cancel' | 'complete') {
  const updated = await send<DeliveryRequest>('PATCH', `/delivery-requests/${pathSegment(id)}/${action}`);
  return updated && parseDeliveryRequest(updated);
}

// For the seller, while the request is pending
export const acceptDeliveryRequest = (id: string) => updateDeliveryRequest(id, 'accept');
export const declineDeliveryRequest = (id: string) => updateDeliveryRequest(id, 'decline');

// For the buyer: `cancel` needs a pending request, `complete` an accepted one
export const cancelDeliveryRequest = (id: string) => updateDeliveryRequest(id, 'cancel');
export const completeDeliveryRequest = (id: string) => updateDeliveryRequest(id, 'complete');

export async function getMyDeliveryRequests(): Promise<DeliveryRequest[]> {
  return ((await send<DeliveryRequest[]>('GET', '/delivery-requests/my')) ?? []).map(parseDeliveryRequest);
}

export async function getReceivedDeliveryRequests(): Promise<DeliveryRequest[]> {
  const requests = await send<DeliveryRequest[]>('GET', '/delivery-requests/received');
  if (!Array.isArray(requests)) throw new Error('Delivery requests are unavailable');
  return requests.map(parseDeliveryRequest);
}
