/*
 * Decides which evidence files may join a cancellation request and whether the request is complete
 * enough to send. Selections are never changed in place: adding returns either the list it was
 * given, with a message, or a new list. The count and size limits feed both the checks and the
 * texts shown to the user, and nothing here reads a file's content.
 */
import type { PickedDocument } from '@/platform/documentPicker';
import type { SaleCancellationReason } from './saleCancellation';

export type CancellationEvidenceFile = PickedDocument;

export const SALE_CANCELLATION_EVIDENCE_REQUIRED: ReadonlySet<SaleCancellationReason> = new Set([
  'VEHICLE_FAULT',
  'VEHICLE_MISDESCRIBED',
  'VEHICLE_DAMAGED',
  'PAYMENT_ISSUE',
]);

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

export const MOST_FILES = 5;
const MB = 1024 * 1024;
export const LARGEST_EVIDENCE = 25 * MB;

export const isFull = (held: readonly CancellationEvidenceFile[]): boolean => held.length >= MOST_FILES;

/** Adds what was picked as far as there is room for it. One file that can't be sent keeps out all the others. */
export function addEvidence(
  held: readonly CancellationEvidenceFile[],
  picked: readonly PickedDocument[],
): { files: readonly CancellationEvidenceFile[]; fault?: string } {
  // A full selection is turned away first, so the slice below has room for at least one file.
  if (isFull(held)) return { files: held, fault: `You can attach up to ${MOST_FILES} evidence files.` };
  // The cut comes before the checks: with 3 files held and 4 picked, the last 2 are dropped
  // without a message, whatever their type. Names are filled in here so that the messages below
  // have one to show.
  const added = picked
    .slice(0, MOST_FILES - held.length)
    .map((file) => ({ ...file, name: file.name || 'evidence' }));
  // A file of unknown size counts as 0 bytes and so passes the size check.
  for (const { name, type, size = 0 } of added) {
    if (!EVIDENCE_TYPES.includes(type)) {
      return { files: held, fault: `${name} is not a supported photo or video type.` };
    }
    if (size > LARGEST_EVIDENCE) return { files: held, fault: `${name} is larger than 25 MB.` };
  }
  return { files: [...held, ...added] };
}

const inMb = (bytes: number) => `${(bytes / MB).toFixed(1)} MB`;

/**
 * A size of 0 is treated like an unknown one.
 */
export const sizeText = ({ size }: CancellationEvidenceFile): string => (size ? inMb(size) : 'Evidence file');

export const totalText = (files: readonly CancellationEvidenceFile[]): string =>
  `${files.length}/${MOST_FILES} files · ${inMb(files.reduce((sum, { size = 0 }) => sum + size, 0))} selected`;

/** Why a request can't be sent as it is, or null. */
export function cancellationFault(
  reason: SaleCancellationReason,
  details: string,
  files: readonly CancellationEvidenceFile[],
): string | null {
  if (SALE_CANCELLATION_EVIDENCE_REQUIRED.has(reason) && files.length === 0) {
    return 'Add at least one photo, screenshot or video for this reason.';
  }
  // Spaces around the text don't count towards the 20 characters.
  if (reason === 'OTHER' && details.trim().length < 20) {
    return 'Please explain the reason in at least 20 characters.';
  }
  return null;
}
