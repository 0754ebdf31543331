/*
 * Checks when `getLeads` stops asking for further pages, with a mocked `apiClient` in place of the
 * server. The table counts the requests and the leads found for given pages, and the last test
 * never runs out of new leads.
 */
import { apiClient } from '@/core/requests/apiClient';
import { getLeads } from './leads';

jest.mock('@/core/requests/apiClient');

/**
 * `many(49, 50)` gives the ids "50" to "98", which continue those of `many(50)`.
 */
const many = (count: number, from = 0) =>
  Array.from({ length: count }, (_, place) => ({ id: `${from + place}` }));

/** Answers with these pages, and then with the last one again and again. */
function answer(pages: object[]) {
  const asked = jest.mocked(apiClient).mockReset();
  pages.forEach((page, place) => {
    const reply = { success: true, ...page };
    // A request too many still gets a valid answer, so it shows up in the number of calls.
    if (place === pages.length - 1) asked.mockResolvedValue(reply);
    else asked.mockResolvedValueOnce(reply);
  });
  return asked;
}

test.each<[string, object[], number, number]>([
  ['a short page is the last one', [{ data: many(50) }, { data: many(49, 50) }], 2, 99],
  ['what is known already ends the list', [{ data: many(50) }, { data: many(50) }], 2, 50],
  ['the total ends it', [{ data: many(50), pagination: { total: 50 } }], 1, 50],
  ['so does the number of pages, wherever it stands', [{ data: many(50), meta: { totalPages: 1 } }], 1, 50],
  ['records without an id are left out', [{ data: [{ id: '' }, null, { id: 3 }] }], 1, 1],
])('%s', async (_, pages, requests, found) => {
  const asked = answer(pages);
  expect(await getLeads()).toMatchObject({ leads: { length: found }, hasOlder: false });
  expect(asked).toHaveBeenCalledTimes(requests);
});

test('a dealership with more customers than the app reads sees the latest of them', async () => {
  // Each request gets 50 new ids, so no page is short or repeated. The 2000 leads are 40 such
  // pages.
  let page = 0;
  jest.mocked(apiClient).mockReset();
  jest.mocked(apiClient).mockImplementation(async () => ({ success: true, data: many(50, 50 * page++) }));
  expect(await getLeads()).toMatchObject({ leads: { length: 2000 }, hasOlder: true });
});
