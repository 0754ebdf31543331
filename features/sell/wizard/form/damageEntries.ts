import type { DamageRecord, DiagramPosition, SurfacePoint } from '@/data/listings/damageApi';
import { validPoint } from '@/features/vehicle/shared/damage/damagePins';
import { CUSTOM_ZONE_COORDS, DAMAGE_ZONES_3D } from '@/features/vehicle/shared/damage/damageZones';

export const SELL_DAMAGE_TYPES = ['SCRATCH', 'SCUFF', 'DENT', 'CRACK', 'OTHER'] as const;
export type DamageType = (typeof SELL_DAMAGE_TYPES)[number];

export interface DamageEntry {
  id: string;
  /** A label from `DAMAGE_ZONES_3D`, or another name, such as the seller's own text. */
  zone: string;
  type: DamageType;
  description: string;
  /** The tapped point on the 3D model. It is only valid on the model for `referenceBodyType`. */
  surfacePoint?: SurfacePoint;
  referenceBodyType?: string;
  imageUrl?: string;
  // From the API. `finalizeDamage` drops `coords` and `originalType` if an edit has made them wrong.
  size?: string;
  coords?: DiagramPosition;
  originalType?: string;
}

const VIEWS = ['FRONT', 'SIDE', 'REAR', 'TOP', 'INTERIOR'];
const TYPE_AND_DESCRIPTION = new RegExp(`^(${SELL_DAMAGE_TYPES.join('|')})(?: - (.*))?$`, 'i');

export function suggestDamageZone({ fx, fy, fz }: SurfacePoint): string {
  let nearest = { label: 'Other exterior area', distance: Number.POSITIVE_INFINITY };
  for (const { label, box } of DAMAGE_ZONES_3D) {
    if (!box) continue;
    const distance = (2.2 * (fx - box.fx)) ** 2 + (1.6 * (fy - box.fy)) ** 2 + (5.2 * (fz - box.fz)) ** 2;
    if (distance < nearest.distance) nearest = { label, distance };
  }
  return nearest.label;
}

export function damageEntryToRecord(entry: DamageEntry): DamageRecord {
  const { id, zone, type, surfacePoint, referenceBodyType, originalType, size, imageUrl } = entry;
  const panel = DAMAGE_ZONES_3D.find((damageZone) => damageZone.label === zone || damageZone.id === zone);
  const description = entry.description.trim();
  return {
    id,
    part: panel?.id ?? zone,
    type: originalType || (description ? `${type} - ${description}` : type),
    size: size || 'MODERATE',
    coords: {
      ...(entry.coords ?? panel?.coords ?? CUSTOM_ZONE_COORDS),
      ...(surfacePoint && { surfacePoint }),
      ...(referenceBodyType && { referenceBodyType }),
    },
    imageUrl: imageUrl ?? null,
  };
}

const isDiagramPlace = (coords: Partial<DiagramPosition> | null | undefined): coords is DiagramPosition =>
  Number.isFinite(coords?.x) && Number.isFinite(coords?.y) && VIEWS.includes(coords?.view ?? '');

/** `bodyType` is the listing's body type. It replaces a missing `referenceBodyType`. */
export function damageRecordToEntry(record: DamageRecord, bodyType?: string | null): DamageEntry {
  const { id, part, size, imageUrl, coords } = record;
  const originalType = record.type ? String(record.type) : 'OTHER';
  const [, type, description = ''] = TYPE_AND_DESCRIPTION.exec(originalType) ?? [null, 'OTHER', originalType];
  const referenceBodyType = coords?.referenceBodyType ?? bodyType;
  return {
    id,
    zone: DAMAGE_ZONES_3D.find((damageZone) => damageZone.id === part)?.label ?? part,
    type: String(type).toUpperCase() as DamageType,
    description,
    originalType,
    ...(size && { size }),
    ...(imageUrl && { imageUrl }),
    ...(isDiagramPlace(coords) && { coords: { x: coords.x, y: coords.y, view: coords.view } }),
    ...(validPoint(coords?.surfacePoint) && { surfacePoint: coords.surfacePoint }),
    ...(referenceBodyType && { referenceBodyType }),
  };
}
