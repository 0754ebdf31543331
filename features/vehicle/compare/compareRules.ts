import { formatMileage, formatPounds, replaceUnderscores } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { FUEL_TYPE_LABELS, ifSpecified, TRANSMISSION_LABELS } from '@/data/listings/vehicleCodes';
import { getNativeListingPrice } from '@/features/vehicle/shared/cards/listingPriceRules';
import type { IconName } from '@/ui/icons';

/** A vehicle in its place, or a place that is still free. */
export type Slot = CarListing | null;

type Figure = (vehicle: CarListing) => number | null;
type Mode = 'lowest' | 'highest';

interface BestRule {
  of: Figure;
  wins: Mode;
}

interface CompareRow {
  label: string;
  shows: (vehicle: CarListing) => string;
  best?: BestRule;
}

interface CompareSection {
  title: string;
  icon: IconName;
  rows: readonly CompareRow[];
}

const MISSING = '—';
/** Listings from other sites may bring a stand-in for a photo. */
const PLACEHOLDER_IMAGES = 'placehold.co';

/** The first place whose vehicle has the best figure. One whose figure isn't known can't win. */
export function getBestIndex(slots: readonly Slot[], figure: Figure, mode: Mode = 'lowest'): number | null {
  const figures = slots.map((vehicle) => (vehicle ? figure(vehicle) : null));
  const known = figures.filter((value) => typeof value === 'number' && Number.isFinite(value)) as number[];
  const best = mode === 'lowest' ? Math.min(...known) : Math.max(...known);
  return known.length > 0 ? figures.indexOf(best) : null;
}

export const photo = ({ images }: CarListing): string | null =>
  images.find((url) => !url.includes(PLACEHOLDER_IMAGES)) ?? null;

const value = (figure: number | null, suffix = '') => (figure === null ? MISSING : `${figure}${suffix}`);
const words = (text: string | null | undefined) => {
  const told = ifSpecified(text);
  return told ? replaceUnderscores(told) : MISSING;
};
const labelled = (labels: Record<string, string>, code: string | null, text: string) =>
  code ? (labels[code] ?? code) : words(text);

/** What somebody pays who takes the vehicle. Bids don't say that yet. */
const price: Figure = (vehicle) => (vehicle.listingType === 'AUCTION' ? null : vehicle.price || null);
/** Lists hold 0 where the power isn't known. */
const power: Figure = ({ bhp }) => bhp || null;
const mileage: Figure = (vehicle) => vehicle.mileage;
const year: Figure = (vehicle) => vehicle.year || null;

/** What a vehicle costs, and for an auction what kind of bid that is. */
export function shownPrice(vehicle: CarListing): { amount: string; bid?: string } {
  if (vehicle.listingType !== 'AUCTION') return { amount: formatPounds(price(vehicle), 'asGiven') };
  const { amount, label } = getNativeListingPrice(vehicle);
  return amount.startsWith('£') ? { amount, bid: label } : { amount: 'At auction' };
}

export function formatVehiclePrice(vehicle: CarListing): string {
  const { amount, bid } = shownPrice(vehicle);
  return bid ? `${bid} ${amount}` : amount;
}

export const COMPARE_SECTIONS: readonly CompareSection[] = [
  {
    title: 'Key Details',
    icon: 'ribbon-outline',
    rows: [
      { label: 'Make', shows: ({ make }) => words(make) },
      { label: 'Model', shows: ({ model }) => words(model) },
      { label: 'Year', shows: (vehicle) => value(year(vehicle)), best: { of: year, wins: 'highest' } },
      {
        label: 'Mileage',
        shows: (vehicle) => formatMileage(vehicle.mileage),
        best: { of: mileage, wins: 'lowest' },
      },
      { label: 'Price', shows: formatVehiclePrice, best: { of: price, wins: 'lowest' } },
      { label: 'Condition', shows: ({ condition }) => words(condition) },
    ],
  },
  {
    title: 'Engine & Performance',
    icon: 'flash-outline',
    rows: [
      {
        label: 'Fuel Type',
        shows: ({ fuelTypeRaw, fuelType }) => labelled(FUEL_TYPE_LABELS, fuelTypeRaw, fuelType),
      },
      {
        label: 'Transmission',
        shows: ({ transmissionRaw, transmission }) =>
          labelled(TRANSMISSION_LABELS, transmissionRaw, transmission),
      },
      {
        label: 'Engine Size',
        shows: ({ engineSize }) => value(engineSize, ' cc'),
        best: { of: ({ engineSize }) => engineSize, wins: 'highest' },
      },
      {
        label: 'Power (BHP)',
        shows: (vehicle) => value(power(vehicle), ' bhp'),
        best: { of: power, wins: 'highest' },
      },
      {
        label: 'CO₂ Emissions',
        shows: ({ co2Emissions }) => value(co2Emissions, ' g/km'),
        best: { of: ({ co2Emissions }) => co2Emissions, wins: 'lowest' },
      },
    ],
  },
  {
    title: 'Dimensions & Style',
    icon: 'color-palette-outline',
    rows: [
      { label: 'Body Type', shows: ({ category }) => words(category) },
      { label: 'Colour', shows: ({ colour }) => words(colour) },
      { label: 'Doors', shows: ({ doors }) => value(doors) },
      {
        label: 'Seats',
        shows: ({ seats }) => value(seats),
        best: { of: ({ seats }) => seats, wins: 'highest' },
      },
    ],
  },
];

const COMPARE_BADGES: readonly (BestRule & { label: string })[] = [
  { label: 'Best Price', of: price, wins: 'lowest' },
  { label: 'Lowest Miles', of: mileage, wins: 'lowest' },
  { label: 'Most Power', of: power, wins: 'highest' },
  { label: 'Newest', of: year, wins: 'highest' },
];

export const badgesOf = (slots: readonly Slot[], index: number): string[] =>
  COMPARE_BADGES.filter(({ of, wins }) => getBestIndex(slots, of, wins) === index).map(({ label }) => label);
