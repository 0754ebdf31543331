/*
 * Words the price, route and radius error of a delivery for display, and picks the request that
 * counts for a listing. The texts depend on the quote, which is `null` as long as there is none.
 * The lookups take the list of requests from the caller and load nothing themselves.
 */
import { formatPounds } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import type { DeliveryQuote, DeliveryRequest } from './deliveryRequestsApi';

type Terms = Pick<CarListing, 'deliveryMaxMiles' | 'deliveryPricePerMile'>;

/** `kind` is the label of a price, and `null` if `text` is a hint instead. */
export function formatDeliveryFee(
  { deliveryPricePerMile }: Terms,
  quote: DeliveryQuote | null,
  postcode: string | null,
): { kind: string | null; text: string } {
  // A cost of 0 counts as an estimate only if the seller charges 0 a mile. With a price of `null`,
  // it leads to the hint instead.
  if (quote && (quote.estimatedCostGbp || deliveryPricePerMile === 0)) {
    return { kind: 'ESTIMATE', text: formatPounds(quote.estimatedCostGbp, 'asGiven') };
  }
  if (deliveryPricePerMile !== null) {
    return { kind: 'FROM', text: `${formatPounds(deliveryPricePerMile, 'asGiven')}/mi` };
  }
  return { kind: null, text: postcode ? 'Ask the seller for a quote' : 'Enter postcode for a quote' };
}

const getRoundedMiles = ({ distanceMiles }: DeliveryQuote) => Math.round(distanceMiles);

export function formatDeliveryRoute(location: string, postcode: string, quote: DeliveryQuote | null): string {
  if (quote) return `≈ ${getRoundedMiles(quote)} mi from ${postcode}`;
  return location ? `From ${location} to ${postcode}` : `To ${postcode}`;
}

/**
 * The quote's `withinRadius` decides, not a comparison of miles. For 62.4 miles and a limit of 50,
 * the text ends in "(62 mi > 50 mi)".
 */
export function deliveryRadiusError({ deliveryMaxMiles }: Terms, quote: DeliveryQuote | null): string | null {
  if (!quote || quote.withinRadius) return null;
  const limit = deliveryMaxMiles ? ` > ${deliveryMaxMiles} mi` : '';
  return `Outside your delivery radius (${getRoundedMiles(quote)} mi${limit})`;
}

export const findOpenDeliveryRequest = (
  requests: DeliveryRequest[],
  id: string | null,
): DeliveryRequest | undefined =>
  requests.find(
    ({ listingId, status }) => listingId === id && (status === 'PENDING' || status === 'ACCEPTED'),
  );

/** Returns the open request for the listing, or else a completed one. */
export const findDeliveryRequest = (
  requests: DeliveryRequest[],
  id: string | null,
): DeliveryRequest | undefined =>
  findOpenDeliveryRequest(requests, id) ??
  requests.find(({ listingId, status }) => listingId === id && status === 'COMPLETED');
