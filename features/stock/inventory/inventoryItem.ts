import { formatPounds, numberFrom } from '@/core/formats';
import type { ApiListing } from '@/data/listings/apiListing';
import { isAuctionListing } from '@/data/listings/listingStatus';
import { formatTransmission } from '@/data/listings/vehicleCodes';
import { listingTitle } from '@/data/listings/vehicleName';
import { daysListed } from '@/features/stock/ownListing/daysListed';
import type { Tone } from '@/ui/Badge';

export type InventoryStatus =
  'LIVE' | 'DRAFT' | 'REVIEW' | 'SALE_PENDING' | 'REJECTED' | 'SOLD' | 'WITHDRAWN' | 'OTHER';

const statuses: Readonly<Record<string, InventoryStatus>> = {
  ACTIVE: 'LIVE',
  DRAFT: 'DRAFT',
  PENDING_REVIEW: 'REVIEW',
  OFFER_ACCEPTED: 'SALE_PENDING',
  REJECTED: 'REJECTED',
  SOLD: 'SOLD',
  WITHDRAWN: 'WITHDRAWN',
};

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

/** A vehicle of a dealership's stock, as it stood when the list was loaded. */
export interface InventoryItem {
  id: string;
  title: string;
  /** Empty where it isn't told. */
  registration: string;
  make: string;
  mileage: number | null;
  transmission: string;
  rejectionReason: string | null;
  price: string;
  /** In pounds; 0 where there is none. */
  rawPrice: number;
  daysListed: number;
  views: number;
  leads: number;
  offers: number;
  status: InventoryStatus;
  /** Sold by auction, and not for an asking price. */
  isLot: boolean;
  /** Boosted, whether by payment or as part of its package. */
  isFeatured: boolean;
  /** The same vehicle, offered the other way as well. */
  linkedListingId: string | null;
  linkedListing: { id: string; status: string } | null;
  linkedAuctionStatus: string | null;
  /** The name of the listing's public page. */
  slug: string | null;
  images: string[];
  offersStatus: string;
  /** The marketplace's own word for the status. */
  visibility: string;
}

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
