/*
 * Lets signed-in provider owners view a capability's verification, upload and remove its
 * documents, and declare their business details. Each handler first resolves the capability
 * through `ownCapability`, then checks the input and only then changes the records. The review
 * itself isn't triggered by a request: it runs from the router's `onTick`, so an upload or
 * declaration is answered in its pending state.
 */
import type { Account } from '../accounts/records';
import { detectDocumentType } from '../files/detectDocumentType';
import { requireFound, throwHttpError } from '../kit/httpError';
import { del, get, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { iso } from '../kit/time';
import { boolean, optional, text } from '../kit/validation';
import { requireProviderOwner } from './providers';
import {
  addAttachment,
  approveApplications,
  attachmentView,
  findRequirement,
  getOrCreateVerification,
  removeAttachment,
  verificationView,
} from './verification';

/**
 * Equals 10,485,760 bytes, and a file of exactly this size is accepted.
 */
const MAX_DOCUMENT_BYTES = 10 * 1024 * 1024;
const CAPABILITY_PATH = '/services/operations/capabilities/:id';

/**
 * Searches only the caller's own provider, so someone else's capability id gets the same answer as
 * one that doesn't exist.
 */
const ownCapability = (state: ServerState, user: Account, capabilityId: string) =>
  requireFound(
    requireProviderOwner(state, user).capabilities.find(({ id }) => id === capabilityId),
    'This service',
  );

/** Returns the start of the day. Rejects dates that don't exist, such as 31 February. */
function readDay(day: string, name: string): string {
  // The Z fixes midnight to UTC, whatever the server's time zone. A day such as 2099-02-31 may
  // parse as 3 March instead of failing, so the result is compared with the input.
  const start = Date.parse(`${day}T00:00:00Z`);
  if (Number.isNaN(start) || iso(start).slice(0, 10) !== day)
    throwHttpError(400, `${name} must be a date: YYYY-MM-DD.`);
  return iso(start);
}

const optionalText = optional(text({ max: 500 }));
const requiredText = text({ min: 1, max: 500 });

export const serviceVerification: Router = {
  routes: [
    get(`${CAPABILITY_PATH}/verification`, requireUser, {}, ({ state, user, params }) =>
      verificationView(state, ownCapability(state, user, params.id)),
    ),

    post(
      `${CAPABILITY_PATH}/attachments`,
      requireUser,
      {
        evidenceType: requiredText,
        label: optionalText,
        issuer: optionalText,
        reference: optionalText,
        validFrom: optionalText,
        expiresAt: optionalText,
      },
      ({ state, user, params, body, files }) => {
        // Takes the two dates out of `details`, so their raw text isn't spread into the
        // attachment. They are added back as timestamps.
        const { validFrom, expiresAt, ...details } = body;
        const capability = ownCapability(state, user, params.id);
        // Refuses evidence that this service doesn't use, and tells whether an expiry date may be
        // left out.
        const { optional: isOptional } = requireFound(
          findRequirement(capability, details.evidenceType),
          'This evidence',
        );
        const file = files.file?.[0] ?? throwHttpError(400, 'Choose a document to upload.');
        if (file.bytes.length > MAX_DOCUMENT_BYTES) throwHttpError(413, 'Choose a file up to 10 MB.');
        // Judged by the content, and this detected type is the one stored with the file.
        const type =
          detectDocumentType(file.bytes) ?? throwHttpError(415, 'Choose a PDF, JPEG, PNG or WebP file.');
        // An empty text counts as no date, which is allowed only for optional evidence.
        const evidenceExpiresAt = expiresAt ? readDay(expiresAt, 'The expiry date') : null;
        if (!evidenceExpiresAt && !isOptional) throwHttpError(400, 'Say when this insurance expires.');
        // The date stands for the start of that day in UTC, so a certificate that expires today is
        // already refused.
        if (evidenceExpiresAt && Date.parse(evidenceExpiresAt) <= Date.now()) {
          throwHttpError(400, 'This certificate has already expired.');
        }
        // Comes after the checks above, so a refused expiry date, size or type leaves no stored
        // file behind.
        const attachment = addAttachment(
          state,
          capability,
          { type, bytes: file.bytes },
          {
            ...details,
            evidenceExpiresAt,
            validFrom: validFrom ? readDay(validFrom, 'The first day') : null,
          },
        );
        return attachmentView(state, attachment);
      },
    ),

    del(`${CAPABILITY_PATH}/attachments/:attachmentId`, requireUser, {}, ({ state, user, params }) => {
      const capability = ownCapability(state, user, params.id);
      const attachment = requireFound(
        getOrCreateVerification(state, capability).attachments.find(({ id }) => id === params.attachmentId),
        'This document',
      );
      // Approval may rest on a reviewed document, so only pending ones can be removed.
      if (attachment.evidenceStatus !== 'PENDING')
        throwHttpError(409, 'Reviewed documents remain on record.');
      removeAttachment(state, capability, attachment);
    }),

    post(
      `${CAPABILITY_PATH}/declaration`,
      requireUser,
      {
        businessName: requiredText,
        businessAddress: requiredText,
        phone: requiredText,
        registeredBusiness: boolean(),
        accepted: boolean(),
      },
      ({ state, user, params, body: { accepted, ...declaration } }) => {
        // `accepted` is split off beforehand: it must be true, but it isn't part of the stored
        // declaration.
        const capability = ownCapability(state, user, params.id);
        if (!accepted || !declaration.registeredBusiness) {
          throwHttpError(
            400,
            'Confirm that your business is registered and that you are responsible for its work.',
          );
        }
        // Replaces an earlier declaration as a whole. From here on, the view reports it as
        // current, and `approveApplications` may approve the service once its documents are
        // satisfied.
        getOrCreateVerification(state, capability).declaration = declaration;
        return verificationView(state, capability);
      },
    ),
  ],
  onTick: approveApplications,
};
