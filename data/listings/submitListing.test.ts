import { ApiError, apiClient } from '@/core/requests/apiClient';
import { payByCard } from '@/data/payments/cardPayment';
import type { BadgeTier } from './apiListing';
import { type ListingPublishResult, submissionNotice, submitListing } from './submitListing';

jest.mock('@/core/requests/apiClient', () => ({
  ...jest.requireActual('@/core/requests/apiClient'),
  apiClient: jest.fn(),
}));
jest.mock('@/data/payments/cardPayment', () => ({ payByCard: jest.fn() }));

type MockResponse = ListingPublishResult | Error;
const paymentDue = { requiresPayment: true };
const rejection = new ApiError('Add a mileage.', 400);
const networkError = new Error('Network request failed');

function mockResponses(responses: readonly MockResponse[], payment: 'paid' | 'closed' | Error) {
  const client = jest.mocked(apiClient).mockReset();
  for (const response of responses) {
    if (response instanceof Error) client.mockRejectedValueOnce(response);
    else client.mockResolvedValueOnce({ success: true, data: response });
  }
  const payMock = jest.mocked(payByCard).mockReset();
  if (payment instanceof Error) payMock.mockRejectedValue(payment);
  else payMock.mockResolvedValue(payment === 'paid' ? 'transaction' : null);
}

test.each<[string, MockResponse[], 'paid' | 'closed' | Error, string, RegExp, number]>([
  ['taken at once', [{ activated: true, pendingReview: true }], 'paid', 'live', /^Published/, 0],
  ['in review', [{ pendingReview: true }], 'paid', 'inReview', /^Submitted/, 0],
  ['refused', [rejection], 'paid', 'failed', /Add a mileage/, 0],
  ['lost once', [networkError, { pendingReview: true }], 'paid', 'inReview', /^Submitted/, 0],
  ['neither taken nor refused', [{}], 'paid', 'unconfirmed', /not submitted/, 0],
  ['being paid', [{ paymentConfirmationPending: true }], 'paid', 'paymentPending', /do not pay again/, 0],
  ['paid', [paymentDue, { pendingReview: true }], 'paid', 'inReview', /^Submitted/, 1],
  ['not paid', [paymentDue], 'closed', 'paymentCancelled', /^Payment cancelled/, 1],
  ['declined', [paymentDue, paymentDue], new Error('Card declined.'), 'paymentFailed', /Card declined/, 1],
  [
    'paid, the card’s answer lost',
    [paymentDue, { pendingReview: true }],
    networkError,
    'inReview',
    /^Submitted/,
    1,
  ],
  [
    'maybe paid, the line down',
    [paymentDue, networkError, networkError],
    networkError,
    'unconfirmed',
    /not submitted/,
    1,
  ],
  [
    'paid, and not known to be',
    [paymentDue, paymentDue],
    'paid',
    'paidNotSubmitted',
    /not be charged again/,
    1,
  ],
  ['paid, then refused', [paymentDue, rejection], 'paid', 'paidNotSubmitted', /not be charged again/, 1],
])('a listing that is %s', async (_, responses, payment, state, pattern, payments) => {
  mockResponses(responses, payment);
  const submission = await submitListing({ id: 'car' });
  expect(submission.state).toBe(state);
  expect(Object.values(submissionNotice(submission)).join(' ')).toMatch(pattern);
  expect(payByCard).toHaveBeenCalledTimes(payments);
});

test.each<[BadgeTier | null, BadgeTier, number | undefined]>([
  [null, 'BASIC', 1],
  ['STANDARD', 'STANDARD', 10],
  ['PREMIUM', 'PREMIUM', 25],
  ['FREE', 'FREE', undefined],
])('the package %s is paid as %s, £%s', async (tier, badgeTier, amount) => {
  mockResponses([paymentDue, { pendingReview: true }], 'paid');
  const onPaid = jest.fn();
  await submitListing({ id: 'car', badgeTier: tier }, { onPaid });
  expect(payByCard).toHaveBeenCalledWith(expect.objectContaining({ badgeTier, amount }));
  expect(onPaid).toHaveBeenCalledTimes(1);
});

test('a fee that was paid before isn’t asked for again', async () => {
  mockResponses([paymentDue], 'paid');
  expect(await submitListing({ id: 'car' }, { isFeePaid: true })).toEqual({ state: 'paymentPending' });
  expect(payByCard).not.toHaveBeenCalled();
});
