/*
 * Cuts a list of service jobs into pages and defines the query fields for it. `view` is applied
 * after the cut, so it runs only for jobs on the requested page.
 */
import { number, oneOf, optional, text } from '../kit/validation';
import { serviceJobTypes } from './providers';
import type { ServiceJob } from './records';

export const jobPageFields = {
  limit: optional(number({ min: 1, max: 100, integer: true })),
  cursor: optional(text()),
};
export const filteredJobPageFields = { ...jobPageFields, serviceType: optional(oneOf(serviceJobTypes)) };

type JobPageQuery = { limit?: number; cursor?: string; serviceType?: string };

/** Newest first. The cursor is the id of the last job on the previous page. */
export function jobPage(
  jobs: ServiceJob[],
  { limit = 20, cursor, serviceType }: JobPageQuery,
  view: (job: ServiceJob) => unknown,
) {
  // `filter` returns a new array, so sorting it leaves the caller's list in its order.
  const sorted = jobs
    .filter((job) => !serviceType || job.serviceType === serviceType)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  // A cursor found at index 19 starts the page at 20. One that isn't found gives -1 + 1 = 0, and
  // so the first page.
  const start = cursor ? sorted.findIndex(({ id }) => id === cursor) + 1 : 0;
  const items = sorted.slice(start, start + limit);
  return {
    items: items.map(view),
    nextCursor: start + limit < sorted.length ? (items.at(-1)?.id ?? null) : null,
  };
}
