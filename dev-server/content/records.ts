import type { Account } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { defineStore, type ServerState } from '../kit/serverState';

type Signature = {
  id: string;
  signatoryFullName: string;
  legalEntityName: string;
  acceptedAt: string;
  agreementVersion: string;
};

/** By account id. For staff, the signature of their dealership's owner counts. */
export const signaturesIn = defineStore(() => new Map<string, Signature>());

/** Ids of the accounts that have accepted each text. */
export const termsAcceptancesIn = defineStore(() => ({
  terms: new Set<string>(),
  notice: new Set<string>(),
}));

export const isAgreementRequired = ({ role }: Account) => role === 'DEALER' || role === 'CONTRACTOR';

export const businessName = (state: ServerState, account: Account) =>
  dealershipOf(state, account.id)?.profile.companyName || `${account.firstName} ${account.lastName}`;
