/*
 * Fills a new server state with accepted terms and signed partner agreements for the sample
 * accounts.
 */
import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { partnerAgreement } from './agreements';
import { businessName, isAgreementRequired, signaturesIn, termsAcceptancesIn } from './records';

/**
 * Call this after the accounts have been added, because it only goes through those that exist.
 * Company names also need the dealerships; without one, businessName uses the person's name.
 */
export function seedAgreements(state: ServerState): void {
  for (const account of accountsIn(state).values()) {
    // Accounts without a postcode keep their terms open, so the acceptance can be tried out.
    if (account.postcode) {
      termsAcceptancesIn(state).terms.add(account.id);
      termsAcceptancesIn(state).notice.add(account.id);
    }
    // This one account stays without a signature, which the test of the signing route depends on.
    if (!isAgreementRequired(account) || account.email === 'unsigned@velostra.test') continue;
    // Stored under each account's own id. For staff, the lookup uses the entry of the owner
    // instead.
    signaturesIn(state).set(account.id, {
      id: randomUUID(),
      signatoryFullName: `${account.firstName} ${account.lastName}`,
      legalEntityName: businessName(state, account),
      acceptedAt: daysAgo(90),
      agreementVersion: partnerAgreement.version,
    });
  }
}
