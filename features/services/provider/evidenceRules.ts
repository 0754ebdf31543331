import { serverNow } from '@/core/requests/serverClock';
import type { Look } from './setupRules';
import type { CapabilityRequirement, ServiceEvidenceState } from './verificationApi';

/** What a requirement's state says, and what is done about it. */
export function evidenceLook(state: ServiceEvidenceState): Look & { upload: string } {
  if (state === 'SATISFIED') return { label: 'Approved and current', tone: 'good', upload: 'Replace' };
  if (state === 'PENDING') return { label: 'Under review', tone: 'planned', upload: 'Submit updated' };
  if (state === 'REJECTED') return { label: 'Rejected — replace', tone: 'failed', upload: 'Upload' };
  return { label: 'Missing or expired', tone: 'waiting', upload: 'Upload' };
}

/** The beginning of a day in the calendar, as "2028-03-05"; nothing for another text. */
function startOfDay(text: string): number | undefined {
  const start = /^\d{4}-\d{2}-\d{2}$/.test(text) ? Date.parse(`${text}T00:00:00Z`) : Number.NaN;
  // Some devices take the 31st of February for the 3rd of March.
  return !Number.isNaN(start) && new Date(start).toISOString().startsWith(text) ? start : undefined;
}

/** What is wrong with the dates of a certificate, or null. */
export function dateFault(
  { validFrom, expiresAt }: { validFrom: string; expiresAt: string },
  { expiryRequired }: Pick<CapabilityRequirement, 'expiryRequired'>,
  now = serverNow(),
): string | null {
  const expiry = startOfDay(expiresAt.trim());
  const isExpiryRight = expiryRequired ? (expiry ?? 0) > now : !expiresAt.trim() || expiry !== undefined;
  if (!isExpiryRight) return 'Enter a future insurance expiry date as YYYY-MM-DD.';
  if (validFrom.trim() && startOfDay(validFrom.trim()) === undefined) {
    return 'Enter the first day as YYYY-MM-DD, or leave it empty.';
  }
  return null;
}
