import { pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { ServiceType } from '@/data/services/serviceRecords';
import { getUploadTimeout } from '@/data/uploads';
import type { PickedDocument } from '@/platform/documentPicker';
import { appendFileToForm } from '@/platform/localFile';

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

/** A document that the business has sent, reviewed or not. */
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

/** The business that answers for one service. */
interface ProviderDeclaration {
  businessName: string;
  businessAddress: string;
  phone: string;
  /** A registered sole trader counts, too. */
  registeredBusiness: boolean;
}

/** What a business has shown for one of its services, and what it still has to. */
export interface CapabilityVerification {
  capabilityId: string;
  serviceType: ServiceType;
  verification: {
    requirements?: CapabilityRequirement[] | null;
    declarationRequired: boolean;
    declarationCurrent: boolean;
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
  await appendFileToForm(form, 'file', file);
  for (const [name, value] of Object.entries(details)) {
    if (value?.trim()) form.append(name, value.trim());
  }
  await send('POST', `${capabilityPath(capabilityId)}/attachments`, form, {
    timeoutMs: getUploadTimeout([file]),
  });
}

export const deleteCapabilityAttachment = (capabilityId: string, attachmentId: string) =>
  send('DELETE', `${capabilityPath(capabilityId)}/attachments/${pathSegment(attachmentId)}`);

export const submitProviderDeclaration = (capabilityId: string, declaration: ProviderDeclaration) =>
  request<CapabilityVerification>('POST', `${capabilityPath(capabilityId)}/declaration`, {
    ...declaration,
    accepted: true,
  });
