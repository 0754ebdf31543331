/*
 * Tables of inputs and results for the pure rules of the auction-complete page. Times are passed
 * in as numbers, so no test needs a fake clock.
 */
import {
  commentError,
  getCountUpValue,
  getPayButton,
  isUrgent,
  parseWin,
  secondsLeft,
} from './auctionCompleteRules';

// A count of 0 is still shown; a missing count is left out along with its separator.
test.each([
  [{}, ''],
  [{ bidCount: 0 }, '0 bids'],
  [{ bidCount: 1 }, '1 bid'],
  [{ bidCount: 3, lotNumber: '12' }, '3 bids · LOT 12'],
])('the facts for the parameters %j are %j', (params, facts) => {
  expect(parseWin(params).facts).toBe(facts);
});

test('missing route parameters have default values', () => {
  expect(parseWin(undefined)).toMatchObject({
    listingId: '',
    auctionId: '',
    title: 'Vehicle',
    hammerPrice: 0,
  });
});

// Halfway, 75% of the price is shown: 9999.5 × 0.75 = 7499.6, rounded to 7500. Pence appear only
// at the end.
test.each([
  [0, 0],
  [700, 7500],
  [1399, 9999],
  [1400, 9999.5],
  [5000, 9999.5],
])('after %d ms, the animated price is %d', (elapsed, shown) => {
  expect(getCountUpValue(9999.5, elapsed)).toBe(shown);
});

const now = Date.parse('2027-03-01T12:00:00Z');

// Part of a second counts as a whole one, so 1 ms gives 1.
test.each([
  [-5000, 0, true],
  [1, 1, true],
  [3_598_001, 3599, true],
  [3_600_000, 3600, false],
])('%d ms before the deadline, %d seconds are left; urgent: %s', (left, seconds, urgent) => {
  const counted = secondsLeft(new Date(now + left).toISOString(), now);
  // `NaN` is never urgent, so an unexpected `null` can't pass as an urgent time.
  expect([counted, isUrgent(counted ?? Number.NaN)]).toEqual([seconds, urgent]);
});

test.each([undefined, null, 'soon'])('shows no time left if the deadline is %j', (deadline) => {
  expect(secondsLeft(deadline, now)).toBeNull();
});

/**
 * The state in which the fee can be paid; each row below overrides some of it.
 */
const ready = { isChecking: false, mayPay: true, isAwaitingConfirmation: false, isPastDeadline: false };

test.each([
  [{}, 'COMPLETE PAYMENT · £125', false],
  [{ isPastDeadline: true }, 'COMPLETE PAYMENT · £125', true],
  [{ isAwaitingConfirmation: true, isPastDeadline: true }, 'CONFIRM PAYMENT STATUS', false],
  [{ mayPay: false, isAwaitingConfirmation: true }, 'OWNER / ADMIN / FINANCE TO PAY', true],
  [{ mayPay: false, isChecking: true }, 'CHECKING PAYMENT PERMISSION…', true],
])('the pay button for %j', (state, label, disabled) => {
  expect(getPayButton({ ...ready, ...state })).toEqual({ label, disabled });
});

test.each([
  ['', true],
  ['   ', true],
  [' 123456789 ', false],
  ['1234567890', true],
])('the comment %j is valid: %s', (comment, isFine) => {
  expect(commentError(comment) === null).toBe(isFine);
});
