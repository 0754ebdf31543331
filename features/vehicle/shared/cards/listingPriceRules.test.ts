/*
 * Tests the price texts of retail listings and auctions, with a table of partial listings and the
 * four strings or nulls expected for each.
 */
import type { CarListing } from '@/data/listings/carListing';
import { getNativeListingPrice } from './listingPriceRules';

type Priced = Pick<CarListing, 'listingType' | 'price' | 'auction'>;

/**
 * Fields shared by the running auctions; each case adds its own bids and reserve.
 */
const live = { id: 'a', status: 'ACTIVE' };

// The expected values are in the order amount, label, reserve label, Buy It Now label.
test.each<[string, Partial<Priced>, (string | null)[]]>([
  ['a retail listing', { price: 12_500 }, ['£12,500', 'Retail asking price', null, null]],
  [
    'a retail listing without a price',
    { price: null },
    ['Price unavailable', 'Retail asking price', null, null],
  ],
  [
    'an auction with bids below the reserve',
    {
      listingType: 'AUCTION',
      auction: { ...live, hasBids: true, currentBid: '15250', reserveMet: false, buyItNowPrice: 20_000 },
    },
    ['£15,250', 'Current bid', 'Reserve not met', 'Buy It Now £20,000'],
  ],
  [
    'an auction without bids or a starting bid',
    { listingType: 'AUCTION', auction: { ...live, startingBid: 0, reserveMet: true } },
    ['View auction', 'Starting bid', null, null],
  ],
  [
    'an auction that hasn’t started',
    {
      listingType: 'AUCTION',
      auction: { id: 'a', status: 'SCHEDULED', startingBid: 900, buyItNowPrice: 2000 },
    },
    ['£900', 'Starting bid', null, null],
  ],
  ['an auction without details', { listingType: 'AUCTION' }, ['View auction', 'Starting bid', null, null]],
])('returns the price and labels of %s', (_case, listing, [amount, label, reserveLabel, buyItNowLabel]) => {
  // The defaults come first, so a case overrides only what it names. The default price of 1 also
  // shows that auctions don't fall back to `price`: those without a bid expect "View auction", not
  // "£1".
  expect(getNativeListingPrice({ listingType: null, price: 1, auction: null, ...listing })).toEqual({
    amount,
    label,
    reserveLabel,
    buyItNowLabel,
  });
});
