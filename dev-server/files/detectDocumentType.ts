import type { Buffer } from 'node:buffer';

const signatures = [
  ['application/pdf', /^%PDF-/],
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/webp', /^RIFF[\s\S]{4}WEBP/],
] as const;

/**
 * Reads a file's type from its first bytes, because the declared type may be wrong. Returns `null` unless the
 * file is a PDF, JPEG, PNG or WebP.
 */
export function detectDocumentType(bytes: Buffer): string | null {
  const start = bytes.subarray(0, 16).toString('latin1');
  return signatures.find(([, signature]) => signature.test(start))?.[0] ?? null;
}
