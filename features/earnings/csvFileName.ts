import type { DocumentName } from '@/platform/openDocument';

/** A later export of the same day takes the place of the earlier one. */
export const csvFileName = (subject: string): DocumentName =>
  `${subject}${new Date().toISOString().slice(0, 10)}.csv`;
