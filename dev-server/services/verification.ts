/*
 * Keeps the documents and the declaration behind each provider capability and derives from them
 * whether its requirements are met. Uploads enter as pending attachments, `approveApplications`
 * later reviews them, and `requirementState` turns the result into one state per requirement,
 * which both the client view and the approval use. The records sit in a per-state store keyed by
 * capability id, while the file contents live in a private bucket. Attachments are kept newest
 * first, and several steps depend on that order.
 */
import { randomUUID } from 'node:crypto';
import { createSignedUrl, removeFile, type StoredFile, savePrivateFile } from '../files/records';
import { defineStore, type ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { notify } from '../notifications/records';
import { type Capability, providersIn, type ServiceJobType } from './providers';

/**
 * Saving, signing and removing must all use the same bucket, or a stored path no longer finds its
 * file.
 */
const BUCKET = 'service-documents';
const REVIEW_MS = 60_000;

/**
 * An optional requirement is shown to the provider but doesn't hold up approval, and its document
 * may come without an expiry date.
 */
type Requirement = { type: string; title: string; description: string; optional: boolean };

const motorTrade: Requirement = {
  type: 'MOTOR_TRADE_INSURANCE',
  title: 'Motor Trade Insurance',
  description: 'Covers vehicles of customers while you drive, load or carry them.',
  optional: false,
};
const publicLiability: Requirement = {
  type: 'PUBLIC_LIABILITY_INSURANCE',
  title: 'Public Liability Insurance',
  description: 'Covers injury and damage to other people’s property while you work.',
  optional: false,
};
const qualification: Requirement = {
  type: 'QUALIFICATION',
  title: 'Technician qualification',
  description: 'Shows customers what you are trained for.',
  optional: true,
};

/**
 * Public liability counts for both services, but each capability needs its own upload because
 * attachments are stored per capability.
 */
const requirementsOf: Record<ServiceJobType, Requirement[]> = {
  DELIVERY: [motorTrade, publicLiability],
  INSPECTION: [publicLiability, qualification],
};

export type Attachment = {
  id: string;
  label: string | null;
  evidenceType: string;
  evidenceStatus: 'PENDING' | 'APPROVED' | 'REJECTED';
  createdAt: string;
  /**
   * An ISO timestamp, so sorting as text also sorts by time. It can be null for optional evidence.
   */
  evidenceExpiresAt: string | null;
  evidenceReviewNote: string | null;
  issuer: string | null;
  reference: string | null;
  validFrom: string | null;
  /**
   * Internal storage path, which `attachmentView` replaces with a signed URL.
   */
  filePath: string;
};

type Declaration = {
  businessName: string;
  businessAddress: string;
  phone: string;
  registeredBusiness: boolean;
};

type Verification = { attachments: Attachment[]; declaration: Declaration | null };

const verificationsIn = defineStore(() => new Map<string, Verification>());

/**
 * Even a plain read stores the record, so callers can change the returned object directly and the
 * change is kept.
 */
export function getOrCreateVerification(state: ServerState, { id }: Capability): Verification {
  const existing = verificationsIn(state).get(id) ?? { attachments: [], declaration: null };
  verificationsIn(state).set(id, existing);
  return existing;
}

/**
 * Returns undefined if the service doesn't use this type, such as QUALIFICATION for a delivery.
 */
export const findRequirement = ({ serviceType }: Capability, evidenceType: string) =>
  requirementsOf[serviceType].find(({ type }) => type === evidenceType);

/**
 * Leaves out `filePath`, which comes only from saving the file.
 */
type AttachmentValues = Partial<Omit<Attachment, 'filePath'>> & Pick<Attachment, 'evidenceType'>;

export function addAttachment(
  state: ServerState,
  capability: Capability,
  file: StoredFile,
  values: AttachmentValues,
): Attachment {
  // The given values replace the defaults above them, and `filePath` comes last so that nothing
  // overrides it.
  const attachment: Attachment = {
    id: randomUUID(),
    label: null,
    evidenceStatus: 'PENDING',
    createdAt: now(),
    evidenceExpiresAt: null,
    evidenceReviewNote: null,
    issuer: null,
    reference: null,
    validFrom: null,
    ...values,
    filePath: savePrivateFile(state, BUCKET, file),
  };
  // Adding at the front keeps the newest first, which `requirementState` needs to find the latest
  // upload.
  getOrCreateVerification(state, capability).attachments.unshift(attachment);
  return attachment;
}

export function removeAttachment(
  state: ServerState,
  capability: Capability,
  { id, filePath }: Attachment,
): void {
  const verification = getOrCreateVerification(state, capability);
  verification.attachments = verification.attachments.filter((attachment) => attachment.id !== id);
  removeFile(state, BUCKET, filePath);
}

export function attachmentView(state: ServerState, { filePath, ...attachment }: Attachment) {
  return { ...attachment, url: createSignedUrl(state, BUCKET, filePath) };
}

/**
 * An approved document that is still valid wins over newer ones: with a certificate approved until
 * next March, a rejected upload from today still leaves the requirement SATISFIED. Otherwise the
 * newest upload decides.
 */
function requirementState({ attachments }: Verification, { type }: Requirement) {
  const sent = attachments.filter(({ evidenceType }) => evidenceType === type);
  // Takes the latest expiry among approved documents. A missing date becomes an empty string and
  // sorts last.
  const [approvedUntil] = sent
    .filter(({ evidenceStatus }) => evidenceStatus === 'APPROVED')
    .map(({ evidenceExpiresAt }) => evidenceExpiresAt ?? '')
    .sort()
    .reverse();
  // Without a date, the parse gives NaN, and the comparison is false.
  if (Date.parse(approvedUntil ?? '') > Date.now()) {
    return { state: 'SATISFIED', evidenceExpiresAt: approvedUntil };
  }
  // An approved newest document reaches this point only if no approved one is still valid, so it
  // counts as MISSING, just like no upload at all.
  const newest = sent[0]?.evidenceStatus;
  return { state: newest === undefined || newest === 'APPROVED' ? 'MISSING' : newest };
}

export function verificationView(state: ServerState, capability: Capability) {
  const verification = getOrCreateVerification(state, capability);
  return {
    capabilityId: capability.id,
    serviceType: capability.serviceType,
    verification: {
      requirements: requirementsOf[capability.serviceType].map((requirement) => ({
        ...requirement,
        expiryRequired: !requirement.optional,
        ...requirementState(verification, requirement),
      })),
      declarationRequired: true,
      declarationCurrent: verification.declaration !== null,
      declaration: verification.declaration,
    },
    attachments: verification.attachments.map((attachment) => attachmentView(state, attachment)),
  };
}

/**
 * Stands in for the team: approves documents a minute after their upload, and pending or expired services once their
 * required documents and declaration are complete.
 */
export function approveApplications(serverState: ServerState): void {
  const applications = [...providersIn(serverState).values()].flatMap(({ ownerId, capabilities }) =>
    capabilities.map((capability) => ({ ownerId, capability })),
  );
  for (const { ownerId, capability } of applications) {
    const verification = getOrCreateVerification(serverState, capability);
    // Documents are reviewed before the service is checked, so one run can approve both.
    for (const attachment of verification.attachments) {
      const age = Date.now() - Date.parse(attachment.createdAt);
      // An age of exactly 60,000 ms already passes.
      if (attachment.evidenceStatus !== 'PENDING' || age < REVIEW_MS) continue;
      attachment.evidenceStatus = 'APPROVED';
      notify(serverState, ownerId, {
        type: 'SERVICE_DOCUMENT_APPROVED',
        title: 'Your document was approved',
        message: attachment.label ?? 'Verification evidence',
        link: '/dashboard/partner',
      });
    }

    // A null expiry parses to NaN and therefore counts as not verified.
    const isVerified = Date.parse(capability.verificationExpiresAt ?? '') > Date.now();
    // Rejected services stay closed here. An approved one is reconsidered only after its expiry:
    // if it has 10 days left, a newly approved certificate for 300 days changes its date once
    // those 10 days are over.
    const isOpen = capability.status === 'PENDING' || (capability.status === 'APPROVED' && !isVerified);
    const states = requirementsOf[capability.serviceType]
      .filter(({ optional }) => !optional)
      .map((requirement) => requirementState(verification, requirement));
    if (!isOpen || !verification.declaration || states.some(({ state }) => state !== 'SATISFIED')) continue;
    // The service lasts as long as its first document to expire: 1 March and 1 May give 1 March.
    // As that date lies ahead, the next run skips the service and doesn't notify again.
    Object.assign(capability, {
      status: 'APPROVED',
      verificationStatus: 'VERIFIED',
      verificationExpiresAt: states.map(({ evidenceExpiresAt }) => evidenceExpiresAt).sort()[0],
    });
    notify(serverState, ownerId, {
      type: 'SERVICE_APPLICATION_APPROVED',
      title: 'Your service was approved',
      message: 'Set your working areas and payouts, and quote on your first job.',
      link: '/dashboard/partner',
    });
  }
}
