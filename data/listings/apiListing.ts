/**
 * Describes a vehicle listing in the form in which the mapper in `carListing.ts` receives it. The
 * types exist only at compile time, so a value can still arrive with another type, and the mapper
 * checks many of them again. `ApiListing` takes the shared fields as a `Partial`, so each may be
 * absent or `null`. `CarListing` extends the same interface without `Partial`, so the compiler
 * demands a value or `null` for each field there. A field added to `SharedListingFields` therefore
 * has to be filled in by the mapper as well.
 */
export type ListingType = 'CLASSIFIED' | 'AUCTION';
export type BadgeTier = 'FREE' | 'BASIC' | 'STANDARD' | 'PREMIUM';
export type ListingStatus =
  'DRAFT' | 'PENDING_REVIEW' | 'ACTIVE' | 'OFFER_ACCEPTED' | 'SOLD' | 'WITHDRAWN' | 'REJECTED';
/**
 * Not exported, so other files reach it through a field type, such as
 * `CarListing['writeOffCategory']`.
 */
type WriteOffCategory = 'NONE' | 'CAT_A' | 'CAT_B' | 'CAT_C' | 'CAT_D' | 'CAT_N' | 'CAT_S';

/**
 * The mapper hands this object on unchanged. Amounts that arrive as text are still text in
 * `CarListing.auction`, so convert them before calculating or comparing.
 */
export interface ListingAuctionSummary {
  id: string;
  status: string;
  startTime?: string;
  endTime?: string;
  startingBid?: number | string;
  hasBids?: boolean;
  currentBid?: number | string | null;
  reserveMet?: boolean;
  buyItNowPrice?: number | string | null;
}

/**
 * Shared by sellers and reviewers. Either name may be missing, so code that shows a name needs a
 * fallback.
 */
interface ApiUser {
  firstName?: string | null;
  lastName?: string | null;
  profileImage?: string | null;
}

interface ApiReview {
  id: string;
  rating: number;
  comment?: string | null;
  createdAt: string;
  reviewer?: ApiUser | null;
}

/**
 * The `id` is optional, and its absence matters: the mapper then leaves out the seller object, but
 * still works out the seller's name and verified state.
 */
export interface ApiSeller extends ApiUser {
  id?: string;
  createdAt?: string | null;
  dealerProfile?: {
    companyName?: string | null;
    /**
     * Counts only when it is exactly `true`. The text "true" leaves the seller unverified.
     */
    isVerified?: boolean;
    financeOffered?: boolean;
    warrantyOffered?: boolean;
    description?: string | null;
    website?: string | null;
    businessAddress?: string | null;
  } | null;
  sellerProfile?: {
    id?: string;
    reliabilityScore?: number | null;
    responseRate?: number | null;
    totalSales?: number | null;
    reviews?: ApiReview[] | null;
  } | null;
  _count?: { listings?: number } | null;
}

/** Fields that `CarListing` takes over from `ApiListing`, with `null` for missing values. */
export interface SharedListingFields {
  /** "CAR", "MOTORCYCLE" or "HGV" */
  vehicleType: string | null;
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
   * Stays in the `ApiListing` form even inside a `CarListing`. Run it through the mapper before
   * using it where a `CarListing` is expected.
   */
  linkedListing: ApiListing | null;
  auction: ListingAuctionSummary | null;
  deliveryMaxMiles: number | null;
  /**
   * Declared as a number, but it may arrive as text such as "1.25", so the mapper converts it.
   */
  deliveryPricePerMile: number | null;
  bannerLabel: string | null;
  videoUrls: string[] | null;
  badgeTier: BadgeTier | null;
  officialVehicleData: Record<string, unknown> | null;
  firstUsedDate: string | null;
  dateOfLastV5CIssued: string | null;
  markedForExport: boolean | null;
  /**
   * Passed on as sent, unlike `owners`, so readers must handle both numbers and text.
   */
  numberOfKeys: number | string | null;
  driveType: string | null;
  motStatus: string | null;
  taxStatus: string | null;
  taxDueDate: string | null;
  serviceHistory: string | null;
  mechanicalIssues: string | null;
  electricalIssues: string | null;
  writeOffCategory: WriteOffCategory | null;
  stolenRecovered: boolean | null;
  hasOutstandingFinance: boolean | null;
  wheelplan: string | null;
  typeApproval: string | null;
  monthOfFirstRegistration: string | null;
}

/**
 * Only `id` is required. A listing with nothing else still maps to a complete `CarListing` with
 * neutral values.
 */
export interface ApiListing extends Partial<SharedListingFields> {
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
   * Takes precedence over `listingType`, which is read only if this is `null` or absent.
   */
  type?: ListingType | null;
  listingType?: ListingType | null;
  deliveryAvailable?: boolean | null;
  /**
   * Its form isn't known here. The mapper accepts an array and turns anything else, such as `{}`,
   * into `null`.
   */
  motHistory?: unknown;
  motExpiryDate?: string | null;
  /**
   * May be open-ended text such as "5+", from which the mapper keeps the leading number.
   */
  owners?: number | string | null;
  vin?: string | null;
  isLegalRegisteredKeeper?: boolean | null;
  /** The seller's relationship to the registered keeper, if that is someone else. */
  notOwnerRelationship?: string | null;
  viewCount?: number | null;
  status?: ListingStatus | null;
  slug?: string | null;
  registrationNumber?: string | null;
  createdAt?: string | null;
  rejectionReason?: string | null;
  _count?: { bids?: number; leads?: number; offers?: number } | null;
}
