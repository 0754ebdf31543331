import { numberFrom } from '@/core/formats';
import { type ApiEnvelope, apiClient, pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { ApiListing, ApiSeller } from '@/data/listings/apiListing';
import { sellerName } from '@/data/listings/carListing';
import { mapCategory, mapTransmission } from '@/data/listings/vehicleCodes';
import { readCountedCollection } from '@/data/wholeCollection';
import { appendFile, type FormFile } from '@/platform/localFile';

export type AuctionStatus = 'SCHEDULED' | 'ACTIVE' | 'ENDED' | 'CANCELLED';

type Amount = number | string;

export interface Bid {
  id: string;
  amount: Amount;
  bidderId: string;
  timestamp: string;
  bidder?: { firstName?: string | null; lastName?: string | null } | null;
}

/** How the seller can be reached. What is available but missing opens to the winner who has paid the fee. */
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
  /** The highest first. */
  bids?: Bid[];
  category?: string | null;
  colour?: string | null;
  zeroToSixty?: number | null;
  topSpeed?: number | null;
  _count?: { bids?: number };
}

export interface Auction {
  id: string;
  listingId: string;
  status: AuctionStatus;
  startTime: string;
  endTime: string;
  createdAt?: string;
  startingBid: Amount;
  /** Everybody's phone gets it, since the first offer's floor needs it. Show it to the seller alone. */
  reservePrice: Amount;
  minIncrement: Amount;
  buyItNowPrice?: Amount | null;
  winnerId?: string | null;
  winningBidAmount?: Amount | null;
  /** Set when the auction ended below its reserve and the highest bid stands as an offer. */
  provisionalOfferBidId?: string | null;
  provisionalOfferedAt?: string | null;
  buyItNowPendingBuyerId?: string | null;
  buyItNowResponseDeadline?: string | null;
  buyerFeePaid?: boolean;
  buyerFeeDeadlineAt?: string | null;
  buyerRefusedAt?: string | null;
  sellerFundsConfirmedAt?: string | null;
  handoverSubmittedAt?: string | null;
  handoverRejectedAt?: string | null;
  sellerBonusReleased?: boolean;
  stripePayoutTransferId?: string | null;
  manualPayoutConfirmedAt?: string | null;
  /** What the seller says of the vehicle in a few words, and in 1 to 5 stars. */
  customTags?: string[];
  sellerSelfRating?: number | null;
  listing?: AuctionListing | null;
}

export async function getActiveAuctions(): Promise<Auction[]> {
  const reply: ApiEnvelope<Auction[]> = await apiClient('/auctions/active');
  if (!reply?.success || !Array.isArray(reply.data)) throw new Error('Could not load live auctions.');
  return reply.data;
}

export interface UpcomingAuctions {
  data: Auction[];
  total: number;
}

export async function getScheduledAuctions(page = 1, limit = 20): Promise<UpcomingAuctions> {
  const reply: ApiEnvelope<UpcomingAuctions> = await apiClient(
    `/auctions/scheduled?page=${page}&limit=${limit}`,
  );
  if (!reply?.success || !Array.isArray(reply.data?.data)) {
    throw new Error('Could not load upcoming auctions.');
  }
  return reply.data;
}

/** Every upcoming auction, or a failure: never a part of them. */
export const getAllScheduledAuctions = (): Promise<Auction[]> =>
  readCountedCollection(getScheduledAuctions, {
    tooMany: 'Upcoming-auction inventory is too large; please view the website.',
    changed: 'Upcoming auctions changed while loading. Refresh to try again.',
    invalid: 'Invalid auction returned by the server.',
    incomplete: 'Incomplete upcoming-auction results. Refresh to try again.',
    tooLong: 'Could not load all upcoming auctions; please use the website.',
  });

export const getAuction = (id: string) => request<Auction>('GET', `/auctions/${pathSegment(id)}`);

/** A bid names the listing, not the auction. */
export const placeBid = (listingId: string, amount: number) =>
  send<Bid>('POST', '/bids', { listingId, amount });

export const cancelBid = (bidId: string) => send('PATCH', `/bids/${pathSegment(bidId)}/cancel`);

const act = <T = void>(id: string, action: string, body?: object) =>
  send<T>('POST', `/auctions/${pathSegment(id)}/${action}`, body);

export const closeAuction = (id: string) => act(id, 'close');
export const acceptBid = (id: string, bidId: string) => act(id, 'accept-bid', { bidId });
export const triggerBuyItNow = (id: string) => act<{ responseDeadline: string }>(id, 'bin-trigger');
export const confirmBuyItNow = (id: string) => act(id, 'bin-confirm');
export const declineBuyItNow = (id: string) => act(id, 'bin-decline');
export const declineProvisionalOffer = (id: string) => act(id, 'decline-provisional');
export const refuseAuctionAfterInspection = (id: string, reason?: string) =>
  act<{ refused: boolean; refundedAmount: number }>(id, 'refuse-after-inspection', { reason });

export async function submitHandoverProof(id: string, file: FormFile): Promise<void> {
  const body = new FormData();
  await appendFile(body, 'file', file);
  await act(id, 'handover-proof/document', body);
}

/** An auction in the shape of a listing: what opens the auction screen, and what cards and hearts take. */
export function auctionToListingParam(auction: Auction) {
  const listing: Partial<AuctionListing> = auction.listing ?? {};
  return {
    id: listing.id ?? auction.id,
    auctionId: auction.id,
    listingType: 'AUCTION' as const,
    auction: { id: auction.id, status: auction.status, endTime: auction.endTime },
    make: listing.make ?? '',
    model: listing.model ?? '',
    variant: listing.variant ?? '',
    year: listing.year ?? null,
    price: numberFrom(listing.price),
    mileage: listing.mileage ?? null,
    fuelType: listing.fuelType ?? 'Petrol',
    transmission: mapTransmission(listing.transmission),
    category: mapCategory(listing.bodyType ?? listing.category),
    bodyTypeRaw: listing.bodyType ?? null,
    condition: 'Used',
    colour: listing.colour ?? listing.color ?? '',
    bhp: listing.bhp ?? 0,
    zeroToSixty: listing.zeroToSixty ?? listing.zeroTo60Mph ?? 0,
    topSpeed: listing.topSpeed ?? listing.topSpeedMph ?? 0,
    location: listing.location ?? '',
    dealer: sellerName(listing.seller),
    images: listing.images ?? [],
    isFeatured: listing.isFeatured ?? false,
    isImported: listing.isImported ?? false,
    isNew: false,
    description: listing.description ?? '',
    features: Array.isArray(listing.features) ? listing.features : [],
  };
}

export type ListingParam = ReturnType<typeof auctionToListingParam>;
