/*
 * Checks the pure rules of `madeOffers` with offers built by `parseOffer`, so the cases pass
 * through the same parsing as server data. One base offer is varied by small sets of changes, and
 * the tables list the expected view counts, notices, response rights and delivery rights.
 */
import { type ApiOffer, parseOffer } from '@/data/offers/offer';
import {
  canRequestDelivery,
  filterOutgoingOffers,
  getCounterState,
  madeOfferNotice,
  OUTGOING_OFFER_VIEWS,
} from './madeOffers';

/**
 * Read once and passed to the functions under test, so the expiry times stay exactly one hour
 * before or after it, however long the tests take.
 */
const now = Date.now();
const inAnHour = new Date(now + 3_600_000).toISOString();
const anHourAgo = new Date(now - 3_600_000).toISOString();
/**
 * `changes` replaces whole top-level fields. A case that sets `listing` therefore loses the base
 * price and `deliveryAvailable` unless it repeats them.
 */
const offer = (changes: ApiOffer = {}) =>
  parseOffer({
    id: 'o1',
    status: 'PENDING',
    amount: 8000,
    listing: { id: 'rio', price: 10_000, status: 'ACTIVE', deliveryAvailable: true },
    ...changes,
  });
const countered: ApiOffer = {
  status: 'COUNTERED',
  lastCounteredBy: 'SELLER',
  sellerCounterAmount: 9500,
  counterExpiresAt: inAnHour,
};
/**
 * Keeps the seller's 9500 beside the buyer's later 9000, which shows that the latest counter
 * decides the agreed price.
 */
const counteredBack: ApiOffer = { ...countered, lastCounteredBy: 'BUYER', buyerCounterAmount: 9000 };

// PAUSED plays the unknown status: it must land in the history, which gets 7 − 2 = 5 offers. The
// cancelled view counts CANCELLED and WITHDRAWN, hence 2.
test('each view shows the offers with its statuses', () => {
  const statuses = ['PENDING', 'COUNTERED', 'ACCEPTED', 'REJECTED', 'WITHDRAWN', 'CANCELLED', 'PAUSED'];
  const offers = statuses.map((status) => offer({ id: status, status }));
  const counts = OUTGOING_OFFER_VIEWS.map(({ value }) => [value, filterOutgoingOffers(offers, value).length]);
  expect(Object.fromEntries(counts)).toEqual({
    current: 2,
    history: 5,
    all: 7,
    accepted: 1,
    rejected: 1,
    cancelled: 2,
  });
});

test.each<[ApiOffer, string | null]>([
  [{}, null],
  [{ listing: { id: 'rio', status: 'WITHDRAWN' } }, 'This listing is no longer available.'],
  [countered, null],
  [{ ...countered, listing: { id: 'rio', status: 'WITHDRAWN' } }, 'This listing is no longer available.'],
  [{ ...countered, counterAttemptsBuyer: 5 }, 'Counter limit reached — Accept or Decline.'],
  [counteredBack, 'Awaiting seller’s response to your counter.'],
  [{ ...countered, counterExpiresAt: anHourAgo }, 'Counter has expired. Refresh your offers.'],
  [{ status: 'ACCEPTED' }, 'Your offer of £8,000.00 was accepted!'],
  [{ ...countered, status: 'ACCEPTED' }, 'Your negotiated price of £9,500.00 was accepted!'],
  [{ ...counteredBack, status: 'ACCEPTED' }, 'Your negotiated price of £9,000.00 was accepted!'],
  [{ status: 'ACCEPTED', listing: { id: 'rio', status: 'SOLD' } }, 'Purchase completed.'],
  [{ status: 'REJECTED' }, 'This offer was declined by the seller.'],
  [{ ...countered, status: 'REJECTED' }, 'This offer was declined.'],
  [{ ...countered, status: 'CANCELLED' }, 'This offer was cancelled.'],
])('the notice of an offer with %j is: %s', (changes, text) => {
  // These cases run as a dealer, for whom expiry counts. The text is matched in part, since the
  // acceptance notices continue with instructions.
  const notice = madeOfferNotice(offer(changes), true, now);
  if (text) expect(notice?.text).toContain(text);
  else expect(notice).toBeNull();
});

// The booleans are the private buyer's right, then the dealer's. Only the expired counter
// separates them.
test.each<[string, ApiOffer, boolean, boolean]>([
  ['a counter', countered, true, true],
  ['an expired counter', { ...countered, counterExpiresAt: anHourAgo }, true, false],
  ['a counter without a price', { ...countered, sellerCounterAmount: null }, false, false],
  ['a counter for a sold car', { ...countered, listing: { id: 'rio', status: 'SOLD' } }, false, false],
  ['the buyer’s own counter', counteredBack, false, false],
])(
  'decides whether private buyers and dealerships can respond to %s: %j',
  (_, changes, canPrivateBuyer, canDealer) => {
    // `false` comes first to match the order of the expected columns.
    const canRespond = [false, true].map(
      (isDealer) => getCounterState(offer(changes), isDealer, now).canRespond,
    );
    expect(canRespond).toEqual([canPrivateBuyer, canDealer]);
  },
);

test.each<[string, ApiOffer, boolean]>([
  ['for sale', {}, true],
  ['reserved for the buyer', { status: 'ACCEPTED' }, true],
  ['reserved for another buyer', { status: 'REJECTED' }, false],
])('decides whether a buyer can request delivery of a car that is %s', (_, changes, isPossible) => {
  // A case without a status is an open offer on an active listing; any other status here means
  // that the car is reserved for someone.
  const status = changes.status ? 'OFFER_ACCEPTED' : 'ACTIVE';
  const listing = { id: 'rio', status, deliveryAvailable: true };
  expect(canRequestDelivery(offer({ ...changes, listing }))).toBe(isPossible);
});
