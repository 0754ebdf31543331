/*
 * Checks when `checkoutError` lets a customer pay for the quote on the screen. Each case changes
 * one open job and compares it with the same shown quote, expecting either a matching message or
 * `null`.
 */
import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { checkoutError } from './checkout';

/**
 * The message is `null` so that the first case can show that an empty message counts as unchanged.
 */
const quote: ServiceQuote = { id: 'q1', status: 'ACTIVE', amountPence: 15_000, message: null };
const openJob: ServiceJob = { id: 'j1', serviceType: 'DELIVERY', status: 'OPEN', quotes: [quote] };
/**
 * Shared by the cases past the open stage; the paid and replaced ones override one of its fields.
 */
const acceptedQuote = { status: 'ACCEPTED', acceptedQuoteId: 'q1' } as const;
const payment = (status: string) => ({ payment: { status } }) as Partial<ServiceJob>;

// The reopened job still names another accepted quote, yet payment is allowed because its status
// is `OPEN` again.
test.each<[case_: string, changes: Partial<ServiceJob>, expectedError: RegExp | null]>([
  ['is unchanged', { quotes: [{ ...quote, message: '' }] }, null],
  ['has become more expensive', { quotes: [{ ...quote, amountPence: 50_000 }] }, /no longer available/],
  ['now includes less', { quotes: [{ ...quote, message: 'Collection only' }] }, /no longer available/],
  ['has expired', { quotes: [{ ...quote, validUntil: '2020-01-01T00:00:00Z' }] }, /no longer available/],
  ['was withdrawn', { quotes: [] }, /no longer available/],
  ['is for a cancelled job', { status: 'CANCELLED' }, /no longer available/],
  ['is for a job that was reopened', { acceptedQuoteId: 'q2' }, null],
  ['is waiting for payment', { ...acceptedQuote, ...payment('PENDING') }, null],
  [
    'has already been paid',
    { ...acceptedQuote, status: 'PAID', ...payment('PAID') },
    /no longer awaiting checkout/,
  ],
  [
    'was replaced by another one',
    { ...acceptedQuote, acceptedQuoteId: 'q2', ...payment('PENDING') },
    /no longer awaiting checkout/,
  ],
])('checks a quote that %s', (_case, changes, expectedError) => {
  // The changes overwrite whole fields, so a `quotes` entry replaces the list instead of adding to
  // it.
  const found = checkoutError({ ...openJob, ...changes }, quote);
  if (expectedError) expect(found).toMatch(expectedError);
  else expect(found).toBeNull();
});
