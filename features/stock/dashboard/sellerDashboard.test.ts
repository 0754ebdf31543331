/*
 * Checks the price figures of an offer, the age of a listing in days and the dashboard's error
 * message. Offers go through parseOffer first, as they do when the summary is loaded, and the age
 * test passes a fixed time in place of the clock.
 */
import { parseOffer } from '@/data/offers/offer';
import { daysListed } from '@/features/stock/ownListing/daysListed';
import { getDashboardError, getOfferFigures } from './sellerDashboard';

test('compares the buyer’s latest price, or the agreed one, with the asking price', () => {
  const listing = { id: 'l', price: 10_000 };
  const offer = { id: 'o', status: 'PENDING', amount: 9_500, listing };
  expect(getOfferFigures(parseOffer(offer))).toEqual({ price: 9_500, difference: -500 });
  const counteredByBuyer = {
    ...offer,
    status: 'COUNTERED',
    lastCounteredBy: 'BUYER',
    buyerCounterAmount: 10_200,
  };
  expect(getOfferFigures(parseOffer(counteredByBuyer))).toEqual({ price: 10_200, difference: 200 });
  // The seller's counter of 9,800 does not count while it is unanswered, so the buyer's 9,500
  // stands.
  const counteredBySeller = {
    ...offer,
    status: 'COUNTERED',
    lastCounteredBy: 'SELLER',
    sellerCounterAmount: 9_800,
  };
  expect(getOfferFigures(parseOffer(counteredBySeller))).toEqual({ price: 9_500, difference: -500 });
  // Once accepted, the same counter is the agreed price: 9,800 - 10,000 = -200.
  const agreed = { ...counteredBySeller, status: 'ACCEPTED' };
  expect(getOfferFigures(parseOffer(agreed))).toEqual({ price: 9_800, difference: -200 });
  expect(getOfferFigures(parseOffer({ ...offer, listing: null }))).toEqual({
    price: 9_500,
    difference: null,
  });
});

// Only full days count: 12:01 on 20 December is one minute short of twelve days. A creation time
// two minutes ahead of the clock gives 0, not a negative age.
test.each([
  ['2026-01-01T12:00:00Z', 0],
  ['2025-12-20T12:01:00Z', 11],
  ['2025-12-20T12:00:00Z', 12],
  ['2026-01-01T12:02:00Z', 0],
])('a listing created at %s has been listed for %i days', (createdAt, days) => {
  expect(daysListed(createdAt, Date.parse('2026-01-01T12:00:00Z'))).toBe(days);
});

test('distinguishes a partly loaded dashboard from one that failed to load', () => {
  expect(getDashboardError([null, null, null])).toBeNull();
  expect(getDashboardError([null, 'Offline', null])).toBe('Some of your dashboard could not be loaded.');
  expect(getDashboardError(['Offline', 'Offline', 'Offline'])).toBe('Could not load your dashboard.');
});
