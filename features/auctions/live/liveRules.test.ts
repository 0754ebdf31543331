/*
 * Checks who may see the auctions, how the lists are searched and filtered, and the texts made
 * from an auction's prices and start. The items come from `createTestLot`: its first argument
 * changes the listing, its second the auction, and the numbers after those are bids, highest
 * first. A lot without such numbers is therefore an auction without bids.
 */
import type { AuthState } from '@/core/session/authState';
import { createTestAuctionState } from '@/features/auctions/detail/testAuction';
import { INITIAL_AUCTION_FILTERS } from './auctionFilters';
import { getFirstBidFloor, toLiveAuctionItems } from './liveAuctionItem';
import {
  canViewAuctions,
  filterLiveAuctions,
  filterUpcomingAuctions,
  getMakes,
  getMarketInsight,
  startingPriceText,
  startTimeText,
} from './liveRules';
import { createTestLot } from './testLot';

test.each<
  [string, AuthState['accountRole'], { isDealerStaff?: boolean; isVerified?: boolean } | null, boolean]
>([
  ['a guest', 'buyer', null, false],
  ['a verified private user', 'buyer', { isVerified: true }, false],
  ['an unverified dealer', 'dealer', {}, false],
  ['a verified dealer', 'dealer', { isVerified: true }, true],
  ['a dealership’s staff', 'dealer', { isDealerStaff: true }, true],
  ['an administrator', 'admin', {}, true],
])('the access of %s to the auctions', (_who, accountRole, user, isAllowed) => {
  expect(canViewAuctions({ accountRole, user: user as AuthState['user'] })).toBe(isAllowed);
});

test('leaves out auctions without a listing', () => {
  const { auction } = createTestAuctionState();
  expect(toLiveAuctionItems([{ ...auction, listing: null }, auction])).toHaveLength(1);
});

// Below £1,000 the amount is shown in full; from there it is rounded to thousands: 12,500 / 1000 =
// 12.5 gives £13k, and 1,500 gives £2k. A Buy It Now price of 0 counts as none, just like null.
test.each([
  [12_500, null, 'Starting at £13k'],
  [499, null, 'Starting at £499'],
  [999, '1500', 'From £999 · Buy Now £2k'],
  [1000, 0, 'Starting at £1k'],
])(
  'a starting bid of %s and a Buy It Now price of %s are shown as "%s"',
  (startingBid, buyItNowPrice, guide) => {
    expect(startingPriceText(createTestLot({}, { startingBid, buyItNowPrice }))).toBe(guide);
  },
);

test('shows the start in UK time', () => {
  // The UK is an hour ahead of UTC in July, so 23:05 UTC is already 00:05 on the next day.
  expect(startTimeText(createTestLot({}, { startTime: '2027-07-03T23:05:00Z' }))).toBe(
    'Starts 04/07/2027 00:05',
  );
});

test('searches make and model together, and applies the range of bids only to live auctions', () => {
  const three = createTestLot({ id: 'three', make: 'BMW', model: '3 Series' }, {}, 1900);
  const leaf = createTestLot({ id: 'leaf', make: 'Nissan', model: 'Leaf' });
  const search = { text: ' bmw 3', filters: INITIAL_AUCTION_FILTERS };
  // The text is trimmed and lower-cased, and "bmw 3" is found in "bmw 3 series", across the border
  // of make and model.
  expect(filterLiveAuctions([leaf, three], search)).toEqual([three]);
  expect(filterUpcomingAuctions([leaf, three], search)).toEqual([three]);

  const expensive = { text: '', filters: { ...INITIAL_AUCTION_FILTERS, minBid: '1500' } };
  expect(filterLiveAuctions([leaf, three], expensive)).toEqual([three]);
  expect(filterUpcomingAuctions([leaf, three], expensive)).toEqual([leaf, three]);
  // Leaf is passed twice and one lot has no make: duplicates and empty makes must both disappear.
  expect(getMakes([leaf, three, leaf, createTestLot({ make: '' })])).toEqual(['BMW', 'Nissan']);
});

test('the market insight names the highest bid, or else the minimum first bid', () => {
  const leaf = createTestLot({ make: 'Nissan', model: 'Leaf' });
  expect(getMarketInsight([])).toBeNull();
  expect(getMarketInsight([leaf, createTestLot({ make: 'BMW', model: 'i3' }, {}, 1900, 1800)])).toBe(
    'BMW i3 is currently leading at £1,900.',
  );
  expect(getMarketInsight([leaf])).toBe(
    'Nissan Leaf has no dealer bids yet. First offers are accepted from £700.',
  );
  expect(getFirstBidFloor(createTestLot({}, {}, 1900))).toBe(0);
});
