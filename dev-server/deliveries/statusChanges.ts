/*
 * Updates open delivery requests when the sale of a vehicle is cancelled, completed or goes to
 * somebody else. Its functions walk through the stored requests, skip those for other listings or
 * with a final status, and compare buyers by account rather than by the person who asked. They
 * edit the stored objects in place, so the list keeps its length and order. Declining also
 * notifies the buyer; cancelling and closing change the status without a message.
 */
import { dealershipOf } from '../dealerships/records';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import type { Listing } from '../listings/records';
import { notify } from '../notifications/records';
import type { Sale } from '../sales/records';
import { type DeliveryRequest, deliveryRequestsIn } from './records';

type DeliveryNotification = { type: string; title: string; message?: string };

export function notifyDeliverySide(
  state: ServerState,
  reader: 'buyer' | 'seller',
  { buyerId }: DeliveryRequest,
  { id, title, sellerId }: Listing,
  notification: DeliveryNotification,
): void {
  // The order of the fields matters: a `message` in the notification replaces the listing's title,
  // while the link and entity fields come last and can't be replaced.
  notify(state, reader === 'buyer' ? buyerId : sellerId, {
    message: title,
    ...notification,
    link: reader === 'buyer' ? '/dashboard/buyer/delivery' : '/dashboard/seller/offers',
    entityType: 'LISTING',
    entityId: id,
  });
}

export const declinedNotification = { type: 'DELIVERY_DECLINED', title: 'The seller can’t deliver' };

/** Staff buy on behalf of their dealership's owner. */
const getBuyerAccountId = (state: ServerState, { buyerId }: DeliveryRequest) =>
  dealershipOf(state, buyerId)?.ownerId ?? buyerId;

/** Cancels the buyer's open delivery requests for a listing whose sale is cancelled. */
export function cancelDeliveries(state: ServerState, { id }: Listing, buyerId: string | null): void {
  for (const request of deliveryRequestsIn(state)) {
    const isOpen = request.status === 'PENDING' || request.status === 'ACCEPTED';
    // For a request made by dealership staff, `buyerId` must be the owner's id, because that is
    // what `getBuyerAccountId` returns. With `null`, nothing is cancelled.
    if (request.listingId !== id || !isOpen || getBuyerAccountId(state, request) !== buyerId) continue;
    Object.assign(request, { status: 'CANCELLED', updatedAt: now() });
  }
}

/** Ends the buyer's open delivery requests for a collected vehicle, including those for its linked listing. */
export function closeDeliveryRequests(
  state: ServerState,
  { listingId, buyerId, listingSnapshot }: Sale,
): void {
  const listingIds = [listingId, listingSnapshot.linkedListingId];
  for (const request of deliveryRequestsIn(state)) {
    const isOpen = request.status === 'PENDING' || request.status === 'ACCEPTED';
    if (!listingIds.includes(request.listingId) || !isOpen || getBuyerAccountId(state, request) !== buyerId)
      continue;
    // Once the vehicle is collected, an accepted delivery counts as done, while a pending one has
    // become pointless.
    const status = request.status === 'ACCEPTED' ? 'COMPLETED' : 'CANCELLED';
    Object.assign(request, { status, updatedAt: now() });
  }
}

export function declineOtherDeliveryRequests(
  state: ServerState,
  listing: Listing,
  buyerId: string | null,
  message: string,
): void {
  for (const request of deliveryRequestsIn(state)) {
    const { listingId, status } = request;
    // If the buyer is unknown, keep accepted deliveries: one of them may be for the buyer.
    const isOpen = status === 'PENDING' || (status === 'ACCEPTED' && buyerId !== null);
    // Spares the buyer's own requests. With `null` no account matches, so pending requests are
    // declined whoever made them.
    if (listingId !== listing.id || !isOpen || getBuyerAccountId(state, request) === buyerId) continue;
    Object.assign(request, { status: 'DECLINED', updatedAt: now() });
    notifyDeliverySide(state, 'buyer', request, listing, { ...declinedNotification, message });
  }
}
