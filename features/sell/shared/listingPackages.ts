/*
 * Defines the listing packages on offer and decides which of them a vehicle can have.
 * `getAvailablePackages` filters the list by listing type and shortens it for caravans, and
 * `getAvailableTier` uses that result to replace a tier the vehicle can't have. The order of the
 * list therefore affects behaviour, not just display.
 */
import { formatPounds } from '@/core/formats';
import type { BadgeTier, ListingType } from '@/data/listings/apiListing';
import { LISTING_FEE_BY_TIER, PRICING } from '@/data/pricing';
import { Colors } from '@/ui/colors';

export interface ListingPackage {
  id: BadgeTier;
  label: string;
  price: string;
  subtitle: string;
  listingType: ListingType;
  features: readonly string[];
  accent: string;
}

const formatFee = (tier: BadgeTier) => formatPounds(LISTING_FEE_BY_TIER[tier]);

/**
 * Within a listing type, keep the cheapest package first: caravans get only that one, and it is
 * the fallback in `getAvailableTier`.
 */
const LISTING_PACKAGES: readonly ListingPackage[] = [
  {
    id: 'FREE',
    label: 'Auction',
    price: 'Free',
    subtitle: '£0 seller listing fee',
    listingType: 'AUCTION',
    features: ['24-hour auction', 'Verified Traders can bid', '£100 seller reward after approved handover'],
    accent: Colors.warning,
  },
  {
    id: 'BASIC',
    label: PRICING.listing.basic.label,
    price: formatFee('BASIC'),
    subtitle: 'One-off · advertised until sold',
    listingType: 'CLASSIFIED',
    features: ['Public marketplace listing', 'Offer range system', 'Vehicle history check optional'],
    accent: Colors.white,
  },
  {
    id: 'STANDARD',
    label: PRICING.listing.standard.label,
    price: formatFee('STANDARD'),
    subtitle: 'Vehicle history report included',
    listingType: 'CLASSIFIED',
    features: ['Everything in Basic', 'Vehicle history report included', 'Standard package badge'],
    accent: Colors.infoBlue,
  },
  {
    id: 'PREMIUM',
    label: PRICING.listing.premium.label,
    price: formatFee('PREMIUM'),
    subtitle: 'Vehicle history report + 28-day Featured Boost included',
    listingType: 'CLASSIFIED',
    features: [
      'Everything in Standard, including a vehicle history report',
      'Premium listing badge and presentation',
      'Featured Boost included for 28 days',
    ],
    accent: Colors.warning,
  },
];

/**
 * The cast relies on every `BadgeTier` having an entry in the list.
 */
export const getPackage = (tier: BadgeTier) =>
  LISTING_PACKAGES.find(({ id }) => id === tier) as ListingPackage;

interface PackagedVehicle {
  listingType: ListingType;
  bodyType?: string | null;
}

/** The cheapest package is first. Caravans only get that one, as they can't have a vehicle history report. */
export const getAvailablePackages = ({ listingType, bodyType }: PackagedVehicle): ListingPackage[] =>
  LISTING_PACKAGES.filter((listingPackage) => listingPackage.listingType === listingType).slice(
    0,
    bodyType === 'CARAVAN' ? 1 : undefined,
  );

/**
 * Keeps the chosen tier if it is available, and otherwise takes the first one that is. A
 * classified caravan with `PREMIUM` gets `BASIC`, and a vehicle switched to `AUCTION` with `BASIC`
 * gets `FREE`. The final `BASIC` only applies if no package has the listing type.
 */
export function getAvailableTier(vehicle: PackagedVehicle & { badgeTier: BadgeTier }): BadgeTier {
  const availableTiers = getAvailablePackages(vehicle).map(({ id }) => id);
  return availableTiers.includes(vehicle.badgeTier) ? vehicle.badgeTier : (availableTiers[0] ?? 'BASIC');
}
