/*
 * Serves the HTTP side of business verification: a dealer reads, fills in, documents and pays for
 * one application, and an administrator lists and decides those awaiting review. Both sides work
 * on the store behind `kycIn`, which is keyed by the owner's account id. The handlers resolve that
 * owner and check the input, then leave the changes themselves to the functions of `./kyc`. The
 * admin list is sorted by submission time, oldest first.
 */
import type { Account } from '../accounts/records';
import { accountsIn } from '../accounts/records';
import { detectDocumentType } from '../files/detectDocumentType';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, patch, post, type Router, requireDealer, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { boolean, listOf, object, oneOf, optional, partial, text } from '../kit/validation';
import {
  addDocument,
  businessTypes,
  decideKyc,
  decisionFields,
  documentFields,
  getOrCreateKyc,
  isAwaitingReview,
  kycIn,
  kycView,
  ownKycView,
  startFeeCheckout,
  submitKyc,
  textFields,
} from './kyc';
import { dealershipOf, ownedDealership } from './records';

/**
 * Counted in decimal megabytes: exactly 10,000,000 bytes still passes, while a file of 10 MiB
 * (10,485,760 bytes) is refused. The 413 message below states the same limit.
 */
const MAX_DOCUMENT_BYTES = 10_000_000;

const requireApplicant = requireDealer('MANAGE_KYC', { allowUnverified: true });
/**
 * An application belongs to the owner of the dealership, so the key is the owner's id. An
 * applicant without a dealership falls back to their own id. Submitting, uploading and checkout
 * share this helper, so whichever comes first creates the application.
 */
const getOwnKyc = (state: ServerState, user: Account) =>
  getOrCreateKyc(state, dealershipOf(state, user.id)?.ownerId ?? user.id);

export const dealerVerification: Router = {
  routes: [
    get('/dealers/kyc', requireApplicant, {}, ({ state, user }) => {
      const ownerId = dealershipOf(state, user.id)?.ownerId ?? user.id;
      // A plain lookup instead of `getOwnKyc`, so that reading never creates an application.
      // Without one, the handler returns undefined.
      const kyc = kycIn(state).get(ownerId);
      return kyc && ownKycView(state, kyc);
    }),

    post(
      '/dealers/kyc',
      requireApplicant,
      {
        ...partial(Object.fromEntries(textFields.map((field) => [field, text({ max: 500 })]))),
        businessType: oneOf(businessTypes),
        vatRegistered: optional(boolean()),
      },
      ({ state, user, body }) => {
        const kyc = getOwnKyc(state, user);
        submitKyc(state, kyc, body);
        return ownKycView(state, kyc);
      },
    ),

    post('/dealers/kyc/documents/:field', requireApplicant, {}, ({ state, user, params, files }) => {
      const field = requireFound(
        documentFields.find((name) => name === params.field),
        'This document',
      );
      const file = files.file?.[0] ?? throwHttpError(400, 'Choose a document to upload.');
      if (file.bytes.length > MAX_DOCUMENT_BYTES) throwHttpError(413, 'This document is larger than 10 MB.');
      // The type comes from the bytes themselves, not from the file name or the type that the
      // browser claims.
      const type =
        detectDocumentType(file.bytes) ?? throwHttpError(415, 'Choose a PDF, JPEG, PNG or WebP file.');
      // `getOwnKyc` runs only after the checks above, so a refused upload doesn't leave an empty
      // application behind.
      return { url: addDocument(state, getOwnKyc(state, user), field, { type, bytes: file.bytes }) };
    }),

    post('/dealers/kyc/checkout', requireApplicant, {}, ({ state, user }) =>
      startFeeCheckout(state, getOwnKyc(state, user), user.id),
    ),

    get('/admin/dealers/kyc-pending', requireRole('ADMIN'), {}, ({ state }) =>
      [...kycIn(state).values()]
        .filter(isAwaitingReview)
        .sort((a, b) => (a.submittedAt ?? '').localeCompare(b.submittedAt ?? ''))
        .map((kyc) => ({
          ...kycView(state, kyc),
          dealerProfile: {
            companyName: ownedDealership(state, kyc.ownerId)?.profile.companyName ?? '',
            user: { email: accountsIn(state).get(kyc.ownerId)?.email ?? null },
          },
        })),
    ),

    patch(
      '/admin/dealers/kyc/:id/review',
      requireRole('ADMIN'),
      {
        fields: listOf(
          object({
            field: oneOf(decisionFields),
            status: oneOf(['APPROVED', 'REJECTED']),
            note: text(),
          }),
        ),
        businessType: optional(oneOf(businessTypes)),
      },
      ({ state, params, body }) => {
        // The URL carries the application's own id but the map is keyed by owner, hence the search
        // through the values.
        const kyc = [...kycIn(state).values()].find(({ id }) => id === params.id);
        decideKyc(state, requireFound(kyc, 'This application'), body.fields, body.businessType);
      },
    ),
  ],
};
