import { createTestFacts, viewers } from '@/features/auctions/detail/testAuction';
import { getAuctionPrice } from './consoleRules';

const bids: [string, number][] = [['rival', 2100.5]];
const ended = { status: 'ENDED' } as const;

test.each([
  ['bidding', { bids }, { label: 'CURRENT BID', amount: '£2,100.5', next: 'Min next: £2,200.5' }],
  ['before the first bid', {}, { label: 'STARTING BID', amount: '£1,000', next: 'First offer from: £700' }],
  ['the seller bids nothing', { bids, viewer: viewers.seller }, { label: 'CURRENT BID', amount: '£2,100.5' }],
  ['before the start', { auction: { status: 'SCHEDULED' } }, { label: 'STARTING BID', amount: '£1,000' }],
  ['over', { auction: ended, bids }, { label: 'FINAL BID', amount: '£2,100.5' }],
  ['over without bids', { auction: ended }, { label: 'NO BIDS', amount: '—' }],
  [
    'bought outright',
    { auction: { ...ended, winnerId: 'rival', winningBidAmount: 2600 }, bids },
    { label: 'FINAL BID', amount: '£2,600' },
  ],
] as const)('%s', (_, options, price) =>
  expect(getAuctionPrice(createTestFacts(options as Parameters<typeof createTestFacts>[0]))).toEqual(price),
);
