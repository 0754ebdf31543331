import type { DocumentName } from '@/platform/openDocument';

/** On phones, exporting the same subject twice in a day overwrites the first file. */
export const csvFileName = (subject: string): DocumentName =>
  `${subject}${new Date().toISOString().slice(0, 10)}.csv`;
