/*
 * Turns a listing as the server sends it, where almost any field may be missing, into the
 * `CarListing` that the rest of the app works with. `mapApiListingToCarListing` is the way in: it
 * renames some fields, fills in defaults, and leaves the seller to `mapSeller` and `sellerName`.
 * Both listing types build on `PlainFacts`, whose fields are optional on the server's side and
 * required but nullable on the app's. The input isn't changed, but nested values such as `auction`
 * and `images` are passed on as the same objects.
 */
import { formatTransmission, mapCategory, mapFuelType } from './vehicleCodes';

export type ListingType = 'CLASSIFIED' | 'AUCTION';
export type BadgeTier = 'FREE' | 'BASIC' | 'STANDARD' | 'PREMIUM';

/**
 * Lets the helpers below accept an absent field as well as an explicit `null`.
 */
type Missing = null | undefined;

/** The auction that the server nests in a listing. */
export interface ListingAuctionSummary {
  id: string;
  status: string;
  startTime?: string;
  endTime?: string;
  /**
   * Amounts may arrive as text. `toAmount` turns "1250.50" into 1250.5; without it, adding two
   * bids could join their digits.
   */
  startingBid?: number | string;
  hasBids?: boolean;
  currentBid?: number | string | null;
  reserveMet?: boolean;
  /**
   * Check for `null` before using `toAmount`, which gives 0 for a missing price as well as for a
   * price of 0.
   */
  buyItNowPrice?: number | string | null;
}

interface ApiPerson {
  firstName?: string | null;
  lastName?: string | null;
  profileImage?: string | null;
}

interface ApiReview {
  id: string;
  rating: number;
  comment?: string | null;
  createdAt: string;
  reviewer?: ApiPerson | null;
}

export interface ApiSeller extends ApiPerson {
  id?: string;
  createdAt?: string | null;
  dealerProfile?: {
    companyName?: string | null;
    isVerified?: boolean;
    financeOffered?: boolean;
    warrantyOffered?: boolean;
    description?: string | null;
    website?: string | null;
    businessAddress?: string | null;
  } | null;
  sellerProfile?: {
    reliabilityScore?: number | null;
    responseRate?: number | null;
    totalSales?: number | null;
    reviews?: ApiReview[] | null;
  } | null;
  /**
   * Its `listings` number becomes `activeListings` of the mapped seller.
   */
  _count?: { listings?: number } | null;
}

/** Facts that the record carries as the server sends them, null where it sends none. */
interface PlainFacts {
  vrm: string | null;
  ulezCompliant: boolean | null;
  euroStandard: string | null;
  engineSize: number | null;
  doors: number | null;
  seats: number | null;
  co2Emissions: number | null;
  torqueNm: number | null;
  combinedMpg: number | null;
  extraUrbanMpg: number | null;
  latitude: number | null;
  longitude: number | null;
  exteriorGrade: number | null;
  importedFromUrl: string | null;
  importedSource: string | null;
  linkedListingId: string | null;
  /**
   * Stays in the server's form, so its fields may be missing. Pass it through
   * `mapApiListingToCarListing` to use it as a `CarListing`.
   */
  linkedListing: ApiListing | null;
  auction: ListingAuctionSummary | null;
  deliveryMaxMiles: number | null;
  deliveryPricePerMile: number | null;
  bannerLabel: string | null;
  videoUrls: string[] | null;
  badgeTier: BadgeTier | null;
  /**
   * The values are of unknown type, so check each one before use.
   */
  officialVehicleData: Record<string, unknown> | null;
  firstUsedDate: string | null;
  dateOfLastV5CIssued: string | null;
  markedForExport: boolean | null;
  /**
   * Passed on without conversion, unlike `owners`, so callers must handle both a number and text.
   */
  numberOfKeys: number | string | null;
  driveType: string | null;
  motStatus: string | null;
  taxStatus: string | null;
  taxDueDate: string | null;
  serviceHistory: string | null;
  mechanicalIssues: string | null;
  electricalIssues: string | null;
  writeOffCategory: string | null;
  stolenRecovered: boolean | null;
  hasOutstandingFinance: boolean | null;
  wheelplan: string | null;
  typeApproval: string | null;
  monthOfFirstRegistration: string | null;
}

/** A listing as the server sends it. */
export interface ApiListing extends Partial<PlainFacts> {
  id: string;
  title?: string;
  make?: string | null;
  model?: string | null;
  variant?: string | null;
  year?: number | null;
  price?: number | string | null;
  mileage?: number | null;
  fuelType?: string | null;
  transmission?: string | null;
  bodyType?: string | null;
  condition?: string | null;
  /**
   * Becomes `colour` in `CarListing`. The fields for acceleration, top speed and MOT expiry are
   * renamed as well.
   */
  color?: string | null;
  bhp?: number | null;
  zeroTo60Mph?: number | null;
  topSpeedMph?: number | null;
  location?: string | null;
  images?: string[] | null;
  isFeatured?: boolean | null;
  description?: string | null;
  features?: string[] | null;
  seller?: ApiSeller | null;
  isDepartedSale?: boolean | null;
  isImported?: boolean | null;
  /**
   * The type may arrive under this name or as `listingType`. If both are set, this one wins.
   */
  type?: ListingType | null;
  listingType?: ListingType | null;
  deliveryAvailable?: boolean | null;
  /**
   * The mapper keeps this only if it is an array. Anything else becomes `null`.
   */
  motHistory?: unknown;
  motExpiryDate?: string | null;
  /**
   * May be text: "2" is mapped to 2.
   */
  owners?: number | string | null;
  viewCount?: number | null;
  status?: string | null;
}

/**
 * The seller's facts are `null` where the server sends none, but the three flags are `false`, so
 * an unknown flag can't be told from a denied one.
 */
export interface ListingSeller {
  id: string;
  profileImage: string | null;
  memberSince: string | null;
  isVerifiedDealer: boolean;
  companyName: string | null;
  financeOffered: boolean;
  warrantyOffered: boolean;
  description: string | null;
  website: string | null;
  businessAddress: string | null;
  activeListings: number | null;
  reliabilityScore: number | null;
  responseRate: number | null;
  reviews: {
    id: string;
    rating: number;
    comment: string | null;
    createdAt: string;
    reviewerName: string;
    reviewerImage: string | null;
  }[];
}

/** A vehicle as every card, search result and vehicle page of the app holds it: each field has a value. */
export interface CarListing extends PlainFacts {
  id: string;
  title?: string;
  make: string;
  model: string;
  variant: string;
  /**
   * The current year if the server sends none.
   */
  year: number;
  /**
   * 0 if the price is missing or isn't a number, so a 0 needn't mean that the car is free.
   */
  price: number;
  mileage: number;
  fuelType: string;
  transmission: string;
  category: string;
  /**
   * The mapper sets this to "Used" for each listing. What the server sent is in `conditionRaw`.
   */
  condition: string;
  /**
   * The four raw fields keep the server's own values, for code that needs more than the mapped
   * ones. They are `null` where nothing was sent.
   */
  bodyTypeRaw: string | null;
  fuelTypeRaw: string | null;
  transmissionRaw: string | null;
  conditionRaw: string | null;
  colour: string;
  /**
   * For this and the two performance figures below, 0 stands for a missing value, so don't compare
   * or average them without excluding it.
   */
  bhp: number;
  zeroToSixty: number;
  topSpeed: number;
  location: string;
  /**
   * A display name that exists even if `seller` is undefined.
   */
  dealer: string;
  images: string[];
  isFeatured: boolean;
  /**
   * The mapper sets this to `false`.
   */
  isNew: boolean;
  description?: string;
  /**
   * Undefined if the server sends none, unlike `images`, which is then an empty list.
   */
  features?: string[];
  /**
   * Undefined if the server sends no seller or one without an id. `dealer`, `isSellerVerified` and
   * `totalSales` are still read from a seller without an id.
   */
  seller?: ListingSeller;
  isDepartedSale: boolean;
  isImported: boolean;
  listingType: ListingType | null;
  deliveryAvailable: boolean;
  /**
   * Only known to be an array: its entries haven't been checked.
   */
  motHistory: unknown[] | null;
  motExpiry: string | null;
  /**
   * `null` if unknown, which keeps it apart from a car with 0 owners.
   */
  owners: number | null;
  isSellerVerified: boolean;
  totalSales: number | null;
  viewCount: number;
  status?: string;
}

/** An amount that the server sends as a number or as decimal text; 0 where it sends none. */
export const toAmount = (value: number | string | Missing): number => Number(value) || 0;

/**
 * Leaves out missing and empty names before joining, so a single name gets no stray space. Without
 * any name, the result is an empty string, which lets callers add a fallback with `||`.
 */
const fullName = (person: ApiPerson | Missing) =>
  [person?.firstName, person?.lastName].filter(Boolean).join(' ');

/**
 * `||` also skips empty text: a company name of '' leads to the person's name, and if that is
 * empty too, to "Private Seller".
 */
export const sellerName = (seller: ApiSeller | Missing): string =>
  seller?.dealerProfile?.companyName || fullName(seller) || 'Private Seller';

function mapSeller(seller: ApiSeller | Missing): ListingSeller | undefined {
  // `ListingSeller` needs an id, so without one there is no seller object at all.
  if (!seller?.id) return undefined;
  // A seller may have either profile, both or neither, which is why each access below allows for a
  // missing one.
  const { dealerProfile: dealer, sellerProfile: profile } = seller;
  return {
    id: seller.id,
    profileImage: seller.profileImage ?? null,
    memberSince: seller.createdAt ?? null,
    isVerifiedDealer: dealer?.isVerified === true,
    companyName: dealer?.companyName ?? null,
    financeOffered: dealer?.financeOffered === true,
    warrantyOffered: dealer?.warrantyOffered === true,
    description: dealer?.description ?? null,
    website: dealer?.website ?? null,
    businessAddress: dealer?.businessAddress ?? null,
    activeListings: seller._count?.listings ?? null,
    reliabilityScore: profile?.reliabilityScore ?? null,
    responseRate: profile?.responseRate ?? null,
    reviews: (profile?.reviews ?? []).map(({ id, rating, comment, createdAt, reviewer }) => ({
      id,
      rating,
      comment: comment ?? null,
      createdAt,
      reviewerName: fullName(reviewer) || 'Buyer',
      reviewerImage: reviewer?.profileImage ?? null,
    })),
  };
}

/**
 * A new field in `PlainFacts` also needs a line here: `CarListing` requires it, while `ApiListing`
 * allows it to be absent. For example, an input with just an id, a price of "9500.00" and owners
 * of "2" gives a price of 9500, 2 owners, a mileage of 0, the make "Unknown" and the dealer
 * "Private Seller".
 */
export function mapApiListingToCarListing(listing: ApiListing): CarListing {
  const { seller } = listing;
  // `??` replaces only `null` and `undefined`, so a sent 0, `false` or empty string is kept. With
  // `||`, a `false` for `ulezCompliant` would become `null`, and a known answer would look like a
  // missing one.
  return {
    id: listing.id,
    title: listing.title,
    make: listing.make ?? 'Unknown',
    model: listing.model ?? 'Unknown',
    variant: listing.variant ?? '',
    year: listing.year ?? new Date().getFullYear(),
    price: toAmount(listing.price),
    mileage: listing.mileage ?? 0,
    fuelType: mapFuelType(listing.fuelType),
    transmission: formatTransmission(listing.transmission),
    category: mapCategory(listing.bodyType),
    condition: 'Used',
    bodyTypeRaw: listing.bodyType ?? null,
    fuelTypeRaw: listing.fuelType ?? null,
    transmissionRaw: listing.transmission ?? null,
    conditionRaw: listing.condition ?? null,
    vrm: listing.vrm ?? null,
    ulezCompliant: listing.ulezCompliant ?? null,
    euroStandard: listing.euroStandard ?? null,
    colour: listing.color ?? 'Unknown',
    bhp: listing.bhp ?? 0,
    zeroToSixty: listing.zeroTo60Mph ?? 0,
    topSpeed: listing.topSpeedMph ?? 0,
    engineSize: listing.engineSize ?? null,
    doors: listing.doors ?? null,
    seats: listing.seats ?? null,
    co2Emissions: listing.co2Emissions ?? null,
    torqueNm: listing.torqueNm ?? null,
    combinedMpg: listing.combinedMpg ?? null,
    extraUrbanMpg: listing.extraUrbanMpg ?? null,
    location: listing.location ?? '',
    latitude: listing.latitude ?? null,
    longitude: listing.longitude ?? null,
    dealer: sellerName(seller),
    images: Array.isArray(listing.images) ? listing.images : [],
    isFeatured: listing.isFeatured ?? false,
    isNew: false,
    description: listing.description ?? undefined,
    features: listing.features ?? undefined,
    seller: mapSeller(seller),
    isDepartedSale: listing.isDepartedSale ?? false,
    exteriorGrade: listing.exteriorGrade ?? null,
    isImported: listing.isImported ?? false,
    importedFromUrl: listing.importedFromUrl ?? null,
    importedSource: listing.importedSource ?? null,
    linkedListingId: listing.linkedListingId ?? null,
    linkedListing: listing.linkedListing ?? null,
    listingType: listing.type ?? listing.listingType ?? null,
    auction: listing.auction ?? null,
    deliveryAvailable: listing.deliveryAvailable ?? false,
    deliveryMaxMiles: listing.deliveryMaxMiles ?? null,
    deliveryPricePerMile: listing.deliveryPricePerMile ?? null,
    bannerLabel: listing.bannerLabel ?? null,
    videoUrls: listing.videoUrls ?? null,
    badgeTier: listing.badgeTier ?? null,
    motHistory: Array.isArray(listing.motHistory) ? listing.motHistory : null,
    officialVehicleData: listing.officialVehicleData ?? null,
    firstUsedDate: listing.firstUsedDate ?? null,
    dateOfLastV5CIssued: listing.dateOfLastV5CIssued ?? null,
    markedForExport: listing.markedForExport ?? null,
    numberOfKeys: listing.numberOfKeys ?? null,
    driveType: listing.driveType ?? null,
    motStatus: listing.motStatus ?? null,
    motExpiry: listing.motExpiryDate ?? null,
    taxStatus: listing.taxStatus ?? null,
    taxDueDate: listing.taxDueDate ?? null,
    owners: listing.owners == null ? null : Number(listing.owners),
    serviceHistory: listing.serviceHistory ?? null,
    mechanicalIssues: listing.mechanicalIssues ?? null,
    electricalIssues: listing.electricalIssues ?? null,
    writeOffCategory: listing.writeOffCategory ?? null,
    stolenRecovered: listing.stolenRecovered ?? null,
    hasOutstandingFinance: listing.hasOutstandingFinance ?? null,
    wheelplan: listing.wheelplan ?? null,
    typeApproval: listing.typeApproval ?? null,
    monthOfFirstRegistration: listing.monthOfFirstRegistration ?? null,
    isSellerVerified: seller?.dealerProfile?.isVerified === true,
    totalSales: seller?.sellerProfile?.totalSales ?? null,
    viewCount: listing.viewCount ?? 0,
    status: listing.status ?? undefined,
  };
}
