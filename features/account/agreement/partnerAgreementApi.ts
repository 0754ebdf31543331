/*
 * Fetches the partner agreement and posts the signature that accepts it. `version` and `sha256`
 * come from the fetched agreement and go back in the signature, which ties the acceptance to one
 * exact text.
 */
import { textFrom } from '@/core/formats';
import { ApiError } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';

export interface PartnerAgreement {
  title: string;
  version: string;
  /** The server's hash of `text`. */
  sha256: string;
  text: string;
}

export type PartnerBusinessKind = 'COMPANY' | 'SOLE_TRADER' | 'PARTNERSHIP' | 'OTHER_BUSINESS';

export interface PartnerAgreementSignature {
  version: string;
  sha256: string;
  businessKind: PartnerBusinessKind;
  legalEntityName: string;
  /**
   * Left undefined when the form has no number; only a 'COMPANY' must give one.
   */
  registrationNumber?: string;
  signatoryFullName: string;
  signatoryCapacity: string;
  /**
   * The literal `true` types mean that typed code can't build a signature with a declaration
   * refused.
   */
  authorityConfirmed: true;
  explicitAcceptance: true;
  channel: 'ANDROID';
}

/** Throws if the version, hash or text is missing, because the signature refers to them. */
export async function fetchPartnerAgreement(): Promise<PartnerAgreement> {
  const agreement = await request<PartnerAgreement>('GET', '/legal/partner-agreement/document');
  const { version, sha256, text } = agreement;
  if (![version, sha256, text].every(textFrom)) throw new ApiError('INVALID_API_RESPONSE');
  return agreement;
}

export const signPartnerAgreement = (signature: PartnerAgreementSignature) =>
  send('POST', '/legal/partner-agreement/accept', signature);
