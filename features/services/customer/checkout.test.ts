import type { ServiceJob, ServiceQuote } from '@/data/services/serviceRecords';
import { checkoutError } from './checkout';

const quote: ServiceQuote = { id: 'q1', status: 'ACTIVE', amountPence: 15_000, message: null };
const open: ServiceJob = { id: 'j1', serviceType: 'DELIVERY', status: 'OPEN', quotes: [quote] };
const chosen = { status: 'ACCEPTED', acceptedQuoteId: 'q1' } as const;
const payment = (status: string) => ({ payment: { status } }) as Partial<ServiceJob>;

test.each<[case_: string, changes: Partial<ServiceJob>, fault: RegExp | null]>([
  ['stands as it was read', { quotes: [{ ...quote, message: '' }] }, null],
  ['costs more by now', { quotes: [{ ...quote, amountPence: 50_000 }] }, /no longer available/],
  ['offers less by now', { quotes: [{ ...quote, message: 'Collection only' }] }, /no longer available/],
  ['has run out', { quotes: [{ ...quote, validUntil: '2020-01-01T00:00:00Z' }] }, /no longer available/],
  ['was withdrawn', { quotes: [] }, /no longer available/],
  ['is for a job that was cancelled', { status: 'CANCELLED' }, /no longer available/],
  ['is for a job that was accepted once, and is open again', { acceptedQuoteId: 'q2' }, null],
  ['awaits its payment', { ...chosen, ...payment('PENDING') }, null],
  ['was paid elsewhere', { ...chosen, status: 'PAID', ...payment('PAID') }, /no longer awaiting checkout/],
  [
    'gave way to another one',
    { ...chosen, acceptedQuoteId: 'q2', ...payment('PENDING') },
    /no longer awaiting checkout/,
  ],
])('a quote that %s', (_case, changes, fault) => {
  const found = checkoutError({ ...open, ...changes }, quote);
  if (fault) expect(found).toMatch(fault);
  else expect(found).toBeNull();
});
