/**
 * Checks a seller's free-text answer about faults. `faultDeclarationError` rejects blank and
 * legacy undeclared answers first, then a bare yes, so other text passes, including a denial.
 */
export const NO_KNOWN_FAULTS = 'No known faults';
/** Older listings may contain this text instead of a declaration. It doesn't count as an answer. */
const LEGACY_UNDECLARED_FAULTS = 'Not declared by seller';

export type FaultKind = 'mechanical' | 'electrical';

/**
 * Anchored at both ends: "No faults." matches, but "No faults except rust" doesn't.
 */
const NONE = /^(no|none|nil|no( known)?( mechanical| electrical)? (faults|issues|problems))[.!]?$/i;
/**
 * "Yes - faults" matches and is rejected, while "Yes, worn clutch" passes as a description.
 */
const BARE_YES = /^(yes|y|yes[,.:! -]*faults?)[.!]?$/i;

export const isUndeclaredFaults = (text?: string | null): boolean =>
  text?.trim().toLowerCase() === LEGACY_UNDECLARED_FAULTS.toLowerCase();

export const isNoKnownFaults = (text?: string | null): boolean => NONE.test(text?.trim() ?? '');

export function faultDeclarationError(text: string | null | undefined, kind: FaultKind): string | null {
  const answer = text?.trim() ?? '';
  if (!answer || isUndeclaredFaults(answer)) {
    return `Please select No known faults or choose Yes and describe the ${kind} faults.`;
  }
  return BARE_YES.test(answer) ? `Please describe the known ${kind} faults. Yes alone is not enough.` : null;
}
