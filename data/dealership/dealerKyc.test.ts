import {
  type DealerKyc,
  draftFromKyc,
  findKycError,
  isKycAwaitingReview,
  isKycFeePaid,
  isKycPaymentOutstanding,
  type KycDraft,
  kycTextFields,
  toKycSubmission,
  withBusinessType,
} from './dealerKyc';

const texts = Object.fromEntries(kycTextFields.map((field) => [field, field])) as KycDraft['texts'];
const documents = { directorIdProof: 'a', vatProof: 'b', companyRegistrationProof: 'c', proofOfAddress: 'd' };
const company: KycDraft = { texts, businessType: 'PRIVATE_LIMITED', vatRegistered: true, documents };
const trader = withBusinessType(company, 'SOLE_PROPRIETORSHIP');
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
  ['a sole trader, whose company numbers are gone', without(trader, 'businessWebsite'), []],
])('the fields that are missing: %s', (_, draft, missing) => {
  expect(Object.keys(findKycError(draft)?.fields ?? {})).toEqual(missing);
});

test.each<[string, KycDraft, RegExp | undefined]>([
  ['a company with VAT', { ...company, documents: { ...documents, vatProof: '' } }, /^Companies need/],
  [
    'a company without VAT',
    { ...company, vatRegistered: false, documents: { ...documents, vatProof: '' } },
    undefined,
  ],
  ['a sole trader', { ...trader, documents: { ...documents, proofOfAddress: '' } }, /^Sole traders must/],
])('the documents that are missing: %s', (_, draft, message) => {
  const error = findKycError(draft);
  if (message) expect(error?.message).toMatch(message);
  else expect(error).toBeNull();
});

test('an approved dealership applies again only with another legal form or VAT status', () => {
  const approved: DealerKyc = { status: 'APPROVED', businessType: 'SOLE_PROPRIETORSHIP' };
  expect(findKycError({ ...trader, vatRegistered: false }, approved, true)?.message).toMatch(/^Change the/);
  expect(findKycError(company, approved, true)).toBeNull();
  expect(findKycError({ ...company, vatRegistered: false }, { status: 'APPROVED' }, true)).toBeNull();
});

test('what is sent', () => {
  const draft = {
    ...company,
    texts: { ...texts, tradingAddress: ' ', googleReviewsLink: '' },
    vatRegistered: false,
  };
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
])('how %j stands', (kyc, ...states) => {
  expect([isKycFeePaid(kyc), isKycAwaitingReview(kyc), isKycPaymentOutstanding(kyc)]).toEqual(states);
});
