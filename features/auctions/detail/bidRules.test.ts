/*
 * Checks the bidding rules against states from `createTestAuctionState`, where a case overrides
 * just the parts it needs. The tests cover the suggested amounts, the errors for typed text, the
 * errors caused by the auction or viewer, and the state of the console. Several cases would
 * satisfy more than one rule, so they also fix the order in which the rules are checked.
 */
import type { AuctionStatus } from '@/data/auctions/auctionsApi';
import { bidError, getConsoleState, getQuickBids } from './bidRules';
import { createTestAuctionState, minutesFromNoon, viewers } from './testAuction';

test('calculates the minimum and quick bids before and after the first bid', () => {
  const first = createTestAuctionState();
  expect([first.minimumBid, first.shownBid]).toEqual([700, 1000]);
  // Before the first bid, the steps count from the minimum: 700 plus 0, 1, 2 and 5 times the
  // increment of 100.
  expect(getQuickBids(first)).toEqual([
    { amount: 700, step: 'MIN', isTooLow: false },
    { amount: 800, step: '+£100', isTooLow: false },
    { amount: 900, step: '+£200', isTooLow: false },
    { amount: 1200, step: '+£500', isTooLow: false },
  ]);

  // With a bid, the steps count from the highest bid instead: 500 plus 1, 2, 5 and 10 times 250.
  // The third increase is 1,250, which the label shortens to "1.25k".
  const next = createTestAuctionState({ auction: { minIncrement: '250' }, bids: [['rival', 500]] });
  expect([next.minimumBid, next.shownBid]).toEqual([750, 500]);
  expect(getQuickBids(next).map(({ amount, step }) => [amount, step])).toEqual([
    [750, '+£250'],
    [1000, '+£500'],
    [1750, '+£1.25k'],
    [3000, '+£2.5k'],
  ]);
});

const format = 'Enter a valid bid amount in pounds (up to two decimal places).';
// The format is checked before the size. "0.00" is well formed, so it gets the general error, and
// "100000000" passes because the upper limit is inclusive. Spaces around the number are accepted.
test.each([
  ['700', null],
  [' 700.5 ', null],
  ['700.55', null],
  ['100000000', null],
  ['699.99', 'First offers are accepted from £700.'],
  ['', format],
  ['1,500', format],
  ['-5', format],
  ['1e3', format],
  ['.5', format],
  ['700.555', format],
  ['0.00', 'Enter a valid bid amount.'],
  ['100000000.01', 'Enter a valid bid amount.'],
])('the error for a bid of %j is %s', (text, error) => {
  expect(bidError(text, createTestAuctionState())).toBe(error);
});

// The text is "950" in each case, which the default minimum of 700 would allow. After a rival's
// 900 the minimum is 900 + 100 = 1,000, so the same text is too low.
test.each<[string, Parameters<typeof createTestAuctionState>[0], string | null]>([
  ['an outbid dealer', { bids: [['rival', 900]] }, 'Minimum next bid is £1,000.'],
  ['a buyer', { viewer: viewers.buyer }, 'Only dealers can place bids in auctions.'],
  ['a sales agent', { viewer: viewers.agent }, 'Your dealership role does not allow auction bidding.'],
  ['the seller', { listing: { sellerId: 'dealer' } }, 'You cannot bid on your own auction.'],
  ['too early', { auction: { status: 'SCHEDULED' } }, 'This auction is not currently accepting bids.'],
  ['a withdrawn car', { listing: { status: 'DRAFT' } }, 'This auction is not currently accepting bids.'],
  [
    'too late',
    { auction: { endTime: minutesFromNoon(0) } },
    'This auction has ended and is being finalised.',
  ],
  [
    'no reserve',
    { auction: { reservePrice: 0 } },
    'This auction does not have valid bidding prices. Refresh and try again.',
  ],
])('explains why a bid isn’t possible: %s', (_, options, error) => {
  expect(bidError('950', createTestAuctionState(options))).toBe(error);
});

const status = (value: AuctionStatus) => ({ auction: { status: value } });
// The phase wins over the viewer: a cancelled auction shows "cancelled" even to `nobody`, and an
// ended one shows "ended" even to its seller. Loading or retrying access also comes before
// "viewOnly", so an agent isn't refused while access is still unknown.
test.each([
  ['cancelled', { ...status('CANCELLED'), viewer: viewers.nobody }],
  ['ended', { ...status('ENDED'), viewer: viewers.seller }],
  ['scheduled', status('SCHEDULED')],
  ['awaitingResult', { auction: { endTime: minutesFromNoon(0) }, viewer: viewers.seller }],
  ['seller', { viewer: viewers.seller }],
  ['signIn', { viewer: { ...viewers.nobody, actingUserId: undefined } }],
  ['checkingAccess', { viewer: { ...viewers.agent, isAccessLoading: true } }],
  ['retryingAccess', { viewer: { ...viewers.agent, isAccessRetrying: true } }],
  ['viewOnly', { viewer: viewers.agent }],
  ['unverified', { viewer: { isVerified: false } }],
  ['bidding', {}],
  ['dealersOnly', { viewer: viewers.buyer }],
] as const)('the console shows "%s"', (state, options) => {
  expect(getConsoleState(createTestAuctionState(options))).toBe(state);
});
