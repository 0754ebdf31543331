import type { CarListing } from '@/data/listings/carListing';
import { getNativeListingPrice } from './listingPriceRules';

type Priced = Pick<CarListing, 'listingType' | 'price' | 'auction'>;

const live = { id: 'a', status: 'ACTIVE' };

test.each<[string, Partial<Priced>, (string | null)[]]>([
  ['a retail price', { price: 12_500 }, ['£12,500', 'Retail asking price', null, null]],
  ['no price', { price: null }, ['Price unavailable', 'Retail asking price', null, null]],
  [
    'bids below the reserve',
    {
      listingType: 'AUCTION',
      auction: { ...live, hasBids: true, currentBid: '15250', reserveMet: false, buyItNowPrice: 20_000 },
    },
    ['£15,250', 'Current bid', 'Reserve not met', 'Buy It Now £20,000'],
  ],
  [
    'no bids, and nothing to start from',
    { listingType: 'AUCTION', auction: { ...live, startingBid: 0, reserveMet: true } },
    ['View auction', 'Starting bid', null, null],
  ],
  [
    'an auction that has yet to start',
    {
      listingType: 'AUCTION',
      auction: { id: 'a', status: 'SCHEDULED', startingBid: 900, buyItNowPrice: 2000 },
    },
    ['£900', 'Starting bid', null, null],
  ],
  [
    'an auction of which nothing is known',
    { listingType: 'AUCTION' },
    ['View auction', 'Starting bid', null, null],
  ],
])('%s', (_case, listing, [amount, label, reserveLabel, buyItNowLabel]) => {
  expect(getNativeListingPrice({ listingType: null, price: 1, auction: null, ...listing })).toEqual({
    amount,
    label,
    reserveLabel,
    buyItNowLabel,
  });
});
