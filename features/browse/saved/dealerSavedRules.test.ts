/*
 * Checks the state and the price shown for saved auctions, using tables of partial listings. The
 * current time is passed in as a constant, so the results don't depend on the clock.
 */
import type { AuctionListing } from '@/data/auctions/auctionsApi';
import { getSavedAuctionPrice, getSavedAuctionState } from './dealerSavedRules';

const now = Date.parse('2030-01-01T12:00:00Z');
/**
 * One minute on either side of `now`: an auction that ends at 11:59 is over at 12:00, and one that
 * ends at 12:01 is still live.
 */
const [before, after] = ['2030-01-01T11:59:00Z', '2030-01-01T12:01:00Z'];

test.each<[string, Partial<AuctionListing>, string]>([
  ['running', { status: 'ACTIVE', auction: { id: 'a', status: 'ACTIVE', endTime: after } }, 'LIVE'],
  [
    'past its end',
    { status: 'ACTIVE', auction: { id: 'a', status: 'ACTIVE', endTime: before } },
    'ENDED / UNAVAILABLE',
  ],
  [
    'of a withdrawn car',
    { status: 'WITHDRAWN', auction: { id: 'a', status: 'ACTIVE', endTime: after } },
    'ENDED / UNAVAILABLE',
  ],
  [
    'that is scheduled',
    { status: 'ACTIVE', auction: { id: 'a', status: 'SCHEDULED', startTime: after } },
    'UPCOMING',
  ],
  [
    'that should have started',
    { status: 'ACTIVE', auction: { id: 'a', status: 'SCHEDULED', startTime: before } },
    'ENDED / UNAVAILABLE',
  ],
  ['that was cancelled', { status: 'ACTIVE', auction: { id: 'a', status: 'CANCELLED' } }, 'CANCELLED'],
  ['without data', { status: 'ACTIVE' }, 'ENDED / UNAVAILABLE'],
])('the state of an auction %s', (_, listing, state) => {
  expect(getSavedAuctionState(listing as AuctionListing, now)).toBe(state);
});

/**
 * The starting bid is a text, but the expected amount is the number 5000, so the conversion is
 * tested too. The second row counts three bids without listing them, which must fall back to the
 * starting bid.
 */
const auction = { id: 'a', status: 'ACTIVE', startingBid: '5000' };
test.each<[Partial<AuctionListing>, string, number | null]>([
  [{ auction, _count: { bids: 3 }, bids: [{ amount: '6500' } as never] }, 'Current bid', 6500],
  [{ auction, _count: { bids: 3 } }, 'Starting bid', 5000],
  [{ auction, _count: { bids: 0 }, bids: [] }, 'Starting bid', 5000],
  [{}, 'Starting bid', null],
])('the label and price of %j', (listing, label, amount) => {
  expect(getSavedAuctionPrice(listing as AuctionListing)).toEqual({ label, amount });
});
