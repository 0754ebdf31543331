import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { flag, oneOf, optional, record, text } from '../kit/fields';
import { type Area, get, post, refuse, signedIn } from '../kit/routes';
import { daysAgo, now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { accountNotice, accountTerms, partnerAgreement } from './agreements';

type Signature = {
  id: string;
  signatoryFullName: string;
  legalEntityName: string;
  acceptedAt: string;
  agreementVersion: string;
};

const channel = oneOf(['ANDROID', 'IOS', 'WEB']);

/** Signatures by the account that owns the business. */
const signaturesIn = keeps((world) => {
  const signed = [...accountsIn(world).values()].filter(
    (account) => mustSign(account) && account.email !== 'unsigned@velostra.test',
  );
  return new Map<string, Signature>(
    signed.map((account) => [
      account.id,
      {
        id: randomUUID(),
        signatoryFullName: `${account.firstName} ${account.lastName}`,
        legalEntityName: businessName(world, account),
        acceptedAt: daysAgo(90),
        agreementVersion: partnerAgreement.version,
      },
    ]),
  );
});

/** Who accepted the account terms, and who the notice; all sample people with a complete profile have. */
const acceptedIn = keeps((world) => {
  const settled = [...accountsIn(world).values()].filter(({ postcode }) => postcode).map(({ id }) => id);
  return { terms: new Set(settled), notice: new Set(settled) };
});

const mustSign = ({ role }: Account) => role === 'DEALER' || role === 'CONTRACTOR';

const businessName = (world: World, account: Account) =>
  dealershipOf(world, account.id)?.profile.companyName || `${account.firstName} ${account.lastName}`;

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
