import { randomUUID } from 'node:crypto';
import { passingAddress, type StoredFile, storeFile } from '../files/records';
import { refuse } from '../kit/refusals';
import { now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { notify } from '../notifications/records';
import { askForPayment, checkoutAddress, paymentsIn } from '../payments/records';
import { dealershipsIn, newDealership, ownDealership } from './records';

export const businessTypes = ['PRIVATE_LIMITED', 'SOLE_PROPRIETORSHIP'] as const;
type BusinessType = (typeof businessTypes)[number];

/** What an application says, under the names by which people know it. */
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
const documentNames = {
  directorIdProof: 'Photo ID',
  proofOfAddress: 'Proof of address',
  vatProof: 'VAT certificate',
  companyRegistrationProof: 'Company certificate',
};
/** Evidence of a fee paid by bank transfer. Only the team writes these. */
const transferNames = { paymentReference: 'Payment reference', paymentScreenshot: 'Payment receipt' };
const names = { ...textNames, ...documentNames, ...transferNames };

type TextField = keyof typeof textNames;
export type DocumentField = keyof typeof documentNames;
type DecidedField = keyof typeof names;
const keysOf = <Name extends string>(table: Partial<Record<Name, string>>) => Object.keys(table) as Name[];
export const textFields = keysOf(textNames);
export const documentFields = keysOf(documentNames);
export const decidedFields = keysOf(names);

export type Decision = { field: DecidedField; status: 'APPROVED' | 'REJECTED'; note: string };

/** What a dealership proves about itself. Documents are kept by their place in the private store. */
export type DealerKyc = {
  id: string;
  ownerId: string;
  /** Null until it has been submitted: documents may come first. */
  status: 'PENDING' | 'UNDER_REVIEW' | 'APPROVED' | 'REJECTED' | null;
  businessType: BusinessType;
  vatRegistered: boolean;
  texts: Partial<Record<TextField, string>>;
  documents: Partial<Record<DocumentField | 'paymentScreenshot', string>>;
  /** They take the place of the documents above when the application is submitted: nobody has looked at them. */
  newDocuments: Partial<Record<DocumentField, string>>;
  paymentReference: string;
  documentStatuses: Partial<Record<DecidedField, Pick<Decision, 'status' | 'note'>>>;
  stripeCheckoutSessionId: string | null;
  stripePaymentIntentId: string | null;
  stripeChargedAt: string | null;
  submittedAt: string | null;
  reviewedAt: string | null;
};

/** Every application, by the id of the dealership's owner. */
export const kycIn = keeps(() => new Map<string, DealerKyc>());

const BUCKET = 'dealer-documents';
const FEE_PENCE = 100;

export function kycOf(world: World, ownerId: string): DealerKyc {
  const known = kycIn(world).get(ownerId);
  if (known) return known;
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
  kycIn(world).set(ownerId, kyc);
  return kyc;
}

/** The application as the administrators read it: its documents open for ten minutes. */
export function kycView(world: World, { ownerId, texts, documents, newDocuments, ...kyc }: DealerKyc) {
  const links = Object.entries(documents).map(([field, path]) => [
    field,
    passingAddress(world, BUCKET, path),
  ]);
  return { ...kyc, ...texts, ...Object.fromEntries(links) };
}

/** The same for its dealer, who goes on with what they have uploaded since. */
export function ownKycView(world: World, kyc: DealerKyc) {
  const { documents, documentStatuses, newDocuments } = kyc;
  const isOld = ([field]: [string, unknown]) => !(field in newDocuments);
  return kycView(world, {
    ...kyc,
    documents: { ...documents, ...newDocuments },
    documentStatuses: Object.fromEntries(Object.entries(documentStatuses).filter(isOld)),
  });
}

type Form = Pick<DealerKyc, 'businessType' | 'vatRegistered'>;

const companyTexts: readonly TextField[] = [
  'vatNumber',
  'companyRegistrationNumber',
  'personOfSignificantControl',
];
const optionalTexts: readonly TextField[] = ['tradingAddress', 'googleReviewsLink'];

function requiredTexts({ businessType, vatRegistered }: Form): TextField[] {
  const isCompany = businessType === 'PRIVATE_LIMITED';
  return textFields.filter((field) => {
    if (optionalTexts.includes(field)) return false;
    if (field === 'vatNumber') return isCompany && vatRegistered;
    return isCompany || (field !== 'businessWebsite' && !companyTexts.includes(field));
  });
}

function requiredDocuments({ businessType, vatRegistered }: Form): DocumentField[] {
  if (businessType === 'SOLE_PROPRIETORSHIP') return ['directorIdProof', 'proofOfAddress'];
  return ['directorIdProof', 'companyRegistrationProof', ...(vatRegistered ? (['vatProof'] as const) : [])];
}

/** What administrators decide about, one by one. */
export function fieldsToDecide({ businessType, vatRegistered }: Form): DecidedField[] {
  const isCompany = businessType === 'PRIVATE_LIMITED';
  return decidedFields.filter((field) => {
    if (field === 'proofOfAddress') return !isCompany;
    if (field === 'vatProof') return isCompany && vatRegistered;
    return (
      isCompany || !(field === 'companyRegistrationProof' || companyTexts.some((text) => text === field))
    );
  });
}

export const isFeePaid = ({ stripeChargedAt, documentStatuses }: DealerKyc): boolean =>
  stripeChargedAt !== null ||
  keysOf(transferNames).some((field) => documentStatuses[field]?.status === 'APPROVED');

/** Paid by card, or with evidence of a transfer that somebody has to look at. */
const hasFeeEvidence = (kyc: DealerKyc): boolean =>
  isFeePaid(kyc) || !!kyc.paymentReference || !!kyc.documents.paymentScreenshot;

export const awaitsReview = (kyc: DealerKyc): boolean =>
  (kyc.status === 'PENDING' || kyc.status === 'UNDER_REVIEW') && hasFeeEvidence(kyc);

/** The profile says in short how the application stands. */
export function settle(world: World, kyc: DealerKyc, status: NonNullable<DealerKyc['status']>): void {
  kyc.status = status;
  const { ownerId, businessType, texts } = kyc;
  const about = { companyName: texts.companyHouseName, businessAddress: texts.businessRegisteredAddress };
  const dealership = ownDealership(world, ownerId) ?? newDealership(ownerId, about);
  dealershipsIn(world).set(ownerId, dealership);
  Object.assign(dealership.profile, { kyc: { businessType, status }, isVerified: status === 'APPROVED' });
}

type Submission = Partial<Record<TextField, string>> & {
  businessType: BusinessType;
  vatRegistered?: boolean;
};

export function submitKyc(world: World, kyc: DealerKyc, submission: Submission): void {
  const { businessType, vatRegistered: isRegistered = true, ...sent } = submission;
  const form = {
    businessType,
    vatRegistered: businessType === 'PRIVATE_LIMITED' ? isRegistered : kyc.vatRegistered,
  };
  const isSameForm =
    businessType === kyc.businessType &&
    (businessType === 'SOLE_PROPRIETORSHIP' || form.vatRegistered === kyc.vatRegistered);
  if (kyc.status === 'APPROVED' && isSameForm) {
    refuse(409, 'Change the business type or VAT registration status to start re-verification.');
  }
  const texts = Object.fromEntries(textFields.map((field) => [field, sent[field]?.trim() ?? '']));
  if (requiredTexts(form).some((field) => !texts[field])) {
    refuse(400, 'Fill in every field that is marked as required.');
  }
  const documents = { ...kyc.documents, ...kyc.newDocuments };
  if (requiredDocuments(form).some((field) => !documents[field])) {
    refuse(
      400,
      businessType === 'SOLE_PROPRIETORSHIP'
        ? 'Sole traders must upload photo ID and proof of address.'
        : 'Companies need director ID and Companies House evidence, plus VAT evidence when VAT registered.',
    );
  }
  // What was decided holds for what was written then.
  for (const field of textFields)
    if (texts[field] !== (kyc.texts[field] ?? '')) delete kyc.documentStatuses[field];
  for (const field of keysOf(kyc.newDocuments)) delete kyc.documentStatuses[field];
  Object.assign(kyc, form, { texts, documents, newDocuments: {}, submittedAt: now() });
  settle(world, kyc, 'PENDING');
}

/** Stores a document of an application. Gives its path. */
export function keepDocument(
  world: World,
  { ownerId }: DealerKyc,
  field: DocumentField | 'paymentScreenshot',
  file: StoredFile,
): string {
  const ending = file.type === 'application/pdf' ? 'pdf' : 'jpg';
  const path = `${ownerId}/${randomUUID()}/${field}.${ending}`;
  storeFile(world, BUCKET, path, file);
  return path;
}

/** Takes a document for the next submission, or for the one that is under review. Gives its link. */
export function addDocument(world: World, kyc: DealerKyc, field: DocumentField, file: StoredFile): string {
  const path = keepDocument(world, kyc, field, file);
  if (kyc.status === 'PENDING' || kyc.status === 'UNDER_REVIEW') {
    kyc.documents[field] = path;
    delete kyc.documentStatuses[field];
  } else kyc.newDocuments[field] = path;
  return passingAddress(world, BUCKET, path);
}

/** A fee that the card provider has taken, and of which the marketplace has yet to hear. */
const feeOnItsWay = (world: World, { ownerId }: DealerKyc) =>
  [...paymentsIn(world).values()].find(
    ({ type, accountId, status }) =>
      type === 'KYC_VERIFICATION' && accountId === ownerId && status === 'PENDING',
  );

/** Asks for the fee, once for each dealership. */
export function startFeeCheckout(world: World, kyc: DealerKyc, payerId: string) {
  const taken = feeOnItsWay(world, kyc);
  if (taken || isFeePaid(kyc)) {
    return { alreadyPaid: true, chargedAt: kyc.stripeChargedAt ?? taken?.createdAt ?? null };
  }
  if (!kyc.status) refuse(409, 'Submit your application first.');
  const payment = askForPayment(world, {
    payerId,
    type: 'KYC_VERIFICATION',
    amountPence: FEE_PENCE,
    description: 'Business verification',
    isDue: () => !isFeePaid(kyc) && !feeOnItsWay(world, kyc),
    onPaid() {
      kyc.stripeChargedAt = now();
      kyc.stripePaymentIntentId = payment.stripePaymentId;
    },
  });
  kyc.stripeCheckoutSessionId = `cs_${payment.id}`;
  return { alreadyPaid: false, url: checkoutAddress(world, payment) };
}

export function decideKyc(
  world: World,
  kyc: DealerKyc,
  decisions: Decision[],
  businessType = kyc.businessType,
): void {
  if (!awaitsReview(kyc)) refuse(409, 'This application is not waiting for a decision.');
  const form = { businessType, vatRegistered: kyc.vatRegistered };
  const fields = fieldsToDecide(form);
  const decided = new Set(decisions.map(({ field }) => field));
  if (decisions.length !== fields.length || fields.some((field) => !decided.has(field))) {
    refuse(400, 'Decide about each field of this kind of business, and about no other.');
  }
  const rejected = decisions.filter(({ status }) => status === 'REJECTED');
  if (rejected.some(({ note }) => !note.trim())) refuse(400, 'Say what is wrong with each rejected field.');
  if (
    (kyc.stripeChargedAt || feeOnItsWay(world, kyc)) &&
    rejected.some(({ field }) => field in transferNames)
  ) {
    refuse(409, 'The fee has been paid by card meanwhile. Look at this application again.');
  }
  const missing = requiredDocuments(form).find(
    (document) => !kyc.documents[document] && !rejected.some(({ field }) => field === document),
  );
  if (missing) refuse(409, `“${names[missing]}” was never uploaded, so it can’t be approved.`);

  kyc.businessType = businessType;
  kyc.reviewedAt = now();
  kyc.documentStatuses = Object.fromEntries(
    decisions.map(({ field, status, note }) => [field, { status, note }]),
  );
  const isApproved = rejected.length === 0;
  settle(world, kyc, isApproved ? 'APPROVED' : 'REJECTED');
  const notes = rejected.map(({ field, note }) => `${names[field]}: ${note.trim()}`);
  notify(
    world,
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
