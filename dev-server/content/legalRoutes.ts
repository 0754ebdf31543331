/*
 * Lets users read and sign the partner agreement and accept the account terms. A signature counts
 * for a whole business: it is stored under the owner's id, and staff find it through their
 * dealership. The terms are accepted by each account for itself. In both cases the client sends
 * back the version and digest of the text that it showed, and a mismatch with the current text
 * gives 409 before anything is stored.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { get, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { boolean, object, oneOf, optional, text } from '../kit/validation';
import { accountNotice, accountTerms, partnerAgreement } from './agreements';
import { isAgreementRequired, signaturesIn, termsAcceptancesIn } from './records';

/**
 * Both accept routes require one of these values, but neither stores it.
 */
const channel = oneOf(['ANDROID', 'IOS', 'WEB']);

/**
 * An account without a dealership, such as a contractor working alone, counts as its own owner.
 */
const businessOwnerId = (state: ServerState, account: Account) =>
  dealershipOf(state, account.id)?.ownerId ?? account.id;

/**
 * Used by the status route and before and after signing, so the three agree on who may sign.
 */
function agreementStatus(state: ServerState, account: Account) {
  const acceptance = signaturesIn(state).get(businessOwnerId(state, account));
  // canSign stays true after the signature; accepted tells whether there is one. The acceptance
  // field is left out completely while there is none.
  return {
    required: isAgreementRequired(account),
    accepted: !!acceptance,
    canSign: isAgreementRequired(account) && businessOwnerId(state, account) === account.id,
    ...(acceptance && { acceptance }),
  };
}

/** Sellers must be told about the partner that may show their listings. */
const needsAccountNotice = ({ role }: Account) => role === 'SELLER' || role === 'DEALER';

/**
 * Fields that must be confirmed use oneOf([true]), so a body with false doesn't pass validation
 * and never reaches the handler.
 */
export const legal: Router = {
  routes: [
    get('/legal/partner-agreement/document', requireUser, {}, () => partnerAgreement),

    get('/legal/partner-agreement/status', requireUser, {}, ({ state, user }) =>
      agreementStatus(state, user),
    ),

    post(
      '/legal/partner-agreement/accept',
      requireUser,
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
      ({ state, user, body }) => {
        // Taken before anything is stored, because the handler needs to know whether a signature
        // existed already.
        const status = agreementStatus(state, user);
        // Passing this check also proves that user.id is the owner's id, which makes it the right
        // key for the signature below.
        if (!status.canSign) throwHttpError(403, 'Only the owner of a business can sign for it.');
        // Both must match, so a text that was edited without a new version number is noticed too.
        if (body.version !== partnerAgreement.version || body.sha256 !== partnerAgreement.sha256) {
          throwHttpError(409, 'The agreement has changed. Load it again and read the current version.');
        }
        // The field is optional in the schema because only companies need it, so the rule that
        // depends on businessKind is checked here.
        if (body.businessKind === 'COMPANY' && !body.registrationNumber) {
          throwHttpError(400, 'Enter the registration number of the company.');
        }
        // Signing again succeeds but keeps the first signature, with its id, names and time.
        if (!status.accepted) {
          signaturesIn(state).set(user.id, {
            id: randomUUID(),
            signatoryFullName: body.signatoryFullName,
            legalEntityName: body.legalEntityName,
            acceptedAt: now(),
            agreementVersion: body.version,
          });
        }
        // Computed again, because the earlier status doesn't contain the new signature.
        return agreementStatus(state, user);
      },
    ),

    get('/legal/terms/status', requireUser, {}, ({ state, user }) => {
      // Both sets hold the ids of single accounts. Unlike the partner agreement, an owner's
      // acceptance doesn't cover the staff.
      const { terms, notice } = termsAcceptancesIn(state);
      return {
        ...accountTerms,
        accepted: terms.has(user.id),
        accountNotice: needsAccountNotice(user)
          ? { ...accountNotice, accepted: notice.has(user.id), withdrawn: false }
          : null,
      };
    }),

    post(
      '/legal/terms/accept',
      requireUser,
      {
        version: text(),
        sha256: text(),
        explicitAcceptance: oneOf([true]),
        channel,
        accountNotice: optional(object({ version: text(), sha256: text(), acknowledged: boolean() })),
      },
      ({ state, user, body }) => {
        const { terms, notice } = termsAcceptancesIn(state);
        // Pairs what the client showed with what is current. A body without a notice compares the
        // current notice with itself, so it passes. A notice that was sent must be current even if
        // it isn't acknowledged.
        const outdated = [
          [body, accountTerms],
          [body.accountNotice ?? accountNotice, accountNotice],
        ].some(
          ([accepted, current]) =>
            accepted?.version !== current?.version || accepted?.sha256 !== current?.sha256,
        );
        // Comes before both additions, so an outdated notice also stops the terms from being
        // accepted.
        if (outdated)
          throwHttpError(409, 'The Terms have changed. Load them again and read the current version.');
        terms.add(user.id);
        // Sending false or no notice doesn't take back an earlier acknowledgement, so the reply
        // reads the set and can still say true.
        if (body.accountNotice?.acknowledged) notice.add(user.id);
        return { accepted: true, accountNoticeAccepted: notice.has(user.id) };
      },
    ),
  ],
};
