/*
 * Tests that the user's listings load completely or not at all, and that each listing gets the
 * right badge and menu. The loading tests replace only `apiClient`, so paging, checks and error
 * messages run for real on prepared responses. The menu tests need no server, because
 * `listingStatus` computes everything from the listing passed in.
 */
import { apiClient } from '@/core/requests/apiClient';
import type { ApiListing } from './apiListing';
import { getActionsForListing, isInAuction, listingStatusBadge } from './listingStatus';
import { fetchAllMyListings } from './ownListings';

// Keeps the real exports beside the mock, because the request code under test uses them as well.
jest.mock('@/core/requests/apiClient', () => ({
  ...jest.requireActual('@/core/requests/apiClient'),
  apiClient: jest.fn(),
}));

interface MockPage {
  ids: string[];
  totalPages?: unknown;
  total?: unknown;
}

/**
 * Queues one response for each page, in order. `mockReset` first removes responses that an earlier
 * test left unused. A field left out of a page is also missing from its pagination, which is how
 * the case without a page count works.
 */
function mockPages(...pages: MockPage[]) {
  const client = jest.mocked(apiClient).mockReset();
  for (const { ids, ...pagination } of pages) {
    client.mockResolvedValueOnce({ success: true, data: ids.map((id) => ({ id })), pagination });
  }
  return client;
}

// "b" is on both pages but counts once, so three listings match the total of 3. The second total
// is the text "3", which must be treated as equal to the number.
test('loads each of the user’s listings once, in the server’s order', async () => {
  const client = mockPages(
    { ids: ['a', 'b'], totalPages: 2, total: 3 },
    { ids: ['b', 'c'], totalPages: 2, total: '3' },
  );
  expect((await fetchAllMyListings()).map(({ id }) => id)).toEqual(['a', 'b', 'c']);
  expect(client.mock.lastCall?.[0]).toBe('/listings/my?includeSold=true&page=2&limit=50');
  // `Number(null)` is 0, so an empty list without a page count is accepted.
  mockPages({ ids: [], totalPages: null, total: 0 });
  expect(await fetchAllMyListings()).toEqual([]);
});

// The limit is 40 pages, so 41 fails, and a missing count fails the same check. In the deletion
// case the total drops from 4 to 3 between pages. In the case of the moved listing it stays at 4,
// but only "a", "b" and "c" are found.
test.each<[string, MockPage[], RegExp]>([
  ['too many pages', [{ ids: ['a'], totalPages: 41, total: 1 }], /exceeds the supported page range/],
  ['no page count', [{ ids: ['a'], total: 1 }], /exceeds the supported page range/],
  [
    'a listing that was deleted meanwhile',
    [
      { ids: ['a', 'b'], totalPages: 2, total: 4 },
      { ids: ['d'], totalPages: 2, total: 3 },
    ],
    /changed while loading/,
  ],
  [
    'a listing that moved to a page already read',
    [
      { ids: ['a', 'b'], totalPages: 2, total: 4 },
      { ids: ['b', 'c'], totalPages: 2, total: 4 },
    ],
    /changed while loading/,
  ],
  ['a listing without an id', [{ ids: [''], totalPages: 1, total: 1 }], /Invalid listing/],
])('rejects an incomplete list: %s', async (_, pages, message) => {
  mockPages(...pages);
  await expect(fetchAllMyListings()).rejects.toThrow(message);
});

/**
 * Without an argument, the listing is an auction listing that has no auction yet.
 */
const auctionListing = (auction?: string) => ({
  type: 'AUCTION' as const,
  auction: auction ? { id: 'x', status: auction } : null,
});
const linkedAuction = (auction: string) => ({
  linkedListing: { id: 't', auction: { id: 'x', status: auction } },
});

// Each row gives a listing, its badge and its action keys in menu order. The rows with
// `linkedAuction` are retail listings with an auction beside them, while those with
// `auctionListing` are auction listings themselves.
test.each<[Partial<ApiListing>, string, string]>([
  [{}, 'DRAFT', 'edit publish delete'],
  [{ status: 'PENDING_REVIEW' }, 'UNDER REVIEW', 'edit'],
  [{ status: 'REJECTED' }, 'REJECTED', 'edit publish delete'],
  [{ status: 'ACTIVE' }, '• LIVE', 'boost edit also_auction withdraw mark_sold delete'],
  [{ status: 'ACTIVE', isFeatured: true }, '• LIVE', 'edit also_auction withdraw mark_sold delete'],
  [
    { status: 'ACTIVE', ...linkedAuction('ENDED') },
    '• LIVE',
    'boost edit also_auction withdraw mark_sold delete',
  ],
  [{ status: 'ACTIVE', ...linkedAuction('SCHEDULED') }, '• LIVE', 'boost edit withdraw mark_sold delete'],
  [{ status: 'OFFER_ACCEPTED' }, 'OFFER ACCEPTED', 'mark_sold'],
  [{ status: 'SOLD' }, 'SOLD', 'relist delete'],
  [{ status: 'WITHDRAWN' }, 'WITHDRAWN', 'relist delete'],
  [{ status: 'DRAFT', ...auctionListing() }, 'DRAFT', 'edit delete'],
  [{ status: 'DRAFT', ...auctionListing('SCHEDULED') }, 'DRAFT', 'edit publish delete'],
  [{ status: 'ACTIVE', ...auctionListing('SCHEDULED') }, '• LIVE', 'edit'],
  [{ status: 'ACTIVE', ...auctionListing('ACTIVE') }, '• LIVE', 'edit'],
  [{ status: 'ACTIVE', ...auctionListing('CANCELLED') }, '• LIVE', 'edit delete'],
  [{ status: 'SOLD', ...auctionListing('ENDED') }, 'SOLD', ''],
])('a listing with %j has the badge "%s" and the actions: %s', (listing, label, keys) => {
  const own = { id: 'a', ...listing };
  expect(listingStatusBadge(own).label).toBe(label);
  expect(
    getActionsForListing(own)
      .map(({ key }) => key)
      .join(' '),
  ).toBe(keys);
  // Looks only at the listing's own auction, so a retail listing whose linked auction is scheduled
  // must give `false`.
  expect(isInAuction(own)).toBe(/SCHEDULED|ACTIVE/.test(own.auction?.status ?? ''));
});
