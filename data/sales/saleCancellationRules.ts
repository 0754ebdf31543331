/*
 * Holds the limits for cancellation evidence and the checks that a form can run before it sends a
 * request. A selection passes through `addEvidence` on each pick, is worded by the format
 * functions, and is judged together with the reason at the end. The functions keep no state and
 * report problems as texts for the user instead of throwing.
 */
import type { PickedDocument } from '@/platform/documentPicker';
import type { SaleCancellationReason } from './saleCancellation';

export type CancellationEvidenceFile = PickedDocument;

/**
 * For these reasons at least one file is needed; written details don't replace it.
 */
export const SALE_CANCELLATION_EVIDENCE_REQUIRED: ReadonlySet<SaleCancellationReason> = new Set([
  'VEHICLE_FAULT',
  'VEHICLE_MISDESCRIBED',
  'VEHICLE_DAMAGED',
  'PAYMENT_ISSUE',
]);

/**
 * Types are compared as exact texts, so another spelling such as `image/JPEG` is refused.
 */
export const EVIDENCE_TYPES: readonly string[] = [
  'image/jpeg',
  'image/png',
  'image/webp',
  'image/heic',
  'image/heif',
  'video/mp4',
  'video/quicktime',
  'video/webm',
];

export const MAX_EVIDENCE_FILES = 5;
const MB = 1024 * 1024;
/**
 * The limit applies to each file, not to the selection: five files of 25 MB are allowed.
 */
export const MAX_EVIDENCE_BYTES = 25 * MB;

export const hasMaxFiles = (selected: readonly CancellationEvidenceFile[]): boolean =>
  selected.length >= MAX_EVIDENCE_FILES;

/** Adds the picked files up to the limit. If one of them has a wrong type or size, adds none. */
export function addEvidence(
  selected: readonly CancellationEvidenceFile[],
  picked: readonly PickedDocument[],
): { files: readonly CancellationEvidenceFile[]; error?: string } {
  if (hasMaxFiles(selected))
    return { files: selected, error: `You can attach up to ${MAX_EVIDENCE_FILES} evidence files.` };
  const added = picked
    .slice(0, MAX_EVIDENCE_FILES - selected.length)
    .map((file) => ({ ...file, name: file.name || 'evidence' }));
  // The whole batch is checked before anything is added. The first bad file decides the message,
  // and its type is checked before its size.
  for (const { name, type, size = 0 } of added) {
    if (!EVIDENCE_TYPES.includes(type)) {
      return { files: selected, error: `${name} is not a supported photo or video type.` };
    }
    if (size > MAX_EVIDENCE_BYTES) return { files: selected, error: `${name} is larger than 25 MB.` };
  }
  return { files: [...selected, ...added] };
}

const formatMegabytes = (bytes: number) => `${(bytes / MB).toFixed(1)} MB`;

export const formatEvidenceSize = ({ size }: CancellationEvidenceFile): string =>
  size ? formatMegabytes(size) : 'Evidence file';

/**
 * With one file of 1.25 MB and one of unknown size, this gives `2/5 files · 1.3 MB selected`.
 */
export const formatSelectedFiles = (files: readonly CancellationEvidenceFile[]): string =>
  `${files.length}/${MAX_EVIDENCE_FILES} files · ${formatMegabytes(files.reduce((sum, { size = 0 }) => sum + size, 0))} selected`;

/** Returns `null` if the request can be sent. */
export function getCancellationError(
  reason: SaleCancellationReason,
  details: string,
  files: readonly CancellationEvidenceFile[],
): string | null {
  // Evidence comes first, but the two checks can't both apply, since `OTHER` isn't among the
  // reasons that need a file.
  if (SALE_CANCELLATION_EVIDENCE_REQUIRED.has(reason) && files.length === 0) {
    return 'Add at least one photo, screenshot or video for this reason.';
  }
  if (reason === 'OTHER' && details.trim().length < 20) {
    return 'Please explain the reason in at least 20 characters.';
  }
  return null;
}
