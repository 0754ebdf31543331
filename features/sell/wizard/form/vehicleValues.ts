import { BODY_TYPE_LABELS, parseTransmission } from '@/data/listings/vehicleCodes';
import type { SellForm } from './sellForm';
import { SELL_HGV_BODY_OPTIONS } from './sellOptions';

const CAR_BODY_VALUES = Object.keys(BODY_TYPE_LABELS);
const HGV_BODY_VALUES = SELL_HGV_BODY_OPTIONS.map(({ v }) => v);

const bodyAliases: Record<string, string> = {
  SALOON: 'SEDAN',
  HATCH_BACK: 'HATCHBACK',
  PICKUP: 'PICKUP_TRUCK',
  PICK_UP: 'PICKUP_TRUCK',
  STATIONWAGON: 'STATION_WAGON',
};

const toUpperText = (value: unknown) => (typeof value === 'string' ? value.trim().toUpperCase() : '');

/** "ab12 cde" as it is kept here: "AB12CDE". */
export const normalizeNativeRegistration = (value: unknown): string =>
  toUpperText(value).replace(/[^A-Z0-9]/g, '');

/** The code of a gearbox in any spelling; empty for a word that names none. */
export const normalizeNativeTransmission = (value: unknown): string => parseTransmission(value) ?? '';

function allowedNativeBodyTypes(vehicleType?: string): readonly string[] {
  if (vehicleType === 'MOTORCYCLE') return [];
  return vehicleType === 'HGV' ? HGV_BODY_VALUES : CAR_BODY_VALUES;
}

/** The code of a body in any spelling; empty for one that this type of vehicle can't have. */
export function normalizeNativeBodyType(value: unknown, vehicleType?: string): string {
  const key = toUpperText(value).replace(/[\s/-]+/g, '_');
  const code = bodyAliases[key] ?? key;
  return allowedNativeBodyTypes(vehicleType).includes(code) ? code : '';
}

type Body = Pick<SellForm, 'bodyType'>;

/** A towable caravan: it has no engine, no registration and no mileage. */
export const isCaravan = ({ bodyType }: Body): boolean => bodyType === 'CARAVAN';
export const isCaravanOrCampervan = ({ bodyType }: Body): boolean =>
  bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN';
