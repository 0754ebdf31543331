/*
 * Turns an `ApiListing` into a `CarListing`, whose fields have predictable types and fallbacks for
 * display. `mapApiListingToCarListing` builds the object in one pass: small helpers check texts
 * and lists, `numberFrom` converts amounts, and the functions from `vehicleCodes` make labels. The
 * seller is read along three paths, for the display name, the optional `seller` object and the
 * verified flag, so a seller without an `id` still has a name. The input is not changed, but
 * nested values such as `auction` and `linkedListing` are shared with it, not copied.
 */
import { numberFrom, textFrom } from '@/core/formats';
import { getFullName, getPersonInitials } from '@/core/session/accountMapping';
import type { ApiListing, ApiSeller, ListingStatus, ListingType, SharedListingFields } from './apiListing';
import { formatTransmission, mapCategory, mapFuelType } from './vehicleCodes';

type Nullish = null | undefined;

/**
 * Merges the user, dealer profile and seller profile into one flat object. It exists only for a
 * seller with an `id`. Missing details are `null`, while missing flags are `false`.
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
  /**
   * `null` means that no count was sent, which differs from a count of 0.
   */
  activeListings: number | null;
  reliabilityScore: number | null;
  responseRate: number | null;
  /**
   * An empty array if the seller has no reviews or no seller profile, so it can be looped over
   * without a check.
   */
  reviews: {
    id: string;
    rating: number;
    comment: string | null;
    createdAt: string;
    reviewerName: string;
    reviewerInitials: string;
    reviewerImage: string | null;
  }[];
}

/** An `ApiListing` converted for cards, search results and vehicle pages. */
export interface CarListing extends SharedListingFields {
  id: string;
  title?: string;
  make: string;
  model: string;
  variant: string;
  year: number | null;
  /** In pounds. */
  price: number | null;
  mileage: number | null;
  fuelType: string;
  transmission: string;
  category: string;
  /**
   * The mapper sets "Used" for each listing. The value that was sent is in `conditionRaw`.
   */
  condition: string;
  /**
   * This and the other `Raw` fields keep the code as sent, beside the label made for display. Use
   * them where the code matters, for example to prefill a form, because a label may cover several
   * codes: "HGV_TIPPER" has the category "HGV".
   */
  bodyTypeRaw: string | null;
  fuelTypeRaw: string | null;
  transmissionRaw: string | null;
  conditionRaw: string | null;
  colour: string;
  /**
   * For this and the next two fields 0 stands for a missing value, so check for 0 before showing
   * them as measurements.
   */
  bhp: number;
  zeroToSixty: number;
  topSpeed: number;
  location: string;
  dealer: string;
  images: string[];
  isFeatured: boolean;
  /**
   * The mapper sets this to `false` for each listing, whatever was sent.
   */
  isNew: boolean;
  description?: string;
  /**
   * `undefined` if no array was sent, unlike `images`, which becomes an empty array.
   */
  features?: string[];
  seller?: ListingSeller;
  isDepartedSale: boolean;
  isImported: boolean;
  listingType: ListingType | null;
  deliveryAvailable: boolean;
  motHistory: unknown[] | null;
  motExpiry: string | null;
  /**
   * The lower bound if the number is open-ended: "5+" becomes 5, and the plus sign is lost.
   */
  owners: number | null;
  /**
   * Read straight from the dealer profile, so it is set even when `seller` is `undefined` for lack
   * of an `id`.
   */
  isSellerVerified: boolean;
  totalSales: number | null;
  viewCount: number;
  status?: ListingStatus;
}

/**
 * Tries the company name, then the person's name. `||` is used instead of `??` so that an empty
 * name also moves on to the next choice: an empty company name with the first name "Jo" gives
 * "Jo".
 */
export const sellerName = (seller: ApiSeller | Nullish): string =>
  textFrom(seller?.dealerProfile?.companyName) || getFullName(seller) || 'Private Seller';

function mapSeller(seller: ApiSeller | Nullish): ListingSeller | undefined {
  // An empty `id` counts as missing too. The caller then gets `undefined` instead of a seller that
  // can't be identified.
  if (!seller?.id) return undefined;
  // Either profile may be `null` or absent, for example for a private seller, which is why the
  // reads below use `?.`.
  const { dealerProfile: dealer, sellerProfile: profile } = seller;
  // Flags are compared with `true`, so a truthy text can't switch one on. A reviewer without a
  // name is shown as "Buyer" with the initial "B", and `getPersonInitials` is called only once a
  // name is known to exist. Ratings and dates of reviews are passed on as sent.
  return {
    id: seller.id,
    profileImage: seller.profileImage ?? null,
    memberSince: seller.createdAt ?? null,
    isVerifiedDealer: dealer?.isVerified === true,
    companyName: textFrom(dealer?.companyName),
    financeOffered: dealer?.financeOffered === true,
    warrantyOffered: dealer?.warrantyOffered === true,
    description: textFrom(dealer?.description),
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
      reviewerName: getFullName(reviewer) || 'Buyer',
      reviewerInitials: getFullName(reviewer) ? getPersonInitials(reviewer) : 'B',
      reviewerImage: reviewer?.profileImage ?? null,
    })),
  };
}

/**
 * An empty text is still a text and is returned as it is. A fallback after `??` therefore applies
 * to `null` and to wrong types, but not to "". In `toStringArray` the result is tested for truth
 * instead, so empty entries are dropped there.
 */
const toStringOrNull = (value: unknown): string | null => (typeof value === 'string' ? value : null);

/** Keeps only non-empty texts. Returns `undefined` if the value isn't an array. */
export const toStringArray = (value: unknown): string[] | undefined =>
  Array.isArray(value) ? value.filter((text) => toStringOrNull(text)) : undefined;

/**
 * Expects a listing object, not `null`, but copes with any field missing from it except `id`,
 * which is copied unchecked. Where `??` sets the fallback, a real 0 or `false` is kept; with `||`,
 * a mileage of 0 would turn into `null`.
 */
export function mapApiListingToCarListing(listing: ApiListing): CarListing {
  const { seller } = listing;
  // `numberFrom` is used where a number may come as text: a price of "12495.50" becomes 12495.5.
  // Other numbers, such as `year` and `mileage`, are passed on without conversion. A missing
  // `owners` becomes the text "undefined", which `parseInt` reads as `NaN`, and `numberFrom` turns
  // that into `null`.
  return {
    id: listing.id,
    title: toStringOrNull(listing.title) ?? undefined,
    make: toStringOrNull(listing.make) ?? 'Unknown',
    model: toStringOrNull(listing.model) ?? 'Unknown',
    variant: toStringOrNull(listing.variant) ?? '',
    year: listing.year ?? null,
    price: numberFrom(listing.price),
    mileage: listing.mileage ?? null,
    fuelType: mapFuelType(listing.fuelType),
    transmission: formatTransmission(listing.transmission),
    category: mapCategory(listing.bodyType),
    condition: 'Used',
    bodyTypeRaw: toStringOrNull(listing.bodyType),
    fuelTypeRaw: toStringOrNull(listing.fuelType),
    transmissionRaw: toStringOrNull(listing.transmission),
    conditionRaw: toStringOrNull(listing.condition),
    vehicleType: toStringOrNull(listing.vehicleType),
    vrm: toStringOrNull(listing.vrm),
    ulezCompliant: listing.ulezCompliant ?? null,
    euroStandard: toStringOrNull(listing.euroStandard),
    colour: toStringOrNull(listing.color) ?? 'Unknown',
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
    location: toStringOrNull(listing.location) ?? '',
    latitude: listing.latitude ?? null,
    longitude: listing.longitude ?? null,
    dealer: sellerName(seller),
    images: toStringArray(listing.images) ?? [],
    isFeatured: listing.isFeatured ?? false,
    isNew: false,
    description: toStringOrNull(listing.description) ?? undefined,
    features: toStringArray(listing.features),
    seller: mapSeller(seller),
    isDepartedSale: listing.isDepartedSale ?? false,
    exteriorGrade: listing.exteriorGrade ?? null,
    isImported: listing.isImported ?? false,
    importedFromUrl: listing.importedFromUrl ?? null,
    importedSource: toStringOrNull(listing.importedSource),
    linkedListingId: listing.linkedListingId ?? null,
    linkedListing: listing.linkedListing ?? null,
    listingType: listing.type ?? listing.listingType ?? null,
    auction: listing.auction ?? null,
    deliveryAvailable: listing.deliveryAvailable ?? false,
    deliveryMaxMiles: listing.deliveryMaxMiles ?? null,
    deliveryPricePerMile: numberFrom(listing.deliveryPricePerMile),
    bannerLabel: toStringOrNull(listing.bannerLabel),
    videoUrls: toStringArray(listing.videoUrls) ?? null,
    badgeTier: listing.badgeTier ?? null,
    motHistory: Array.isArray(listing.motHistory) ? listing.motHistory : null,
    officialVehicleData: listing.officialVehicleData ?? null,
    firstUsedDate: listing.firstUsedDate ?? null,
    dateOfLastV5CIssued: listing.dateOfLastV5CIssued ?? null,
    markedForExport: listing.markedForExport ?? null,
    numberOfKeys: listing.numberOfKeys ?? null,
    driveType: toStringOrNull(listing.driveType),
    motStatus: toStringOrNull(listing.motStatus),
    motExpiry: toStringOrNull(listing.motExpiryDate),
    taxStatus: toStringOrNull(listing.taxStatus),
    taxDueDate: toStringOrNull(listing.taxDueDate),
    // `listing.owners` may be "5+".
    owners: numberFrom(Number.parseInt(`${listing.owners}`, 10)),
    serviceHistory: toStringOrNull(listing.serviceHistory),
    mechanicalIssues: toStringOrNull(listing.mechanicalIssues),
    electricalIssues: toStringOrNull(listing.electricalIssues),
    writeOffCategory: toStringOrNull(listing.writeOffCategory) as CarListing['writeOffCategory'],
    stolenRecovered: listing.stolenRecovered ?? null,
    hasOutstandingFinance: listing.hasOutstandingFinance ?? null,
    wheelplan: toStringOrNull(listing.wheelplan),
    typeApproval: toStringOrNull(listing.typeApproval),
    monthOfFirstRegistration: toStringOrNull(listing.monthOfFirstRegistration),
    isSellerVerified: seller?.dealerProfile?.isVerified === true,
    totalSales: seller?.sellerProfile?.totalSales ?? null,
    viewCount: listing.viewCount ?? 0,
    status: listing.status ?? undefined,
  };
}
