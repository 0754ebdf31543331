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

/** What is known of a vehicle itself, under the names by which listings carry it. */
export type Vehicle = {
  vrm: string;
  vin: string | null;
  vehicleType: 'CAR' | 'HGV' | 'MOTORCYCLE';
  make: string;
  model: string;
  variant: string;
  /** Missing where the seller doesn't know it, or where the vehicle has none, such as a caravan. */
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

/** A vehicle that somebody offers, either at an asking price or at auction. */
export type Listing = Vehicle & {
  id: string;
  slug: string;
  /** Empty for a garage that advertises here without having an account. */
  sellerId: string;
  /** The name of such a garage, where it is known. */
  garageName?: string;
  type: 'CLASSIFIED' | 'AUCTION';
  status: ListingStatus;
  rejectionReason: string | null;
  title: string;
  description: string;
  /** 0 when the seller names none. */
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
  /** Of the seller to the owner who has died. */
  departedRelationship: string | null;
  /** Of the seller to the registered keeper, where that is somebody else. */
  notOwnerRelationship: string | null;
  deliveryAvailable: boolean;
  deliveryMaxMiles: number | null;
  deliveryPricePerMile: number | null;
  importedFromUrl: string | null;
  importedSource: string | null;
  /** The same vehicle, offered the other way at the same time. */
  linkedListingId: string | null;
  viewCount: number;
  createdAt: string;
};

/** The grade counts damage marks, and the sellers of homes on wheels aren't asked for any. */
export const publicGrade = ({ bodyType, exteriorGrade }: Vehicle): number | null =>
  bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN' ? null : exteriorGrade;

/** "Leeds, LS1" for strangers: a whole postcode names the street. */
export const publicLocation = ({ location }: Pick<Listing, 'location'>): string =>
  location.replace(/\b([A-Z]{1,2}\d[A-Z\d]?)\s*\d[A-Z]{2}\b/gi, '$1');

/** Every listing by its id. */
export const listingsIn = defineStore(() => new Map<string, Listing>());

const removedIn = defineStore(() => new Map<string, Listing>());

/** Takes a listing away. Bids, offers and deliveries that others have made for it go on telling of it. */
export function removeListing(state: ServerState, listing: Listing): void {
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  if (linkedListing) linkedListing.linkedListingId = null;
  if (listing.status !== 'SOLD') listing.status = 'WITHDRAWN';
  listingsIn(state).delete(listing.id);
  removedIn(state).set(listing.id, listing);
}

/** The listing of which an older record tells, even if its seller has deleted it since. */
export const findListingOrRemoved = (state: ServerState, id: string): Listing | undefined =>
  listingsIn(state).get(id) ?? removedIn(state).get(id);

type SlugFields = Pick<Listing, 'id' | 'year' | 'make' | 'model'> & { title?: string };

/** The listing's name in web addresses. */
export const slugOf = ({ id, year, make, model, title = '' }: SlugFields): string =>
  `${make ? [year, make, model].filter(Boolean).join(' ') : title} ${id.slice(0, 6)}`
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-');

/** The same vehicle, offered the other way as well. Each of the two knows the other. */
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

/** In whose name a person buys and sells: staff of a dealership act for its owner. */
export const actingUserId = (state: ServerState, user: Account): string =>
  dealerAccess(state, user)?.ownerUserId ?? user.id;

/** People without a dealership do as they like with what is theirs; staff need one of these permissions. */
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

/** Whether this reader may see a listing: drafts and the like are for their seller and for administrators. */
export function maySeeListing(state: ServerState, reader: Account | null, listing: Listing): boolean {
  const mayReadDrafts =
    reader?.role === 'ADMIN' || (reader && listing.sellerId === actingUserId(state, reader));
  return listingsIn(state).has(listing.id) && (mayReadDrafts || isPublic(listing));
}

/** The listing, if this reader may see it. */
export function requireVisibleListing(state: ServerState, reader: Account | null, idOrSlug: string): Listing {
  const listing = findListing(state, idOrSlug);
  return listing && maySeeListing(state, reader, listing)
    ? listing
    : throwHttpError(404, 'This listing is not available.');
}

/** The listing, if the person may change it. */
export function requireOwnListing(state: ServerState, user: Account, id: string): Listing {
  const listing = requireVisibleListing(state, user, id);
  if (listing.sellerId !== actingUserId(state, user))
    throwHttpError(403, 'Only the seller can change this listing.');
  requirePermission(state, user, 'MANAGE_INVENTORY');
  return listing;
}
