import { pluralize } from '@/core/formats';
import { type DealerBusinessType, type DealerKyc, normalizeBusinessType } from '@/data/dealership/dealerKyc';

export type PendingKyc = DealerKyc & {
  id: string;
  dealerProfile?: { companyName?: string | null; user?: { email?: string | null } | null } | null;
};

export const KYC_REVIEW_CATEGORIES = [
  'Corporate Details',
  'Commercial & Contact',
  'Addresses',
  'Payment Verification',
] as const;

export interface KycReviewField {
  id: keyof DealerKyc & string;
  label: string;
  category: (typeof KYC_REVIEW_CATEGORIES)[number];
  /** Whether the value is the URL of a document. */
  isProof?: boolean;
  /** Whether the value is a URL that the dealer has typed. */
  isLink?: boolean;
  ltdOnly?: boolean;
  soleTraderOnly?: boolean;
}

const KYC_REVIEW_FIELDS: readonly KycReviewField[] = [
  { id: 'companyHouseName', label: 'Company House Registered Name', category: 'Corporate Details' },
  { id: 'directorName', label: 'Lead Director Full Name', category: 'Corporate Details' },
  {
    id: 'directorIdProof',
    label: 'Photo ID (Driving Licence / Passport)',
    category: 'Corporate Details',
    isProof: true,
  },
  {
    id: 'proofOfAddress',
    label: 'Proof of Address',
    category: 'Corporate Details',
    isProof: true,
    soleTraderOnly: true,
  },
  { id: 'representativeName', label: 'Representative Full Name', category: 'Corporate Details' },
  { id: 'representativePosition', label: 'Representative Job Title', category: 'Corporate Details' },
  {
    id: 'personOfSignificantControl',
    label: 'Person of Significant Control (PSC)',
    category: 'Corporate Details',
    ltdOnly: true,
  },
  { id: 'vatNumber', label: 'VAT Registration Number', category: 'Commercial & Contact', ltdOnly: true },
  {
    id: 'vatProof',
    label: 'VAT Certificate / Registration Proof',
    category: 'Commercial & Contact',
    isProof: true,
    ltdOnly: true,
  },
  {
    id: 'companyRegistrationNumber',
    label: 'Company House Registration Number',
    category: 'Commercial & Contact',
    ltdOnly: true,
  },
  {
    id: 'companyRegistrationProof',
    label: 'Company House Certificate',
    category: 'Commercial & Contact',
    isProof: true,
    ltdOnly: true,
  },
  { id: 'businessWebsite', label: 'Corporate Website URL', category: 'Commercial & Contact', isLink: true },
  { id: 'googleReviewsLink', label: 'Google Reviews Link', category: 'Commercial & Contact', isLink: true },
  { id: 'businessRegisteredAddress', label: 'Registered Business Address', category: 'Addresses' },
  { id: 'tradingAddress', label: 'Trading Address', category: 'Addresses' },
  { id: 'paymentReference', label: 'Unique Bank Payment Reference Code', category: 'Payment Verification' },
  {
    id: 'paymentScreenshot',
    label: 'Bank Transfer Receipt / Screenshot',
    category: 'Payment Verification',
    isProof: true,
  },
];

export const getReviewFields = (
  businessType: DealerBusinessType,
  vatRegistered?: boolean | null,
): KycReviewField[] =>
  KYC_REVIEW_FIELDS.filter(
    ({ id, ltdOnly, soleTraderOnly }) =>
      !(businessType === 'SOLE_PROPRIETORSHIP' ? ltdOnly : soleTraderOnly) &&
      !(id === 'vatProof' && vatRegistered === false),
  );

type Decision = Pick<KycFieldDecision, 'status' | 'note'>;
export type DecisionMap = Record<string, Decision>;

export interface KycFieldDecision {
  field: string;
  status: 'APPROVED' | 'REJECTED';
  /** What the dealer has to correct, if the field is rejected. */
  note: string;
}

const approved: Decision = { status: 'APPROVED', note: '' };

/**
 * Returns a decision for each field. A field without a current decision is rejected if the previous review rejected it,
 * or else approved. If the fee was paid by card, the payment fields ignore the previous review.
 */
export function buildDecisions(
  kyc: DealerKyc,
  businessType: DealerBusinessType,
  currentDecisions: DecisionMap = {},
): DecisionMap {
  const entries = getReviewFields(businessType, kyc.vatRegistered).map(
    ({ id, category }): [string, Decision] => {
      if (currentDecisions[id]) return [id, currentDecisions[id]];
      const isPaidByCard = !!kyc.stripePaymentIntentId && category === 'Payment Verification';
      const stored = kyc.documentStatuses?.[id];
      return [
        id,
        !isPaidByCard && stored?.status === 'REJECTED'
          ? { status: 'REJECTED', note: stored.note ?? '' }
          : approved,
      ];
    },
  );
  return Object.fromEntries(entries);
}

/** Clears the notes of approved fields. */
export const toKycFieldDecisions = (decisions: DecisionMap): KycFieldDecision[] =>
  Object.entries(decisions).map(([field, { status, note }]) => ({
    field,
    status,
    note: status === 'REJECTED' ? note : '',
  }));

/** The review that the administrator has open. */
export interface KycReview {
  /** The application as the administrator last saw it. */
  kyc: PendingKyc;
  businessType: DealerBusinessType;
  decisions: DecisionMap;
  /**
   * The labels of fields that the dealer has changed since the review was opened. A changed `stripePaymentIntentId`
   * counts as a change of all payment fields.
   */
  changed: string[];
}

export function createKycReview(kyc: PendingKyc): KycReview {
  const businessType = normalizeBusinessType(kyc.businessType);
  return { kyc, businessType, decisions: buildDecisions(kyc, businessType), changed: [] };
}

export const withBusinessType = (review: KycReview, businessType: DealerBusinessType): KycReview => ({
  ...review,
  businessType,
  decisions: buildDecisions(review.kyc, businessType, review.decisions),
});

/** The URL of a document contains a new token in each response, so it's compared without its query. */
const getComparableValue = (kyc: DealerKyc, { id, isProof }: KycReviewField) =>
  isProof ? String(kyc[id] ?? '').split('?')[0] : (kyc[id] ?? '');

function changedFields(before: DealerKyc, after: DealerKyc): KycReviewField[] {
  const hasNewPayment = before.stripePaymentIntentId !== after.stripePaymentIntentId;
  return KYC_REVIEW_FIELDS.filter(
    (field) =>
      getComparableValue(before, field) !== getComparableValue(after, field) ||
      (hasNewPayment && field.category === 'Payment Verification'),
  );
}

/** Returns the values that mustn't have changed since the administrator saw them. */
export const getSeenKycValues = (kyc: DealerKyc) => [
  kyc.submittedAt,
  kyc.businessType,
  kyc.vatRegistered,
  kyc.stripePaymentIntentId,
  ...KYC_REVIEW_FIELDS.map((field) => getComparableValue(kyc, field)),
];

export const hasChanged = (before: DealerKyc, after: DealerKyc): boolean =>
  JSON.stringify(getSeenKycValues(before)) !== JSON.stringify(getSeenKycValues(after));

/** Continues a review after the dealer has changed the application. Discards the decisions on changed fields. */
export function updateKycReview(review: KycReview, kyc: PendingKyc): KycReview {
  const changed = changedFields(review.kyc, kyc);
  const isSameBusinessType = review.kyc.businessType === kyc.businessType;
  const businessType = isSameBusinessType ? review.businessType : normalizeBusinessType(kyc.businessType);
  const unchangedDecisions = Object.entries(review.decisions).filter(
    ([id]) => !changed.some((field) => field.id === id),
  );
  return {
    kyc,
    businessType,
    decisions: buildDecisions(kyc, businessType, Object.fromEntries(unchangedDecisions)),
    changed: [...new Set([...review.changed, ...changed.map(({ label }) => label)])],
  };
}

export const getConfirmTitle = (rejected: number): string =>
  rejected === 0 ? 'Approve this dealer?' : `Reject ${pluralize(rejected, 'field')}?`;
