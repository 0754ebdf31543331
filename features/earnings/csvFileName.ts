import type { DocumentName } from '@/platform/openDocument';

/** On phones, a later export on the same day replaces the earlier one. */
export const csvFileName = (subject: string): DocumentName =>
  `${subject}${new Date().toISOString().slice(0, 10)}.csv`;
