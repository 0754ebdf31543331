/*
 * Tests how provider jobs are gathered from pages and how the two job lists are loaded side by
 * side. Fake page loaders stand in for the server: some follow a small map of cursors, others
 * always fail. The full list must be complete or rejected, whereas of the two lists one may fail
 * without losing the other.
 */
import { loadAllProviderJobs, loadProviderJobLists } from './providerJobLists';
import type { ServiceJob, ServiceJobPage } from './serviceRecords';

const jobs = (...ids: string[]) => ids.map((id) => ({ id }) as ServiceJob);
const page = (nextCursor: string | null, ...ids: string[]): ServiceJobPage => ({
  items: jobs(...ids),
  nextCursor,
});

/**
 * A call without a cursor gets the page named `first`; after that each page's `nextCursor` is the
 * key of the next.
 */
const createFetchPage = (pages: Record<string, ServiceJobPage>) => async (cursor?: string) =>
  pages[cursor ?? 'first'] as ServiceJobPage;

test('loads all pages in order', async () => {
  // The last page is empty and has an empty cursor, which ends the list just as `null` does.
  const pages = createFetchPage({ first: page('x', 'a', 'b'), x: page('y', 'c'), y: page('') });
  expect(await loadAllProviderJobs(pages)).toEqual({ items: jobs('a', 'b', 'c'), nextCursor: null });
});

test.each([
  ['a repeated cursor', { first: page('x', 'a'), x: page('x', 'b') }, /incomplete/],
  ['an empty page that is not the last', { first: page('x') }, /incomplete/],
  ['a job on two pages', { first: page('x', 'a'), x: page(null, 'a') }, /changed while loading/],
  ['a job without an id', { first: page(null, '') }, /changed while loading/],
])('rejects %s', async (_case, pages, message) => {
  await expect(loadAllProviderJobs(createFetchPage(pages))).rejects.toThrow(message);
});

test('stops after 100 pages', async () => {
  // Each call returns a new cursor and a new job id, so neither the check for repeats nor the one
  // for empty pages can stop the loading before the page limit does.
  const fetchPage = jest.fn(async (cursor = '0') => page(String(Number(cursor) + 1), cursor));
  await expect(loadAllProviderJobs(fetchPage)).rejects.toThrow(/too many jobs/);
  expect(fetchPage).toHaveBeenCalledTimes(100);
});

/**
 * The function is async, so the error arrives as a rejected promise and not as a throw while the
 * loaders are being called.
 */
const rejectWith = (message: string) => async () => {
  throw new Error(message);
};

// Upper and lower case don't matter, as the third row shows. Where approval is required, the flag
// replaces the error text.
test.each([
  ['Your verification has expired.', true],
  ['You have no approved services.', true],
  ['Your business is NOT VERIFIED yet', true],
  ['The server is busy.', false],
])('"%s" means that approval is required: %s', async (message, approvalRequired) => {
  const assignedPage = page(null, 'a');
  expect(await loadProviderJobLists(rejectWith(message), async () => assignedPage)).toEqual({
    available: null,
    assigned: assignedPage,
    approvalRequired,
    availableError: approvalRequired ? null : message,
    assignedError: null,
  });
});

test('shows a readable message when offline', async () => {
  const { assignedError } = await loadProviderJobLists(rejectWith('OFFLINE'), rejectWith('OFFLINE'));
  expect(assignedError).toMatch(/^You’re offline/);
});
