import { request } from '@/core/requests/request';

export interface PartnerAgreementStatus {
  required: boolean;
  accepted: boolean;
  /** False if no agreement is required, and for dealership staff, who can't sign for the business. */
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

export const isAgreementSettled = ({ required, accepted }: PartnerAgreementStatus): boolean =>
  accepted === true || required === false;
