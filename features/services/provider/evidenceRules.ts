/*
 * Chooses the badge for a certificate's state and checks the dates typed for a new one. Neither
 * function keeps state; the current time is a parameter, so that callers can fix it.
 */
import { isIsoDate } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import type { BadgeInfo } from './setupRules';
import type { CapabilityRequirement, ServiceEvidenceState } from './verificationApi';

export function evidenceBadge(state: ServiceEvidenceState): BadgeInfo & { uploadLabel: string } {
  if (state === 'SATISFIED') return { label: 'Approved and current', tone: 'good', uploadLabel: 'Replace' };
  if (state === 'PENDING') return { label: 'Under review', tone: 'planned', uploadLabel: 'Submit updated' };
  if (state === 'REJECTED') return { label: 'Rejected — replace', tone: 'failed', uploadLabel: 'Upload' };
  return { label: 'Missing or expired', tone: 'waiting', uploadLabel: 'Upload' };
}

/** Returns what is wrong with a certificate's dates, or `null`. */
export function dateError(
  { validFrom, expiresAt }: { validFrom: string; expiresAt: string },
  { expiryRequired }: Pick<CapabilityRequirement, 'expiryRequired'>,
  now = serverNow(),
): string | null {
  const expiry = expiresAt.trim();
  // A date without a time means midnight UTC, so 2028-03-05 is already refused during that day. If
  // the expiry is optional, a past date or a blank field passes, but text such as "soon" doesn't.
  const isExpiryValid = isIsoDate(expiry)
    ? !expiryRequired || Date.parse(expiry) > now
    : !expiryRequired && !expiry;
  if (!isExpiryValid) return 'Enter a future insurance expiry date as YYYY-MM-DD.';
  if (validFrom.trim() && !isIsoDate(validFrom.trim())) {
    return 'Enter “Valid from” as YYYY-MM-DD, or leave it blank.';
  }
  return null;
}
