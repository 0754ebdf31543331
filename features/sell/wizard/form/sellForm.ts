import type { BadgeTier, ListingType } from '@/data/listings/apiListing';
import type { MotTestRecord, VehicleLookupResult } from '@/data/listings/vehicleLookup';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import type { DamageEntry } from './damageEntries';

export type VehicleType = 'CAR' | 'HGV' | 'MOTORCYCLE';

/**
 * Numbers are stored as text, which may contain units and separators, such as "45,000 miles". Empty text and
 * `null` mean that there is no answer. See `SELL_FIELDS` for the rules of each field.
 */
export interface SellForm {
  listingType: ListingType;
  badgeTier: BadgeTier;

  vehicleType: VehicleType;
  bodyType: string;
  /** Letters and digits only. */
  vrm: string;
  vin: string;
  make: string;
  model: string;
  year: string;
  variant: string;
  driveType: string;
  mileage: string;
  color: string;
  fuelType: string;
  transmission: string;
  engineSize: string;
  bhp: string;
  doors: string;
  seats: string;

  zeroTo60Mph: string;
  topSpeedMph: string;
  torqueNm: string;
  combinedMpg: string;
  extraUrbanMpg: string;
  ulezCompliant: boolean | null;
  euroStandard: string;
  co2Emissions: string;
  features: string[];

  /** A lookup can fill in this field and those up to `officialVehicleData` from the DVLA and MOT databases. */
  motStatus: string;
  motExpiryDate: string;
  taxStatus: string;
  taxDueDate: string;
  monthOfFirstRegistration: string;
  firstUsedDate: string;
  dateOfLastV5CIssued: string;
  wheelplan: string;
  typeApproval: string;
  markedForExport: boolean | null;
  motHistory: MotTestRecord[];
  officialVehicleData: Record<string, unknown> | null;

  title: string;
  description: string;
  location: string;

  condition: string;
  owners: string;
  serviceHistory: string;
  numberOfKeys: string;
  mechanicalIssues: string;
  electricalIssues: string;
  isImported: boolean;
  isDepartedSale: boolean;
  /** The chosen option. If it is "Other", `departedRelOther` contains the seller's own text. */
  departedRelSelect: string;
  departedRelOther: string;

  writeOffCat: string;
  stolenRecovered: boolean | null;
  outstandingFinance: boolean | null;
  isLegalKeeper: boolean | null;
  notOwnerRelSelect: string;
  notOwnerRelOther: string;
  declAcknowledged: boolean;

  /** URLs in the order that buyers see, the cover first. A `#vl-photo=…` fragment may store the category. */
  images: string[];
  damageRecords: DamageEntry[];
  videoUrls: string[];

  /** The asking price, or the market value for an auction. */
  price: string;
  priceMin: string;
  bannerLabel: string;
  deliveryAvailable: boolean;
  deliveryMaxMiles: string;
  deliveryPricePerMile: string;

  auctionStartMode: 'NOW' | 'SCHEDULED';
  /** "YYYY-MM-DD HH:MM" in the device's time zone. */
  auctionStartDate: string;
  reservePrice: string;
  /** For auctions, calculated from `price`. */
  startingBid: string;
  minIncrement: string;
  buyItNowPrice: string;
}

export type SellFieldName = keyof SellForm;

/** The vehicle's details from the previous screen. */
export interface SellCarFlowPrefill extends VehicleLookupResult {
  valuation?: VehicleValuation;
}

export interface SellCarFlowParams {
  /**
   * Opens this listing for editing. With the `listingType` "CLASSIFIED", an auction listing opens as a new
   * retail listing for the same vehicle instead.
   */
  listingId?: string;
  listingType?: ListingType;
  badgeTier?: string;
  prefill?: SellCarFlowPrefill;
}
