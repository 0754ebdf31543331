/*
 * Checks how the request helpers judge a response and calculate page numbers. Only `apiClient` is
 * replaced, so each reply set here runs through the real helpers, and `ApiError` stays the real
 * class.
 */
import { apiClient } from './apiClient';
import { request, requestList, requestNumberedPage, requestPage, send } from './request';

jest.mock('./apiClient', () => ({ ...jest.requireActual('./apiClient'), apiClient: jest.fn() }));

test.each([undefined, {}, { success: true, data: null }])(
  'with the response %j, `request` throws and `send` succeeds',
  async (reply) => {
    jest.mocked(apiClient).mockResolvedValue(reply);
    await expect(request<object>('GET', '/legal/terms/status')).rejects.toThrow('INVALID_API_RESPONSE');
    await expect(send('POST', '/notifications/read-all')).resolves.toBeUndefined();
  },
);

test('throws if the body contains `success: false`', async () => {
  // The empty array would be a valid list, so only the `success` flag can cause the error.
  jest.mocked(apiClient).mockResolvedValue({ success: false, data: [] });
  const requests = [send('POST', '/offers'), requestList('/offers/my'), requestPage('/offers', 1, 20)];
  for (const reply of requests) await expect(reply).rejects.toThrow('INVALID_API_RESPONSE');
});

// With 20 items per page, 56 records need 3 pages, but a `totalPages` of 2 takes precedence. With
// neither, the total counts as 0: there is no further page, and the number of pages is raised from
// 0 to 1.
test.each([
  ['only the number of records', { total: 56 }, true, 3],
  ['the number of pages', { total: 56, totalPages: 2 }, true, 2],
  ['neither, although the page is full', {}, false, 1],
])('calculates the pages of a list that has %s', async (_, pagination, hasMore, pages) => {
  const data = Array.from({ length: 20 }, (__, id) => ({ id }));
  jest.mocked(apiClient).mockResolvedValue({ success: true, data, pagination });
  expect(await requestPage('/offers', 1, 20)).toMatchObject({ hasMore });
  expect(await requestNumberedPage('/offers', 1, 20)).toMatchObject({ pages });
});

test('adds a next page to an open-ended list until the total is known', async () => {
  const data = [{ id: 1 }];
  jest.mocked(apiClient).mockResolvedValue({ success: true, data });
  expect(await requestNumberedPage('/admin/auctions', 3, 20, true)).toEqual({
    items: data,
    page: 3,
    pages: 4,
  });
  // 21 records fill 2 pages, so page 3 no longer exists and the helper sends a second request, for
  // page 2.
  jest.mocked(apiClient).mockResolvedValue({ success: true, data, pagination: { total: 21 } });
  expect(await requestNumberedPage('/admin/auctions', 3, 20, true)).toMatchObject({
    total: 21,
    page: 2,
    pages: 2,
  });
});
