import {
  type AuctionTerms,
  type AuctionTermsOptions,
  getAuctionTermsRules,
  getDefaultAuctionTerms,
  getPlannedAuctionRules,
  toAuctionSchedule,
} from './auctionTerms';

const set = { askingPrice: 11_050, isBidTyped: false };
const typed = { askingPrice: 11_050, isBidTyped: true };
const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000);

const terms = (changes: Partial<AuctionTerms>): AuctionTerms => ({
  ...getDefaultAuctionTerms(),
  reservePrice: '£10,000',
  startingBid: '7000',
  ...changes,
});

function faultsOf(options: AuctionTermsOptions, changes: Partial<AuctionTerms>): string {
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
  [set, {}, ''],
  [set, { startTime: inSeconds(50) }, /at least 1 minute/],
  [set, { reservePrice: '9k' }, 'Enter a valid reserve price.'],
  [set, { minIncrement: '' }, ''],
  [set, { minIncrement: 'some' }, 'Enter a valid minimum increment.'],
  [set, { buyItNowPrice: '10000' }, ''],
  [set, { buyItNowPrice: '9999' }, /equal to or higher than the reserve/],
  [set, { buyItNowPrice: '0' }, /above £0, or leave it blank/],
  [typed, { buyItNowPrice: '0' }, ''],
  [typed, { buyItNowPrice: '12k' }, /above £0, or leave it blank/],
  [{ ...set, askingPrice: 0 }, {}, /Estimated Market Value/],
  [typed, { startingBid: '7735' }, ''],
  [typed, { startingBid: '7736' }, /below the asking price of £11,050 \(max £7,735\)/],
  [typed, { startingBid: '6500', reservePrice: '6000' }, 'Starting bid must be ≤ reserve price.'],
  [typed, { startingBid: '' }, 'Enter a valid starting bid.'],
  [{ ...typed, askingPrice: 0 }, { startingBid: '9000' }, ''],
])('with %j, %j: "%s"', (options, changes, faults) => {
  expect(faultsOf(options, changes)).toEqual(
    typeof faults === 'string' ? faults : expect.stringMatching(faults),
  );
});

test('terms are sent as they were typed, with what the marketplace sets', () => {
  const startTime = new Date('2031-01-05T09:07:00Z');
  const values = terms({ startTime, minIncrement: '0', buyItNowPrice: ' ' });
  const sent = { startTime: '2031-01-05T09:07:00.000Z', reservePrice: 10_000, minIncrement: 100 };
  expect(toAuctionSchedule(values, set)).toEqual({ ...sent, startingBid: 7735 });
  expect(toAuctionSchedule({ ...values, buyItNowPrice: '12,500' }, typed)).toEqual({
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
])('a planned reserve of "%s" for a car at £%d with Buy It Now at %s', (reserve, price, buyItNow, fault) => {
  const found = getPlannedAuctionRules(price, buyItNow).reservePrice(reserve);
  expect(found).toEqual(fault && expect.stringMatching(fault));
});
