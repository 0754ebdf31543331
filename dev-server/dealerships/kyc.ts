/*
 * Keeps the verification application of each dealership and moves it from upload to decision.
 * Documents are saved first, submitKyc checks the form and makes the application pending,
 * startFeeCheckout collects the fee, and decideKyc approves or rejects it field by field. A
 * decision is only possible once there is evidence of the fee. The functions change one shared
 * DealerKyc object per owner, and setKycStatus copies the result to the dealership's profile.
 * Which fields are required or decided depends on the business type and VAT registration, so these
 * rules are kept in a few functions that the others call.
 */
import { randomUUID } from 'node:crypto';
import { createSignedUrl, type StoredFile, saveFile } from '../files/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { notify } from '../notifications/records';
import { checkoutUrl, paymentsIn, requestPayment } from '../payments/records';
import { dealershipsIn, newDealership, ownedDealership } from './records';

export const businessTypes = ['PRIVATE_LIMITED', 'SOLE_PROPRIETORSHIP'] as const;
type BusinessType = (typeof businessTypes)[number];

/**
 * The keys are the text fields of the form and the values are their names in messages. A field
 * added here is required from companies unless it is in optionalTexts, and from sole traders
 * unless it is in companyTexts too.
 */
const textNames = {
  companyHouseName: 'Registered name',
  representativeName: 'Representative',
  representativePosition: 'Job title',
  vatNumber: 'VAT number',
  companyRegistrationNumber: 'Company number',
  personOfSignificantControl: 'Person of significant control',
  directorName: 'Director',
  businessWebsite: 'Website',
  businessRegisteredAddress: 'Registered address',
  tradingAddress: 'Trading address',
  googleReviewsLink: 'Google reviews',
};
/**
 * A document added here must be decided for companies and sole traders alike, unless
 * fieldsToDecide leaves it out. It isn't required until requiredDocuments names it.
 */
const documentNames = {
  directorIdProof: 'Photo ID',
  proofOfAddress: 'Proof of address',
  vatProof: 'VAT certificate',
  companyRegistrationProof: 'Company certificate',
};
/** Proof of a payment by bank transfer. Dealerships can't add it in the app. */
const transferNames = { paymentReference: 'Payment reference', paymentScreenshot: 'Payment receipt' };
/**
 * The order of the keys is the order in which fieldsToDecide returns them.
 */
const fieldNames = { ...textNames, ...documentNames, ...transferNames };

type TextField = keyof typeof textNames;
export type DocumentField = keyof typeof documentNames;
type DecidedField = keyof typeof fieldNames;
/**
 * Object.keys returns plain strings, so the cast restores the names. It is only right for objects
 * without other keys.
 */
const keysOf = <Name extends string>(table: Partial<Record<Name, string>>) => Object.keys(table) as Name[];
export const textFields = keysOf(textNames);
export const documentFields = keysOf(documentNames);
export const decisionFields = keysOf(fieldNames);

/**
 * The note may be empty for an approval, but decideKyc refuses a rejection without one.
 */
export type Decision = { field: DecidedField; status: 'APPROVED' | 'REJECTED'; note: string };

/** `documents` and `newDocuments` contain paths in the private bucket. */
export type DealerKyc = {
  id: string;
  /**
   * Also the key in kycIn and the first part of the documents' paths.
   */
  ownerId: string;
  /** Null until the first submission. Documents can be uploaded before that. */
  status: 'PENDING' | 'UNDER_REVIEW' | 'APPROVED' | 'REJECTED' | null;
  businessType: BusinessType;
  /**
   * Only matters for companies. Sole traders keep the last value, which counts again if the type
   * is changed to a company.
   */
  vatRegistered: boolean;
  texts: Partial<Record<TextField, string>>;
  documents: Partial<Record<DocumentField | 'paymentScreenshot', string>>;
  /** Documents that aren't submitted yet. The next submission moves them to `documents`. */
  newDocuments: Partial<Record<DocumentField, string>>;
  paymentReference: string;
  /**
   * The latest decision on each field, including the text fields. An entry is removed when its
   * field gets a new value, so a missing entry means that the current value hasn't been decided.
   */
  documentStatuses: Partial<Record<DecidedField, Pick<Decision, 'status' | 'note'>>>;
  stripeCheckoutSessionId: string | null;
  stripePaymentIntentId: string | null;
  /**
   * Set when the card payment is confirmed. It stays null while the payment is pending, so
   * startFeeCheckout looks for a pending payment as well.
   */
  stripeChargedAt: string | null;
  submittedAt: string | null;
  reviewedAt: string | null;
};

/** By the id of the dealership's owner. */
export const kycIn = defineStore(() => new Map<string, DealerKyc>());

const BUCKET = 'dealer-documents';
/**
 * 100 pence, which is £1.
 */
const FEE_PENCE = 100;

/**
 * Callers get the stored object itself, and changing it changes the application. Just asking for
 * an application creates an empty one with a null status.
 */
export function getOrCreateKyc(state: ServerState, ownerId: string): DealerKyc {
  const existing = kycIn(state).get(ownerId);
  if (existing) return existing;
  const kyc: DealerKyc = {
    id: randomUUID(),
    ownerId,
    status: null,
    businessType: 'PRIVATE_LIMITED',
    vatRegistered: true,
    texts: {},
    documents: {},
    newDocuments: {},
    paymentReference: '',
    documentStatuses: {},
    stripeCheckoutSessionId: null,
    stripePaymentIntentId: null,
    stripeChargedAt: null,
    submittedAt: null,
    reviewedAt: null,
  };
  kycIn(state).set(ownerId, kyc);
  return kyc;
}

/** Returns the application as administrators see it. The URLs of its documents expire. */
export function kycView(state: ServerState, { ownerId, texts, documents, newDocuments, ...kyc }: DealerKyc) {
  // Only documents that exist are in the object, so those that were never uploaded have no URL
  // field at all.
  const links = Object.entries(documents).map(([field, path]) => [
    field,
    createSignedUrl(state, BUCKET, path),
  ]);
  // The owner's id and the documents that aren't submitted are taken out above, so administrators
  // don't see either of them.
  return { ...kyc, ...texts, ...Object.fromEntries(links) };
}

/** Returns the application as the dealership sees it, including documents that aren't submitted yet. */
export function ownKycView(state: ServerState, kyc: DealerKyc) {
  const { documents, documentStatuses, newDocuments } = kyc;
  // The decision on a document is hidden while its replacement waits, since it was about the old
  // file. The stored decision stays until the submission.
  const isOld = ([field]: [string, unknown]) => !(field in newDocuments);
  // Works on a copy, so the waiting documents appear in the view without becoming part of the
  // application.
  return kycView(state, {
    ...kyc,
    documents: { ...documents, ...newDocuments },
    documentStatuses: Object.fromEntries(Object.entries(documentStatuses).filter(isOld)),
  });
}

type BusinessForm = Pick<DealerKyc, 'businessType' | 'vatRegistered'>;

/**
 * These fields are neither required from sole traders nor decided for them.
 */
const companyTexts: readonly TextField[] = [
  'vatNumber',
  'companyRegistrationNumber',
  'personOfSignificantControl',
];
const optionalTexts: readonly TextField[] = ['tradingAddress', 'googleReviewsLink'];

/**
 * A company needs 9 of the 11 texts, or 8 without VAT registration. A sole trader needs 5.
 */
function requiredTexts({ businessType, vatRegistered }: BusinessForm): TextField[] {
  const isCompany = businessType === 'PRIVATE_LIMITED';
  return textFields.filter((field) => {
    if (optionalTexts.includes(field)) return false;
    // Has to come before the last line, which would require the VAT number from each company.
    if (field === 'vatNumber') return isCompany && vatRegistered;
    return isCompany || (field !== 'businessWebsite' && !companyTexts.includes(field));
  });
}

/**
 * A sole trader proves an address, a company its registration. Only companies registered for VAT
 * add the certificate.
 */
function requiredDocuments({ businessType, vatRegistered }: BusinessForm): DocumentField[] {
  if (businessType === 'SOLE_PROPRIETORSHIP') return ['directorIdProof', 'proofOfAddress'];
  return ['directorIdProof', 'companyRegistrationProof', ...(vatRegistered ? (['vatProof'] as const) : [])];
}

/**
 * Unlike the required fields, these include the optional texts and the two fields about a bank
 * transfer. A company has 16 fields to decide, or 15 without VAT registration, as only the
 * certificate is dropped and the VAT number stays. A sole trader has 12.
 */
export function fieldsToDecide({ businessType, vatRegistered }: BusinessForm): DecidedField[] {
  const isCompany = businessType === 'PRIVATE_LIMITED';
  return decisionFields.filter((field) => {
    if (field === 'proofOfAddress') return !isCompany;
    if (field === 'vatProof') return isCompany && vatRegistered;
    return (
      isCompany || !(field === 'companyRegistrationProof' || companyTexts.some((text) => text === field))
    );
  });
}

/**
 * Either a confirmed card payment or one approved transfer field is enough. A card payment that is
 * still pending doesn't count here.
 */
export const isKycFeePaid = ({ stripeChargedAt, documentStatuses }: DealerKyc): boolean =>
  stripeChargedAt !== null ||
  keysOf(transferNames).some((field) => documentStatuses[field]?.status === 'APPROVED');

/** Includes a bank transfer that an administrator hasn't checked yet. */
const hasFeeEvidence = (kyc: DealerKyc): boolean =>
  isKycFeePaid(kyc) || !!kyc.paymentReference || !!kyc.documents.paymentScreenshot;

/**
 * Administrators can only decide while this is true. A decided application has to be submitted
 * again first.
 */
export const isAwaitingReview = (kyc: DealerKyc): boolean =>
  (kyc.status === 'PENDING' || kyc.status === 'UNDER_REVIEW') && hasFeeEvidence(kyc);

/** Also updates the dealership's profile. */
export function setKycStatus(
  state: ServerState,
  kyc: DealerKyc,
  status: NonNullable<DealerKyc['status']>,
): void {
  kyc.status = status;
  const { ownerId, businessType, texts } = kyc;
  // Only used for a new dealership. An existing one keeps the name and address in its profile.
  const profile = { companyName: texts.companyHouseName, businessAddress: texts.businessRegisteredAddress };
  const dealership = ownedDealership(state, ownerId) ?? newDealership(ownerId, profile);
  dealershipsIn(state).set(ownerId, dealership);
  // Any status except APPROVED takes the verification away, so submitting an approved application
  // again makes the dealership unverified until the next decision.
  Object.assign(dealership.profile, { kyc: { businessType, status }, isVerified: status === 'APPROVED' });
}

type Submission = Partial<Record<TextField, string>> & {
  businessType: BusinessType;
  vatRegistered?: boolean;
};

/**
 * Checks everything before it changes the application, so a refused submission leaves the texts,
 * documents and decisions untouched.
 */
export function submitKyc(state: ServerState, kyc: DealerKyc, submission: Submission): void {
  // A company that doesn't mention VAT counts as registered and must give the number and
  // certificate.
  const { businessType, vatRegistered: isRegistered = true, ...sentTexts } = submission;
  const form = {
    businessType,
    vatRegistered: businessType === 'PRIVATE_LIMITED' ? isRegistered : kyc.vatRegistered,
  };
  // VAT registration is ignored for sole traders, because it changes nothing about what they must
  // send.
  const isSameForm =
    businessType === kyc.businessType &&
    (businessType === 'SOLE_PROPRIETORSHIP' || form.vatRegistered === kyc.vatRegistered);
  if (kyc.status === 'APPROVED' && isSameForm) {
    throwHttpError(409, 'Change the business type or VAT registration status to start re-verification.');
  }
  // Gives each text field a value. A field that wasn't sent becomes '' and replaces the earlier
  // text, so the form must be sent in full. A text of spaces becomes empty too and fails the check
  // below.
  const texts = Object.fromEntries(textFields.map((field) => [field, sentTexts[field]?.trim() ?? '']));
  if (requiredTexts(form).some((field) => !texts[field])) {
    throwHttpError(400, 'Fill in every field that is marked as required.');
  }
  // A waiting document wins over the submitted one for the same field. Documents from an earlier
  // application still count, so only the changed ones have to be uploaded again.
  const documents = { ...kyc.documents, ...kyc.newDocuments };
  if (requiredDocuments(form).some((field) => !documents[field])) {
    throwHttpError(
      400,
      businessType === 'SOLE_PROPRIETORSHIP'
        ? 'Sole traders must upload photo ID and proof of address.'
        : 'Companies need director ID and Companies House evidence, plus VAT evidence when VAT registered.',
    );
  }
  // A decision only applies to the text that was reviewed.
  for (const field of textFields)
    if (texts[field] !== (kyc.texts[field] ?? '')) delete kyc.documentStatuses[field];
  // Must run before the next line empties newDocuments, or the old decisions would stay with the
  // new files.
  for (const field of keysOf(kyc.newDocuments)) delete kyc.documentStatuses[field];
  Object.assign(kyc, form, { texts, documents, newDocuments: {}, submittedAt: now() });
  // Comes after the assignment, because it reads the new business type and texts from the
  // application.
  setKycStatus(state, kyc, 'PENDING');
}

/** Returns the file's path in the private bucket. */
export function saveDocument(
  state: ServerState,
  { ownerId }: DealerKyc,
  field: DocumentField | 'paymentScreenshot',
  file: StoredFile,
): string {
  const ending = file.type === 'application/pdf' ? 'pdf' : 'jpg';
  // The random part gives each upload its own path, so a new file doesn't overwrite the one that
  // is under review or already approved.
  const path = `${ownerId}/${randomUUID()}/${field}.${ending}`;
  saveFile(state, BUCKET, path, file);
  return path;
}

/** Adds a document to a submitted, undecided application, or else to the next submission. Returns its signed URL. */
export function addDocument(
  state: ServerState,
  kyc: DealerKyc,
  field: DocumentField,
  file: StoredFile,
): string {
  const path = saveDocument(state, kyc, field, file);
  // During a review the new file replaces the old one at once, and any decision on that field is
  // dropped. Before the first submission and after a decision it waits in newDocuments, so an
  // approved document stays in place until the dealership applies again.
  if (kyc.status === 'PENDING' || kyc.status === 'UNDER_REVIEW') {
    kyc.documents[field] = path;
    delete kyc.documentStatuses[field];
  } else kyc.newDocuments[field] = path;
  return createSignedUrl(state, BUCKET, path);
}

/** Finds a fee that was charged, but isn't confirmed yet. */
const findPendingFee = (state: ServerState, { ownerId }: DealerKyc) =>
  [...paymentsIn(state).values()].find(
    ({ type, accountId, status }) =>
      type === 'KYC_VERIFICATION' && accountId === ownerId && status === 'PENDING',
  );

/**
 * The payer can be someone other than the owner. The result has either a charge time or a URL to
 * pay at.
 */
export function startFeeCheckout(state: ServerState, kyc: DealerKyc, payerId: string) {
  const pendingFee = findPendingFee(state, kyc);
  // A pending charge counts as paid, so a second checkout isn't offered while the first payment is
  // being confirmed.
  if (pendingFee || isKycFeePaid(kyc)) {
    // The time is null if the fee was paid by bank transfer, as there is no card payment to take
    // it from.
    return { alreadyPaid: true, chargedAt: kyc.stripeChargedAt ?? pendingFee?.createdAt ?? null };
  }
  if (!kyc.status) throwHttpError(409, 'Submit your application first.');
  const payment = requestPayment(state, {
    payerId,
    type: 'KYC_VERIFICATION',
    amountPence: FEE_PENCE,
    description: 'Business verification',
    // A function, because the answer can change while the checkout is open. With two open
    // checkouts, paying one means that the fee of the other is no longer due.
    isDue: () => !isKycFeePaid(kyc) && !findPendingFee(state, kyc),
    // Uses payment, which only has a value after requestPayment has returned, so this must not run
    // during that call.
    onPaid() {
      kyc.stripeChargedAt = now();
      kyc.stripePaymentIntentId = payment.stripePaymentId;
    },
  });
  // Each new checkout replaces the id of the one before, even if that one is still open.
  kyc.stripeCheckoutSessionId = `cs_${payment.id}`;
  return { alreadyPaid: false, url: checkoutUrl(state, payment) };
}

/**
 * An administrator can correct the business type with the decision. The fields and documents are
 * then checked for the corrected type, not for the one that was submitted.
 */
export function decideKyc(
  state: ServerState,
  kyc: DealerKyc,
  decisions: Decision[],
  businessType = kyc.businessType,
): void {
  // Refuses applications that are unpaid, never submitted or already decided.
  if (!isAwaitingReview(kyc)) throwHttpError(409, 'This application is not waiting for a decision.');
  const form = { businessType, vatRegistered: kyc.vatRegistered };
  const fields = fieldsToDecide(form);
  const decided = new Set(decisions.map(({ field }) => field));
  // Together the two conditions mean that each field is decided exactly once. If 12 are needed and
  // one is sent twice in place of another, the number is right but the missing field is found.
  if (decisions.length !== fields.length || fields.some((field) => !decided.has(field))) {
    throwHttpError(400, 'Approve or reject each field for this type of business, and no others.');
  }
  const rejected = decisions.filter(({ status }) => status === 'REJECTED');
  // The note is what the dealership gets to read, and spaces alone don't count.
  if (rejected.some(({ note }) => !note.trim()))
    throwHttpError(400, 'Say what is wrong with each rejected field.');
  // The fee no longer depends on the transfer once a card payment is confirmed or pending, so
  // rejecting its fields would turn down an application whose fee was charged.
  if (
    (kyc.stripeChargedAt || findPendingFee(state, kyc)) &&
    rejected.some(({ field }) => field in transferNames)
  ) {
    throwHttpError(409, 'The fee has since been paid by card. Check this application again.');
  }
  // A required document may be missing if it is rejected, which asks the dealership to upload it.
  // This matters most when the type is corrected, as the other type needs different documents.
  const missing = requiredDocuments(form).find(
    (document) => !kyc.documents[document] && !rejected.some(({ field }) => field === document),
  );
  if (missing) throwHttpError(409, `“${fieldNames[missing]}” was never uploaded, so it can’t be approved.`);

  // The changes start here, after the last check, so a refused decision leaves no trace. The type
  // must be set before setKycStatus copies it to the profile.
  kyc.businessType = businessType;
  kyc.reviewedAt = now();
  // Replaces the earlier decisions completely, which is possible because each field has just been
  // decided.
  kyc.documentStatuses = Object.fromEntries(
    decisions.map(({ field, status, note }) => [field, { status, note }]),
  );
  const isApproved = rejected.length === 0;
  setKycStatus(state, kyc, isApproved ? 'APPROVED' : 'REJECTED');
  // For example “Photo ID: The photo is blurred.” The list is empty for an approval.
  const notes = rejected.map(({ field, note }) => `${fieldNames[field]}: ${note.trim()}`);
  // The notification joins the notes in one line, while the last argument gives each note as a
  // separate text.
  notify(
    state,
    kyc.ownerId,
    {
      type: isApproved ? 'KYC_APPROVED' : 'KYC_REJECTED',
      title: isApproved ? 'Your dealership is verified' : 'Your verification needs a change',
      message: isApproved ? 'You can now list vehicles and bid in auctions.' : notes.join(' · '),
      link: '/dashboard/dealer/kyc',
    },
    isApproved
      ? ['You can now list vehicles and bid in auctions.']
      : ['Please correct this and submit again:', ...notes],
  );
}
