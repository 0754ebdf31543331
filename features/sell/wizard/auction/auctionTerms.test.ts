/*
 * Checks the reserve risk for typed amounts and the round trip of a start time through its stored
 * text.
 */
import {
  nativeScheduledStartIsValid,
  parseNativeAuctionLocalStart,
} from '@/features/sell/wizard/form/auctionStart';
import { EMPTY_SELL_FORM } from '@/features/sell/wizard/form/formValues';
import { formatAuctionStart, getFormReserveRisk } from './auctionTerms';

// Covers separators and a pound sign, then a blank reserve, a blank value and a value in words,
// which must all give null.
test.each([
  ['10,000', '10000', null],
  ['10,000', '£10,500', 'high'],
  ['10,000', '', null],
  ['', '10500', null],
  ['ten', '10500', null],
])('a market value of "%s" with a reserve of "%s" has the reserve risk %s', (price, reservePrice, risk) => {
  expect(getFormReserveRisk({ ...EMPTY_SELL_FORM, price, reservePrice })).toBe(risk);
});

test('a formatted start time can be parsed again', () => {
  // Month 0 is January. Single-digit parts prove the zero padding, and no seconds are set because
  // the text would drop them.
  const start = new Date(2031, 0, 5, 9, 7);
  expect(formatAuctionStart(start)).toBe('2031-01-05 09:07');
  expect(parseNativeAuctionLocalStart(formatAuctionStart(start))).toEqual(start);
  // The second argument lies 120,000 ms, or two minutes, before the start.
  expect(nativeScheduledStartIsValid(formatAuctionStart(start), start.getTime() - 120_000)).toBe(true);
});
