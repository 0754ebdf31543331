import type { Account } from '../accounts/records';
import { accountsIn } from '../accounts/records';
import { documentType } from '../files/documentType';
import { flag, listOf, oneOf, optional, partly, record, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, dealer, get, only, patch, post } from '../kit/routes';
import type { World } from '../kit/world';
import {
  addDocument,
  awaitsReview,
  businessTypes,
  decidedFields,
  decideKyc,
  documentFields,
  kycIn,
  kycOf,
  kycView,
  ownKycView,
  startFeeCheckout,
  submitKyc,
  textFields,
} from './kyc';
import { dealershipOf, ownDealership } from './records';

const LIMIT_BYTES = 10_000_000;

const applicant = dealer('MANAGE_KYC', { unverifiedToo: true });
const ownKyc = (world: World, user: Account) =>
  kycOf(world, dealershipOf(world, user.id)?.ownerId ?? user.id);

/** How a dealership proves what it is, and who decides about it. */
export const dealerVerification: Area = {
  routes: [
    get('/dealers/kyc', applicant, {}, ({ world, user }) => {
      const ownerId = dealershipOf(world, user.id)?.ownerId ?? user.id;
      const kyc = kycIn(world).get(ownerId);
      return kyc && ownKycView(world, kyc);
    }),

    post(
      '/dealers/kyc',
      applicant,
      {
        ...partly(Object.fromEntries(textFields.map((field) => [field, text({ max: 500 })]))),
        businessType: oneOf(businessTypes),
        vatRegistered: optional(flag()),
      },
      ({ world, user, body }) => {
        const kyc = ownKyc(world, user);
        submitKyc(world, kyc, body);
        return ownKycView(world, kyc);
      },
    ),

    post('/dealers/kyc/documents/:field', applicant, {}, ({ world, user, params, files }) => {
      const field = found(
        documentFields.find((name) => name === params.field),
        'This document',
      );
      const file = files.file?.[0] ?? refuse(400, 'Choose a document to upload.');
      if (file.bytes.length > LIMIT_BYTES) refuse(413, 'This document is larger than 10 MB.');
      const type = documentType(file.bytes) ?? refuse(415, 'Choose a PDF, JPEG, PNG or WebP file.');
      return { url: addDocument(world, ownKyc(world, user), field, { type, bytes: file.bytes }) };
    }),

    post('/dealers/kyc/checkout', applicant, {}, ({ world, user }) =>
      startFeeCheckout(world, ownKyc(world, user), user.id),
    ),

    get('/admin/dealers/kyc-pending', only('ADMIN'), {}, ({ world }) =>
      [...kycIn(world).values()]
        .filter(awaitsReview)
        .sort((a, b) => (a.submittedAt ?? '').localeCompare(b.submittedAt ?? ''))
        .map((kyc) => ({
          ...kycView(world, kyc),
          dealerProfile: {
            companyName: ownDealership(world, kyc.ownerId)?.profile.companyName ?? '',
            user: { email: accountsIn(world).get(kyc.ownerId)?.email ?? null },
          },
        })),
    ),

    patch(
      '/admin/dealers/kyc/:id/review',
      only('ADMIN'),
      {
        fields: listOf(
          record({
            field: oneOf(decidedFields),
            status: oneOf(['APPROVED', 'REJECTED']),
            note: text(),
          }),
        ),
        businessType: optional(oneOf(businessTypes)),
      },
      ({ world, params, body }) => {
        const kyc = [...kycIn(world).values()].find(({ id }) => id === params.id);
        decideKyc(world, found(kyc, 'This application'), body.fields, body.businessType);
      },
    ),
  ],
};
