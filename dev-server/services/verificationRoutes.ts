import type { Account } from '../accounts/records';
import { documentType } from '../files/documentType';
import { flag, optional, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, del, get, post, signedIn } from '../kit/routes';
import { iso } from '../kit/time';
import type { World } from '../kit/world';
import { needOwner } from './providers';
import {
  attach,
  attachmentView,
  decide,
  fileOf,
  findRequirement,
  removeAttachment,
  verificationView,
} from './verification';

const LIMIT_BYTES = 10 * 1024 * 1024;
const FILE = '/services/operations/capabilities/:id';

const ownCapability = (world: World, user: Account, capabilityId: string) =>
  found(
    needOwner(world, user).capabilities.find(({ id }) => id === capabilityId),
    'This service',
  );

/** The moment at which a day begins, which must be in the calendar. */
function readDay(day: string, name: string): string {
  const start = Date.parse(`${day}T00:00:00Z`);
  if (Number.isNaN(start) || iso(start).slice(0, 10) !== day)
    refuse(400, `${name} must be a date: YYYY-MM-DD.`);
  return iso(start);
}

const detail = optional(text({ max: 500 }));
const given = text({ min: 1, max: 500 });

/** How a business proves that it may do a service: its insurance, and who answers for the work. */
export const serviceVerification: Area = {
  routes: [
    get(`${FILE}/verification`, signedIn, {}, ({ world, user, params }) =>
      verificationView(world, ownCapability(world, user, params.id)),
    ),

    post(
      `${FILE}/attachments`,
      signedIn,
      {
        evidenceType: given,
        label: detail,
        issuer: detail,
        reference: detail,
        validFrom: detail,
        expiresAt: detail,
      },
      ({ world, user, params, body, files }) => {
        const { validFrom, expiresAt, ...sent } = body;
        const capability = ownCapability(world, user, params.id);
        const { optional: isOptional } = found(
          findRequirement(capability, sent.evidenceType),
          'This evidence',
        );
        const file = files.file?.[0] ?? refuse(400, 'Choose a document to upload.');
        if (file.bytes.length > LIMIT_BYTES) refuse(413, 'Choose a file up to 10 MB.');
        const type = documentType(file.bytes) ?? refuse(415, 'Choose a PDF, JPEG, PNG or WebP file.');
        const evidenceExpiresAt = expiresAt ? readDay(expiresAt, 'The expiry date') : null;
        if (!evidenceExpiresAt && !isOptional) refuse(400, 'Say when this insurance expires.');
        if (evidenceExpiresAt && Date.parse(evidenceExpiresAt) <= Date.now()) {
          refuse(400, 'This certificate has already expired.');
        }
        const attachment = attach(
          world,
          capability,
          { type, bytes: file.bytes },
          { ...sent, evidenceExpiresAt, validFrom: validFrom ? readDay(validFrom, 'The first day') : null },
        );
        return attachmentView(world, attachment);
      },
    ),

    del(`${FILE}/attachments/:attachmentId`, signedIn, {}, ({ world, user, params }) => {
      const capability = ownCapability(world, user, params.id);
      const attachment = found(
        fileOf(world, capability).attachments.find(({ id }) => id === params.attachmentId),
        'This document',
      );
      if (attachment.evidenceStatus !== 'PENDING') refuse(409, 'Reviewed documents remain on record.');
      removeAttachment(world, capability, attachment);
    }),

    post(
      `${FILE}/declaration`,
      signedIn,
      {
        businessName: given,
        businessAddress: given,
        phone: given,
        registeredBusiness: flag(),
        accepted: flag(),
      },
      ({ world, user, params, body: { accepted, ...declaration } }) => {
        const capability = ownCapability(world, user, params.id);
        if (!accepted || !declaration.registeredBusiness) {
          refuse(400, 'Confirm that your business is registered and that you answer for its work.');
        }
        fileOf(world, capability).declaration = declaration;
        return verificationView(world, capability);
      },
    ),
  ],
  keepTime: decide,
};
