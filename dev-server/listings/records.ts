import type { Account } from '../accounts/records';
import { type DealerPermission, dealerAccess } from '../dealerships/records';
import { refuse } from '../kit/routes';
import type { World } from '../kit/world';
import { marketIn } from './market';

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

/** Every listing by its id. */
export const listingsIn = (world: World): Map<string, Listing> => marketIn(world).listings;

export function findListing(world: World, idOrSlug: string): Listing | undefined {
  const listings = listingsIn(world);
  return listings.get(idOrSlug) ?? [...listings.values()].find(({ slug }) => slug === idOrSlug);
}

const shownToAll: readonly ListingStatus[] = ['ACTIVE', 'OFFER_ACCEPTED', 'SOLD'];
export const isPublic = ({ status }: Listing) => shownToAll.includes(status);

/** In whose name a person buys and sells: staff of a dealership act for its owner. */
export const actingId = (world: World, user: Account): string =>
  dealerAccess(world, user)?.ownerUserId ?? user.id;

/** People without a dealership do as they like with what is theirs; staff need the permission. */
export function needPermission(world: World, user: Account, permission: DealerPermission): void {
  const access = dealerAccess(world, user);
  if (access && !access.permissions.includes(permission)) {
    refuse(403, 'Your role in this dealership does not include this.');
  }
}

/** The listing, if this reader may see it: drafts and the like are for their seller and for administrators. */
export function shownListing(world: World, reader: Account | null, idOrSlug: string): Listing {
  const listing = findListing(world, idOrSlug);
  const isInside = reader?.role === 'ADMIN' || (reader && listing?.sellerId === actingId(world, reader));
  return listing && (isInside || isPublic(listing)) ? listing : refuse(404, 'This listing is not on offer.');
}

/** The listing, if the person may change it. */
export function ownListing(world: World, user: Account, id: string): Listing {
  const listing = shownListing(world, user, id);
  if (listing.sellerId !== actingId(world, user)) refuse(403, 'Only the seller can change this listing.');
  needPermission(world, user, 'MANAGE_INVENTORY');
  return listing;
}
