/*
 * Scales a vehicle valuation by the details the seller gave and then derives the sale prices from
 * the result. `applyVehicleValuationAdjustments` multiplies one factor per detail into a single
 * clamped factor, applies it to the price range, and passes the range on so that asking price,
 * opening bid and reserves all follow from its low end. A factor of 1 is neutral, so a detail that
 * is missing or has no row leaves the value alone. Apply it to the base quote only, since applying
 * it to its own result would multiply the factors in again.
 */
import { getOwnValue } from '@/core/getOwnValue';
import type { VehicleValuationRequest } from './valuationApi';
import type { VehicleValuation } from './vehicleValuation';

export type VehicleProfile = Partial<Omit<VehicleValuationRequest, 'make' | 'model' | 'year' | 'mileage'>>;

/**
 * Null and undefined become an empty string, which matches no keyword and no table key.
 */
const toUpperCase = (text: unknown): string => String(text ?? '').toUpperCase();
/**
 * Drops spaces and punctuation so that spellings meet on one key: "Euro 6d" becomes EURO6D and
 * "Plug-in Hybrid" becomes PLUGINHYBRID.
 */
const toCode = (text: unknown): string => toUpperCase(text).replace(/[^A-Z\d]/g, '');
const getFactor = (factors: Record<string, number>, key: string | number): number =>
  getOwnValue(factors, `${key}`) ?? 1;

/** Returns the factor of the first row with a keyword that `text` contains, or 1. */
const findFactorByKeyword = (text: string, rows: readonly (readonly [number, ...string[]])[]): number =>
  rows.find(([, ...keywords]) => keywords.some((keyword) => text.includes(keyword)))?.[0] ?? 1;

const conditionFactors = { EXCELLENT: 1.03, FAIR: 0.93, POOR: 0.84 };
const gradeFactors = { 2: 0.99, 3: 0.97, 4: 0.94, 5: 0.9 };
/**
 * Three owners are the neutral case and have no row. Counts above 5 are reduced to 5 before the
 * look-up.
 */
const ownerFactors = { 1: 1.02, 2: 1.01, 4: 0.98, 5: 0.96 };
const emissionFactors = { EURO6D: 1.01, EURO6: 1.01, EURO5: 0.995, EURO4: 0.985 };
const writeOffFactors = { CAT_N: 0.82, CAT_S: 0.75, CAT_B: 0.3, CAT_A: 0.25 };
const doorFactors = { 5: 1.004, 3: 0.996, 2: 0.992 };
const gearboxFactors = {
  AUTOMATIC: 1.03,
  AUTO: 1.03,
  CVT: 1.03,
  SEMIAUTOMATIC: 1.03,
  SEMIAUTO: 1.03,
  MANUAL: 0.98,
};

/** Each row counts once, even if several of its keywords match. `MAX_FEATURE_BONUS` limits the sum. */
const featureBonuses: readonly (readonly [number, ...string[]])[] = [
  [0.005, 'PANORAMIC', 'PAN ROOF', 'SUNROOF'],
  [0.004, 'LEATHER'],
  [0.003, 'HEATED SEAT'],
  [0.003, '360 CAMERA', 'REVERSE CAMERA', 'REVERSING CAMERA'],
  [0.002, 'NAVIGATION', 'SAT NAV'],
  [0.002, 'APPLE CARPLAY', 'ANDROID AUTO'],
  [0.002, 'PARKING SENSOR'],
  [0.0015, 'LED HEADLIGHT', 'MATRIX LED'],
];
/**
 * All rows together would add 0.0225, so the limit takes effect for a very well equipped vehicle.
 */
const MAX_FEATURE_BONUS = 0.018;

/**
 * The first matching row wins, so order matters. "AMG LINE" must stay above "AMG", and "M SPORT
 * COMPETITION" above "M SPORT", because the shorter keyword is contained in the longer name.
 */
const variantFactors: readonly (readonly [number, ...string[]])[] = [
  [1.01, 'AMG LINE'],
  [1.02, 'AMG', 'M SPORT COMPETITION', 'M COMPETITION', 'VRS', 'GTI', 'TYPE R', 'GR SPORT', 'GRMN'],
  [1.02, 'N PERFORMANCE'],
  [1.01, 'M SPORT', 'S LINE', 'R LINE', 'ST LINE', 'N LINE', 'GT LINE', 'TITANIUM', 'VIGNALE', 'TEKNA'],
  [1.01, 'PORTFOLIO', 'AUTOBIOGRAPHY', 'HSE', 'R DESIGN', 'INSCRIPTION', 'EXCEL'],
];

function serviceFactor(history: string): number {
  if (history === 'NONE') return 0.96;
  return findFactorByKeyword(history, [
    [1.02, 'FULL'],
    [0.99, 'PARTIAL'],
    [0.96, 'NO SERVICE'],
  ]);
}

/**
 * PLUGINHYBRID also contains HYBRID, so its row must come first. The second look-up needs an exact
 * match: DIESEL gives 0.995, while DIESELHYBRID gives only the hybrid factor 1.0075.
 */
function fuelFactor(fuel: string): number {
  const hybridFactor = findFactorByKeyword(fuel, [
    [1.01, 'PLUGINHYBRID'],
    [1.0075, 'HYBRID'],
  ]);
  return hybridFactor * getFactor({ DIESEL: 0.995, LPG: 0.98, BIFUEL: 0.98, NATURALGAS: 0.98 }, fuel);
}

function featuresFactor(features: readonly string[]): number {
  // The line break keeps a keyword from matching across the end of one feature and the start of
  // the next.
  const names = features.map(toUpperCase).join('\n');
  const bonus = featureBonuses.reduce(
    (sum, [featureBonus, ...keywords]) =>
      sum + (keywords.some((keyword) => names.includes(keyword)) ? featureBonus : 0),
    0,
  );
  return 1 + Math.min(bonus, MAX_FEATURE_BONUS);
}

const seatsFactor = (seats: number): number => (seats >= 7 ? 1.008 : seats === 1 || seats === 2 ? 0.995 : 1);
/**
 * A known ULEZ answer takes precedence, and `false` lowers the value. The Euro standard counts
 * only when the answer is null or undefined.
 */
const cleanAirFactor = ({ ulezCompliant, euroStandard }: VehicleProfile): number =>
  typeof ulezCompliant === 'boolean'
    ? ulezCompliant
      ? 1.01
      : 0.96
    : getFactor(emissionFactors, toCode(euroStandard));

/** Returns the factor by which the vehicle's details change its valuation: 1.05 means 5% more. */
export function vehicleSpecificationAdjustmentFactor(profile: VehicleProfile): number {
  // Keeps the digits only, so "5+" counts as 5. Text without digits becomes 0, which has no row
  // and is therefore neutral.
  const owners = Number(toUpperCase(profile.owners).replace(/\D/g, ''));
  const factors = [
    getFactor(conditionFactors, toUpperCase(profile.condition)),
    getFactor(gradeFactors, Math.min(5, profile.exteriorGrade ?? 1)),
    serviceFactor(toUpperCase(profile.serviceHistory)),
    getFactor(ownerFactors, Math.min(5, owners)),
    profile.numberOfKeys === 1 ? 0.985 : 1,
    cleanAirFactor(profile),
    featuresFactor(profile.features ?? []),
    getFactor(writeOffFactors, toUpperCase(profile.writeOffCategory)),
    profile.isImported ? 0.92 : 1,
    getFactor(gearboxFactors, toUpperCase(profile.transmission).replace(/[^A-Z]/g, '')),
    fuelFactor(toCode(profile.fuelType)),
    findFactorByKeyword(toUpperCase(profile.variant), variantFactors),
    getFactor(doorFactors, Number(profile.doors)),
    seatsFactor(Number(profile.seats)),
  ];
  const factor = factors.reduce((product, one) => product * one, 1);
  // Keeps stacked deductions from going too far: 0.25 for CAT_A, 0.84 for POOR, 0.92 for an import
  // and 0.9 for grade 5 multiply to about 0.174, which is raised to 0.18.
  return Math.min(1.2, Math.max(0.18, factor));
}

/**
 * Rounds to steps of £50 below £10,000 and £100 from there on, and never returns less than £500:
 * 8,430 becomes 8,450, 12,340 becomes 12,300 and 300 becomes 500.
 */
function roundMoney(pounds: number): number {
  const amount = Math.max(500, pounds);
  const step = amount < 10_000 ? 50 : 100;
  return Math.round(amount / step) * step;
}

const toPence = (pounds: number): number => Math.round(pounds * 100) / 100;

/**
 * Replaces the retail and auction prices with ones derived from `low`, or from the market value if
 * there is no `low`. A low of 8,450 gives an asking price of 10,140, an opening bid of 5,915 and a
 * suggested reserve of 8,050. The `Math.min` calls matter for cheap vehicles: at a low of 400,
 * `roundMoney` returns 500, which would exceed the price it is meant to stay under.
 */
function alignVehicleValuationPrices(quote: VehicleValuation): VehicleValuation {
  const { low = quote.auction.marketValue } = quote;
  const suggestedAsking = Math.round(low * 1.2);
  return {
    ...quote,
    retail: {
      suggestedAsking,
      suggestedMinimum: Math.min(suggestedAsking, roundMoney(suggestedAsking * 0.95)),
    },
    auction: {
      marketValue: low,
      openingBid: toPence(low * 0.7),
      reserveLow: toPence(low * 0.9),
      reserveHigh: low,
      suggestedReserve: Math.min(low, roundMoney(low * 0.95)),
    },
  };
}

export function applyVehicleValuationAdjustments(
  quote: VehicleValuation,
  profile: VehicleProfile,
): VehicleValuation {
  const factor = vehicleSpecificationAdjustmentFactor(profile);
  // A neutral factor skips the rounding and the added explanation, but the prices are still
  // aligned. The tolerance absorbs floating-point error in the product.
  if (Math.abs(factor - 1) < 0.0001) return alignVehicleValuationPrices(quote);
  // Each missing bound falls back to the one below it, so a quote with only a market value gets
  // three equal bounds.
  const { low = quote.auction.marketValue, mid = low, high = mid, explanation = '' } = quote;
  return alignVehicleValuationPrices({
    ...quote,
    low: roundMoney(low * factor),
    mid: roundMoney(mid * factor),
    high: roundMoney(high * factor),
    explanation: `${explanation} Seller-provided condition and specification have then been applied to that base value.`,
  });
}
