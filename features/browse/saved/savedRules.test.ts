/*
 * Checks how saved listings are sorted and when a user may make an offer. The fixtures are partial
 * objects cast to `SavedListing`, with little more than the fields that the rules read.
 */
import type { SavedListing } from '@/data/watchlist/watchlistStore';
import { mayMakeOffer, sortSavedListings } from './savedRules';

const car = (id: string, price: number | null) => ({ id, price }) as SavedListing;
/**
 * The price of 5000 differs from the current bid, so sorting by the wrong one changes the order.
 */
const lot = (id: string, currentBid: number) =>
  ({ ...car(id, 5000), listingType: 'AUCTION', auction: { hasBids: true, currentBid } }) as SavedListing;

test('keeps the order of cars with equal prices, and puts those without a price last', () => {
  const saved = [car('a', 900), car('b', null), car('c', 500), car('d', 900), car('e', null)];
  const ids = (order: Parameters<typeof sortSavedListings>[1]) =>
    sortSavedListings(saved, order)
      .map(({ id }) => id)
      .join('');
  // From low to high, c (500) precedes a and d (both 900, in their saved order), and b and e have
  // no price: "cadbe".
  expect([ids('saved'), ids('price-low'), ids('price-high')]).toEqual(['abcde', 'cadbe', 'adcbe']);
});

test('sorts auctions by their current bid', () => {
  const saved = [car('a', 900), lot('b', 700), car('c', 500)];
  // The bid of 700 puts b between 500 and 900. Its price of 5000 would put it last.
  expect(sortSavedListings(saved, 'price-low').map(({ id }) => id)).toEqual(['c', 'b', 'a']);
});

test.each<[string, Partial<SavedListing>, boolean]>([
  ['for sale', { status: 'ACTIVE', listingType: 'CLASSIFIED', seller: { id: 'other' } as never }, true],
  ['for sale without a seller’s account', { status: 'ACTIVE', listingType: 'CLASSIFIED' }, true],
  [
    'that is their own',
    { status: 'ACTIVE', listingType: 'CLASSIFIED', seller: { id: 'me' } as never },
    false,
  ],
  ['at auction', { status: 'ACTIVE', listingType: 'AUCTION' }, false],
  ['sold', { status: 'SOLD', listingType: 'CLASSIFIED' }, false],
])('whether a user can make an offer for a car %s', (_, listing, expected) => {
  expect(mayMakeOffer(listing as SavedListing, 'me')).toBe(expected);
});
