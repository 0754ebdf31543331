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

/** Signatures of the partner agreement by the account that owns the business. */
export const signaturesIn = defineStore(() => new Map<string, Signature>());

/** Who accepted the account terms, and who the notice. */
export const termsAcceptancesIn = defineStore(() => ({
  terms: new Set<string>(),
  notice: new Set<string>(),
}));

export const mustSignAgreement = ({ role }: Account) => role === 'DEALER' || role === 'CONTRACTOR';

export const businessName = (state: ServerState, account: Account) =>
  dealershipOf(state, account.id)?.profile.companyName || `${account.firstName} ${account.lastName}`;
