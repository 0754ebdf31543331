/*
 * Loads the data for the seller's dashboard and derives what its cards show. The summary and the
 * latest listings are separate requests, and getDashboardError merges the errors of several loads
 * into one message.
 */
import { request, requestPage } from '@/core/requests/request';
import type { ApiListing } from '@/data/listings/apiListing';
import { type ApiOffer, agreedPrice, type Offer, parseOffer } from '@/data/offers/offer';

export type DashboardPeriod = '7d' | '30d';

interface SellerDashboardSummary {
  /** The newest first. */
  offers: Offer[];
  /** Both counts cover the requested period. */
  offerCount?: number;
  savedCount?: number;
}

const LATEST_OFFERS = 3;
const LATEST_LISTINGS = 5;

export async function getSellerSummary(period: DashboardPeriod): Promise<SellerDashboardSummary> {
  const { offers, ...counts } = await request<SellerDashboardSummary & { offers: ApiOffer[] }>(
    'GET',
    `/dashboard/seller?period=${period}`,
  );
  // Cuts the list before parsing, so at most three offers are converted; a response without offers
  // gives an empty list.
  return { ...counts, offers: (offers ?? []).slice(0, LATEST_OFFERS).map(parseOffer) };
}

export const getLatestListings = async (): Promise<ApiListing[]> =>
  (await requestPage<ApiListing>('/listings/my', 1, LATEST_LISTINGS)).items;

/** Returns what the buyer pays or offers, and its difference from the asking price: -500 means £500 less. */
export function getOfferFigures(offer: Offer): { price: number; difference: number | null } {
  const price = offer.status === 'ACCEPTED' ? agreedPrice(offer) : (offer.buyerCounterAmount ?? offer.amount);
  // An asking price that is missing or 0 gives null, not a difference.
  return { price, difference: offer.listing?.price ? price - offer.listing.price : null };
}

/**
 * Expects one entry per load, with null for a load that succeeded. An empty array gives null as
 * well.
 */
export function getDashboardError(errors: readonly (string | null)[]): string | null {
  if (errors.every((error) => error === null)) return null;
  return errors.includes(null)
    ? 'Some of your dashboard could not be loaded.'
    : 'Could not load your dashboard.';
}
