/*
 * Checks the rules for price offers on a car and the counters that follow. Small builders pass raw
 * API records through `parseOffer`, so the rules get offers in their parsed shape, and a table row
 * overrides just the fields that matter to it. The tests go from parsing, through the latest price
 * and the side that has to respond, to comparing a shown offer with the current list, and end with
 * the counter that a dealership may enter as the buyer.
 */
import { dealerCounterState, suggestedCounter, validateDealerCounter } from './counterRules';
import { requireCurrentCounter, requireCurrentRespondableOffer } from './currentOffer';
import {
  type ApiOffer,
  agreedPrice,
  decodeReceivedDealerOffers,
  getLatestPrice,
  getSideToRespond,
  isDealerOfferRespondable,
  parseOffer,
} from './offer';

/**
 * Read once, so that the expiry times built from it and the `now` passed to `dealerCounterState`
 * agree to the millisecond.
 */
const now = Date.now();
const inMinutes = (minutes: number) => new Date(now + minutes * 60_000).toISOString();

/**
 * `changes` replaces whole top-level fields: a row that sets `listing` to an id and a status also
 * drops the price of 10,000.
 */
const offer = (changes: ApiOffer = {}) =>
  parseOffer({
    id: 'o1',
    status: 'PENDING',
    amount: 8000,
    listing: { id: 'l1', price: 10_000, status: 'ACTIVE' },
    ...changes,
  });
/**
 * The buyer offered 8,000 and the seller answered 9,500 with an hour left, so it’s the buyer’s
 * turn unless `changes` says otherwise.
 */
const counteredBySeller = (changes: ApiOffer = {}) =>
  offer({
    status: 'COUNTERED',
    lastCounteredBy: 'SELLER',
    sellerCounterAmount: 9500,
    counterExpiresAt: inMinutes(60),
    ...changes,
  });
/**
 * Keeps the seller’s 9,500 beside the buyer’s 9,000, so `lastCounteredBy` has to decide which of
 * them is the latest price.
 */
const counteredByBuyer = (changes: ApiOffer = {}) =>
  counteredBySeller({ lastCounteredBy: 'BUYER', buyerCounterAmount: 9000, ...changes });

test('parses offers with amounts as text, the older `counterAmount`, or missing fields', () => {
  const sent = {
    id: 'o1',
    status: 'COUNTERED',
    amount: '8000.50',
    counterAmount: '9000',
    seller: { id: 's' },
  };
  // Text becomes a number, `counterAmount` fills `sellerCounterAmount`, a missing count of
  // attempts becomes 0, and the seller’s id is taken out of the nested record.
  expect(parseOffer(sent)).toMatchObject({
    amount: 8000.5,
    sellerCounterAmount: 9000,
    counterAttemptsBuyer: 0,
    sellerId: 's',
    listing: null,
    listingId: null,
  });
  // An amount that isn’t a number has to throw here, since a `NaN` would make every later price
  // comparison false.
  expect(() => parseOffer({ ...sent, amount: 'much' })).toThrow('INVALID_API_RESPONSE');
});

test.each([
  ['no list', undefined, 'Offers unavailable'],
  ['an unknown status', [{ id: 'a', status: 'EXPIRED', amount: 1 }], /^Invalid offer status/],
  ['a status in lower case', [{ id: 'a', status: 'pending', amount: 1 }], /^Invalid offer status/],
  ['an offer without an id', [{ id: '', status: 'PENDING', amount: 1 }], /^Invalid offer status/],
  ['an empty record', [null], /^Invalid offer status/],
])('rejects the whole response with a dealership’s offers if it contains %s', (_, data, message) => {
  expect(() => decodeReceivedDealerOffers(data)).toThrow(message);
  // Having no offers is a valid answer, unlike a response without a list.
  expect(decodeReceivedDealerOffers([])).toEqual([]);
});

test.each([
  ['a new offer', offer(), 8000, 'SELLER'],
  ['a seller’s counter', counteredBySeller(), 9500, 'BUYER'],
  ['a buyer’s counter', counteredByBuyer(), 9000, 'SELLER'],
  [
    'a buyer’s counter for a sold car',
    counteredByBuyer({ listing: { id: 'l1', status: 'SOLD' } }),
    9000,
    null,
  ],
  ['a buyer’s counter without a listing', counteredByBuyer({ listing: null }), 9000, 'SELLER'],
  ['an accepted buyer’s counter', counteredByBuyer({ status: 'ACCEPTED' }), 9000, null],
  [
    'an accepted offer without `lastCounteredBy`',
    offer({ status: 'ACCEPTED', counterAmount: 9500 }),
    9500,
    null,
  ],
])('%s: the latest price, and the side that has to respond', (_, testOffer, price, side) => {
  expect(getLatestPrice(testOffer).price).toBe(price);
  // Until `finalAmount` is set, the agreed price is the latest price. Once set, it wins: 8,750 is
  // expected even where the latest counter is 9,500.
  expect(agreedPrice(testOffer)).toBe(price);
  expect(agreedPrice({ ...testOffer, finalAmount: 8750 })).toBe(8750);
  expect(getSideToRespond(testOffer)).toBe(side);
  // Respondable means that it’s the seller’s turn, so an offer for a sold car and an accepted
  // offer both give false.
  expect(isDealerOfferRespondable(testOffer)).toBe(side === 'SELLER');
});

/**
 * The `updated` row differs from the shown offer in this time alone, 9 minutes ago against 1, and
 * still counts as changed. Without any such time, a different price has to reveal the change.
 */
const updatedEarlier = { updatedAt: inMinutes(-9) };
const changedMessage = /^This offer changed to/;
test.each([
  ['unchanged', offer(updatedEarlier), offer(updatedEarlier), null],
  ['gone', offer(), offer({ id: 'o2' }), 'This offer is no longer available. The list has been refreshed.'],
  ['accepted', offer(), offer({ status: 'ACCEPTED' }), changedMessage],
  ['updated', offer(updatedEarlier), offer({ updatedAt: inMinutes(-1) }), changedMessage],
  [
    'higher, without a time of change',
    counteredByBuyer(),
    counteredByBuyer({ buyerCounterAmount: 9100 }),
    changedMessage,
  ],
  ['countered', offer(), counteredByBuyer(), changedMessage],
  [
    'for a sold car',
    offer(),
    offer({ listing: { id: 'l1', status: 'SOLD' } }),
    'This offer is pending or its vehicle is no longer available. No action was taken.',
  ],
])('a seller can only respond to the offer that was shown: it is now %s', (_, shown, current, message) => {
  const check = () => requireCurrentRespondableOffer(shown, [current]);
  // The shown and the current offer are parsed separately, so `toBe` proves that the caller gets
  // the refreshed object and not the one on screen.
  if (message) expect(check).toThrow(message);
  else expect(check()).toBe(current);
});

test.each([
  ['unchanged', counteredBySeller(), null],
  ['gone', counteredBySeller({ id: 'o2' }), 'This offer is no longer available.'],
  ['higher', counteredBySeller({ sellerCounterAmount: 9600 }), /counter changed. Review the latest/],
  ['answered', counteredByBuyer(), /can no longer be answered/],
  ['closed', counteredBySeller({ status: 'CANCELLED' }), /can no longer be answered/],
])('a buyer can only respond to the counter that was shown: it is now %s', (_, current, message) => {
  // The shown counter is 9,500 in each row. The same id at 9,600 asks for another look, while a
  // lost turn or a closed offer can’t be answered at all.
  const check = () => requireCurrentCounter(counteredBySeller(), [current]);
  if (message) expect(check).toThrow(message);
  else expect(check()).toBe(current);
});

// The expected amounts fit the buyer’s first amount plus 2,500, capped at the asking price and
// then raised to the buyer’s latest price. For 8,000 that is 10,500, or 10,000 with the listing’s
// cap; for 5,000 it is 7,500, raised to the buyer’s counter of 9,000.
test.each([
  [offer({ amount: 2500 }), 5000],
  [offer({ amount: 8000 }), 10_000],
  [offer({ amount: 8000, listing: null }), 10_500],
  [counteredByBuyer({ amount: 5000 }), 9000],
  // The seller has lowered the asking price to £10,000.
  [offer({ amount: 10_600 }), 10_600],
])('suggests a seller’s counter that isn’t below the buyer’s latest price', (testOffer, amount) => {
  expect(suggestedCounter(testOffer)).toBe(amount);
});

// Five attempts take away `canCounter` but leave `canRespond`. Expiry takes away both, and a
// reached limit is still reported beside it. A date that can’t be read counts as expired.
test.each<[ApiOffer, string]>([
  [{}, 'canRespond canCounter'],
  [{ counterAttemptsBuyer: 5 }, 'canRespond limitReached'],
  [{ counterExpiresAt: inMinutes(0), counterAttemptsBuyer: 5 }, 'expired limitReached'],
  [{ counterExpiresAt: 'soon' }, 'expired'],
  [{ counterExpiresAt: '' }, 'canRespond canCounter'],
  [{ lastCounteredBy: 'BUYER' }, ''],
  [{ listing: { id: 'l1', status: 'OFFER_ACCEPTED' } }, ''],
])('a seller’s counter with %j: %s', (changes, flags) => {
  // With the same `now`, `inMinutes(0)` is exactly the present moment, which already counts as
  // expired.
  const state = dealerCounterState(counteredBySeller(changes), now);
  // The names are joined in the order of the state’s properties, so reordering those would break
  // the expected texts.
  const activeFlags = Object.entries(state).filter(([, isSet]) => isSet);
  expect(activeFlags.map(([name]) => name).join(' ')).toBe(flags);
});

const formatMessage = 'Enter a valid amount with no more than two decimal places.';
// Both limits are tested at their edges. A counter equal to the seller’s 9,500 is refused, so it
// has to be lower. The minimum is 70% of the asking price: 7,000 for 10,000, and 910 for 1,300,
// where 910 passes and 909 doesn’t. Without a listing there is no minimum, so even 1 passes.
test.each<[string, ApiOffer, number | string]>([
  [' 9000 ', {}, 9000],
  ['9000.50', {}, 9000.5],
  ['9000.505', {}, formatMessage],
  ['9,000', {}, formatMessage],
  ['1e3', {}, formatMessage],
  ['0.00', {}, 'Enter an amount greater than zero.'],
  ['9500', {}, /below the seller’s counter/],
  ['6999.99', {}, /at least £7,000 \(70%/],
  ['910', { listing: { id: 'l1', price: 1300 } }, 910],
  ['909', { listing: { id: 'l1', price: 1300 } }, /at least £910/],
  ['1', { listing: null }, 1],
  ['9000', { sellerCounterAmount: null }, 'Refresh to load the seller’s counter.'],
  ['9000', { counterAttemptsBuyer: 5 }, /^Counter limit reached/],
  ['9000', { counterExpiresAt: inMinutes(-1) }, /can no longer be answered/],
] as [string, ApiOffer, number | string][])(
  'validates a dealership’s counter of "%s" with %j: %s',
  (input, changes, outcome) => {
    // No time is passed in here, so the expired row lies a full minute in the past instead of at
    // the present moment.
    const counter = () => validateDealerCounter(counteredBySeller(changes), input);
    if (typeof outcome === 'number') expect(counter()).toBe(outcome);
    else expect(counter).toThrow(outcome);
  },
);
