import type { Buffer } from 'node:buffer';

const signatures = [
  ['application/pdf', /^%PDF-/],
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/webp', /^RIFF[\s\S]{4}WEBP/],
] as const;

/**
 * Reads the type from the first bytes, as the declared type may be wrong. Returns null for anything but a PDF
 * or a photo.
 */
export function detectDocumentType(bytes: Buffer): string | null {
  const start = bytes.subarray(0, 16).toString('latin1');
  return signatures.find(([, signature]) => signature.test(start))?.[0] ?? null;
}
