/*
 * Stores delivery requests and works out their distance and price. `newDeliveryRequest` builds on
 * `priceDelivery` and refuses addresses out of range, but the caller has to add the result to the
 * store.
 */
import { randomUUID } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import { defineStore } from '../kit/serverState';
import { now } from '../kit/time';
import type { Listing } from '../listings/records';
import { locatePostcode, milesBetween } from '../postcodes/records';

export type DeliveryRequest = {
  id: string;
  listingId: string;
  buyerId: string;
  status: 'PENDING' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED' | 'COMPLETED';
  deliveryAddress: { street: string; city: string; postcode: string };
  deliveryNotes?: string;
  distanceMiles: number;
  estimatedCostGbp: number;
  createdAt: string;
  updatedAt: string;
};

/** Newest first. */
export const deliveryRequestsIn = defineStore((): DeliveryRequest[] => []);

type DeliveryValues = Pick<DeliveryRequest, 'buyerId' | 'deliveryAddress'> & Partial<DeliveryRequest>;

/**
 * An address out of range is no error here, so a quote can still show distance and cost. Without a
 * maximum there is no limit, and without a price per mile the cost is 0.
 */
export function priceDelivery(listing: Listing, postcode: string) {
  const { deliveryAvailable, deliveryMaxMiles, deliveryPricePerMile } = listing;
  if (!deliveryAvailable) throwHttpError(409, 'The seller does not deliver this vehicle.');
  const destination =
    locatePostcode(postcode) ??
    throwHttpError(400, 'This postcode could not be found. Check it and try again.');
  // Cost and range use the rounded distance: 12.34 miles at £2 become 12.3 miles and £24.60, and
  // 50.04 miles still fit a limit of 50.
  const distanceMiles = Math.round(milesBetween(listing, destination) * 10) / 10;
  return {
    distanceMiles,
    estimatedCostGbp: Math.round(distanceMiles * (deliveryPricePerMile ?? 0) * 100) / 100,
    withinRadius: distanceMiles <= (deliveryMaxMiles ?? Number.POSITIVE_INFINITY),
  };
}

export function newDeliveryRequest(listing: Listing, values: DeliveryValues): DeliveryRequest {
  const { withinRadius, ...price } = priceDelivery(listing, values.deliveryAddress.postcode);
  if (!withinRadius) throwHttpError(409, 'This address is outside the seller’s delivery range.');
  const createdAt = values.createdAt ?? now();
  // `values` comes last, so callers can override the defaults and the price.
  return {
    id: randomUUID(),
    listingId: listing.id,
    status: 'PENDING',
    createdAt,
    updatedAt: createdAt,
    ...price,
    ...values,
  };
}
