/*
 * Describes the packages for sale and decides which one a form gets. `packagesFor` narrows the
 * list by selling method and, for caravans, to its first entry. `packageFor` then checks the
 * form's tier against that result.
 */
import type { BadgeTier, ListingType } from '@/data/listings/apiListing';
import { Colors } from '@/ui/colors';
import type { SellForm } from './sellForm';

export interface ListingPackage {
  id: BadgeTier;
  label: string;
  /**
   * The text shown for `fee`. Nothing derives one from the other, so change both together: "£10"
   * belongs to 10.
   */
  price: string;
  /** What is charged for it, in pounds. */
  fee: number;
  sub: string;
  listingType: ListingType;
  features: readonly string[];
  accent: string;
}

/**
 * Keep the entries of a listing type in ascending order, because the first one serves as the
 * smallest package.
 */
export const LISTING_PACKAGES: readonly ListingPackage[] = [
  {
    id: 'FREE',
    label: 'Auction',
    price: 'Free',
    fee: 0,
    sub: '£0 seller listing fee',
    listingType: 'AUCTION',
    features: ['24-hour auction', 'Verified Traders can bid', '£100 seller reward after approved handover'],
    accent: Colors.warning,
  },
  {
    id: 'BASIC',
    label: 'Basic',
    price: '£1',
    fee: 1,
    sub: 'One-off · advertised until sold',
    listingType: 'CLASSIFIED',
    features: ['Public marketplace listing', 'Offer range system', 'Vehicle history check optional'],
    accent: Colors.white,
  },
  {
    id: 'STANDARD',
    label: 'Standard',
    price: '£10',
    fee: 10,
    sub: 'Vehicle history report included',
    listingType: 'CLASSIFIED',
    features: ['Everything in Basic', 'Vehicle history report included', 'Standard package badge'],
    accent: Colors.infoBlue,
  },
  {
    id: 'PREMIUM',
    label: 'Premium',
    price: '£25',
    fee: 25,
    sub: 'Vehicle history report + 28-day Featured Boost included',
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
 * The cast removes the `undefined` that `find` can return, so each tier needs an entry in the
 * list.
 */
export const packageOf = (tier: BadgeTier) =>
  LISTING_PACKAGES.find(({ id }) => id === tier) as ListingPackage;

/** The packages that this vehicle can have, the smallest first. Caravans have no history report to include. */
export const packagesFor = ({
  listingType,
  bodyType,
}: Pick<SellForm, 'listingType' | 'bodyType'>): ListingPackage[] =>
  LISTING_PACKAGES.filter((offer) => offer.listingType === listingType).slice(
    0,
    bodyType === 'CARAVAN' ? 1 : undefined,
  );

/** The wanted package, or the smallest where the vehicle can't have that one. */
export function packageFor(form: SellForm): BadgeTier {
  const offered = packagesFor(form).map(({ id }) => id);
  // A classified caravan with STANDARD is offered only BASIC and gets that. An auction with
  // PREMIUM gets FREE. The final BASIC covers a listing type without packages.
  return offered.includes(form.badgeTier) ? form.badgeTier : (offered[0] ?? 'BASIC');
}
