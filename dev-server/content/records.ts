import type { Account } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { keeps, type World } from '../kit/world';

type Signature = {
  id: string;
  signatoryFullName: string;
  legalEntityName: string;
  acceptedAt: string;
  agreementVersion: string;
};

/** Signatures of the partner agreement by the account that owns the business. */
export const signaturesIn = keeps(() => new Map<string, Signature>());

/** Who accepted the account terms, and who the notice. */
export const acceptedIn = keeps(() => ({ terms: new Set<string>(), notice: new Set<string>() }));

export const mustSign = ({ role }: Account) => role === 'DEALER' || role === 'CONTRACTOR';

export const businessName = (world: World, account: Account) =>
  dealershipOf(world, account.id)?.profile.companyName || `${account.firstName} ${account.lastName}`;
