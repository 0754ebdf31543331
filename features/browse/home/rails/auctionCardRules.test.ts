/*
 * Checks the label, amount and first offer that `getLiveAuctionPrice` gives, with one row for each
 * kind of auction.
 */
import type { Auction } from '@/data/auctions/auctionsApi';
import { getLiveAuctionPrice } from './auctionCardRules';

test.each<[string, object, (string | null)[]]>([
  [
    'bids',
    { listing: { _count: { bids: 3 }, bids: [{ amount: '12500.50' }, { amount: 1 }] } },
    ['CURRENT BID', '£12,500.5', null],
  ],
  ['only a number of bids', { listing: { _count: { bids: 2 } } }, ['CURRENT BID', '£0', null]],
  ['no bids', { reservePrice: 800 }, ['STARTING BID', '£1,000', 'FIRST OFFER £560']],
  ['no reserve', { reservePrice: null }, ['STARTING BID', '£1,000', null]],
  ['no starting bid', { startingBid: null, reservePrice: 800 }, ['STARTING BID', '£0', null]],
])('the price of a live auction with %s', (_case, changes, [label, amount, firstOffer]) => {
  // `changes` is spread last, so a row can replace the starting bid of 1000 or the reserve of 900,
  // as the rows with 800 and null do.
  expect(getLiveAuctionPrice({ startingBid: '1000', reservePrice: 900, ...changes } as Auction)).toEqual({
    label,
    amount,
    firstOffer,
  });
});
