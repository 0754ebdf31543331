/** What a listing says when its seller knows of no faults. */
export const NO_KNOWN_FAULTS = 'No known faults';
/** What older listings say where nobody was asked. It is no answer. */
const LEGACY_UNDECLARED_FAULTS = 'Not declared by seller';

export type FaultKind = 'mechanical' | 'electrical';

const NONE = /^(no|none|nil|no( known)?( mechanical| electrical)? (faults|issues|problems))[.!]?$/i;
const BARE_YES = /^(yes|y|yes[,.:! -]*faults?)[.!]?$/i;

export const isUndeclaredFaults = (text?: string | null): boolean =>
  text?.trim().toLowerCase() === LEGACY_UNDECLARED_FAULTS.toLowerCase();

export const isNoKnownFaults = (text?: string | null): boolean => NONE.test(text?.trim() ?? '');

/** What is wrong with the answer to the question about known faults. */
export function faultDeclarationError(text: string | null | undefined, kind: FaultKind): string | null {
  const answer = text?.trim() ?? '';
  if (!answer || isUndeclaredFaults(answer)) {
    return `Please select No known faults or choose Yes and describe the ${kind} faults.`;
  }
  return BARE_YES.test(answer) ? `Please describe the known ${kind} faults. Yes alone is not enough.` : null;
}
