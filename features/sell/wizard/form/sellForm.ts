import type { BadgeTier, ListingType } from '@/data/listings/apiListing';
import type { MotTestRecord, VehicleLookupResult } from '@/data/listings/vehicleLookup';
import type { VehicleValuation } from '@/features/sell/valuation/vehicleValuation';
import type { DamageEntry } from './damageEntries';

export type VehicleType = 'CAR' | 'HGV' | 'MOTORCYCLE';

/**
 * Everything that a seller says about a vehicle and its sale. Texts stand as they were typed or picked, figures too; an
 * empty text isn't filled in yet, and null isn't answered yet. `fieldTable` says what becomes of each field.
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

  /** What the official registers say. */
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
  /** The picked answer, and the seller's own words where it is "Other". */
  departedRelSelect: string;
  departedRelOther: string;

  writeOffCat: string;
  stolenRecovered: boolean | null;
  outstandingFinance: boolean | null;
  isLegalKeeper: boolean | null;
  notOwnerRelSelect: string;
  notOwnerRelOther: string;
  declAcknowledged: boolean;

  /** In the order in which buyers see them, the cover first. Each address tells the photo's group. */
  images: string[];
  damageRecords: DamageEntry[];
  videoUrls: string[];

  /** The asking price, or at auction the market value. */
  price: string;
  priceMin: string;
  bannerLabel: string;
  deliveryAvailable: boolean;
  deliveryMaxMiles: string;
  deliveryPricePerMile: string;

  auctionStartMode: 'NOW' | 'SCHEDULED';
  /** "YYYY-MM-DD HH:MM" */
  auctionStartDate: string;
  reservePrice: string;
  /** Follows from the price. */
  startingBid: string;
  minIncrement: string;
  buyItNowPrice: string;
}

export type SellFieldName = keyof SellForm;

/** What the page before the wizard has found out already. */
export interface SellCarFlowPrefill extends VehicleLookupResult {
  valuation?: VehicleValuation;
}

export interface SellCarFlowParams {
  /** Edits this listing, or lists an auction's vehicle for retail where `listingType` says so. */
  listingId?: string;
  listingType?: ListingType;
  badgeTier?: string;
  prefill?: SellCarFlowPrefill;
}
