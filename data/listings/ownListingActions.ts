/*
 * Changes a listing that already exists: its status, package, sale or deletion, and the checkout
 * for a boost. Most of these send one request to a path built by `getListingPath` and leave errors
 * to the caller. None of them updates a listing held by the app, so callers must reload or adjust
 * it themselves.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { BadgeTier } from './apiListing';

const getListingPath = (listingId: string) => `/listings/${pathSegment(listingId)}`;

export const setListingStatus = (listingId: string, status: 'WITHDRAWN' | 'ACTIVE') =>
  send('PATCH', `${getListingPath(listingId)}/status`, { status });

export const setListingPackage = (listingId: string, badgeTier: BadgeTier) =>
  send('PATCH', getListingPath(listingId), { badgeTier });

/** `buyerId` is required if the listing has an accepted offer, and must be missing otherwise. */
export interface SaleDetails {
  /** In pounds. */
  soldPrice: number;
  buyerPostcode?: string;
  buyerId?: string;
  buyerName?: string;
  buyerEmail?: string;
}

export const markListingSold = (listingId: string, sale: SaleDetails) =>
  send('PATCH', `${getListingPath(listingId)}/sold`, sale);

export const deleteListing = (listingId: string) => send('DELETE', getListingPath(listingId));

export async function createBoostCheckout(listingId: string): Promise<string> {
  const { checkoutUrl } = await request<{ checkoutUrl?: string }>(
    'POST',
    `/featured-boost/${pathSegment(listingId)}`,
  );
  // The address is optional in the response, so it is checked here. Callers get either a non-empty
  // string or an error.
  if (!checkoutUrl) throw new Error('No checkout URL returned.');
  return checkoutUrl;
}
