/*
 * Checks the texts and rules of a negotiation without a server or a screen: the history rows, the
 * time left, the questions before an answer, and the parsing of counters. The cases are small
 * changes to one pending offer of 8000 on a car priced at 10,000. They go through `parseOffer`, so
 * fields that a case leaves out get the values that real responses would get.
 */
import { type ApiOffer, parseOffer } from '@/data/offers/offer';
import {
  buyerCounterConfig,
  type CounterConfig,
  dealerCounterConfig,
  sellerCounterConfig,
} from './counterConfig';
import { fmtExpiry, getLedgerRows } from './ledger';
import { getResponseConfirmation } from './responseTexts';

const MINUTE = 60_000;
/**
 * The expiry cases build their times from this value and also pass it in as the current time, so
 * slow tests can't push a case over a boundary.
 */
const now = Date.now();
const countered: ApiOffer = {
  status: 'COUNTERED',
  sellerCounterAmount: 9500,
  counterAttemptsSeller: 2,
  lastCounteredBy: 'SELLER',
};
/**
 * The changes are spread last, so a case can replace any field, even with `null` as for a missing
 * buyer.
 */
const offer = (changes: ApiOffer = {}) =>
  parseOffer({
    id: 'o1',
    status: 'PENDING',
    amount: 8000,
    createdAt: '2026-03-05T10:00:00Z',
    updatedAt: '2026-03-06T10:00:00Z',
    listing: { id: 'l1', title: 'Kia Rio', price: 10_000, status: 'ACTIVE' },
    buyer: { firstName: 'Una', lastName: '' },
    ...changes,
  });
/**
 * The seller's two attempts are kept and the buyer's number is left out, which is why the buyer's
 * row below reads ×0.
 */
const bothCountered: ApiOffer = { ...countered, buyerCounterAmount: 9000, lastCounteredBy: 'BUYER' };

// A row reads as label, amount, number of counters, "current" for the last move, and day of the
// month. The 5 comes from `createdAt` and the 6 from `updatedAt`; a row without a day has no known
// time.
test.each<[string, ApiOffer, string[]]>([
  ['a new offer', {}, ['Buyer offered 8000 current 5']],
  ['an offer accepted without counters', { status: 'ACCEPTED' }, ['Buyer offered 8000 5']],
  ['a seller’s counter', countered, ['Buyer offered 8000 5', 'You countered 9500 ×2 current 6']],
  [
    'a buyer’s counter',
    bothCountered,
    ['Buyer offered 8000 5', 'You countered 9500 ×2', 'Buyer countered 9000 ×0 current 6'],
  ],
  [
    'an accepted counter, without the time of the counter',
    { ...countered, status: 'ACCEPTED' },
    ['Buyer offered 8000 5', 'You countered 9500 ×2 current'],
  ],
  [
    'an older counter without `lastCounteredBy`',
    { status: 'COUNTERED', counterAmount: 9500 },
    ['Buyer offered 8000 5', 'You countered 9500 ×0'],
  ],
])('the history of %s', (_, changes, rows) => {
  // `filter(Boolean)` drops the parts that are `false` or `null`. "×0" stays because it is a
  // string that isn't empty.
  const shown = getLedgerRows(offer(changes), 'SELLER').map(
    ({ label, amount, attemptCount, isLastMove, timestamp }) =>
      [
        label,
        amount,
        label.includes('countered') && `×${attemptCount}`,
        isLastMove && 'current',
        timestamp && new Date(timestamp).getUTCDate(),
      ]
        .filter(Boolean)
        .join(' '),
  );
  expect(shown).toEqual(rows);
});

test('the history has labels of its own for the buyer', () => {
  const labels = getLedgerRows(offer(bothCountered), 'BUYER').map(({ label }) => label);
  expect(labels).toEqual(['You offered', 'Seller countered', 'You countered']);
});

// Each unit is rounded down: 59.9 minutes give 59m, and 1439 minutes give 23h, while 1440 give 1d.
// At exactly 0 the counter has expired already.
test.each([
  [0, 'Counter expired'],
  [0.5, 'Expires in 0m'],
  [59.9, 'Expires in 59m'],
  [60, 'Expires in 1h'],
  [24 * 60 - 1, 'Expires in 23h'],
  [24 * 60, 'Expires in 1d'],
])('a counter with %d minutes left: %s', (minutes, text) => {
  expect(fmtExpiry(new Date(now + minutes * MINUTE).toISOString(), now)?.text).toBe(text);
});
test('shows no expiry if the time is missing or invalid', () => {
  // No current time is needed here, because both inputs parse to `NaN` and the difference stays
  // `NaN` whatever the clock says.
  expect([fmtExpiry(null), fmtExpiry('soon')]).toEqual([null, null]);
});

// With both counters present the buyer moved last, so the seller is asked about 9000 and not about
// 9500 or the first 8000. Only the buyer's question shows the pence.
test.each([
  ['SELLER', {}, 'ACCEPTED', 'Accept £8,000 from Una?'],
  ['SELLER', bothCountered, 'ACCEPTED', 'Accept £9,000 from Una?'],
  ['SELLER', { ...bothCountered, buyer: null }, 'ACCEPTED', 'Accept £9,000 from Unknown Buyer?'],
  ['SELLER', bothCountered, 'REJECTED', 'Decline this offer of £9,000?'],
  ['BUYER', countered, 'ACCEPTED', "Are you sure you want to accept the seller's counter of £9,500.00?"],
] as const)(
  'asks the %s to confirm the latest price of an offer with %j',
  (side, changes, status, message) => {
    expect(getResponseConfirmation(side, offer(changes), status).message).toBe(message);
  },
);

// A number is the expected result and a string the expected error. Text such as "9k" or
// "8500-9000" must be refused as a whole, not read as 9 or 8500. The dealership's 6999 is one
// pound below 70% of the price of 10,000.
test.each<[string, CounterConfig, string, number | string]>([
  ['a seller', sellerCounterConfig, '£9,500.50', 9500.5],
  ['a seller', sellerCounterConfig, '9k', 'Please enter a valid counter amount.'],
  ['a seller', sellerCounterConfig, '8500-9000', 'Please enter a valid counter amount.'],
  ['a seller', sellerCounterConfig, '0', 'Please enter a valid counter amount.'],
  ['a buyer', buyerCounterConfig, '9,000', 9000],
  ['a buyer', buyerCounterConfig, '-500', 'Enter a valid amount.'],
  ['a buyer', buyerCounterConfig, '9500', "Must be less than the seller's counter of £9,500.00."],
  ['a dealership', dealerCounterConfig, '6999', /at least £7,000/.source],
])('validates the counter of %s: %#', (_, config, input, outcome) => {
  // Wrapped in a function because `toThrow` has to make the call itself to catch the error.
  const parse = () => config.parse(offer(countered), input);
  if (typeof outcome === 'number') expect(parse()).toBe(outcome);
  else expect(parse).toThrow(outcome);
});
