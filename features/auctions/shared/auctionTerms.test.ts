/*
 * Checks the rules for auction terms, their conversion into a request, and the rules for a planned
 * auction. `terms` fills in valid values, each case changes a few of them, and `getErrors` joins
 * what the rules return, so an empty string means that nothing was wrong. Most cases share an
 * asking price of 11,050, whose 70% is 7,735: the automatic starting bid, and the highest custom
 * one.
 */
import {
  type AuctionTerms,
  type AuctionTermsOptions,
  getAuctionTermsRules,
  getDefaultAuctionTerms,
  getPlannedAuctionRules,
  toNewAuction,
} from './auctionTerms';

const automatic = { askingPrice: 11_050, hasCustomStartingBid: false };
const custom = { askingPrice: 11_050, hasCustomStartingBid: true };
/**
 * Fifty seconds from now is 10 seconds short of the one-minute minimum.
 */
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000);

/**
 * The default reserve has a pound sign and a comma, so the cases that keep it also rely on
 * `parseAmount` reading it as 10000.
 */
const terms = (changes: Partial<AuctionTerms>): AuctionTerms => ({
  ...getDefaultAuctionTerms(),
  reservePrice: '£10,000',
  startingBid: '7000',
  ...changes,
});

/**
 * Runs all five rules instead of stopping at the first error, so a case also fails if a field it
 * didn't mean to test has an error. Two rules need the other values as well, to compare with the
 * reserve.
 */
function getErrors(options: AuctionTermsOptions, changes: Partial<AuctionTerms>): string {
  const values = terms(changes);
  const rules = getAuctionTermsRules(options);
  return [
    rules.startTime(values.startTime),
    rules.reservePrice(values.reservePrice),
    rules.startingBid(values.startingBid, values),
    rules.minIncrement(values.minIncrement),
    rules.buyItNowPrice(values.buyItNowPrice, values),
  ]
    .filter(Boolean)
    .join(' ');
}

test.each<[AuctionTermsOptions, Partial<AuctionTerms>, string | RegExp]>([
  [automatic, {}, ''],
  [automatic, { startTime: inSeconds(50) }, /at least 1 minute/],
  [automatic, { reservePrice: '9k' }, 'Enter a valid reserve price.'],
  [automatic, { minIncrement: '' }, ''],
  [automatic, { minIncrement: 'some' }, 'Enter a valid minimum increment.'],
  [automatic, { buyItNowPrice: '10000' }, ''],
  [automatic, { buyItNowPrice: '9999' }, /equal to or higher than the reserve/],
  [automatic, { buyItNowPrice: '0' }, /above £0, or leave it blank/],
  [custom, { buyItNowPrice: '0' }, ''],
  [custom, { buyItNowPrice: '12k' }, /above £0, or leave it blank/],
  [{ ...automatic, askingPrice: 0 }, {}, /Estimated Market Value/],
  [custom, { startingBid: '7735' }, ''],
  [custom, { startingBid: '7736' }, /below the asking price of £11,050 \(max £7,735\)/],
  [custom, { startingBid: '6500', reservePrice: '6000' }, 'Starting bid must be ≤ reserve price.'],
  [custom, { startingBid: '' }, 'Enter a valid starting bid.'],
  [{ ...custom, askingPrice: 0 }, { startingBid: '9000' }, ''],
])('with the options %j and the terms %j, the errors are "%s"', (options, changes, errors) => {
  // A string has to equal all the joined errors, while a pattern may match just a part of them.
  expect(getErrors(options, changes)).toEqual(
    typeof errors === 'string' ? errors : expect.stringMatching(errors),
  );
});

test('converts the typed terms, and adds the automatic starting bid', () => {
  const startTime = new Date('2031-01-05T09:07:00Z');
  // An increment of 0 becomes the default of 100, and a blank Buy It Now price is left out. The
  // typed starting bid of 7000 counts only with the custom options.
  const values = terms({ startTime, minIncrement: '0', buyItNowPrice: ' ' });
  const sent = { startTime: '2031-01-05T09:07:00.000Z', reservePrice: 10_000, minIncrement: 100 };
  expect(toNewAuction(values, automatic)).toEqual({ ...sent, startingBid: 7735 });
  expect(toNewAuction({ ...values, buyItNowPrice: '12,500' }, custom)).toEqual({
    ...sent,
    startingBid: 7000,
    buyItNowPrice: 12_500,
  });
});

test.each([
  ['10000', 11_050, null, null],
  ['12000', 11_050, 11_500, /equal to or higher/],
  ['10000', 0, null, /Estimated Market Value/],
  ['', 11_050, null, /valid reserve/],
])('a new reserve of "%s" for a vehicle at £%d with Buy It Now at %s', (reserve, price, buyItNow, error) => {
  const found = getPlannedAuctionRules(price, buyItNow).reservePrice(reserve);
  // If `error` is null, `&&` passes it on, and the rule has to return null too.
  expect(found).toEqual(error && expect.stringMatching(error));
});
