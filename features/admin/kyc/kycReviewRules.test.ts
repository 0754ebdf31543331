/*
 * Checks the pure rules behind a KYC review: which fields a business type has, how decisions start
 * from an earlier review, and what survives when the business type or the application changes. The
 * tests share one `company` application and spread it into copies instead of modifying it, so they
 * don't depend on their order.
 */
import {
  buildDecisions,
  createKycReview,
  getReviewFields,
  hasChanged,
  type PendingKyc,
  toKycFieldDecisions,
  updateKycReview,
  withBusinessType,
} from './kycReviewRules';

/**
 * The two stored rejections cover an ordinary field and a payment field, because a card payment
 * overrides only the latter. `vatRegistered` is absent, which keeps `vatProof` in the list: only
 * an explicit `false` removes it.
 */
const company: PendingKyc = {
  id: 'k',
  businessType: 'PRIVATE_LIMITED',
  directorIdProof: 'https://files/licence.jpg?token=1',
  businessWebsite: 'garage.example',
  documentStatuses: {
    businessWebsite: { status: 'REJECTED', note: 'Not yours.' },
    paymentReference: { status: 'REJECTED', note: 'Unknown.' },
  },
};

// The rules list 17 fields. A sole trader loses the five `ltdOnly` ones (12 left), a limited
// company loses the `soleTraderOnly` proof of address (16), and without VAT registration it loses
// `vatProof` too (15).
test.each([
  ['SOLE_PROPRIETORSHIP', true, 12],
  ['PRIVATE_LIMITED', undefined, 16],
  ['PRIVATE_LIMITED', false, 15],
] as const)('%s, registered for VAT: %s, has %d fields', (type, vatRegistered, count) => {
  expect(getReviewFields(type, vatRegistered)).toHaveLength(count);
});

test('starts with earlier rejections, except for a fee that was paid by card', () => {
  const byTransfer = buildDecisions(company, 'PRIVATE_LIMITED');
  expect(byTransfer.businessWebsite).toEqual({ status: 'REJECTED', note: 'Not yours.' });
  expect(byTransfer.paymentReference?.status).toBe('REJECTED');
  const byCard = buildDecisions({ ...company, stripePaymentIntentId: 'pi' }, 'PRIVATE_LIMITED');
  expect(byCard.paymentReference).toEqual({ status: 'APPROVED', note: '' });
});

test('changing the business type only keeps decisions on fields that both types have', () => {
  const review = createKycReview(company);
  const decided = {
    ...review,
    decisions: {
      ...review.decisions,
      directorName: { status: 'REJECTED' as const, note: 'Whose name?' },
      vatNumber: { status: 'REJECTED' as const, note: 'Too short.' },
    },
  };
  const trader = withBusinessType(decided, 'SOLE_PROPRIETORSHIP');
  expect(trader.decisions.directorName?.note).toBe('Whose name?');
  expect(trader.decisions).not.toHaveProperty('vatNumber');
  expect(trader.decisions.proofOfAddress?.status).toBe('APPROVED');
  // The VAT rejection doesn't come back: the switch to sole trader dropped it, and `company`
  // stores no earlier rejection of `vatNumber`, so the field starts as approved.
  expect(withBusinessType(trader, 'PRIVATE_LIMITED').decisions.vatNumber?.status).toBe('APPROVED');
});

test('discards the decision on a replaced document, and keeps the others', () => {
  const review = createKycReview(company);
  const decided = {
    ...review,
    decisions: {
      ...review.decisions,
      directorIdProof: { status: 'REJECTED' as const, note: 'Blurred.' },
      directorName: { status: 'REJECTED' as const, note: 'Whose name?' },
    },
  };
  // Only the token in the URL differs, so the document hasn't changed.
  expect(hasChanged(company, { ...company, directorIdProof: 'https://files/licence.jpg?token=2' })).toBe(
    false,
  );
  const now = { ...company, directorIdProof: 'https://files/new.jpg?token=3' };
  expect(hasChanged(company, now)).toBe(true);
  const renewed = updateKycReview(decided, now);
  expect(renewed.decisions.directorIdProof).toEqual({ status: 'APPROVED', note: '' });
  expect(renewed.decisions.directorName?.note).toBe('Whose name?');
  expect(renewed.changed).toEqual(['Photo ID (Driving Licence / Passport)']);
});

test('approves the payment if the dealer pays by card after a rejected transfer', () => {
  const review = createKycReview(company);
  expect(review.decisions.paymentReference?.status).toBe('REJECTED');
  // Both payment values stay the same, but the new `stripePaymentIntentId` marks both fields as
  // changed. That drops the copied rejection, and the card rule then ignores the one still stored
  // in `documentStatuses`.
  const paid = { ...company, stripePaymentIntentId: 'pi' };
  expect(hasChanged(company, paid)).toBe(true);
  const sent = toKycFieldDecisions(updateKycReview(review, paid).decisions);
  expect(sent).toContainEqual({ field: 'paymentReference', status: 'APPROVED', note: '' });
  expect(sent).toContainEqual({ field: 'paymentScreenshot', status: 'APPROVED', note: '' });
});

test('sends notes only with rejections', () => {
  expect(
    toKycFieldDecisions({ a: { status: 'APPROVED', note: 'Old' }, b: { status: 'REJECTED', note: ' New ' } }),
  ).toEqual([
    { field: 'a', status: 'APPROVED', note: '' },
    { field: 'b', status: 'REJECTED', note: ' New ' },
  ]);
});
