/*
 * Appends today's UTC date to the subject without a separator.
 */
import type { DocumentName } from '@/platform/openDocument';

export const csvFileName = (subject: string): DocumentName =>
  `${subject}${new Date().toISOString().slice(0, 10)}.csv`;
