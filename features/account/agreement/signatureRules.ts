/*
 * Holds the kinds of business on offer and turns the raw form into the signature to send.
 * `toSignature` trims the texts first, then checks them, so spaces can't fill a required field.
 */
import type { PartnerAgreement, PartnerAgreementSignature, PartnerBusinessKind } from './partnerAgreementApi';

export const businessKinds: { value: PartnerBusinessKind; label: string }[] = [
  { value: 'COMPANY', label: 'Registered company' },
  { value: 'SOLE_TRADER', label: 'Sole trader' },
  { value: 'PARTNERSHIP', label: 'Partnership' },
  { value: 'OTHER_BUSINESS', label: 'Other business' },
];

export interface SignatureValues {
  businessKind: PartnerBusinessKind;
  legalEntityName: string;
  registrationNumber: string;
  signatoryFullName: string;
  signatoryCapacity: string;
}

/** Returns `null` if the form is incomplete. */
export function toSignature(
  form: SignatureValues,
  { version, sha256 }: PartnerAgreement,
): PartnerAgreementSignature | null {
  const legalEntityName = form.legalEntityName.trim();
  const registrationNumber = form.registrationNumber.trim();
  const signatoryFullName = form.signatoryFullName.trim();
  const signatoryCapacity = form.signatoryCapacity.trim();
  // A company needs a number, but its format isn't checked: any text left after trimming will do.
  const isComplete =
    legalEntityName.length >= 3 &&
    signatoryFullName.length >= 5 &&
    signatoryCapacity.length >= 2 &&
    (form.businessKind !== 'COMPANY' || registrationNumber !== '');
  if (!isComplete) return null;
  // An empty number becomes undefined, so JSON leaves it out. Both declarations are constants
  // here, so the caller must confirm them before calling, as `sign` in the form does.
  return {
    version,
    sha256,
    businessKind: form.businessKind,
    legalEntityName,
    registrationNumber: registrationNumber || undefined,
    signatoryFullName,
    signatoryCapacity,
    authorityConfirmed: true,
    explicitAcceptance: true,
    channel: 'ANDROID',
  };
}
