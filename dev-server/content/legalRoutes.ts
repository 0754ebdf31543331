import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { flag, oneOf, optional, record, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, get, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { accountNotice, accountTerms, partnerAgreement } from './agreements';
import { acceptedIn, mustSign, signaturesIn } from './records';

const channel = oneOf(['ANDROID', 'IOS', 'WEB']);

const ownerId = (world: World, account: Account) => dealershipOf(world, account.id)?.ownerId ?? account.id;

function agreementStatus(world: World, account: Account) {
  const acceptance = signaturesIn(world).get(ownerId(world, account));
  return {
    required: mustSign(account),
    accepted: !!acceptance,
    canSign: mustSign(account) && ownerId(world, account) === account.id,
    ...(acceptance && { acceptance }),
  };
}

/** People who sell are told about the partner that may show their listings. */
const noticeConcerns = ({ role }: Account) => role === 'SELLER' || role === 'DEALER';

/** What people and businesses agree to. */
export const legal: Area = {
  routes: [
    get('/legal/partner-agreement/document', signedIn, {}, () => partnerAgreement),

    get('/legal/partner-agreement/status', signedIn, {}, ({ world, user }) => agreementStatus(world, user)),

    post(
      '/legal/partner-agreement/accept',
      signedIn,
      {
        version: text(),
        sha256: text(),
        businessKind: oneOf(['COMPANY', 'SOLE_TRADER', 'PARTNERSHIP', 'OTHER_BUSINESS']),
        legalEntityName: text({ min: 3, max: 200 }),
        registrationNumber: optional(text({ min: 1, max: 20 })),
        signatoryFullName: text({ min: 5, max: 200 }),
        signatoryCapacity: text({ min: 2, max: 200 }),
        authorityConfirmed: oneOf([true]),
        explicitAcceptance: oneOf([true]),
        channel,
      },
      ({ world, user, body }) => {
        const status = agreementStatus(world, user);
        if (!status.canSign) refuse(403, 'Only the owner of a business can sign for it.');
        if (body.version !== partnerAgreement.version || body.sha256 !== partnerAgreement.sha256) {
          refuse(409, 'The agreement has changed. Load it again and read the current version.');
        }
        if (body.businessKind === 'COMPANY' && !body.registrationNumber) {
          refuse(400, 'Enter the registration number of the company.');
        }
        if (!status.accepted) {
          signaturesIn(world).set(user.id, {
            id: randomUUID(),
            signatoryFullName: body.signatoryFullName,
            legalEntityName: body.legalEntityName,
            acceptedAt: now(),
            agreementVersion: body.version,
          });
        }
        return agreementStatus(world, user);
      },
    ),

    get('/legal/terms/status', signedIn, {}, ({ world, user }) => {
      const { terms, notice } = acceptedIn(world);
      return {
        ...accountTerms,
        accepted: terms.has(user.id),
        accountNotice: noticeConcerns(user)
          ? { ...accountNotice, accepted: notice.has(user.id), withdrawn: false }
          : null,
      };
    }),

    post(
      '/legal/terms/accept',
      signedIn,
      {
        version: text(),
        sha256: text(),
        explicitAcceptance: oneOf([true]),
        channel,
        accountNotice: optional(record({ version: text(), sha256: text(), acknowledged: flag() })),
      },
      ({ world, user, body }) => {
        const { terms, notice } = acceptedIn(world);
        const outdated = [
          [body, accountTerms],
          [body.accountNotice ?? accountNotice, accountNotice],
        ].some(
          ([given, current]) => given?.version !== current?.version || given?.sha256 !== current?.sha256,
        );
        if (outdated) refuse(409, 'The Terms have changed. Load them again and read the current version.');
        terms.add(user.id);
        if (body.accountNotice?.acknowledged) notice.add(user.id);
        return { accepted: true, accountNoticeAccepted: notice.has(user.id) };
      },
    ),
  ],
};
