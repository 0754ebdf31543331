import { pluralize } from '@/core/formats';
import { getOwnValue } from '@/core/getOwnValue';
import { DAMAGE_ZONES_3D } from './damageZones';

/** Returns the label of the damage zone, or the seller's own text with each word capitalised. */
export function formatPart(part: string | null | undefined): string {
  const zone = DAMAGE_ZONES_3D.find(({ id }) => id === part);
  const text = (part ?? '').replaceAll('-', ' ');
  return zone?.label ?? text.replace(/(^|[^\w'’])\w/g, (start) => start.toUpperCase());
}

export const formatDamageCount = (count: number, hasModel: boolean) =>
  `${pluralize(count, 'damage report')} from seller — tap ${hasModel ? 'a marked point or its' : 'a'} report to see details`;

type Severity = 'minor' | 'light' | 'serious' | 'unknown';

const severities: Record<string, Severity> = { SCUFF: 'light', SCRATCH: 'minor', DENT: 'serious' };

/** `type` may be "SCRATCH - By the handle" or just "Scratch". */
export function getSeverity(type: string | null | undefined): Severity {
  const kind = (type ?? '').split(' - ')[0]?.trim().toUpperCase() ?? '';
  return getOwnValue(severities, kind) ?? 'unknown';
}
