/*
 * Translates vehicle codes for body, fuel and transmission into display texts, and display texts
 * back into codes. The label tables are also the source of the code types, so a key added to a
 * table extends its type. Values arrive as `unknown`; a blank or missing one becomes
 * `NOT_SPECIFIED`, and `ifSpecified` turns that placeholder back into `null`.
 */
import { textFrom } from '@/core/formats';

export type BodyType = keyof typeof BODY_TYPE_LABELS;
export type FuelType = keyof typeof FUEL_TYPE_LABELS;
export type TransmissionType = keyof typeof TRANSMISSION_LABELS;

export const BODY_TYPE_LABELS = {
  SEDAN: 'Sedan',
  SUV: 'SUV',
  HATCHBACK: 'Hatchback',
  COUPE: 'Coupé',
  CONVERTIBLE: 'Convertible',
  ESTATE: 'Estate',
  CROSSOVER: 'Crossover',
  SPORTS_CAR: 'Sports Car',
  MINIVAN: 'Minivan',
  PICKUP_TRUCK: 'Pickup',
  STATION_WAGON: 'Wagon',
  MPV: 'MPV',
  VAN: 'Van',
  CARAVAN: 'Caravan',
  CAMPERVAN: 'Campervan',
};

export const FUEL_TYPE_LABELS = {
  PETROL: 'Petrol',
  DIESEL: 'Diesel',
  ELECTRIC: 'Electric',
  HYBRID: 'Hybrid',
  PLUGIN_HYBRID: 'Plug-in',
  LPG: 'LPG',
  HYDROGEN_CELL: 'Hydrogen',
  BI_FUEL: 'Bi Fuel',
  NATURAL_GAS: 'Natural Gas',
  PETROL_HYBRID: 'Petrol Hybrid',
  DIESEL_HYBRID: 'Diesel Hybrid',
  PETROL_PLUGIN_HYBRID: 'Petrol Plug-in Hybrid',
  DIESEL_PLUGIN_HYBRID: 'Diesel Plug-in Hybrid',
  UNLISTED: 'Unlisted',
};

export const TRANSMISSION_LABELS = {
  MANUAL: 'Manual',
  AUTOMATIC: 'Automatic',
  SEMI_AUTOMATIC: 'Semi-Automatic',
  CVT: 'CVT',
};

export const NOT_SPECIFIED = 'Not specified';

/**
 * The comparison is exact: "Unknown" gives `null`, but "unknown" is returned as it is.
 */
export const ifSpecified = (text: string | null | undefined): string | null =>
  text && text !== 'Unknown' && text !== NOT_SPECIFIED ? text : null;

const categories: Record<string, string> = {
  SEDAN: 'Saloon',
  SUV: 'SUV',
  HATCHBACK: 'Hatchback',
  COUPE: 'Sports',
  CONVERTIBLE: 'Convertible',
  ESTATE: 'Estate',
  CROSSOVER: 'Crossover',
  SPORTS_CAR: 'Sports',
  MINIVAN: 'MPV',
  PICKUP_TRUCK: 'Pickup',
  MPV: 'MPV',
  VAN: 'Van',
  CARAVAN: 'Caravan',
  CAMPERVAN: 'Campervan',
};

/** Returns the category of a body type. Some categories have other names than in `BODY_TYPE_LABELS`. */
export function mapCategory(value: unknown): string {
  // A missing value becomes an empty code, which is in no table and so ends as `NOT_SPECIFIED`.
  const code = textFrom(value) ?? '';
  return code.startsWith('HGV_') ? 'HGV' : (categories[code] ?? NOT_SPECIFIED);
}

/**
 * The override must follow the spread to win over the shorter "Plug-in". `toBackendFuelType` maps
 * this longer text back.
 */
const fuelLabels: Record<string, string> = { ...FUEL_TYPE_LABELS, PLUGIN_HYBRID: 'Plug-in Hybrid' };

export function mapFuelType(value: unknown): string {
  const code = textFrom(value);
  // A code without a label is shown unchanged, unlike in `mapCategory`, where it becomes
  // `NOT_SPECIFIED`.
  return code?.trim() ? (fuelLabels[code] ?? code) : NOT_SPECIFIED;
}

const transmissionCodes: Record<string, TransmissionType> = {
  MANUAL: 'MANUAL',
  AUTO: 'AUTOMATIC',
  AUTOMATIC: 'AUTOMATIC',
  SEMI_AUTO: 'SEMI_AUTOMATIC',
  SEMI_AUTOMATIC: 'SEMI_AUTOMATIC',
  SEMIAUTOMATIC: 'SEMI_AUTOMATIC',
  CVT: 'CVT',
  CONTINUOUSLY_VARIABLE: 'CVT',
};

/** Accepts spellings such as "semi auto", "Semi-Auto" and "SEMIAUTOMATIC". */
export function parseTransmission(value: unknown): TransmissionType | undefined {
  // "Semi-Auto" becomes "SEMI-AUTO", then "SEMI_AUTO", which the table maps to `SEMI_AUTOMATIC`.
  // `null` becomes an empty text and gives `undefined`.
  const text = String(value ?? '')
    .trim()
    .toUpperCase()
    .replace(/[\s-]+/g, '_');
  return transmissionCodes[text];
}

export function formatTransmission(value: unknown): string {
  const code = parseTransmission(value);
  return code ? TRANSMISSION_LABELS[code] : NOT_SPECIFIED;
}

/** For places where "Manual" alone would be unclear. */
export const transmissionLabel = (transmission: unknown) => `Gearbox: ${formatTransmission(transmission)}`;

export const mapTransmission = formatTransmission;

/**
 * The table holds just the labels that differ from their code by more than case: "Saloon" gives
 * "SEDAN", while "Diesel" isn't listed and gives "DIESEL". Empty text gives `undefined`.
 */
function createCodeLookup(codesByLabel: Record<string, string>) {
  const codes = new Map(Object.entries(codesByLabel));
  return (text: string | null | undefined) => (text ? (codes.get(text) ?? text.toUpperCase()) : undefined);
}

export const toBackendFuelType = createCodeLookup({ 'Plug-in Hybrid': 'PLUGIN_HYBRID' });

/**
 * "Sports" is the category of both `COUPE` and `SPORTS_CAR`, but can lead back to one code only.
 */
export const toBackendBodyType = createCodeLookup({
  Saloon: 'SEDAN',
  Coupé: 'COUPE',
  Sports: 'SPORTS_CAR',
});
