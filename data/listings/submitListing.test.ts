/*
 * Plays through the submission of a listing, from the publish request through a card payment to
 * the second publish request. The server's responses and the outcome of the payment are prepared,
 * while the retries and the choice of state and notice run for real. The main concern is money:
 * the tests count the payments and check that a user who may have paid isn't told to pay again.
 */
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
/**
 * An `ApiError` with status 400 is a refusal, so it isn't retried: the rejected case prepares just
 * one response.
 */
const rejection = new ApiError('Add a mileage.', 400);
/**
 * Unlike a refusal, this is retried. One such error followed by a good response still counts as
 * submitted, so a request that fails for good needs two of them.
 */
const networkError = new Error('Network request failed');

/**
 * Responses are used up in order, one for each attempt, including retries. The payment resolves to
 * a transaction if paid and to `null` if the user closes the card sheet, or it rejects with the
 * given error.
 */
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

// Each row gives a name, the server's responses, the outcome of the payment, the expected state, a
// pattern for the notice and the number of payments. The outcome "paid" has no effect in rows with
// 0 payments. After a payment error the server is asked again: a review in progress means success,
// a fee still due means the payment failed, and no answer leaves the state unconfirmed.
test.each<[string, MockResponse[], 'paid' | 'closed' | Error, string, RegExp, number]>([
  ['published at once', [{ activated: true, pendingReview: true }], 'paid', 'live', /^Published/, 0],
  ['in review', [{ pendingReview: true }], 'paid', 'inReview', /^Submitted/, 0],
  ['rejected', [rejection], 'paid', 'failed', /Add a mileage/, 0],
  [
    'submitted at the second attempt',
    [networkError, { pendingReview: true }],
    'paid',
    'inReview',
    /^Submitted/,
    0,
  ],
  ['neither accepted nor rejected', [{}], 'paid', 'unconfirmed', /not submitted/, 0],
  [
    'waiting for an earlier payment',
    [{ paymentConfirmationPending: true }],
    'paid',
    'paymentPending',
    /do not pay again/,
    0,
  ],
  ['paid', [paymentDue, { pendingReview: true }], 'paid', 'inReview', /^Submitted/, 1],
  [
    'not paid, because the user closes the card sheet',
    [paymentDue],
    'closed',
    'paymentCancelled',
    /^Payment cancelled/,
    1,
  ],
  [
    'not paid, because the card is declined',
    [paymentDue, paymentDue],
    new Error('Card declined.'),
    'paymentFailed',
    /Card declined/,
    1,
  ],
  [
    'paid, although the payment ends with a network error',
    [paymentDue, { pendingReview: true }],
    networkError,
    'inReview',
    /^Submitted/,
    1,
  ],
  [
    'possibly paid when the connection is lost',
    [paymentDue, networkError, networkError],
    networkError,
    'unconfirmed',
    /not submitted/,
    1,
  ],
  [
    'paid, but not yet confirmed',
    [paymentDue, paymentDue],
    'paid',
    'paidNotSubmitted',
    /not be charged again/,
    1,
  ],
  ['paid, then rejected', [paymentDue, rejection], 'paid', 'paidNotSubmitted', /not be charged again/, 1],
])('returns the state of a listing that is %s', async (_, responses, payment, state, pattern, payments) => {
  mockResponses(responses, payment);
  const submission = await submitListing({ id: 'car' });
  expect(submission.state).toBe(state);
  // The title comes first in the joined text, so a pattern that starts with `^` checks the title.
  expect(Object.values(submissionNotice(submission)).join(' ')).toMatch(pattern);
  expect(payByCard).toHaveBeenCalledTimes(payments);
});

// A missing package is charged as BASIC, which costs £1. FREE has no amount, yet the payment is
// still started, because the server's `requiresPayment` decides that and not the package.
test.each<[BadgeTier | null, BadgeTier, number | undefined]>([
  [null, 'BASIC', 1],
  ['STANDARD', 'STANDARD', 10],
  ['PREMIUM', 'PREMIUM', 25],
  ['FREE', 'FREE', undefined],
])('charges the package %s as %s: £%s', async (tier, badgeTier, amount) => {
  mockResponses([paymentDue, { pendingReview: true }], 'paid');
  const onPaid = jest.fn();
  await submitListing({ id: 'car', badgeTier: tier }, { onPaid });
  expect(payByCard).toHaveBeenCalledWith(expect.objectContaining({ badgeTier, amount }));
  expect(onPaid).toHaveBeenCalledTimes(1);
});

// The server still asks for payment, but `isFeePaid` takes precedence: the result is a pending
// payment, and the card sheet doesn't open.
test('doesn’t charge a fee that was already paid', async () => {
  mockResponses([paymentDue], 'paid');
  expect(await submitListing({ id: 'car' }, { isFeePaid: true })).toEqual({ state: 'paymentPending' });
  expect(payByCard).not.toHaveBeenCalled();
});
