import type { SellForm } from './sellForm';

export const CAR_BODY_VALUES = [
  ...['SEDAN', 'SUV', 'HATCHBACK', 'COUPE', 'CONVERTIBLE', 'ESTATE', 'CROSSOVER', 'SPORTS_CAR', 'MINIVAN'],
  ...['PICKUP_TRUCK', 'STATION_WAGON', 'MPV', 'VAN', 'CARAVAN', 'CAMPERVAN'],
] as const;

export const HGV_BODY_VALUES = [
  ...['HGV_TRACTOR_UNIT', 'HGV_BOX', 'HGV_CURTAIN_SIDER', 'HGV_FLATBED', 'HGV_TIPPER', 'HGV_DROPSIDE'],
  ...['HGV_TANKER', 'HGV_REFRIGERATED', 'HGV_CAR_TRANSPORTER'],
] as const;

const transmissions: Record<string, string> = {
  MANUAL: 'MANUAL',
  AUTO: 'AUTOMATIC',
  AUTOMATIC: 'AUTOMATIC',
  SEMI_AUTOMATIC: 'SEMI_AUTOMATIC',
  SEMIAUTOMATIC: 'SEMI_AUTOMATIC',
  SEMI_AUTO: 'SEMI_AUTOMATIC',
  CVT: 'CVT',
  CONTINUOUSLY_VARIABLE: 'CVT',
};

const bodyAliases: Record<string, string> = {
  SALOON: 'SEDAN',
  HATCH_BACK: 'HATCHBACK',
  PICKUP: 'PICKUP_TRUCK',
  PICK_UP: 'PICKUP_TRUCK',
  STATIONWAGON: 'STATION_WAGON',
};

const asText = (value: unknown) => (typeof value === 'string' ? value.trim().toUpperCase() : '');
const lookUp = (table: Record<string, string>, word: string) =>
  Object.hasOwn(table, word) ? table[word] : undefined;

/** "ab12 cde" as it is kept here: "AB12CDE". */
export const normalizeNativeRegistration = (value: unknown): string =>
  asText(value).replace(/[^A-Z0-9]/g, '');

/** The code of a gearbox in any spelling; empty for a word that names none. */
export const normalizeNativeTransmission = (value: unknown): string =>
  lookUp(transmissions, asText(value).replace(/[\s-]+/g, '_')) ?? '';

export function allowedNativeBodyTypes(vehicleType?: string): readonly string[] {
  if (vehicleType === 'MOTORCYCLE') return [];
  return vehicleType === 'HGV' ? HGV_BODY_VALUES : CAR_BODY_VALUES;
}

/** The code of a body in any spelling; empty for one that this type of vehicle can't have. */
export function normalizeNativeBodyType(value: unknown, vehicleType?: string): string {
  const word = asText(value).replace(/[\s/-]+/g, '_');
  const code = lookUp(bodyAliases, word) ?? word;
  return allowedNativeBodyTypes(vehicleType).includes(code) ? code : '';
}

type Body = Pick<SellForm, 'bodyType'>;

/** A towable caravan: it has no engine, no registration and no mileage. */
export const isCaravan = ({ bodyType }: Body): boolean => bodyType === 'CARAVAN';
export const isCaravanOrCampervan = ({ bodyType }: Body): boolean =>
  bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN';
