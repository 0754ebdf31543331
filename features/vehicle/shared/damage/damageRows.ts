import { pluralize } from '@/core/formats';
import { getOwnValue } from '@/core/getOwnValue';
import { DAMAGE_ZONES_3D } from './damageZones';

/** The name of a damaged part: its zone's label, else the seller's own words with capitals. */
export function formatPart(part: string | null | undefined): string {
  const zone = DAMAGE_ZONES_3D.find(({ id }) => id === part);
  const text = (part ?? '').replaceAll('-', ' ');
  return zone?.label ?? text.replace(/(^|[^\w'’])\w/g, (start) => start.toUpperCase());
}

export const formatDamageCount = (count: number, hasModel: boolean) =>
  `${pluralize(count, 'damage report')} from seller — tap ${hasModel ? 'a marked point or its' : 'a'} report to see details`;

type Severity = 'minor' | 'light' | 'serious' | 'unknown';

const severities: Record<string, Severity> = { SCUFF: 'light', SCRATCH: 'minor', DENT: 'serious' };

/** Sellers' records say "SCRATCH - By the handle", older ones "Scratch". */
export function getSeverity(type: string | null | undefined): Severity {
  const kind = (type ?? '').split(' - ')[0]?.trim().toUpperCase() ?? '';
  return getOwnValue(severities, kind) ?? 'unknown';
}
