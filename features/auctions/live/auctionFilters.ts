/*
 * Defines the auction filters and decides which auctions match them, how many are active and how
 * results are ordered. These are pure functions without shared mutable state. A filter at its
 * initial value excludes nothing, and an auction must pass each filter that is set. Names and
 * codes are compared after `normalizeText`, so case, spaces, hyphens and underscores make no
 * difference.
 */
import { parseAmount } from '@/core/formats';
import { getCurrentPrice, type LiveAuctionItem } from './liveAuctionItem';

/** Texts are stored as typed. An empty text or list means that there is no such filter. */
export interface AuctionFilters {
  makes: string[];
  model: string;
  /** Codes such as "SEDAN". */
  bodyTypes: string[];
  fuelTypes: string[];
  transmissions: string[];
  minYear: string;
  maxYear: string;
  maxMileage: string;
  minBid: string;
  maxBid: string;
  location: string;
  deliveryAvailable: boolean;
  sortBy: AuctionOrder;
}

/**
 * Derived from the options, so a new option fails type checking until `sortValues` has an entry
 * for it.
 */
type AuctionOrder = (typeof AUCTION_SORT_OPTIONS)[number]['value'];

export const AUCTION_SORT_OPTIONS = [
  { value: 'ending_soon', label: 'Ending soonest' },
  { value: 'newest', label: 'Newest listed' },
  { value: 'bid_low', label: 'Price: low to high' },
  { value: 'bid_high', label: 'Price: high to low' },
] as const;

export const INITIAL_AUCTION_FILTERS: AuctionFilters = {
  makes: [],
  model: '',
  bodyTypes: [],
  fuelTypes: [],
  transmissions: [],
  minYear: '',
  maxYear: '',
  maxMileage: '',
  minBid: '',
  maxBid: '',
  location: '',
  deliveryAvailable: false,
  sortBy: 'ending_soon',
};

const countTrue = (...groups: boolean[]) => groups.filter(Boolean).length;

/** Counts the filters under "More auction filters". */
export const countMoreAuctionFilters = (filters: AuctionFilters): number =>
  countTrue(
    filters.minYear !== '' || filters.maxYear !== '',
    filters.maxMileage !== '',
    filters.location.trim() !== '',
    filters.deliveryAvailable,
  );

/** A minimum and maximum count as one filter. The sort order doesn't count. */
export const countActiveAuctionFilters = (filters: AuctionFilters): number =>
  countMoreAuctionFilters(filters) +
  countTrue(
    filters.makes.length > 0,
    filters.model.trim() !== '',
    filters.bodyTypes.length > 0,
    filters.fuelTypes.length > 0,
    filters.transmissions.length > 0,
    filters.minBid !== '' || filters.maxBid !== '',
  );

/** Returns the same text for "Plug-in Hybrid" and "PLUGIN_HYBRID". */
const normalizeText = (text: string | null) => (text ?? '').toLowerCase().replace(/[\s_-]+/g, '');

/**
 * Nothing chosen lets any value pass. Otherwise the whole texts must be equal: "Automatic" doesn't
 * match "SEMI_AUTOMATIC".
 */
const matchesAny = (chosen: readonly string[], value: string | null) =>
  chosen.length === 0 || chosen.some((one) => normalizeText(one) === normalizeText(value));

/** "Hybrid" also matches "Plug-in Hybrid". */
const matchesFuel = (chosen: readonly string[], fuel: string) =>
  chosen.length === 0 || chosen.some((fuelType) => normalizeText(fuel).endsWith(normalizeText(fuelType)));

/**
 * Both limits are inclusive, and a limit without a readable amount is open. A missing figure
 * counts as 0, so a car without a year fails a minimum of 1990 but passes a maximum of 2017.
 */
const isWithin = (figure: number | null, min: string, max: string) =>
  (figure ?? 0) >= (parseAmount(min) ?? Number.NEGATIVE_INFINITY) &&
  (figure ?? 0) <= (parseAmount(max) ?? Number.POSITIVE_INFINITY);

/** `bid` is the amount that is compared with `minBid` and `maxBid`. */
export const matchesAuctionFilters = (item: LiveAuctionItem, filters: AuctionFilters, bid = 0): boolean =>
  matchesAny(filters.makes, item.make) &&
  normalizeText(item.model).includes(normalizeText(filters.model)) &&
  matchesAny(filters.bodyTypes, item.bodyTypeRaw ?? item.category) &&
  matchesFuel(filters.fuelTypes, item.fuelType) &&
  matchesAny(filters.transmissions, item.transmission) &&
  isWithin(item.year, filters.minYear, filters.maxYear) &&
  isWithin(item.mileage, '', filters.maxMileage) &&
  isWithin(bid, filters.minBid, filters.maxBid) &&
  normalizeText(item.location).includes(normalizeText(filters.location)) &&
  (item.deliveryAvailable || !filters.deliveryAvailable);

/**
 * `Date.parse` returns NaN for a missing or unreadable time. It becomes 0 here, because NaN would
 * break the comparison.
 */
const toTimestamp = (time: string | undefined) => Date.parse(time ?? '') || 0;

/**
 * Lower values come first, so descending orders are negated.
 */
const sortValues: Record<AuctionOrder, (item: LiveAuctionItem) => number> = {
  // A missing time moves to the end. `Infinity` wouldn't do, because the difference between two
  // such lots would be NaN.
  ending_soon: ({ endsAt }) => toTimestamp(endsAt) || Number.MAX_SAFE_INTEGER,
  // A missing time stays at 0, above the negated timestamps of real listings, so it comes last.
  newest: ({ createdAt }) => -toTimestamp(createdAt),
  bid_low: getCurrentPrice,
  bid_high: (item) => -getCurrentPrice(item),
};

/**
 * Returns a comparator for `sort` or `toSorted`. Equal values give 0, which leaves those lots in
 * their existing order.
 */
export const compareAuctions =
  (sortBy: AuctionOrder) =>
  (one: LiveAuctionItem, other: LiveAuctionItem): number =>
    sortValues[sortBy](one) - sortValues[sortBy](other);
