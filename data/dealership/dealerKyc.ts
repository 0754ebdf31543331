/*
 * Holds the rules and the server calls for a dealership's business verification. A stored
 * application becomes a draft for the form, the draft is checked against one table of field
 * requirements, and then it is turned into the body of the submission. Submitting doesn't run that
 * check, so `findKycError` has to be called first. Documents are uploaded separately, and the
 * draft holds only their links. The fee has its own checkout, and whether it is paid is read from
 * the stored application. No state is kept here, and changing a draft returns a new one.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import { appendFileToForm, type FormFile } from '@/platform/localFile';

export type DealerBusinessType = 'PRIVATE_LIMITED' | 'SOLE_PROPRIETORSHIP';
type KycStatus = 'PENDING' | 'UNDER_REVIEW' | 'APPROVED' | 'REJECTED';
export type KycDocumentField = 'directorIdProof' | 'proofOfAddress' | 'vatProof' | 'companyRegistrationProof';

export const businessTypeOptions: Record<DealerBusinessType, { title: string; hint: string }> = {
  PRIVATE_LIMITED: { title: 'REGISTERED COMPANY', hint: 'Registered at Companies House' },
  SOLE_PROPRIETORSHIP: { title: 'SOLE TRADER', hint: 'Trading as an individual' },
};

/** Whether companies and sole traders must fill in a field. "no" hides it. */
interface FieldRequirements {
  company: 'required' | 'optional' | 'no';
  soleTrader: 'required' | 'optional' | 'no';
  /**
   * Turns the company requirement into "no" without VAT registration. It has no effect on sole
   * traders.
   */
  onlyIfVatRegistered?: true;
}

const requiredForAll = { company: 'required', soleTrader: 'required' } as const;
const companiesOnly = { company: 'required', soleTrader: 'no' } as const;
const optionalForAll = { company: 'optional', soleTrader: 'optional' } as const;

/**
 * `satisfies` checks the entries but keeps their exact names, from which `KycTextField` is
 * derived. A field added here also becomes part of the draft, the check and the submission. The
 * order is that of `kycTextFields`, and so of the reported errors.
 */
const textFields = {
  companyHouseName: requiredForAll,
  representativeName: requiredForAll,
  representativePosition: requiredForAll,
  vatNumber: { ...companiesOnly, onlyIfVatRegistered: true },
  companyRegistrationNumber: companiesOnly,
  personOfSignificantControl: companiesOnly,
  directorName: requiredForAll,
  businessWebsite: { company: 'required', soleTrader: 'optional' },
  businessRegisteredAddress: requiredForAll,
  tradingAddress: optionalForAll,
  googleReviewsLink: optionalForAll,
} satisfies Record<string, FieldRequirements>;

export type KycTextField = keyof typeof textFields;
export const kycTextFields = Object.keys(textFields) as KycTextField[];

interface KycFieldStatus {
  status: 'APPROVED' | 'REJECTED';
  /** What the dealer must correct, if the field was rejected. */
  note?: string | null;
}

/** A dealership's business verification (KYC, "know your customer"). */
export type DealerKyc = Partial<Record<KycTextField | KycDocumentField, string | null>> & {
  id?: string;
  /** `null` or missing until the application is submitted. */
  status?: KycStatus | null;
  businessType?: string | null;
  /** A missing value counts as registered. */
  vatRegistered?: boolean | null;
  /**
   * Keyed by field name, including `paymentReference` and `paymentScreenshot`, whose approval
   * counts as payment of the fee.
   */
  documentStatuses?: Partial<Record<string, KycFieldStatus>> | null;
  /** Proof of a fee that was paid by bank transfer. */
  paymentReference?: string | null;
  paymentScreenshot?: string | null;
  /**
   * Shows only that a checkout was started, not that the fee was paid.
   */
  stripeCheckoutSessionId?: string | null;
  stripePaymentIntentId?: string | null;
  /** Set once the fee has been paid by card. */
  stripeChargedAt?: string | null;
  submittedAt?: string | null;
};

export interface KycDraft {
  texts: Record<KycTextField, string>;
  businessType: DealerBusinessType;
  vatRegistered: boolean;
  /**
   * Links to the uploaded documents. A missing or empty link counts as not uploaded.
   */
  documents: Partial<Record<KycDocumentField, string>>;
}

/**
 * Everything but the exact sole trader value counts as a company: `null`, a missing type, or an
 * unknown one such as "LLP".
 */
export const normalizeBusinessType = (value: unknown): DealerBusinessType =>
  value === 'SOLE_PROPRIETORSHIP' ? value : 'PRIVATE_LIMITED';

/**
 * Only an explicit `false` counts as not registered, so a new draft starts as VAT registered.
 */
const isVatRegistered = (kyc: DealerKyc | null | undefined) => kyc?.vatRegistered !== false;

export function draftFromKyc(kyc?: DealerKyc | null): KycDraft {
  // Missing and `null` texts become empty ones, because `findKycError` trims the texts without
  // checking for them.
  const texts = Object.fromEntries(kycTextFields.map((field) => [field, kyc?.[field] ?? '']));
  const { directorIdProof, proofOfAddress, vatProof, companyRegistrationProof } = kyc ?? {};
  // `null` and empty links are filtered out below, so the draft has an entry only for documents
  // that exist.
  const documents = { directorIdProof, proofOfAddress, vatProof, companyRegistrationProof };
  return {
    texts: texts as KycDraft['texts'],
    businessType: normalizeBusinessType(kyc?.businessType),
    vatRegistered: isVatRegistered(kyc),
    documents: Object.fromEntries(Object.entries(documents).filter(([, link]) => link)),
  };
}

/** For a sole trader, clears the texts that only companies enter. Switching back to a company doesn't restore them. */
export function withBusinessType(draft: KycDraft, businessType: DealerBusinessType): KycDraft {
  // The VAT status and the documents are kept for both types. The rules for the new type decide
  // which of them count.
  if (businessType === 'PRIVATE_LIMITED') return { ...draft, businessType };
  // `toKycSubmission` sends these texts even for a sole trader, so old company numbers would go
  // along if they stayed. A new field for companies only has to be added here as well.
  const emptyTexts = { vatNumber: '', companyRegistrationNumber: '', personOfSignificantControl: '' };
  return { ...draft, businessType, texts: { ...draft.texts, ...emptyTexts } };
}

type BusinessDetails = Pick<KycDraft, 'businessType' | 'vatRegistered'>;

export function getKycFieldRequirement(
  field: KycTextField,
  { businessType, vatRegistered }: BusinessDetails,
): FieldRequirements['company'] {
  // The wider type is needed to read `onlyIfVatRegistered`, which most entries don't have.
  const requirements: FieldRequirements = textFields[field];
  if (businessType === 'SOLE_PROPRIETORSHIP') return requirements.soleTrader;
  // For a company, `vatNumber` is "required" with VAT registration and "no" without it, while
  // `companyRegistrationNumber` is "required" either way.
  return requirements.onlyIfVatRegistered && !vatRegistered ? 'no' : requirements.company;
}

export interface KycDocument {
  field: KycDocumentField;
  label: string;
  /** "image" stands for a photo, "pdf" for a PDF or picture file. */
  kind: 'image' | 'pdf';
}

export function getRequiredKycDocuments({ businessType, vatRegistered }: BusinessDetails): KycDocument[] {
  if (businessType === 'SOLE_PROPRIETORSHIP') {
    return [
      { field: 'directorIdProof', label: 'Driving Licence or Passport', kind: 'image' },
      { field: 'proofOfAddress', label: 'Proof of Address', kind: 'pdf' },
    ];
  }
  const vat = { field: 'vatProof', label: 'VAT Certificate', kind: 'pdf' } as const;
  // Three documents for a company with VAT registration, two without.
  return [
    ...(vatRegistered ? [vat] : []),
    { field: 'companyRegistrationProof', label: 'Company Registration Certificate', kind: 'pdf' },
    { field: 'directorIdProof', label: 'Director ID / Passport Photo', kind: 'image' },
  ];
}

/**
 * The stored type is normalized like that of a draft, so an approved application without a type
 * doesn't differ from a company draft.
 */
export const isBusinessTypeChange = (draft: BusinessDetails, kyc: DealerKyc): boolean =>
  draft.businessType !== normalizeBusinessType(kyc.businessType);

/**
 * Sole traders don't submit a VAT status, so a difference there isn't a change.
 */
export const isVatChange = (draft: BusinessDetails, kyc: DealerKyc): boolean =>
  draft.businessType === 'PRIVATE_LIMITED' && draft.vatRegistered !== isVatRegistered(kyc);

interface KycError {
  /**
   * Holds the missing texts. Errors that concern the whole application leave this empty and set
   * `message` instead.
   */
  fields: Partial<Record<KycTextField, string>>;
  message?: string;
}

/** Returns the first reason why the application can't be submitted, or `null`. */
export function findKycError(
  draft: KycDraft,
  kyc?: DealerKyc | null,
  isReverifying = false,
): KycError | null {
  // Comes first, so an approved application without a change is refused even if everything is
  // filled in.
  if (
    kyc?.status === 'APPROVED' &&
    isReverifying &&
    !isBusinessTypeChange(draft, kyc) &&
    !isVatChange(draft, kyc)
  ) {
    return {
      fields: {},
      message: 'Change the business type or VAT registration status to start re-verification.',
    };
  }
  // A text of spaces only counts as missing. Optional and hidden fields are never reported.
  const missing = kycTextFields.filter(
    (field) => getKycFieldRequirement(field, draft) === 'required' && !draft.texts[field].trim(),
  );
  if (missing.length > 0) {
    return { fields: Object.fromEntries(missing.map((field) => [field, 'This field is required'])) };
  }
  // Only the documents for the current type and VAT status are looked at, so links left over from
  // the other type do no harm.
  if (getRequiredKycDocuments(draft).every(({ field }) => draft.documents[field])) return null;
  return {
    fields: {},
    message:
      draft.businessType === 'SOLE_PROPRIETORSHIP'
        ? 'Sole traders must upload photo ID and proof of address.'
        : 'Companies need director ID and Companies House evidence, plus VAT evidence when VAT registered.',
  };
}

/** Leaves out the documents, which have been uploaded already. */
export function toKycSubmission({ texts, businessType, vatRegistered }: KycDraft): object {
  // These two are left out when empty. The other texts are sent even when empty, such as the
  // website of a sole trader.
  const { tradingAddress, googleReviewsLink, ...others } = texts;
  return {
    ...others,
    ...(tradingAddress && { tradingAddress }),
    ...(googleReviewsLink && { googleReviewsLink }),
    businessType,
    ...(businessType === 'PRIVATE_LIMITED' && { vatRegistered }),
  };
}

/**
 * One of the three is enough. A bank transfer counts only once its reference or screenshot is
 * approved, not when it is merely sent in.
 */
export const isKycFeePaid = ({ stripeChargedAt, documentStatuses }: DealerKyc): boolean =>
  !!stripeChargedAt ||
  documentStatuses?.paymentReference?.status === 'APPROVED' ||
  documentStatuses?.paymentScreenshot?.status === 'APPROVED';

/**
 * A pending application without a paid fee isn't awaiting review yet: the dealer still has to pay.
 */
export const isKycAwaitingReview = (kyc: DealerKyc): boolean =>
  (kyc.status === 'PENDING' || kyc.status === 'UNDER_REVIEW') && isKycFeePaid(kyc);

/** Whether the card payment for a pending application was started, but isn't confirmed. */
export const isKycCheckoutUnfinished = (kyc: DealerKyc): boolean =>
  kyc.status === 'PENDING' && !isKycFeePaid(kyc) && !!kyc.stripeCheckoutSessionId;

/** Returns `null` if the dealership hasn't started an application. */
export const getDealerKyc = async (): Promise<DealerKyc | null> =>
  (await send<DealerKyc>('GET', '/dealers/kyc')) ?? null;

/**
 * If the response has no application, the result still has a status, so it counts as submitted.
 */
export const submitDealerKyc = async (draft: KycDraft): Promise<DealerKyc> =>
  (await send<DealerKyc>('POST', '/dealers/kyc', toKycSubmission(draft))) ?? { status: 'PENDING' };

const UPLOAD_TIMEOUT_MS = 30_000;

/** Returns the URL of the uploaded document. */
export async function uploadKycDocument(field: KycDocumentField, file: FormFile): Promise<string> {
  const form = new FormData();
  await appendFileToForm(form, 'file', file);
  const path = `/dealers/kyc/documents/${pathSegment(field)}`;
  const stored = await send<{ url?: string }>('POST', path, form, { timeoutMs: UPLOAD_TIMEOUT_MS });
  // Without a link the draft would still count the document as missing, so this is treated as a
  // failed upload.
  if (!stored?.url) throw new Error('Document uploaded but no preview link was returned.');
  return stored.url;
}

/**
 * All properties are optional, so a caller has to check that there is a `url` before opening it.
 */
interface KycCheckout {
  alreadyPaid?: boolean;
  chargedAt?: string | null;
  /** The card provider's checkout page. */
  url?: string;
}

export const startKycCheckout = () => request<KycCheckout>('POST', '/dealers/kyc/checkout');
