/*
 * Checks the price and seller texts for a listing under review, and the extract that reveals
 * whether a listing has changed.
 */
import {
  formatSeller,
  getSeenListingValues,
  moderationPrice,
  type PendingListing,
} from './listingReviewRules';

/**
 * `price` is 5000 in each auction, so a case would fail if the price were read from there instead
 * of from the bids.
 */
const auction = (startingBid: number | string, amount?: number | string): Partial<PendingListing> => ({
  type: 'AUCTION',
  price: 5000,
  auction: { id: 'a', status: 'SCHEDULED', startingBid },
  bids: amount === undefined ? [] : [{ amount }],
});

// A bid beats the starting bid, and a starting bid of 0 counts as no terms at all. Trailing zeros
// are dropped: '12500.50' becomes £12,500.5.
test.each<[Partial<PendingListing>, string, string]>([
  [auction(900), '£900', 'Starting bid'],
  [auction(900, 950.5), '£950.5', 'Current bid'],
  [auction(0), 'Auction terms unavailable', 'Starting bid'],
  [{ type: 'CLASSIFIED', price: '12500.50' }, '£12,500.5', 'Retail asking price'],
  [{ type: 'CLASSIFIED', price: '' }, 'Price not set', 'Retail asking price'],
  [{ price: 700 }, '£700', 'Price (unclassified)'],
])('the price of %j is shown as %s (%s)', (listing, value, label) => {
  expect(moderationPrice({ id: 'l', ...listing })).toEqual({ value, label });
});

test('shows what is known about the seller', () => {
  expect(formatSeller({ id: 'l', seller: { email: 'a@b.example' } })).toBe('Seller: — · a@b.example');
  expect(formatSeller({ id: 'l', seller: { firstName: 'Ann' } })).toBe('Seller: Ann');
});

test('a new photo or price counts as a change, another view doesn’t', () => {
  const seen: PendingListing = { id: 'l', price: 900, images: ['a.jpg'], viewCount: 3 };
  // Compares JSON, since each call builds a new array, which `===` would never find equal.
  const isSame = (now: PendingListing) =>
    JSON.stringify(getSeenListingValues(now)) === JSON.stringify(getSeenListingValues(seen));
  expect(isSame({ ...seen, viewCount: 4 })).toBe(true);
  expect(isSame({ ...seen, images: ['b.jpg'] })).toBe(false);
  expect(isSame({ ...seen, price: 1900 })).toBe(false);
});
