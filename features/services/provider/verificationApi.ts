/*
 * Describes a service's verification record and holds the calls that read and change it. Every
 * path starts from the same capability path. Uploading or deleting an attachment returns no new
 * record, so a caller has to read the verification again, while submitting a declaration answers
 * with one.
 */
import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { ServiceType } from '@/data/services/serviceRecords';
import { getUploadTimeout } from '@/data/uploads';
import type { PickedDocument } from '@/platform/documentPicker';
import { appendFileToForm } from '@/platform/localFile';

/**
 * `string & {}` accepts other strings while editors still suggest the three listed states. Code
 * that branches on a state therefore needs a default case.
 */
export type ServiceEvidenceState = 'SATISFIED' | 'PENDING' | 'REJECTED' | (string & {});

export interface CapabilityRequirement {
  type: string;
  title: string;
  description: string;
  optional: boolean;
  state: ServiceEvidenceState;
  expiryRequired: boolean;
  evidenceExpiresAt?: string | null;
}

export interface CapabilityAttachment {
  id: string;
  label?: string | null;
  evidenceType?: string | null;
  evidenceStatus?: string | null;
  createdAt: string;
  evidenceExpiresAt?: string | null;
  evidenceReviewNote?: string | null;
  url?: string | null;
}

/** The business that is responsible for a service. */
interface ProviderDeclaration {
  businessName: string;
  businessAddress: string;
  phone: string;
  /** Also `true` for registered sole traders. */
  registeredBusiness: boolean;
}

/** The documents and the declaration for a service, and which of them it requires. */
export interface CapabilityVerification {
  capabilityId: string;
  serviceType: ServiceType;
  verification: {
    requirements?: CapabilityRequirement[] | null;
    declarationRequired: boolean;
    declarationCurrent: boolean;
    /**
     * Any field may be absent here, although submitting a declaration requires all four.
     */
    declaration?: Partial<ProviderDeclaration> | null;
  };
  attachments?: CapabilityAttachment[] | null;
}

interface EvidenceDetails {
  evidenceType: string;
  label?: string;
  issuer?: string;
  reference?: string;
  validFrom?: string;
  expiresAt?: string;
}

const capabilityPath = (capabilityId: string) =>
  `/services/operations/capabilities/${pathSegment(capabilityId)}`;

export const getCapabilityVerification = (capabilityId: string) =>
  request<CapabilityVerification>('GET', `${capabilityPath(capabilityId)}/verification`);

export async function uploadCapabilityAttachment(
  capabilityId: string,
  file: PickedDocument,
  details: EvidenceDetails,
): Promise<void> {
  const form = new FormData();
  // Awaited, because the form must hold the file before it is sent.
  await appendFileToForm(form, 'file', file);
  for (const [name, value] of Object.entries(details)) {
    // Blank details are left out and the others trimmed: a label of ' Policy ' is sent as
    // 'Policy', and a reference of two spaces isn't sent.
    if (value?.trim()) form.append(name, value.trim());
  }
  await send('POST', `${capabilityPath(capabilityId)}/attachments`, form, {
    timeoutMs: getUploadTimeout([file]),
  });
}

export const deleteCapabilityAttachment = (capabilityId: string, attachmentId: string) =>
  send('DELETE', `${capabilityPath(capabilityId)}/attachments/${pathSegment(attachmentId)}`);

/**
 * `accepted` follows the spread, so no field of the declaration can override it.
 */
export const submitProviderDeclaration = (capabilityId: string, declaration: ProviderDeclaration) =>
  request<CapabilityVerification>('POST', `${capabilityPath(capabilityId)}/declaration`, {
    ...declaration,
    accepted: true,
  });
