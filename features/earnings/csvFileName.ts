import type { DocumentName } from '@/platform/openDocument';

/** On phones, a second export on the same day overwrites the first file. */
export const csvFileName = (subject: string): DocumentName =>
  `${subject}${new Date().toISOString().slice(0, 10)}.csv`;
