/*
 * Tests the loading of all upcoming auctions, the bid and reserve calculations, and the conversion
 * of an auction to a route parameter. The loading tests replace only the API client, so the paging
 * code itself runs on the pages that `mockPages` serves.
 */
import { apiClient } from '@/core/requests/apiClient';
import { getAuctionFirstOfferFloor, getAuctionReserveGuide, getMinimumAuctionBid } from './auctionPriceRules';
import { auctionToListingParam, getAllScheduledAuctions } from './auctionsApi';

jest.mock('@/core/requests/apiClient');

const page = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: `auction-${from + index}` }));

/** Responds with the pages in order, then repeats the last one. */
function mockPages(...pages: { data: object[]; total?: number }[]) {
  // Counted up before a page is picked: with two pages, request 1 gets index 0, and request 3 gets
  // index 1 again.
  let requestCount = 0;
  // The reset drops the calls of earlier tests, so `mock.calls` holds only this test's requests.
  const client = jest.mocked(apiClient).mockReset();
  client.mockImplementation(async () => {
    requestCount += 1;
    return { success: true, data: pages[Math.min(requestCount, pages.length) - 1] };
  });
  return client;
}

test('loads every upcoming auction, page by page', async () => {
  const client = mockPages({ data: page(0, 50), total: 70 }, { data: page(50, 20), total: 70 });
  expect(await getAllScheduledAuctions()).toHaveLength(70);
  expect(client.mock.calls.map(([path]) => path)).toEqual([
    '/auctions/scheduled?page=1&limit=50',
    '/auctions/scheduled?page=2&limit=50',
  ]);
});

// The last case has a single page, which `mockPages` serves for every request: the same 50 IDs
// keep coming, and 120 different auctions are never reached.
test.each([
  ['the total is too large', [{ data: [], total: 2001 }], /too large/],
  ['the total is missing', [{ data: [] }], /too large/],
  [
    'the total changes between pages',
    [
      { data: page(0, 50), total: 120 },
      { data: page(50, 50), total: 119 },
    ],
    /changed while loading/,
  ],
  [
    'an empty page comes before the end',
    [
      { data: page(0, 50), total: 120 },
      { data: [], total: 120 },
    ],
    /Incomplete/,
  ],
  ['all pages are the same', [{ data: page(0, 50), total: 120 }], /all upcoming auctions/],
])('loading all upcoming auctions fails if %s', async (_case, pages, message) => {
  mockPages(...pages);
  await expect(getAllScheduledAuctions()).rejects.toThrow(message);
});

test('calculates the lowest next bid and the suggested reserve', () => {
  const lot = { startingBid: 1000, reservePrice: 800, minIncrement: 100 };
  // Without a bid, the minimum is 70% of the lower price: 800 * 0.7 = 560.
  expect(getMinimumAuctionBid(lot)).toBe(560);
  expect(getMinimumAuctionBid({ ...lot, highestActiveBid: 1200 })).toBe(1300);
  // A highest bid of 0 is invalid, not absent, so the result isn't 560.
  expect(getMinimumAuctionBid({ ...lot, highestActiveBid: 0 })).toBe(0);
  expect(getMinimumAuctionBid({ ...lot, highestActiveBid: 1200, minIncrement: 0 })).toBe(0);
  expect(getAuctionFirstOfferFloor(1000, 0)).toBe(0);
  expect(getAuctionReserveGuide(900)).toEqual({ low: 810, high: 900 });
  expect(getAuctionReserveGuide(Number.NaN)).toEqual({ low: 0, high: 0 });
});

test('an auction without a listing can still be opened', () => {
  const auction = { id: 'a1', status: 'ACTIVE', endTime: '' } as Parameters<typeof auctionToListingParam>[0];
  // Without a listing, `id` falls back to the auction's own ID.
  expect(auctionToListingParam(auction)).toMatchObject({
    id: 'a1',
    auctionId: 'a1',
    fuelType: 'Petrol',
    dealer: 'Private Seller',
    price: null,
    year: null,
  });
});
