import type { DamageEntry } from '@/features/sell/wizard/form/damageEntries';

export const MAX_DAMAGE_RECORDS = 100;

/** The list with this report in the place of its former self, or at the end. */
export const upsertDamage = (records: readonly DamageEntry[], entry: DamageEntry): DamageEntry[] =>
  records.some(({ id }) => id === entry.id)
    ? records.map((record) => (record.id === entry.id ? entry : record))
    : [...records, entry];

/**
 * A report as it is to be kept. What the marketplace has said of its former self goes back unchanged as long as it still
 * fits.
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
    // The point was taken on this model.
    referenceBodyType: previous?.surfacePoint ? previous.referenceBodyType : bodyType,
    ...(coords && entry.zone === previous?.zone && { coords }),
    ...(originalType && !hasNewText && { originalType }),
  };
}
