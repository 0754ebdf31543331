/*
 * Converts a listing from the API into the `InventoryItem` that the stock's cards and rules work
 * with. `mapApiListing` replaces missing values by defaults and formats the texts once, so the
 * components can print many fields directly. The API's status is reduced to an `InventoryStatus`,
 * which also selects the badge; the original text stays in `visibility`.
 */
import { formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { isAuctionListing } from '@/data/listings/listingStatus';
import { formatTransmission } from '@/data/listings/vehicleCodes';
import { listingTitle } from '@/data/listings/vehicleName';
import { daysListed } from '@/features/stock/ownListing/daysListed';
import type { Tone } from '@/ui/Badge';

export type InventoryStatus =
  'LIVE' | 'DRAFT' | 'REVIEW' | 'SALE_PENDING' | 'REJECTED' | 'SOLD' | 'WITHDRAWN' | 'OTHER';

/**
 * Keyed by the API's status. One that isn't listed here becomes OTHER in `mapApiListing`, so a new
 * API status shows as "Not Live" instead of failing.
 */
const statuses: Readonly<Record<string, InventoryStatus>> = {
  ACTIVE: 'LIVE',
  DRAFT: 'DRAFT',
  PENDING_REVIEW: 'REVIEW',
  OFFER_ACCEPTED: 'SALE_PENDING',
  REJECTED: 'REJECTED',
  SOLD: 'SOLD',
  WITHDRAWN: 'WITHDRAWN',
};

/**
 * The `Record` type demands an entry for each `InventoryStatus`, so a lookup by status always
 * finds a badge.
 */
export const INVENTORY_STATUS_BADGES: Readonly<Record<InventoryStatus, { label: string; tone: Tone }>> = {
  LIVE: { label: 'Live', tone: 'good' },
  DRAFT: { label: 'Draft', tone: 'over' },
  REVIEW: { label: 'Under Review', tone: 'waiting' },
  SALE_PENDING: { label: 'SALE PENDING', tone: 'waiting' },
  REJECTED: { label: 'Rejected', tone: 'failed' },
  SOLD: { label: 'Sold', tone: 'planned' },
  WITHDRAWN: { label: 'Withdrawn', tone: 'over' },
  OTHER: { label: 'Not Live', tone: 'over' },
};

export interface InventoryItem {
  id: string;
  title: string;
  /** Empty if unknown. */
  registration: string;
  make: string;
  /**
   * Null if unknown, which the cards hide; 0 is a real value and is shown.
   */
  mileage: number | null;
  transmission: string;
  rejectionReason: string | null;
  price: string;
  /** In pounds; 0 if there is no price. */
  rawPrice: number;
  daysListed: number;
  views: number;
  leads: number;
  offers: number;
  status: InventoryStatus;
  /** Whether it is an auction listing. */
  isLot: boolean;
  /** Either boosted by a payment, or included in the package. */
  isFeatured: boolean;
  /** The same vehicle's other listing, for retail or auction. It may be unpublished or no longer for sale. */
  linkedListingId: string | null;
  /**
   * Can be null although `linkedListingId` is set, if the API sends the id without the listing.
   */
  linkedListing: { id: string; status: string } | null;
  linkedAuctionStatus: string | null;
  /** Identifies the listing in the URL of its public page. */
  slug: string | null;
  images: string[];
  offersStatus: string;
  /** The API's status, such as "PENDING_REVIEW". */
  visibility: string;
}

/**
 * `now` is in milliseconds and is passed in, so a caller can fix the clock, as the tests do. A
 * price of "12500.5" gives a `rawPrice` of 12500.5 and the text "£12,500.5". A missing price gives
 * 0, which `|| null` turns back into null so that the text is "–" and not a price of zero.
 */
export function mapApiListing(listing: ApiListing, now: number): InventoryItem {
  const { id, vrm, registrationNumber, make, status, price, _count, linkedListing } = listing;
  const rawPrice = numberFrom(price) ?? 0;
  const offers = _count?.offers ?? 0;
  return {
    id,
    title: listingTitle(listing),
    registration: (vrm ?? registrationNumber ?? '').trim().toUpperCase(),
    make: make?.trim() ?? '',
    mileage: numberFrom(listing.mileage),
    transmission: formatTransmission(listing.transmission),
    rejectionReason: listing.rejectionReason || null,
    price: formatPounds(rawPrice || null, 'asGiven', '–'),
    rawPrice,
    daysListed: daysListed(listing.createdAt, now),
    views: listing.viewCount ?? 0,
    leads: _count?.leads ?? 0,
    offers,
    status: statuses[status ?? ''] ?? 'OTHER',
    isLot: isAuctionListing(listing),
    isFeatured: listing.isFeatured === true,
    linkedListingId: listing.linkedListingId ?? null,
    linkedListing: linkedListing?.id ? { id: linkedListing.id, status: linkedListing.status ?? '' } : null,
    linkedAuctionStatus: linkedListing?.auction?.status ?? null,
    slug: listing.slug ?? null,
    images: listing.images ?? [],
    offersStatus: offers > 0 ? `${offers} received` : 'No offers yet',
    visibility: status ?? '',
  };
}
