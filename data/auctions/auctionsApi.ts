import { numberFrom, textFrom } from '@/core/formats';
import type { RouteTarget } from '@/core/navigationRef';
import { ApiError, pathSegment } from '@/core/requests/apiClient';
import { rethrowInvalidResponseAs } from '@/core/requests/errorMessages';
import { request, requestList, send } from '@/core/requests/request';
import { fetchAllNumberedPages } from '@/data/fetchAllPages';
import type { ApiListing, ApiSeller } from '@/data/listings/apiListing';
import { sellerName, toStringArray } from '@/data/listings/carListing';
import type { NewAuction } from '@/data/listings/listingsApi';
import { mapCategory, mapTransmission } from '@/data/listings/vehicleCodes';
import { appendFileToForm, type FormFile } from '@/platform/localFile';

export type AuctionStatus = 'SCHEDULED' | 'ACTIVE' | 'ENDED' | 'CANCELLED';

type Amount = number | string;

export interface Bid {
  id: string;
  amount: Amount;
  bidderId: string;
  timestamp: string;
  bidder?: { firstName?: string | null; lastName?: string | null } | null;
}

/**
 * Contact details are `null`, except for the seller and for a winner who has paid the buyer fee. The `…Available`
 * fields tell all users whether the seller has entered them.
 */
interface SellerContact {
  phone?: string | null;
  phoneAvailable?: boolean;
  email?: string | null;
  emailAvailable?: boolean;
}

interface DealerContact extends SellerContact {
  businessAddressAvailable?: boolean;
  websiteAvailable?: boolean;
}

export interface AuctionSeller extends ApiSeller, SellerContact {
  dealerProfile?: (NonNullable<ApiSeller['dealerProfile']> & DealerContact) | null;
}

export interface AuctionListing extends ApiListing {
  sellerId?: string;
  seller?: AuctionSeller | null;
  /** Highest first. */
  bids?: Bid[];
  category?: string | null;
  colour?: string | null;
  zeroToSixty?: number | null;
  topSpeed?: number | null;
}

export interface Auction {
  id: string;
  listingId: string;
  status: AuctionStatus;
  startTime: string;
  endTime: string;
  createdAt?: string;
  startingBid: Amount;
  /** Sent to all users, since the minimum first bid depends on it. Don't show it to buyers. */
  reservePrice: Amount;
  minIncrement: Amount;
  buyItNowPrice?: Amount | null;
  winnerId?: string | null;
  /** Only sent to the seller, and to the winner once the buyer fee is paid. */
  winner?: { id: string; firstName?: string | null; lastName?: string | null } | null;
  winningBidAmount?: Amount | null;
  /** The highest bid of an auction that ended below its reserve. The seller can accept it for up to 72 hours. */
  provisionalOfferBidId?: string | null;
  provisionalOfferedAt?: string | null;
  /** Set if the seller didn't reply to the provisional offer in time. */
  provisionalExpiredAt?: string | null;
  buyItNowPendingBuyerId?: string | null;
  buyItNowResponseDeadline?: string | null;
  buyerFeePaid?: boolean;
  buyerFeeDeadlineAt?: string | null;
  buyerRefusedAt?: string | null;
  sellerFundsConfirmedAt?: string | null;
  handoverSubmittedAt?: string | null;
  /** A signed URL that expires. Anyone who has it can open the photo, so never log it. */
  handoverProofUrl?: string | null;
  handoverRejectedAt?: string | null;
  handoverRejectionReason?: string | null;
  sellerBonusReleased?: boolean;
  stripePayoutTransferId?: string | null;
  manualPayoutConfirmedAt?: string | null;
  stripePayoutError?: string | null;
  /** The seller's own description of the vehicle: short tags, and a rating from 1 to 5. */
  customTags?: string[];
  sellerSelfRating?: number | null;
  /** The vehicle's mileage. The dev server only sends it as `listing.mileage`. */
  mileage?: number | null;
  listing?: AuctionListing | null;
}

export const getActiveAuctions = () =>
  requestList<Auction>('/auctions/active').catch(rethrowInvalidResponseAs('Could not load live auctions.'));

export interface AuctionsPage {
  data: Auction[];
  /** The number of records on all pages. */
  total: number;
}

export async function getAuctionsPage(path: string, page: number, limit: number): Promise<AuctionsPage> {
  const response = await request<AuctionsPage>('GET', `${path}?page=${page}&limit=${limit}`);
  if (!Array.isArray(response.data)) throw new ApiError('INVALID_API_RESPONSE');
  return response;
}

export const getScheduledAuctions = (page = 1, limit = 20) =>
  getAuctionsPage('/auctions/scheduled', page, limit).catch(
    rethrowInvalidResponseAs('Could not load upcoming auctions.'),
  );

/** Throws instead of returning an incomplete list. */
export const getAllScheduledAuctions = (): Promise<Auction[]> =>
  fetchAllNumberedPages(getScheduledAuctions, {
    tooMany: 'Upcoming-auction inventory is too large; please view the website.',
    changed: 'Upcoming auctions changed while loading. Refresh to try again.',
    invalid: 'Invalid auction returned by the server.',
    incomplete: 'Incomplete upcoming-auction results. Refresh to try again.',
    tooLong: 'Could not load all upcoming auctions; please use the website.',
  });

export const getAuction = (id: string) => request<Auction>('GET', `/auctions/${pathSegment(id)}`);

export const placeBid = (listingId: string, amount: number) =>
  send<Bid>('POST', '/bids', { listingId, amount });

export const cancelBid = (bidId: string) => send('PATCH', `/bids/${pathSegment(bidId)}/cancel`);

/**
 * Schedules the auction of a draft listing, and submits the listing for review. For an active retail listing, use
 * `alsoAuction`.
 */
export const createAuction = (listingId: string, auction: NewAuction) =>
  send('POST', '/auctions', { listingId, ...auction });

/** Only possible before the auction starts. */
export const updateAuction = (id: string, terms: { reservePrice: number; minIncrement: number }) =>
  send('PATCH', `/auctions/${pathSegment(id)}`, terms);

export const cancelAuction = (id: string) => send('PATCH', `/auctions/${pathSegment(id)}/cancel`);

type AuctionDigest = { customTags: string[]; sellerSelfRating: number | null };

/** Returns the saved digest. The server may have changed it, for example removed repeated tags. */
export const saveAuctionDigest = async (id: string, digest: AuctionDigest): Promise<AuctionDigest> => ({
  ...digest,
  ...(await send<AuctionDigest>('PATCH', `/auctions/${pathSegment(id)}/digest`, digest)),
});

const postAuctionAction = <T = void>(
  id: string,
  action: string,
  body?: object,
  options?: { timeoutMs: number },
) => send<T>('POST', `/auctions/${pathSegment(id)}/${action}`, body, options);

export const closeAuction = (id: string) => postAuctionAction(id, 'close');
export const acceptBid = (id: string, bidId: string) => postAuctionAction(id, 'accept-bid', { bidId });
export const triggerBuyItNow = (id: string) =>
  postAuctionAction<{ responseDeadline: string }>(id, 'bin-trigger');
export const confirmBuyItNow = (id: string) => postAuctionAction(id, 'bin-confirm');
export const declineBuyItNow = (id: string) => postAuctionAction(id, 'bin-decline');
export const declineProvisionalOffer = (id: string) => postAuctionAction(id, 'decline-provisional');
export const refuseAuctionAfterInspection = (id: string, reason?: string) =>
  postAuctionAction<{ refused: boolean; refundedAmount: number }>(id, 'refuse-after-inspection', { reason });

/** Confirms that the buyer has paid the seller for the vehicle. Velostra neither handles nor checks this payment. */
export const confirmFundsReceived = (id: string) =>
  postAuctionAction(id, 'seller-funds-confirmation', { confirmed: true });

const PHOTO_UPLOAD_TIMEOUT_MS = 90_000;

export async function submitHandoverProof(id: string, file: FormFile): Promise<void> {
  const body = new FormData();
  await appendFileToForm(body, 'file', file);
  await postAuctionAction(id, 'handover-proof/document', body, { timeoutMs: PHOTO_UPLOAD_TIMEOUT_MS });
}

/**
 * Converts an auction to the `listing` parameter of the `LiveAuctionDetailed` route. `WishlistHeart` also accepts it.
 */
export function auctionToListingParam(auction: Auction) {
  const listing: Partial<AuctionListing> = auction.listing ?? {};
  return {
    id: listing.id ?? auction.id,
    auctionId: auction.id,
    listingType: 'AUCTION' as const,
    auction: { id: auction.id, status: auction.status, endTime: auction.endTime },
    make: textFrom(listing.make) ?? '',
    model: textFrom(listing.model) ?? '',
    variant: textFrom(listing.variant) ?? '',
    year: listing.year ?? null,
    price: numberFrom(listing.price),
    mileage: listing.mileage ?? null,
    fuelType: textFrom(listing.fuelType) ?? 'Petrol',
    transmission: mapTransmission(listing.transmission),
    category: mapCategory(listing.bodyType ?? listing.category),
    bodyTypeRaw: textFrom(listing.bodyType),
    condition: 'Used',
    colour: textFrom(listing.colour) ?? textFrom(listing.color) ?? '',
    bhp: listing.bhp ?? 0,
    zeroToSixty: listing.zeroToSixty ?? listing.zeroTo60Mph ?? 0,
    topSpeed: listing.topSpeed ?? listing.topSpeedMph ?? 0,
    location: textFrom(listing.location) ?? '',
    dealer: sellerName(listing.seller),
    images: toStringArray(listing.images) ?? [],
    isFeatured: listing.isFeatured ?? false,
    isImported: listing.isImported ?? false,
    isNew: false,
    description: listing.description ?? '',
    features: Array.isArray(listing.features) ? listing.features : [],
  };
}

export type ListingParam = ReturnType<typeof auctionToListingParam>;

export const auctionTarget = (auction: Auction): RouteTarget => ({
  name: 'LiveAuctionDetailed',
  params: { listing: auctionToListingParam(auction) },
});
