/*
 * Talks to the server about warranty orders: requesting quotes, reading orders and starting a
 * checkout. An order's access token ties these together. `createQuoteRequester` saves one in
 * secure storage under the request id, and later calls look it up by the order id, so both ids
 * have to be the same. The server holds the order itself; the app keeps just the token.
 */
import { getRandomBytes } from 'expo-crypto';
import { pathSegment } from '@/core/requests/apiClient';
import { createIdempotencyKeys } from '@/core/requests/idempotencyKeys';
import { request, requestList } from '@/core/requests/request';
import { settings } from '@/core/settings';
import { createUuid } from '@/core/uuid';
import { isPaymentProviderUrl } from '@/data/payments/checkoutRules';
import { secureStorage } from '@/platform/secureStorage';
import type { WarrantyPayload } from './warrantyQuote';

type WarrantyOrderStatus = 'QUOTED' | 'CHECKOUT_PENDING' | 'EXPIRED' | 'PAYMENT_FAILED';

export interface WarrantyOrder {
  id: string;
  /** Any other value means that the order needs nothing more from the user. */
  status: WarrantyOrderStatus | (string & {});
  statusLabel: string;
  vehicle: { vrm: string; make: string; model: string };
  price: { lines: { code: string; label: string; amountPence: number }[] };
  totalPence: number;
  expiresAt: string;
  warrantyReference?: string | null;
  coverStart?: string | null;
  coverEnd?: string | null;
}

export interface WarrantyListing {
  title: string;
  vrm?: string | null;
  make?: string | null;
  model?: string | null;
  engineSize?: number | string | null;
  fuelType?: string | null;
  /** `null` for auction listings, even after the auction. */
  price: number | string | null;
}

export const getWarrantyListing = (listingId: string): Promise<WarrantyListing> =>
  request<WarrantyListing>('GET', `/warranties/listing/${pathSegment(listingId)}`);

/** The storage key of an order's access token, which also lets guests open their order. */
export const tokenKey = (requestId: string): string => `velostra-warranty-${requestId}`;

const NO_TOKEN = '0'.repeat(64);

/**
 * Turns 32 random bytes into 64 hex digits. `padStart` writes a byte of 5 as "05"; without it, the
 * token's length would vary.
 */
const createAccess = () => ({
  requestId: createUuid(),
  accessToken: Array.from(getRandomBytes(32), (byte) => byte.toString(16).padStart(2, '0')).join(''),
});

const getSenderHeaders = () => ({ headers: { 'X-CSRF-Token': settings.WARRANTY_SENDER } });

/**
 * Goes by the status alone and doesn't look at `expiresAt`. A status that the app doesn't know
 * counts as not closed, so the quote requester keeps such an order.
 */
export const isClosed = ({ status }: WarrantyOrder): boolean =>
  status === 'EXPIRED' || status === 'PAYMENT_FAILED';

/**
 * Returns a function that requests a quote. Create one for each form: sending an unchanged form again returns the
 * existing order if it's still open.
 */
export function createQuoteRequester() {
  const access = createIdempotencyKeys(createAccess);

  // Saves the token before sending the request. If the response gets lost, the device can still
  // open an order that the server has already created.
  async function requestQuote(quote: WarrantyPayload & { listingId?: string }): Promise<string> {
    const { requestId, accessToken } = access.for(quote);
    await secureStorage.setItem(tokenKey(requestId), accessToken);
    const body = { ...quote, requestId, accessToken };
    return (await request<{ id: string }>('POST', '/warranties/quotes', body, getSenderHeaders())).id;
  }

  return async (quote: WarrantyPayload & { listingId?: string }): Promise<string> => {
    const id = await requestQuote(quote);
    // A failed lookup becomes `null` and the known id is returned, so a network error here doesn't
    // create a second order.
    const order = await getWarrantyOrder(id).catch(() => null);
    if (!order || !isClosed(order)) return id;
    // Renew before asking again, or the same request id would be sent and lead back to the closed
    // order.
    access.renew();
    return requestQuote(quote);
  };
}

export async function getWarrantyOrder(id: string): Promise<WarrantyOrder> {
  const token = await secureStorage.getItem(tokenKey(id));
  // Without a stored token the request is still sent, just without this header.
  const headers = token ? { 'x-warranty-token': token } : undefined;
  return request<WarrantyOrder>('GET', `/warranties/orders/${pathSegment(id)}`, undefined, { headers });
}

/** Returns the URL of the card provider's checkout page. */
export async function startWarrantyCheckout(id: string): Promise<string> {
  const accessToken = (await secureStorage.getItem(tokenKey(id))) ?? NO_TOKEN;
  const path = `/warranties/orders/${pathSegment(id)}/checkout`;
  const { url } = await request<{ url: string }>('POST', path, { accessToken }, getSenderHeaders());
  // Throws before returning, so a URL that fails the check never reaches `setCheckoutUrl`.
  if (!isPaymentProviderUrl(url)) throw new Error('Could not verify the payment link.');
  return url;
}

export const getMyWarrantyOrders = (): Promise<WarrantyOrder[]> =>
  requestList<WarrantyOrder>('/warranties/mine');
