import { numberFrom, textFrom } from '@/core/formats';
import type { ListingStatus } from '@/data/listings/apiListing';

const statuses = ['PENDING', 'ACCEPTED', 'REJECTED', 'COUNTERED', 'WITHDRAWN', 'CANCELLED'] as const;

export type OfferStatus = (typeof statuses)[number];
export type OfferSide = 'BUYER' | 'SELLER';

interface OfferedListing {
  id: string;
  title: string | null;
  /** The asking price. */
  price: number | null;
  status: ListingStatus | null;
  images: string[];
  deliveryAvailable: boolean;
  deliveryMaxMiles: number | null;
}

interface OfferBuyer {
  firstName: string | null;
  lastName: string | null;
  /** If the seller isn't a dealership, `null` until the offer is accepted. */
  email: string | null;
}

/** A buyer's offer for a retail listing. All amounts are in pounds. */
export interface Offer {
  id: string;
  status: OfferStatus;
  /** The buyer's offer, without later counters. */
  amount: number;
  sellerCounterAmount: number | null;
  buyerCounterAmount: number | null;
  /** The agreed price, or the one that the seller has recorded for the sale. */
  finalAmount: number | null;
  counterAttemptsSeller: number;
  counterAttemptsBuyer: number;
  lastCounteredBy: OfferSide | null;
  counterExpiresAt: string | null;
  message: string | null;
  createdAt: string | null;
  updatedAt: string | null;
  listingId: string | null;
  listing: OfferedListing | null;
  buyerId: string | null;
  buyer: OfferBuyer | null;
  sellerId: string | null;
}

type Unparsed<T> = { [Field in keyof T]?: unknown };

/** Older offers have the seller's counter in `counterAmount`. */
export interface ApiOffer extends Unparsed<Omit<Offer, 'listing' | 'buyer'> & { counterAmount: number }> {
  listing?: Unparsed<OfferedListing> | null;
  buyer?: Unparsed<OfferBuyer & { id: string }> | null;
  seller?: { id?: unknown } | null;
}

const parseListing = (listing: ApiOffer['listing'], id: string | null): OfferedListing | null =>
  listing && id
    ? {
        id,
        title: textFrom(listing.title),
        price: numberFrom(listing.price),
        status: textFrom(listing.status) as ListingStatus | null,
        images: Array.isArray(listing.images) ? listing.images : [],
        deliveryAvailable: listing.deliveryAvailable === true,
        deliveryMaxMiles: numberFrom(listing.deliveryMaxMiles),
      }
    : null;

export function parseOffer(response: ApiOffer | null): Offer {
  const id = textFrom(response?.id);
  const status = textFrom(response?.status) as OfferStatus | null;
  const amount = numberFrom(response?.amount);
  if (!response || !id || !status || amount === null) throw new Error('INVALID_API_RESPONSE');
  const { listing, buyer, seller } = response;
  const listingId = textFrom(listing?.id) ?? textFrom(response.listingId);
  return {
    id,
    status,
    amount,
    sellerCounterAmount: numberFrom(response.sellerCounterAmount) ?? numberFrom(response.counterAmount),
    buyerCounterAmount: numberFrom(response.buyerCounterAmount),
    finalAmount: numberFrom(response.finalAmount),
    counterAttemptsSeller: numberFrom(response.counterAttemptsSeller) ?? 0,
    counterAttemptsBuyer: numberFrom(response.counterAttemptsBuyer) ?? 0,
    lastCounteredBy: textFrom(response.lastCounteredBy) as OfferSide | null,
    counterExpiresAt: textFrom(response.counterExpiresAt),
    message: textFrom(response.message),
    createdAt: textFrom(response.createdAt),
    updatedAt: textFrom(response.updatedAt),
    listingId,
    listing: parseListing(listing, listingId),
    buyerId: textFrom(response.buyerId) ?? textFrom(buyer?.id),
    buyer: buyer
      ? {
          firstName: textFrom(buyer.firstName),
          lastName: textFrom(buyer.lastName),
          email: textFrom(buyer.email),
        }
      : null,
    sellerId: textFrom(response.sellerId) ?? textFrom(seller?.id),
  };
}

/** Throws if any of the offers is invalid. */
export function decodeReceivedDealerOffers(data: unknown): Offer[] {
  if (!Array.isArray(data)) throw new Error('Offers unavailable');
  const isValid = (offer: ApiOffer | null) =>
    textFrom(offer?.id) !== null && statuses.includes(offer?.status as OfferStatus);
  if (!data.every(isValid)) throw new Error('Invalid offer status received. Refresh to try again.');
  return data.map(parseOffer);
}

export function getLatestPrice(
  offer: Pick<Offer, 'amount' | 'lastCounteredBy' | 'sellerCounterAmount' | 'buyerCounterAmount'>,
): { price: number; side: OfferSide } {
  const { amount, lastCounteredBy, sellerCounterAmount, buyerCounterAmount } = offer;
  // In older offers without `lastCounteredBy`, only the seller could counter.
  return lastCounteredBy !== 'BUYER' && sellerCounterAmount !== null
    ? { price: sellerCounterAmount, side: 'SELLER' }
    : { price: buyerCounterAmount ?? amount, side: 'BUYER' };
}

export const agreedPrice = (offer: Offer): number => offer.finalAmount ?? getLatestPrice(offer).price;

/** Whether the offer is open, but its vehicle is no longer for sale. */
export const isNoLongerRespondable = ({ status, listing }: Offer): boolean =>
  (status === 'PENDING' || status === 'COUNTERED') && !!listing?.status && listing.status !== 'ACTIVE';

/**
 * Returns `null` if neither side can respond, for example because the vehicle is no longer for sale. Doesn't check
 * `counterExpiresAt`.
 */
export function getSideToRespond(offer: Offer): OfferSide | null {
  const { status, lastCounteredBy } = offer;
  if (isNoLongerRespondable(offer)) return null;
  if (status === 'PENDING') return 'SELLER';
  if (status !== 'COUNTERED' || !lastCounteredBy) return null;
  return lastCounteredBy === 'BUYER' ? 'SELLER' : 'BUYER';
}

export const isDealerOfferRespondable = (offer: Offer): boolean => getSideToRespond(offer) === 'SELLER';
