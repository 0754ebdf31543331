/*
 * Calls the delivery endpoints for both sides: the buyer gets a quote and creates a request, the
 * seller answers it, and each can list their requests. The functions send their calls through
 * `apiClient` and return the `data` inside the reply's envelope. The four status changes share
 * `move`.
 */
import { type ApiEnvelope, apiClient, pathSegment } from '@/core/apiClient';

export type DeliveryRequestStatus = 'PENDING' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED' | 'COMPLETED';

export interface DeliveryAddress {
  street: string;
  city: string;
  postcode: string;
}

export interface DeliveryRequest {
  id: string;
  listingId: string;
  status: DeliveryRequestStatus;
  deliveryAddress: DeliveryAddress;
  deliveryNotes?: string | null;
  distanceMiles: number;
  estimatedCostGbp: number;
}

export interface DeliveryQuote {
  distanceMiles: number;
  estimatedCostGbp: number;
  /** Whether the seller delivers that far. */
  withinRadius: boolean;
}

/**
 * Both values are encoded because they go into the query string: the space in "HG2 0DJ" is sent as
 * %20.
 */
export async function getDeliveryQuote(listingId: string, postcode: string): Promise<DeliveryQuote> {
  const { data }: ApiEnvelope<DeliveryQuote> = await apiClient(
    `/delivery-requests/quote?listingId=${encodeURIComponent(listingId)}&postcode=${encodeURIComponent(postcode)}`,
  );
  return data;
}

export async function createDeliveryRequest(
  body: Pick<DeliveryRequest, 'listingId' | 'deliveryAddress'> & { deliveryNotes?: string },
): Promise<DeliveryRequest> {
  // The body has no distance or cost. Read them from the returned request.
  const { data }: ApiEnvelope<DeliveryRequest> = await apiClient('/delivery-requests', {
    method: 'POST',
    body: JSON.stringify(body),
  });
  return data;
}

/**
 * The step is the last part of the path: accepting a request sends a PATCH without a body to its
 * `/accept` path. The returned request carries the status after the change.
 */
async function move(id: string, step: 'accept' | 'decline' | 'cancel' | 'complete') {
  const path = `/delivery-requests/${pathSegment(id)}/${step}`;
  const { data }: ApiEnvelope<DeliveryRequest> = await apiClient(path, { method: 'PATCH' });
  return data;
}

/** The seller answers a pending request. */
export const acceptDeliveryRequest = (id: string) => move(id, 'accept');
export const declineDeliveryRequest = (id: string) => move(id, 'decline');

/** The buyer withdraws a pending request, and confirms the arrival of an accepted one. */
export const cancelDeliveryRequest = (id: string) => move(id, 'cancel');
export const completeDeliveryRequest = (id: string) => move(id, 'complete');

export async function getMyDeliveryRequests(): Promise<DeliveryRequest[]> {
  const reply: ApiEnvelope<DeliveryRequest[] | undefined> = await apiClient('/delivery-requests/my');
  // A reply without data counts as an empty list here, whereas `getReceivedDeliveryRequests`
  // throws in that case.
  return reply?.data ?? [];
}

/** The requests for the caller's own listings. */
export async function getReceivedDeliveryRequests(): Promise<DeliveryRequest[]> {
  const reply: ApiEnvelope<DeliveryRequest[]> = await apiClient('/delivery-requests/received');
  // The declared type isn't checked at run time. Without this line, a reply without a list would
  // reach callers that expect an array.
  if (!Array.isArray(reply?.data)) throw new Error('Delivery requests are unavailable');
  return reply.data;
}
