/*
 * Checks the rules for service prices, checkout URLs, payment breakdowns, confirmation deadlines
 * and quote lists as plain function calls, without a server. Where the time decides the result, it
 * is passed in as a fixed number, so the outcome doesn't depend on the clock. Only the checkout
 * tests touch shared state: they overwrite two fields of the global settings and put them back
 * afterwards.
 */
import { settings } from '@/core/settings';
import type { ServicePayment, ServiceQuote } from './serviceRecords';
import {
  classifyServiceCheckoutTarget,
  comparableServiceQuotes,
  parseServiceQuotePence,
  serviceCompletionReview,
  servicePaymentEvidence,
  servicePaymentStatusText,
} from './serviceRules';

// Both limits are inclusive: 100 and 5,000,000 pence pass. "12.5" is padded to "12.50" and so
// gives 1250, not 1205. "100000" already fails the pattern, which takes at most five digits before
// the point.
test.each([
  ['1', 100],
  ['0.99', null],
  [' 25 ', 2500],
  ['12.5', 1250],
  ['12.05', 1205],
  ['50000', 5_000_000],
  ['50000.01', null],
  ['100000', null],
  ['1.005', null],
  ['1,000', null],
  ['', null],
])('a price typed as "%s" is %s pence', (text, pence) => {
  expect(parseServiceQuotePence(text)).toBe(pence);
});

describe('classifyServiceCheckoutTarget', () => {
  const before = { ...settings };
  // The function reads the settings at each call, so changing the object in place is enough.
  beforeAll(() =>
    Object.assign(settings, {
      WEBSITE_BASE_URL: 'https://www.velostra.test',
      PAYMENT_CHECKOUT_HOST: 'checkout.cards.test',
    }),
  );
  afterAll(() => Object.assign(settings, before));

  // The host is compared as written, so ":443" or a user name makes it differ, although `URL.host`
  // would hide both. A backslash ends the host as a slash does, which leaves "evil.test" in that
  // row. The id "job 1" has to appear as "job%201".
  test.each([
    ['https://checkout.cards.test/pay/1#x', 'STRIPE_CHECKOUT'],
    ['https://Checkout.Cards.test/pay/1', 'STRIPE_CHECKOUT'],
    ['http://checkout.cards.test/pay/1', null],
    ['https://checkout.cards.test:443/pay/1', null],
    ['https://me@checkout.cards.test/pay/1', null],
    ['https://checkout.cards.test@evil.test/pay/1', null],
    ['https://checkout.cards.test.evil.test/pay/1', null],
    ['https://evil.test\\@checkout.cards.test/', null],
    ['https://www.velostra.test/services/jobs/job%201?paid=1', 'JOB_RETURN'],
    ['https://velostra.test/services/jobs/job%201?paid=1', 'JOB_RETURN'],
    ['https://velostra.test/services/jobs/job%201', null],
    ['https://velostra.test/services/jobs/job%202?paid=1', null],
    ['https://velostra.test/services/jobs/job%201/x?paid=1', null],
    ['checkout.cards.test', null],
    [undefined, null],
  ])('%s: %s', (url, target) => {
    expect(classifyServiceCheckoutTarget(url, 'job 1')).toBe(target);
  });
});

/**
 * The provider's share follows from the other amounts, so in a row that only changes the fee, the
 * fee check alone can fail.
 */
const paid = (grossPence: number, platformFeePence: number, refundAmountPence?: number) =>
  ({
    status: 'PAID',
    grossPence,
    platformFeePence,
    refundAmountPence,
    contractorPence: grossPence - (refundAmountPence ?? 0) - platformFeePence,
  }) satisfies ServicePayment;

// For 550 pence, the fee is (550 * 9 + 50) / 100 = 50. After a refund of 100 from 1000, it is
// charged on 900, which gives 81. In the row with the refund above the price, fee and share match
// the negative rest, so only the check of the refund's range rejects it.
test.each([
  ['a fee of 9 % of the price', paid(1000, 90), 1000, true],
  ['a fee that is a penny too low', paid(1000, 89), 1000, false],
  ['a fee of 9 % of the price after a refund', paid(1000, 81, 100), 1000, true],
  ['a fee of 49.5p, rounded up', paid(550, 50), 550, true],
  ['a fee of 31.5p, rounded up', paid(350, 32), 350, true],
  ['a price that differs from the agreed one', paid(1000, 90), 1100, false],
  ['a refund above the price', paid(1000, -9, 1100), 1000, false],
  ['a provider’s share that does not add up', { ...paid(1000, 90), contractorPence: 900 }, 1000, false],
  ['no agreed price', paid(1000, 90), null, false],
])(
  'shows a payment’s breakdown only if the amounts are consistent: %s',
  (_case, payment, agreed, isShown) => {
    expect(servicePaymentEvidence(payment, agreed) !== null).toBe(isShown);
  },
);

// Plain objects inherit `toString`, so a bare index lookup would return a function here instead of
// the fallback text.
test('shows an unknown payment status as unavailable', () => {
  expect(servicePaymentStatusText('toString')).toMatch(/unavailable/);
  expect(servicePaymentStatusText('REFUNDED')).toMatch(/refunded/);
});

test('the customer has 48 hours to check finished work', () => {
  const job = {
    status: 'COMPLETED' as const,
    startedAt: '2026-03-01T09:00:00Z',
    completedAt: '2026-03-01T12:00:00Z',
    payment: { status: 'PAID' as const },
  };
  // The deadline itself already counts as elapsed; one millisecond earlier doesn't.
  const due = Date.parse('2026-03-03T12:00:00Z');
  expect(serviceCompletionReview(job, due - 1)).toEqual({
    dueAt: '2026-03-03T12:00:00.000Z',
    elapsed: false,
  });
  expect(serviceCompletionReview(job, due)?.elapsed).toBe(true);
  // Each entry breaks one condition of an otherwise valid job. A missing or unreadable date parses
  // to NaN, for which the comparison of the two dates is false.
  for (const other of [
    { status: 'IN_PROGRESS' as const },
    { confirmedAt: '2026-03-02T12:00:00Z' },
    { payment: { status: 'RELEASED' as const } },
    { payment: null },
    { completedAt: '2026-03-01T08:00:00Z' },
    { completedAt: 'soon' },
    { startedAt: null },
  ]) {
    expect(serviceCompletionReview({ ...job, ...other }, due)).toBeNull();
  }
});

test('lists the quotes that can be accepted, cheapest first', () => {
  const now = Date.parse('2026-03-01T12:00:00Z');
  const quote = (id: string, amountPence: number, rest: Partial<ServiceQuote> = {}) => ({
    id,
    amountPence,
    status: 'ACTIVE',
    ...rest,
  });
  // "b" and "c" cost the same, so the id decides their order. "late" ends exactly at `now` and has
  // thus expired, and "tomorrow" parses to NaN. The three excluded quotes are the cheapest, so
  // they would lead the list if the filter let them through.
  const quotes = [
    quote('c', 900),
    quote('b', 900, { validUntil: '2026-03-01T12:00:01Z' }),
    quote('a', 950),
    quote('late', 100, { validUntil: '2026-03-01T12:00:00Z' }),
    quote('odd', 100, { validUntil: 'tomorrow' }),
    quote('gone', 100, { status: 'WITHDRAWN' }),
  ];
  expect(comparableServiceQuotes(quotes, now).map(({ id }) => id)).toEqual(['b', 'c', 'a']);
  expect(comparableServiceQuotes(undefined)).toEqual([]);
});
