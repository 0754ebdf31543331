import type { DamageEntry } from '@/features/sell/wizard/form/damageEntries';

export const MAX_DAMAGE_RECORDS = 100;

export const upsertDamage = (records: readonly DamageEntry[], entry: DamageEntry): DamageEntry[] =>
  records.some(({ id }) => id === entry.id)
    ? records.map((record) => (record.id === entry.id ? entry : record))
    : [...records, entry];

/**
 * Returns the report as it will be saved. Keeps the API's `coords` and `originalType` only if they still
 * match the edited report.
 */
export function finalizeDamage(
  { coords, originalType, ...entry }: DamageEntry,
  previous: DamageEntry | null,
  bodyType: string,
): DamageEntry {
  const description = entry.description.trim();
  const hasNewText = entry.type !== previous?.type || description !== previous.description.trim();
  return {
    ...entry,
    description,
    // An earlier `surfacePoint` is only valid on the 3D model for its body type, so keep that type.
    referenceBodyType: previous?.surfacePoint ? previous.referenceBodyType : bodyType,
    ...(coords && entry.zone === previous?.zone && { coords }),
    ...(originalType && !hasNewText && { originalType }),
  };
}
