import { type ApiEnvelope, apiClient } from '@/core/apiClient';

export interface PartnerAgreement {
  title: string;
  version: string;
  /** The fingerprint of the text, as the server gives it. */
  sha256: string;
  text: string;
}

export type PartnerBusinessKind = 'COMPANY' | 'SOLE_TRADER' | 'PARTNERSHIP' | 'OTHER_BUSINESS';

export interface PartnerAgreementSignature {
  version: string;
  sha256: string;
  businessKind: PartnerBusinessKind;
  legalEntityName: string;
  registrationNumber?: string;
  signatoryFullName: string;
  signatoryCapacity: string;
  authorityConfirmed: true;
  explicitAcceptance: true;
  channel: 'ANDROID';
}

export async function fetchPartnerAgreement(): Promise<PartnerAgreement> {
  const { data } = await apiClient<ApiEnvelope<PartnerAgreement>>('/legal/partner-agreement/document');
  return data;
}

export const signPartnerAgreement = (signature: PartnerAgreementSignature) =>
  apiClient('/legal/partner-agreement/accept', { method: 'POST', body: JSON.stringify(signature) });
