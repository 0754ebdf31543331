/*
 * Checks which certificate dates are accepted, with a fixed `now` in place of the server's clock.
 */
import { dateError } from './evidenceRules';

/**
 * Midnight UTC is the exact limit for the row with 2028-03-05: a date equal to `now` isn't in the
 * future.
 */
const now = Date.parse('2028-03-05T00:00:00Z');

test.each([
  ['2028-03-06', '', true, true],
  ['2028-03-05', '', true, false],
  ['2028-3-6', '', true, false],
  ['2029-02-31', '', true, false],
  ['', '', true, false],
  ['', '', false, true],
  ['2027-01-01', '', false, true],
  ['soon', '', false, false],
  ['2028-03-06', '2027-03-06', true, true],
  ['2028-03-06', '6 March', true, false],
])(
  'a certificate until "%s" from "%s" (expiry required: %s) is valid: %s',
  (expiresAt, validFrom, expiryRequired, isValid) => {
    expect(dateError({ expiresAt, validFrom }, { expiryRequired }, now) === null).toBe(isValid);
  },
);
