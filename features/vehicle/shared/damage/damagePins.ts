import { getOwnValue } from '@/core/getOwnValue';
import type { DamageRecord, SurfacePoint } from '@/data/listings/damageApi';
import { PANEL_CENTRE_POINTS, PANEL_NAME_ALIASES } from './damageZones';

export interface DamagePin {
  id: string;
  /** The position of the damage record in the list, starting at 1. */
  number: number;
  zone: string;
  point: SurfacePoint;
  type: string;
  hasPhoto: boolean;
  /** Whether the pin is at the centre of the panel, because no valid point is saved for this 3D model. */
  approximate: boolean;
}

export type DamageModelKey = 'sedan' | 'hatchback' | 'suv';

const modelsByBody: Record<string, DamageModelKey> = {
  HATCHBACK: 'hatchback',
  ESTATE: 'hatchback',
  STATION_WAGON: 'hatchback',
  WAGON: 'hatchback',
  SUV: 'suv',
  CROSSOVER: 'suv',
  PICKUP_TRUCK: 'suv',
  PICKUP: 'suv',
  MINIVAN: 'suv',
  MPV: 'suv',
  VAN: 'suv',
};

export function damageReferenceModel(bodyType: string | null | undefined): DamageModelKey {
  const code = (bodyType ?? '').toUpperCase().replace(/[ -]/g, '_');
  return getOwnValue(modelsByBody, code) ?? 'sedan';
}

/** A record may have no id. */
export const damageId = ({ id }: DamageRecord, index: number) => String(id ?? `damage-${index}`);

const isFraction = (value: unknown) => typeof value === 'number' && value >= 0 && value <= 1;

export function validPoint(value: unknown): value is SurfacePoint {
  const point = value as Partial<SurfacePoint> | null | undefined;
  return isFraction(point?.fx) && isFraction(point?.fy) && isFraction(point?.fz);
}

/** Returns the id of a damage zone, such as "boot" for "Boot_Lid". Unknown names get hyphens and lower case. */
export function normalizedPanel(part: string): string {
  const name = part.toLowerCase().trim().replace(/[_-]/g, ' ').replace(/\s+/g, ' ');
  return PANEL_NAME_ALIASES.get(name) ?? name.replaceAll(' ', '-');
}

/** A saved point is only valid on the 3D model on which it was marked. */
function savedPoint({ coords }: DamageRecord, bodyType: string | null | undefined): SurfacePoint | null {
  const { surfacePoint, referenceBodyType } = coords ?? {};
  const isSameModel =
    !referenceBodyType ||
    !bodyType ||
    damageReferenceModel(referenceBodyType) === damageReferenceModel(bodyType);
  return isSameModel && validPoint(surfacePoint) ? surfacePoint : null;
}

/** Leaves out damage without a position on the model. The other pins keep their numbers. */
export function buildBuyerDamagePins(
  records: readonly DamageRecord[],
  bodyType: string | null | undefined,
): DamagePin[] {
  return records.flatMap((record, index) => {
    const zone = String(record.part ?? '');
    const saved = savedPoint(record, bodyType);
    const point = saved ?? PANEL_CENTRE_POINTS.get(normalizedPanel(zone));
    if (!point) return [];
    return {
      id: damageId(record, index),
      number: index + 1,
      zone,
      point: { fx: point.fx, fy: point.fy, fz: point.fz },
      type: (String(record.type ?? '').split(' - ')[0] ?? '').toUpperCase(),
      hasPhoto: Boolean(record.imageUrl),
      approximate: !saved,
    };
  });
}
