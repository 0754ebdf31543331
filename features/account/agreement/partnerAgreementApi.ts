import { request, send } from '@/core/requests/request';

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

export const fetchPartnerAgreement = () =>
  request<PartnerAgreement>('GET', '/legal/partner-agreement/document');

export const signPartnerAgreement = (signature: PartnerAgreementSignature) =>
  send('POST', '/legal/partner-agreement/accept', signature);
