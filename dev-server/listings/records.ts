import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { type DealerPermission, dealerAccess } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';

export type Damage = {
  id: string;
  part: string;
  type: string;
  size: string;
  coords: {
    x: number;
    y: number;
    view: 'FRONT' | 'SIDE' | 'REAR' | 'TOP' | 'INTERIOR';
    surfacePoint?: { fx: number; fy: number; fz: number };
    referenceBodyType?: string;
  };
  imageUrl: string | null;
};

export type MotTest = {
  motTestNumber: string;
  completedDate: string;
  testResult: 'PASSED' | 'FAILED';
  expiryDate: string | null;
  odometerValue: number;
  odometerUnit: 'MI' | 'KM';
  odometerResultType: 'READ';
  defects: { type: string; text: string }[];
};

export type Vehicle = {
  vrm: string;
  vin: string | null;
  vehicleType: 'CAR' | 'HGV' | 'MOTORCYCLE';
  make: string;
  model: string;
  variant: string;
  /** Null if the seller hasn't entered it, for example for a caravan. */
  year: number | null;
  mileage: number | null;
  bodyType: string;
  fuelType: string;
  transmission: string;
  driveType: string;
  color: string;
  engineSize: number | null;
  bhp: number | null;
  doors: number | null;
  seats: number | null;
  zeroTo60Mph: number | null;
  topSpeedMph: number | null;
  torqueNm: number | null;
  combinedMpg: number | null;
  extraUrbanMpg: number | null;
  co2Emissions: number | null;
  euroStandard: string | null;
  ulezCompliant: boolean | null;
  monthOfFirstRegistration: string;
  firstUsedDate: string;
  dateOfLastV5CIssued: string;
  motStatus: string;
  motExpiryDate: string;
  taxStatus: string;
  taxDueDate: string;
  wheelplan: string;
  typeApproval: string;
  markedForExport: boolean;
  motHistory: MotTest[];
  officialVehicleData: { dvla: Record<string, unknown>; mot: Record<string, unknown> } | null;
  owners: number | null;
  numberOfKeys: number | null;
  serviceHistory: string;
  condition: string;
  exteriorGrade: number;
  mechanicalIssues: string | null;
  electricalIssues: string | null;
  writeOffCategory: string;
  stolenRecovered: boolean | null;
  hasOutstandingFinance: boolean | null;
  isLegalRegisteredKeeper: boolean | null;
  isImported: boolean;
  features: string[];
  damage: Damage[];
};

export type ListingStatus =
  'DRAFT' | 'PENDING_REVIEW' | 'ACTIVE' | 'OFFER_ACCEPTED' | 'SOLD' | 'WITHDRAWN' | 'REJECTED';
export type BadgeTier = 'FREE' | 'BASIC' | 'STANDARD' | 'PREMIUM';

export type Listing = Vehicle & {
  id: string;
  slug: string;
  /** Empty if the seller has no account. */
  sellerId: string;
  /** Only set for a garage without an account. */
  garageName?: string;
  type: 'CLASSIFIED' | 'AUCTION';
  status: ListingStatus;
  rejectionReason: string | null;
  title: string;
  description: string;
  /** 0 if the seller hasn't set one. */
  price: number;
  priceMin: number | null;
  location: string;
  postcode: string;
  latitude: number;
  longitude: number;
  images: string[];
  videoUrls: string[];
  badgeTier: BadgeTier;
  isFeatured: boolean;
  bannerLabel: string | null;
  isDepartedSale: boolean;
  /** The seller's relationship to the owner who has died. */
  departedRelationship: string | null;
  /** The seller's relationship to the registered keeper, if that is someone else. */
  notOwnerRelationship: string | null;
  deliveryAvailable: boolean;
  deliveryMaxMiles: number | null;
  deliveryPricePerMile: number | null;
  importedFromUrl: string | null;
  importedSource: string | null;
  /** Id of the vehicle's other listing, if it has one on Retail and one at auction. */
  linkedListingId: string | null;
  viewCount: number;
  createdAt: string;
};

/**
 * Null for caravans and campervans. The grade depends on damage marks, which their sellers aren't asked for.
 */
export const publicGrade = ({ bodyType, exteriorGrade }: Vehicle): number | null =>
  bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN' ? null : exteriorGrade;

/** Shortens a full postcode, which names the street: "Leeds, LS1 4AB" becomes "Leeds, LS1". */
export const publicLocation = ({ location }: Pick<Listing, 'location'>): string =>
  location.replace(/\b([A-Z]{1,2}\d[A-Z\d]?)\s*\d[A-Z]{2}\b/gi, '$1');

export const listingsIn = defineStore(() => new Map<string, Listing>());

const removedIn = defineStore(() => new Map<string, Listing>());

/**
 * Deleted listings stay available to `findListingOrRemoved`, for records that refer to them, such as bids and
 * offers.
 */
export function removeListing(state: ServerState, listing: Listing): void {
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  if (linkedListing) linkedListing.linkedListingId = null;
  if (listing.status !== 'SOLD') listing.status = 'WITHDRAWN';
  listingsIn(state).delete(listing.id);
  removedIn(state).set(listing.id, listing);
}

export const findListingOrRemoved = (state: ServerState, id: string): Listing | undefined =>
  listingsIn(state).get(id) ?? removedIn(state).get(id);

type SlugFields = Pick<Listing, 'id' | 'year' | 'make' | 'model'> & { title?: string };

/** Part of the listing's URL on the website. */
export const slugOf = ({ id, year, make, model, title = '' }: SlugFields): string =>
  `${make ? [year, make, model].filter(Boolean).join(' ') : title} ${id.slice(0, 6)}`
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-');

/** Returns a second listing of the same vehicle, and links the two. Doesn't add it to `listingsIn`. */
export function createLinkedListing(
  listing: Listing,
  changes: Partial<Listing>,
  id: string = randomUUID(),
): Listing {
  listing.linkedListingId = id;
  return {
    ...listing,
    isFeatured: false,
    bannerLabel: null,
    rejectionReason: null,
    viewCount: 0,
    createdAt: now(),
    ...changes,
    id,
    slug: slugOf({ ...listing, id }),
    linkedListingId: listing.id,
  };
}

export function findListing(state: ServerState, idOrSlug: string): Listing | undefined {
  const listings = listingsIn(state);
  return listings.get(idOrSlug) ?? [...listings.values()].find(({ slug }) => slug === idOrSlug);
}

const publicStatuses: readonly ListingStatus[] = ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'];
export const isPublic = ({ status }: Listing) => publicStatuses.includes(status);

/**
 * Returns the owner's id for members of a dealership, who buy and sell on its behalf, or else the user's own
 * id.
 */
export const actingUserId = (state: ServerState, user: Account): string =>
  dealerAccess(state, user)?.ownerUserId ?? user.id;

/** Members of a dealership need at least one of the `permissions`. Other users need none. */
export function requirePermission(
  state: ServerState,
  user: Account,
  ...permissions: DealerPermission[]
): void {
  const access = dealerAccess(state, user);
  if (access && !permissions.some((permission) => access.permissions.includes(permission))) {
    throwHttpError(403, 'Your dealership role does not allow this.');
  }
}

/**
 * Listings that aren't public are only visible to the seller, the members of the seller's dealership, and
 * administrators.
 */
export function maySeeListing(state: ServerState, reader: Account | null, listing: Listing): boolean {
  const mayReadDrafts =
    reader?.role === 'ADMIN' || (reader && listing.sellerId === actingUserId(state, reader));
  return listingsIn(state).has(listing.id) && (mayReadDrafts || isPublic(listing));
}

export function requireVisibleListing(state: ServerState, reader: Account | null, idOrSlug: string): Listing {
  const listing = findListing(state, idOrSlug);
  return listing && maySeeListing(state, reader, listing)
    ? listing
    : throwHttpError(404, 'This listing is not available.');
}

export function requireOwnListing(state: ServerState, user: Account, id: string): Listing {
  const listing = requireVisibleListing(state, user, id);
  if (listing.sellerId !== actingUserId(state, user))
    throwHttpError(403, 'Only the seller can change this listing.');
  requirePermission(state, user, 'MANAGE_INVENTORY');
  return listing;
}
