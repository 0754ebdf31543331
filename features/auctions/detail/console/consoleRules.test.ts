/*
 * Checks the label, amount and optional hint that `getAuctionPrice` gives for each stage of an
 * auction. Each row holds the options for a test state and the exact price expected from it.
 */
import { createTestAuctionState, viewers } from '@/features/auctions/detail/testAuction';
import { getAuctionPrice } from './consoleRules';

/**
 * The half pound shows that pence are kept as given and not rounded.
 */
const bids: [string, number][] = [['rival', 2100.5]];
const ended = { status: 'ENDED' } as const;

// A first offer may start at £700 though the starting bid shown is £1,000. In the last row the
// sale at £2,600 must win over the highest bid of £2,100.5.
test.each([
  ['during the bidding', { bids }, { label: 'CURRENT BID', amount: '£2,100.5', next: 'Min next: £2,200.5' }],
  ['before the first bid', {}, { label: 'STARTING BID', amount: '£1,000', next: 'First offer from: £700' }],
  ['to the seller', { bids, viewer: viewers.seller }, { label: 'CURRENT BID', amount: '£2,100.5' }],
  ['before the start', { auction: { status: 'SCHEDULED' } }, { label: 'STARTING BID', amount: '£1,000' }],
  ['after the end', { auction: ended, bids }, { label: 'FINAL BID', amount: '£2,100.5' }],
  ['after an end without bids', { auction: ended }, { label: 'NO BIDS', amount: '—' }],
  [
    'after a Buy It Now sale',
    { auction: { ...ended, winnerId: 'rival', winningBidAmount: 2600 }, bids },
    { label: 'FINAL BID', amount: '£2,600' },
  ],
] as const)('the price shown %s', (_, options, price) =>
  expect(
    getAuctionPrice(createTestAuctionState(options as Parameters<typeof createTestAuctionState>[0])),
  ).toEqual(price),
);
