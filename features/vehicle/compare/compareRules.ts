import { formatMileage, formatPounds, replaceUnderscores } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { FUEL_TYPE_LABELS, ifSpecified, TRANSMISSION_LABELS } from '@/data/listings/vehicleCodes';
import { getNativeListingPrice } from '@/features/vehicle/shared/cards/listingPriceRules';
import type { IconName } from '@/ui/icons';

/** `null` for a free slot. */
export type Slot = CarListing | null;

type GetNumber = (vehicle: CarListing) => number | null;
type BestMode = 'lowest' | 'highest';

interface BestRule {
  getValue: GetNumber;
  mode: BestMode;
}

interface CompareRow {
  label: string;
  format: (vehicle: CarListing) => string;
  best?: BestRule;
}

interface CompareSection {
  title: string;
  icon: IconName;
  rows: readonly CompareRow[];
}

const MISSING = '—';
/** A website with placeholder images, which some listings contain. */
const PLACEHOLDER_IMAGES = 'placehold.co';

/** Returns the index of the first slot with the best value, or `null` if no value is known. */
export function getBestIndex(
  slots: readonly Slot[],
  getValue: GetNumber,
  mode: BestMode = 'lowest',
): number | null {
  const figures = slots.map((vehicle) => (vehicle ? getValue(vehicle) : null));
  const known = figures.filter((value) => typeof value === 'number' && Number.isFinite(value)) as number[];
  const best = mode === 'lowest' ? Math.min(...known) : Math.max(...known);
  return known.length > 0 ? figures.indexOf(best) : null;
}

export const getPhoto = ({ images }: CarListing): string | null =>
  images.find((url) => !url.includes(PLACEHOLDER_IMAGES)) ?? null;

const formatNumber = (value: number | null, suffix = '') => (value === null ? MISSING : `${value}${suffix}`);
const formatText = (text: string | null | undefined) => {
  const specified = ifSpecified(text);
  return specified ? replaceUnderscores(specified) : MISSING;
};
const formatCode = (labels: Record<string, string>, code: string | null, text: string) =>
  code ? (labels[code] ?? code) : formatText(text);

/** Ignores auctions, because a bid can't be compared with an asking price. */
const getPrice: GetNumber = (vehicle) => (vehicle.listingType === 'AUCTION' ? null : vehicle.price || null);
/** 0 means that the power is unknown. */
const getPower: GetNumber = ({ bhp }) => bhp || null;
const getMileage: GetNumber = (vehicle) => vehicle.mileage;
const getYear: GetNumber = (vehicle) => vehicle.year || null;

/** `label` is only set for auctions with a known bid: "Current bid" or "Starting bid". */
export function getPriceWithLabel(vehicle: CarListing): { amount: string; label?: string } {
  if (vehicle.listingType !== 'AUCTION') return { amount: formatPounds(getPrice(vehicle), 'asGiven') };
  const { amount, label } = getNativeListingPrice(vehicle);
  return amount.startsWith('£') ? { amount, label } : { amount: 'At auction' };
}

export function formatVehiclePrice(vehicle: CarListing): string {
  const { amount, label } = getPriceWithLabel(vehicle);
  return label ? `${label} ${amount}` : amount;
}

export const COMPARE_SECTIONS: readonly CompareSection[] = [
  {
    title: 'Key Details',
    icon: 'ribbon-outline',
    rows: [
      { label: 'Make', format: ({ make }) => formatText(make) },
      { label: 'Model', format: ({ model }) => formatText(model) },
      {
        label: 'Year',
        format: (vehicle) => formatNumber(getYear(vehicle)),
        best: { getValue: getYear, mode: 'highest' },
      },
      {
        label: 'Mileage',
        format: (vehicle) => formatMileage(vehicle.mileage),
        best: { getValue: getMileage, mode: 'lowest' },
      },
      { label: 'Price', format: formatVehiclePrice, best: { getValue: getPrice, mode: 'lowest' } },
      { label: 'Condition', format: ({ condition }) => formatText(condition) },
    ],
  },
  {
    title: 'Engine & Performance',
    icon: 'flash-outline',
    rows: [
      {
        label: 'Fuel Type',
        format: ({ fuelTypeRaw, fuelType }) => formatCode(FUEL_TYPE_LABELS, fuelTypeRaw, fuelType),
      },
      {
        label: 'Transmission',
        format: ({ transmissionRaw, transmission }) =>
          formatCode(TRANSMISSION_LABELS, transmissionRaw, transmission),
      },
      {
        label: 'Engine Size',
        format: ({ engineSize }) => formatNumber(engineSize, ' cc'),
        best: { getValue: ({ engineSize }) => engineSize, mode: 'highest' },
      },
      {
        label: 'Power (BHP)',
        format: (vehicle) => formatNumber(getPower(vehicle), ' bhp'),
        best: { getValue: getPower, mode: 'highest' },
      },
      {
        label: 'CO₂ Emissions',
        format: ({ co2Emissions }) => formatNumber(co2Emissions, ' g/km'),
        best: { getValue: ({ co2Emissions }) => co2Emissions, mode: 'lowest' },
      },
    ],
  },
  {
    title: 'Dimensions & Style',
    icon: 'color-palette-outline',
    rows: [
      { label: 'Body Type', format: ({ category }) => formatText(category) },
      { label: 'Colour', format: ({ colour }) => formatText(colour) },
      { label: 'Doors', format: ({ doors }) => formatNumber(doors) },
      {
        label: 'Seats',
        format: ({ seats }) => formatNumber(seats),
        best: { getValue: ({ seats }) => seats, mode: 'highest' },
      },
    ],
  },
];

const COMPARE_BADGES: readonly (BestRule & { label: string })[] = [
  { label: 'Best Price', getValue: getPrice, mode: 'lowest' },
  { label: 'Lowest Miles', getValue: getMileage, mode: 'lowest' },
  { label: 'Most Power', getValue: getPower, mode: 'highest' },
  { label: 'Newest', getValue: getYear, mode: 'highest' },
];

export const getBadges = (slots: readonly Slot[], index: number): string[] =>
  COMPARE_BADGES.filter(({ getValue, mode }) => getBestIndex(slots, getValue, mode) === index).map(
    ({ label }) => label,
  );
