import { request } from '@/core/requests/request';

/** Where the signed-in user stands with the business partner agreement. */
export interface PartnerAgreementStatus {
  required: boolean;
  accepted: boolean;
  /** False for dealership staff, who can't bind the business. */
  canSign: boolean;
  acceptance?: {
    id: string;
    signatoryFullName: string;
    legalEntityName: string;
    acceptedAt: string;
    agreementVersion: string;
  };
}

export const fetchPartnerAgreementStatus = () =>
  request<PartnerAgreementStatus>('GET', '/legal/partner-agreement/status');

/** Nothing stands between this user and the marketplace: the agreement is signed, or none is asked for. */
export const isAgreementSettled = ({ required, accepted }: PartnerAgreementStatus): boolean =>
  accepted === true || required === false;
