import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { partnerAgreement } from './agreements';
import { acceptedIn, businessName, mustSign, signaturesIn } from './records';

/** Everybody with a complete profile has agreed to the terms, and all businesses but one have signed. */
export function plantAgreements(world: World): void {
  for (const account of accountsIn(world).values()) {
    if (account.postcode) {
      acceptedIn(world).terms.add(account.id);
      acceptedIn(world).notice.add(account.id);
    }
    if (!mustSign(account) || account.email === 'unsigned@velostra.test') continue;
    signaturesIn(world).set(account.id, {
      id: randomUUID(),
      signatoryFullName: `${account.firstName} ${account.lastName}`,
      legalEntityName: businessName(world, account),
      acceptedAt: daysAgo(90),
      agreementVersion: partnerAgreement.version,
    });
  }
}
