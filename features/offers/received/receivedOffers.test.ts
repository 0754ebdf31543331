/*
 * Checks the rules that turn offers into groups, notices, badges and counts. The offers are built
 * with `parseOffer`, so the functions get the same shape as parsed server data.
 */
import { type ApiOffer, parseOffer } from '@/data/offers/offer';
import {
  getDealerOfferMetrics,
  groupOffers,
  receivedOfferBadge,
  receivedOfferNotice,
  sellerOffersEmptyState,
  sortListingFirst,
} from './receivedOffers';

/**
 * `changes` is spread last, so a test can replace the pending status or the amount of 8000.
 */
const offer = (id: string, changes: ApiOffer = {}) =>
  parseOffer({ id, status: 'PENDING', amount: 8000, ...changes });
/**
 * There is no `listingId` here, yet the tests expect the key "rio", so `parseOffer` has to take it
 * from the nested listing.
 */
const rio = { listing: { id: 'rio', title: 'Kia Rio', images: ['rio.jpg'], status: 'ACTIVE' } };

// Offers a and c share a vehicle, but c is rejected, so only a is pending. Offer b has no listing
// and is keyed by its own id, while d has a listing id but no details.
test('groups offers by vehicle, in their original order', () => {
  const groups = groupOffers([
    offer('a', rio),
    offer('b'),
    offer('c', { ...rio, status: 'REJECTED' }),
    offer('d', { listingId: 'ka' }),
  ]);
  expect(groups.map(({ offers, ...group }) => ({ ...group, offers: offers.map(({ id }) => id) }))).toEqual([
    { key: 'rio', title: 'Kia Rio', photo: 'rio.jpg', offers: ['a', 'c'], pendingCount: 1 },
    { key: 'b', title: 'Vehicle', photo: null, offers: ['b'], pendingCount: 1 },
    { key: 'ka', title: 'Vehicle', photo: null, offers: ['d'], pendingCount: 1 },
  ]);
});

test('puts the offers for the selected listing first', () => {
  const offers = [offer('a'), offer('b', rio), offer('c', { listingId: 'ka' }), offer('d', rio)];
  const order = (listingId?: string) => sortListingFirst(listingId, offers).map(({ id }) => id);
  // With no id, or one that matches no offer, the order stays as it was.
  expect([order('rio'), order(), order('sold')].join(' ')).toBe('b,d,a,c a,b,c,d a,b,c,d');
});

test.each([
  [3, 1, undefined],
  [0, 0, 'No listings to receive offers for.'],
  [3, 0, 'No offers yet'],
  [null, 0, 'No offers received'],
])('the empty state for %p listings and %d offers is: %s', (listings, offers, title) => {
  expect(sellerOffersEmptyState(listings, offers)?.title).toBe(title);
});

/**
 * Both amounts are set, so the cases prove that `lastCounteredBy` picks the one shown.
 */
const countered = { status: 'COUNTERED', sellerCounterAmount: 9500, buyerCounterAmount: 9000 };
/**
 * A withdrawn vehicle brings a notice for a pending offer, but none for a rejected one.
 */
const withdrawn = { listing: { id: 'rio', status: 'WITHDRAWN' } };
test.each<[ApiOffer, string | undefined]>([
  [{}, undefined],
  [{ ...countered, lastCounteredBy: 'BUYER' }, 'BUYER COUNTERED — £9,000'],
  [{ ...countered, lastCounteredBy: 'SELLER' }, 'Counter sent · £9,500 — awaiting buyer response'],
  [{ status: 'COUNTERED' }, 'Counter sent — awaiting buyer response'],
  [withdrawn, 'This vehicle isn’t for sale right now, so you can’t reply to this offer.'],
  [{ ...withdrawn, status: 'REJECTED' }, undefined],
])('the seller’s notice for an offer with %j is: %s', (changes, text) => {
  expect(receivedOfferNotice(offer('x', changes))?.text).toBe(text);
});

test('counts a dealership’s offers, and shows an unknown status as pending', () => {
  const offers = ['PENDING', 'COUNTERED', 'ACCEPTED', 'REJECTED'].map((status) => offer(status, { status }));
  const answered = offer('answered', { status: 'COUNTERED', lastCounteredBy: 'BUYER' });
  const all = [...offers, answered, offer('gone', withdrawn)];
  // The 2 pending are the plain pending offer and the one the buyer countered. A counter without
  // `lastCounteredBy` and the offer on a withdrawn vehicle add only to the total of 6.
  expect(getDealerOfferMetrics(all).map(({ count }) => count)).toEqual([2, 1, 6]);
  expect(receivedOfferBadge(offer('x', { status: 'PAUSED' }))).toEqual({ label: 'PENDING', tone: 'waiting' });
});
