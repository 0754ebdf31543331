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

/** Turns "ab12 cde" into "AB12CDE". */
export const normalizeNativeRegistration = (value: unknown): string =>
  toUpperText(value).replace(/[^A-Z0-9]/g, '');

/** Returns the API's code for a gearbox such as "Auto", or an empty string if it is unknown. */
export const normalizeNativeTransmission = (value: unknown): string => parseTransmission(value) ?? '';

function allowedNativeBodyTypes(vehicleType?: string): readonly string[] {
  if (vehicleType === 'MOTORCYCLE') return [];
  return vehicleType === 'HGV' ? HGV_BODY_VALUES : CAR_BODY_VALUES;
}

/**
 * Returns the API's code for a body type such as "Saloon", or an empty string if this vehicle type can't have
 * it.
 */
export function normalizeNativeBodyType(value: unknown, vehicleType?: string): string {
  const key = toUpperText(value).replace(/[\s/-]+/g, '_');
  const code = bodyAliases[key] ?? key;
  return allowedNativeBodyTypes(vehicleType).includes(code) ? code : '';
}

type Body = Pick<SellForm, 'bodyType'>;

/** Whether the vehicle is a towable caravan, which has no engine, registration or mileage. */
export const isCaravan = ({ bodyType }: Body): boolean => bodyType === 'CARAVAN';
export const isCaravanOrCampervan = ({ bodyType }: Body): boolean =>
  bodyType === 'CARAVAN' || bodyType === 'CAMPERVAN';
