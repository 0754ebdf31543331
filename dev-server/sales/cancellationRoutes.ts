/*
 * Lets the buyer or the seller ask to cancel a sale, the other side answer, and the requester
 * withdraw. A request waits for the other side first, or goes straight to PENDING_ADMIN if the
 * deal needs review. Acceptance reverses the deal at once, unless the reason or the deal calls for
 * an administrator. Requests are shared records that the handlers change in place, so the handlers
 * do their checks before they change anything.
 */
import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type DealerPermission, dealerAccess } from '../dealerships/records';
import { createSignedUrl, savePrivateFile } from '../files/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import type { UploadedFile } from '../kit/requestBody';
import { get, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { oneOf, optional, text } from '../kit/validation';
import { actingUserId, findListingOrRemoved, type Listing } from '../listings/records';
import { notify } from '../notifications/records';
import { isBeingConfirmed, refundListingPayment } from '../payments/records';
import {
  type CancellationReason,
  cancellationReasons,
  isCancellationOpen,
  newCancellation,
  otherSideOf,
  requesterOf,
  type SaleCancellation,
  saleCancellationsIn,
} from './cancellations';
import { cancelDeal, type Deal, dealOf, findPaidServiceJobs } from './deals';

/**
 * Files are saved and their URLs signed under this same name, so both must use it.
 */
const EVIDENCE_BUCKET = 'sale-evidence';
const MAX_EVIDENCE_FILES = 5;
/**
 * The error message states 25 MB in words, so change it together with this limit. A file of
 * exactly this size is accepted.
 */
const MAX_EVIDENCE_BYTES = 25 * 1024 * 1024;
const evidenceTypes = /^(image\/(jpeg|png|webp|heic|heif)|video\/(mp4|quicktime|webm))$/;
/** Reasons that need evidence. Even if the other side agrees, an administrator must decide on the request. */
const needsEvidence: CancellationReason[] = [
  'VEHICLE_FAULT',
  'VEHICLE_MISDESCRIBED',
  'VEHICLE_DAMAGED',
  'PAYMENT_ISSUE',
];

/**
 * The seller's id is enough to tell a dealership's sale from its purchase, so permission can be
 * checked before a request exists.
 */
type SaleParties = Pick<SaleCancellation, 'sellerId'>;

/** Members of a dealership need MANAGE_INVENTORY for its sales, and `purchasePermission` for its purchases. */
function hasPermission(
  state: ServerState,
  user: Account,
  { sellerId }: SaleParties,
  purchasePermission: DealerPermission,
): boolean {
  // Users without dealership access pass. This says nothing about whether they are part of the
  // sale, which callers must check themselves.
  const access = dealerAccess(state, user);
  const permission = sellerId === access?.ownerUserId ? 'MANAGE_INVENTORY' : purchasePermission;
  return !access || access.permissions.includes(permission);
}
const maySee = (state: ServerState, user: Account, parties: SaleParties) =>
  hasPermission(state, user, parties, 'VIEW_PURCHASES');
const mayDecide = (state: ServerState, user: Account, parties: SaleParties) =>
  hasPermission(state, user, parties, 'MANAGE_OFFERS');

/**
 * Jobs paid for by either side count.
 */
const jobsOf = (state: ServerState, { listingId, sellerId, buyerId }: SaleCancellation) =>
  findPaidServiceJobs(state, listingId, [sellerId, buyerId]);

function requestView(state: ServerState, user: Account, request: SaleCancellation) {
  // The seller's and listing's ids are left out of the answer, while `buyerId` stays in. Storage
  // paths are left out too: each view gets new signed URLs instead, because these expire.
  const { sellerId, listingId, evidence, ...shown } = request;
  // Removed listings are found too, so a request can still be shown after the seller has deleted
  // the vehicle.
  const { title, vrm } = findListingOrRemoved(state, listingId) as Listing;
  const me = actingUserId(state, user);
  // An administrator who isn't part of the sale gets false for both actions, because these also
  // compare the user with the two sides.
  const mayAct = isCancellationOpen(request) && mayDecide(state, user, request);
  return {
    ...shown,
    listing: { title, vrm },
    evidence: evidence.map(({ path, ...file }) => ({
      ...file,
      url: createSignedUrl(state, EVIDENCE_BUCKET, path),
    })),
    // While the request is open, the services for the vehicle that one side has paid for. If there are any, only an
    // administrator can approve the request.
    linkedServiceJobs: (isCancellationOpen(request) ? jobsOf(state, request) : []).map(({ id, title }) => ({
      id,
      title,
    })),
    viewer: {
      isBuyer: request.buyerId === me,
      canRespond: mayAct && request.status === 'PENDING_COUNTERPARTY' && otherSideOf(request) === me,
      canWithdraw: mayAct && requesterOf(request) === me,
    },
  };
}

function notifyParty(
  state: ServerState,
  request: SaleCancellation,
  accountId: string | null,
  title: string,
  message: string,
) {
  // The vehicle's title goes in front of the message, which is why callers pass text that starts
  // with a small letter.
  const { title: vehicle } = findListingOrRemoved(state, request.listingId) as Listing;
  // A side may have no account id, and then nobody is notified.
  if (!accountId) return;
  notify(state, accountId, {
    type: 'SALE_CANCELLATION',
    title,
    message: `${vehicle}: ${message}`,
    link: '/dashboard/cancellations',
    screen: 'SaleCancellations',
  });
}

function requireValidEvidence(reason: CancellationReason, files: UploadedFile[]): void {
  if (files.length > MAX_EVIDENCE_FILES)
    throwHttpError(400, `You can attach up to ${MAX_EVIDENCE_FILES} evidence files.`);
  for (const { name, type, bytes } of files) {
    if (!evidenceTypes.test(type)) throwHttpError(415, `${name} is not a supported photo or video type.`);
    if (bytes.length > MAX_EVIDENCE_BYTES) throwHttpError(413, `${name} is larger than 25 MB.`);
  }
  // Missing evidence is an error only for some reasons, but the limits above apply to files sent
  // with any reason.
  if (needsEvidence.includes(reason) && files.length === 0) {
    throwHttpError(400, 'Add at least one photo, screenshot or video for this reason.');
  }
}

/**
 * Whether an administrator must decide even if the reason needs no evidence: the other side's account is unknown or
 * closed, the sale has progressed too far, or a service for the vehicle is paid for.
 */
const needsReview = (state: ServerState, { auction, sale }: Deal, request: SaleCancellation) =>
  accountsIn(state).get(otherSideOf(request) ?? '')?.deletedAt !== null ||
  !!auction?.handoverSubmittedAt ||
  !!auction?.sellerBonusReleased ||
  // For retail sales, both sides can still agree to cancel after the collection.
  !!(auction && sale?.collectedAt) ||
  jobsOf(state, request).length > 0;

function approve(state: ServerState, request: SaleCancellation, deal: Deal): void {
  // The buyer gets the fee back only if the seller can't complete the sale. A buyer who changes
  // their mind loses it, and a fee that was never paid isn't refunded.
  request.buyerFeeRefunded =
    request.reason === 'SELLER_UNABLE_TO_COMPLETE' && deal.auction?.buyerFeePaid === true;
  // This only records that a released bonus has to be recovered, no money moves here.
  request.sellerBonusRecoveryRequired = deal.auction?.sellerBonusReleased === true;
  if (request.buyerFeeRefunded) refundListingPayment(state, 'COMMISSION', request.listingId);
  // This must come last: it clears the auction's winner and settles the request, while the lines
  // above still read the auction as it was sold.
  cancelDeal(state, deal);
}

function requireOpenRequest(
  state: ServerState,
  user: Account,
  id: string,
  getPartyId: typeof requesterOf,
): SaleCancellation {
  // `getPartyId` names the side that may act: `otherSideOf` for an answer, `requesterOf` for a
  // withdrawal. A user on the wrong side gets the same 404 as for an unknown id.
  const request = saleCancellationsIn(state).find((one) => one.id === id);
  if (!request || getPartyId(request) !== actingUserId(state, user)) {
    return throwHttpError(404, 'This cancellation request could not be found.');
  }
  if (!mayDecide(state, user, request)) throwHttpError(403, 'Your dealership role does not allow this.');
  // PENDING_ADMIN still counts as open here, so a handler that doesn't accept it must check for
  // it.
  if (!isCancellationOpen(request))
    throwHttpError(409, 'This cancellation request has already been settled.');
  return request;
}

export const saleCancellations: Router = {
  routes: [
    get(
      '/sale-cancellations/mine',
      requireUser,
      { scope: optional(oneOf(['purchase-history'])) },
      ({ state, user, query }) => {
        const me = actingUserId(state, user);
        // Administrators see every request, but with the purchase-history scope they too get only
        // their own purchases. The second filter then hides what a staff member's role doesn't
        // cover.
        return saleCancellationsIn(state)
          .filter(({ buyerId, sellerId }) =>
            query.scope ? buyerId === me : user.role === 'ADMIN' || buyerId === me || sellerId === me,
          )
          .filter((request) => maySee(state, user, request))
          .map((request) => requestView(state, user, request));
      },
    ),

    post(
      '/sale-cancellations',
      requireUser,
      {
        listingId: text({ min: 1 }),
        reason: oneOf(cancellationReasons),
        details: optional(text({ max: 2000 })),
      },
      ({ state, user, body, files }) => {
        const { reason, details = '' } = body;
        const deal = requireFound(dealOf(state, body.listingId), 'This sale');
        // If a sale is recorded, `body.listingId` may be the id of the linked listing.
        const { id: listingId, sellerId } = deal.listing;
        const me = actingUserId(state, user);
        // This applies to administrators as well: only the two sides can ask for a cancellation.
        if (me !== sellerId && me !== deal.buyerId) throwHttpError(403, 'This sale is between other people.');
        if (!mayDecide(state, user, { sellerId })) {
          throwHttpError(403, 'Your dealership role does not allow this.');
        }
        // The request is built early so that its trimmed details can be compared with an existing
        // one. It isn't stored until all checks have passed.
        const request = newCancellation({
          listingId,
          sellerId,
          buyerId: deal.buyerId,
          requestedByRole: me === sellerId ? 'SELLER' : 'BUYER',
          reason,
          details: details.trim(),
        });
        const { evidence = [] } = files;
        // Settled requests don't count, so a sale can get a new request after an earlier one was
        // declined or withdrawn.
        const existing = saleCancellationsIn(state).find(
          (one) => one.listingId === listingId && isCancellationOpen(one),
        );
        if (existing) {
          // A retry after a lost response returns the existing request.
          const isSame =
            existing.details === request.details &&
            existing.reason === reason &&
            existing.evidence.length === evidence.length;
          // Evidence is compared only by the number of files. A retry stores nothing and sends no
          // second notification.
          if (isSame && requesterOf(existing) === me) return requestView(state, user, existing);
          throwHttpError(
            409,
            'There’s already a request to cancel this sale. You’ll find it under Sale Cancellations.',
          );
        }
        requireValidEvidence(reason, evidence);
        // The trimmed text is measured, so 20 spaces don't pass.
        if (reason === 'OTHER' && request.details.length < 20) {
          throwHttpError(400, 'Please explain the reason in at least 20 characters.');
        }
        // Files are saved only after the last check, so a rejected request leaves none behind.
        request.evidence = evidence.map((file) => {
          const path = savePrivateFile(state, EVIDENCE_BUCKET, file);
          return { id: randomUUID(), path, fileName: file.name, mimeType: file.type };
        });
        // A reason that needs evidence doesn't matter yet: the other side answers first, and the
        // administrator comes in after that.
        if (needsReview(state, deal, request)) request.status = 'PENDING_ADMIN';
        // The newest request goes to the front.
        saleCancellationsIn(state).unshift(request);
        const nextStep =
          request.status === 'PENDING_ADMIN'
            ? 'our team will review it before the sale can be reversed.'
            : 'please agree or decline.';
        notifyParty(state, request, otherSideOf(request), 'The other party wants to cancel a sale', nextStep);
        return requestView(state, user, request);
      },
    ),

    post(
      '/sale-cancellations/:id/respond',
      requireUser,
      { decision: oneOf(['ACCEPT', 'REJECT']), note: optional(text({ max: 2000 })) },
      ({ state, user, params, body }) => {
        const request = requireOpenRequest(state, user, params.id, otherSideOf);
        // The request is still open in this state, so `requireOpenRequest` lets it through.
        if (request.status === 'PENDING_ADMIN')
          throwHttpError(409, 'Our team is already reviewing this request.');
        // While the fee is being confirmed, the auction may not show it as paid, and `approve`
        // would then skip the refund. Declining moves no money and is allowed.
        if (body.decision === 'ACCEPT' && isBeingConfirmed(state, 'COMMISSION', request.listingId)) {
          throwHttpError(409, 'The buyer fee for this sale is being confirmed. Try again in a few minutes.');
        }
        // A note of spaces only is stored as null. The refusals above come first, so a failed
        // attempt leaves no note.
        request.counterpartResponseNote = body.note?.trim() || null;
        const deal = requireFound(dealOf(state, request.listingId), 'This sale');
        const requesterId = requesterOf(request);
        // Declining settles the request and doesn't touch the deal.
        if (body.decision === 'REJECT') {
          Object.assign(request, { status: 'REJECTED', resolvedAt: now() });
          notifyParty(
            state,
            request,
            requesterId,
            'Your cancellation was declined',
            'the sale remains in place.',
          );
        } else if (needsEvidence.includes(request.reason) || needsReview(state, deal, request)) {
          // The deal is checked again at this point, because the car may have been handed over or
          // a service paid for since the request was made.
          request.status = 'PENDING_ADMIN';
          notifyParty(
            state,
            request,
            requesterId,
            'The other party has agreed to cancel',
            'our team will make the final decision.',
          );
        } else {
          // The request's status isn't set here because `cancelDeal` does it.
          approve(state, request, deal);
          notifyParty(state, request, requesterId, 'Your sale is cancelled', 'the other party has agreed.');
        }
        return requestView(state, user, request);
      },
    ),

    post('/sale-cancellations/:id/withdraw', requireUser, {}, ({ state, user, params }) => {
      // Unlike an answer, a withdrawal is also possible while an administrator is deciding.
      const request = requireOpenRequest(state, user, params.id, requesterOf);
      Object.assign(request, { status: 'WITHDRAWN', resolvedAt: now() });
      const message = 'the sale goes ahead as agreed.';
      notifyParty(state, request, otherSideOf(request), 'A cancellation request was withdrawn', message);
    }),
  ],
};
