/*
 * Checks the rules of the dealership verification form as plain functions, without a server or
 * mocks. The drafts derive from one complete registered company, so each case only has to change
 * the part it is about. The tables compare the missing fields, the message or the fee flags that
 * come out, and the other two tests cover applying again and the body that is submitted.
 */
import {
  type DealerKyc,
  draftFromKyc,
  findKycError,
  isKycAwaitingReview,
  isKycCheckoutUnfinished,
  isKycFeePaid,
  type KycDraft,
  kycTextFields,
  toKycSubmission,
  withBusinessType,
} from './dealerKyc';

/**
 * Each text is its own field name, so no text is blank and a submitted value shows which field it
 * came from.
 */
const texts = Object.fromEntries(kycTextFields.map((field) => [field, field])) as KycDraft['texts'];
const documents = { directorIdProof: 'a', vatProof: 'b', companyRegistrationProof: 'c', proofOfAddress: 'd' };
const company: KycDraft = { texts, businessType: 'PRIVATE_LIMITED', vatRegistered: true, documents };
/**
 * Switching the type also empties the three company texts, so this draft only passes if sole
 * traders don't need them.
 */
const trader = withBusinessType(company, 'SOLE_PROPRIETORSHIP');
/**
 * Blanks fields with two spaces instead of an empty text, so the cases also cover the trimming in
 * `findKycError`.
 */
const without = (draft: KycDraft, ...fields: string[]): KycDraft => ({
  ...draft,
  texts: { ...draft.texts, ...Object.fromEntries(fields.map((field) => [field, '  '])) },
});

test.each<[string, KycDraft, string[]]>([
  ['a company', company, []],
  [
    'a company without its numbers',
    without(company, 'vatNumber', 'companyRegistrationNumber'),
    ['vatNumber', 'companyRegistrationNumber'],
  ],
  ['a company that pays no VAT', { ...without(company, 'vatNumber'), vatRegistered: false }, []],
  ['a company without a website', without(company, 'businessWebsite', 'tradingAddress'), ['businessWebsite']],
  ['a sole trader without a website and company numbers', without(trader, 'businessWebsite'), []],
])('finds the missing fields of %s', (_, draft, missing) => {
  // The order counts too: missing fields are reported in the order of `kycTextFields`, so
  // `vatNumber` comes first.
  expect(Object.keys(findKycError(draft)?.fields ?? {})).toEqual(missing);
});

// All required texts are filled in here, because missing texts are reported before the documents
// are looked at.
test.each<[string, KycDraft, RegExp | undefined]>([
  ['a company with VAT', { ...company, documents: { ...documents, vatProof: '' } }, /^Companies need/],
  [
    'a company without VAT',
    { ...company, vatRegistered: false, documents: { ...documents, vatProof: '' } },
    undefined,
  ],
  ['a sole trader', { ...trader, documents: { ...documents, proofOfAddress: '' } }, /^Sole traders must/],
])('checks the documents of %s', (_, draft, message) => {
  const error = findKycError(draft);
  if (message) expect(error?.message).toMatch(message);
  else expect(error).toBeNull();
});

test('an approved dealership can only apply again with another business type or VAT status', () => {
  const approved: DealerKyc = { status: 'APPROVED', businessType: 'SOLE_PROPRIETORSHIP' };
  // The VAT status differs from the approved one, which counts as registered, but for a sole
  // trader that is no change.
  expect(findKycError({ ...trader, vatRegistered: false }, approved, true)?.message).toMatch(/^Change the/);
  expect(findKycError(company, approved, true)).toBeNull();
  // Without a stored type or VAT status, the approved application counts as a VAT registered
  // company, so `false` is a change.
  expect(findKycError({ ...company, vatRegistered: false }, { status: 'APPROVED' }, true)).toBeNull();
});

test('submits optional fields if they are filled in, and the VAT status of companies', () => {
  const draft = {
    ...company,
    texts: { ...texts, tradingAddress: ' ', googleReviewsLink: '' },
    vatRegistered: false,
  };
  // A single space is sent as it is, since only an empty text is left out.
  expect(toKycSubmission(draft)).toMatchObject({
    tradingAddress: ' ',
    vatNumber: 'vatNumber',
    vatRegistered: false,
  });
  expect(toKycSubmission(draft)).not.toHaveProperty('googleReviewsLink');
  expect(toKycSubmission(trader)).not.toHaveProperty('vatRegistered');
  expect(draftFromKyc({ businessType: 'LLP' })).toMatchObject({
    businessType: 'PRIVATE_LIMITED',
    vatRegistered: true,
  });
});

// An unpaid application under review gets `false` for all three: it isn't paid, so it doesn't
// await review, and only a pending one can have an unfinished checkout.
test.each<[DealerKyc, paid: boolean, awaits: boolean, outstanding: boolean]>([
  [{ status: 'PENDING', stripeCheckoutSessionId: 'cs' }, false, false, true],
  [{ status: 'PENDING', stripeCheckoutSessionId: 'cs', stripeChargedAt: '2026-01-01' }, true, true, false],
  [{ status: 'UNDER_REVIEW', stripeCheckoutSessionId: 'cs' }, false, false, false],
  [
    { status: 'REJECTED', documentStatuses: { paymentScreenshot: { status: 'APPROVED' } } },
    true,
    false,
    false,
  ],
])('the fee and review status of %j', (kyc, ...states) => {
  expect([isKycFeePaid(kyc), isKycAwaitingReview(kyc), isKycCheckoutUnfinished(kyc)]).toEqual(states);
});
