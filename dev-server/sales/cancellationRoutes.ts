import { randomUUID } from 'node:crypto';
import { type Account, accountsIn } from '../accounts/records';
import { type DealerPermission, dealerAccess } from '../dealerships/records';
import { passingAddress, storePrivately } from '../files/records';
import { oneOf, optional, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import type { Upload } from '../kit/requests';
import { type Area, get, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId, type Listing, recordedListing } from '../listings/records';
import { notify } from '../notifications/records';
import { isBeingConfirmed, refundFor } from '../payments/records';
import {
  type CancellationReason,
  cancellationReasons,
  isOpen,
  newCancellation,
  otherSideOf,
  requesterOf,
  type SaleCancellation,
  saleCancellationsIn,
} from './cancellations';
import { cancelDeal, type Deal, dealOf, serviceJobsFor } from './deals';

const EVIDENCE_BUCKET = 'sale-evidence';
const EVIDENCE_FILES = 5;
const EVIDENCE_BYTES = 25 * 1024 * 1024;
const evidenceTypes = /^(image\/(jpeg|png|webp|heic|heif)|video\/(mp4|quicktime|webm))$/;
/** Who is to be believed, and who pays the buyer fee, is more than the two sides can agree on. */
const needsEvidence: CancellationReason[] = [
  'VEHICLE_FAULT',
  'VEHICLE_MISDESCRIBED',
  'VEHICLE_DAMAGED',
  'PAYMENT_ISSUE',
];

type Sides = Pick<SaleCancellation, 'sellerId'>;

/** Staff see and decide about their dealership's sales and purchases as far as their role goes. */
function allows(world: World, user: Account, { sellerId }: Sides, forPurchases: DealerPermission): boolean {
  const access = dealerAccess(world, user);
  const permission = sellerId === access?.ownerUserId ? 'MANAGE_INVENTORY' : forPurchases;
  return !access || access.permissions.includes(permission);
}
const maySee = (world: World, user: Account, sides: Sides) => allows(world, user, sides, 'VIEW_PURCHASES');
const mayDecide = (world: World, user: Account, sides: Sides) => allows(world, user, sides, 'MANAGE_OFFERS');

const jobsOf = (world: World, { listingId, sellerId, buyerId }: SaleCancellation) =>
  serviceJobsFor(world, listingId, [sellerId, buyerId]);

function requestView(world: World, user: Account, request: SaleCancellation) {
  const { sellerId, listingId, evidence, ...shown } = request;
  const { title, vrm } = recordedListing(world, listingId) as Listing;
  const me = actingId(world, user);
  const mine = isOpen(request) && mayDecide(world, user, request);
  return {
    ...shown,
    listing: { title, vrm },
    evidence: evidence.map(({ path, ...file }) => ({
      ...file,
      url: passingAddress(world, EVIDENCE_BUCKET, path),
    })),
    // They hold up a decision; a settled request waits for none.
    linkedServiceJobs: (isOpen(request) ? jobsOf(world, request) : []).map(({ id, title }) => ({
      id,
      title,
    })),
    viewer: {
      isBuyer: request.buyerId === me,
      canRespond: mine && request.status === 'PENDING_COUNTERPARTY' && otherSideOf(request) === me,
      canWithdraw: mine && requesterOf(request) === me,
    },
  };
}

function tell(world: World, request: SaleCancellation, to: string | null, title: string, message: string) {
  const { title: vehicle } = recordedListing(world, request.listingId) as Listing;
  if (!to) return;
  notify(world, to, {
    type: 'SALE_CANCELLATION',
    title,
    message: `${vehicle}: ${message}`,
    link: '/dashboard/cancellations',
    screen: 'SaleCancellations',
  });
}

function checkEvidence(reason: CancellationReason, files: Upload[]): void {
  if (files.length > EVIDENCE_FILES) refuse(400, `You can attach up to ${EVIDENCE_FILES} evidence files.`);
  for (const { name, type, bytes } of files) {
    if (!evidenceTypes.test(type)) refuse(415, `${name} is not a supported photo or video type.`);
    if (bytes.length > EVIDENCE_BYTES) refuse(413, `${name} is larger than 25 MB.`);
  }
  if (needsEvidence.includes(reason) && files.length === 0) {
    refuse(400, 'Add at least one photo, screenshot or video for this reason.');
  }
}

/** The team looks first where money or work has moved on, or where there is nobody to ask. */
const needsReview = (world: World, { auction, sale }: Deal, request: SaleCancellation) =>
  accountsIn(world).get(otherSideOf(request) ?? '')?.deletedAt !== null ||
  !!auction?.handoverSubmittedAt ||
  !!auction?.sellerBonusReleased ||
  // The fee is paid before a vehicle is collected.
  !!(auction && sale?.collectedAt) ||
  jobsOf(world, request).length > 0;

function approve(world: World, request: SaleCancellation, sale: Deal): void {
  request.buyerFeeRefunded =
    request.reason === 'SELLER_UNABLE_TO_COMPLETE' && sale.auction?.buyerFeePaid === true;
  request.sellerBonusRecoveryRequired = sale.auction?.sellerBonusReleased === true;
  if (request.buyerFeeRefunded) refundFor(world, 'COMMISSION', request.listingId);
  cancelDeal(world, sale);
}

/** The request, if this person takes part in it and may act on it. */
function openRequest(world: World, user: Account, id: string, side: typeof requesterOf): SaleCancellation {
  const request = saleCancellationsIn(world).find((one) => one.id === id);
  if (!request || side(request) !== actingId(world, user)) {
    return refuse(404, 'This cancellation request could not be found.');
  }
  if (!mayDecide(world, user, request)) refuse(403, 'Your role in this dealership does not include this.');
  if (!isOpen(request)) refuse(409, 'This cancellation request has already been settled.');
  return request;
}

/** How one side of a sale gets out of it: by agreement, or by the team's decision. */
export const saleCancellations: Area = {
  routes: [
    get(
      '/sale-cancellations/mine',
      signedIn,
      { scope: optional(oneOf(['purchase-history'])) },
      ({ world, user, query }) => {
        const me = actingId(world, user);
        return saleCancellationsIn(world)
          .filter(({ buyerId, sellerId }) =>
            query.scope ? buyerId === me : user.role === 'ADMIN' || buyerId === me || sellerId === me,
          )
          .filter((request) => maySee(world, user, request))
          .map((request) => requestView(world, user, request));
      },
    ),

    post(
      '/sale-cancellations',
      signedIn,
      {
        listingId: text({ min: 1 }),
        reason: oneOf(cancellationReasons),
        details: optional(text({ max: 2000 })),
      },
      ({ world, user, body, files }) => {
        const { reason, details = '' } = body;
        const sale = found(dealOf(world, body.listingId), 'This sale');
        // Of a vehicle that is offered both ways, either advert may be named.
        const { id: listingId, sellerId } = sale.listing;
        const me = actingId(world, user);
        if (me !== sellerId && me !== sale.buyerId) refuse(403, 'This sale is between other people.');
        if (!mayDecide(world, user, { sellerId })) {
          refuse(403, 'Your role in this dealership does not include this.');
        }
        const request = newCancellation({
          listingId,
          sellerId,
          buyerId: sale.buyerId,
          requestedByRole: me === sellerId ? 'SELLER' : 'BUYER',
          reason,
          details: details.trim(),
        });
        const { evidence = [] } = files;
        const known = saleCancellationsIn(world).find((one) => one.listingId === listingId && isOpen(one));
        if (known) {
          // Sent again, because the first answer got lost.
          const isSame =
            known.details === request.details &&
            known.reason === reason &&
            known.evidence.length === evidence.length;
          if (isSame && requesterOf(known) === me) return requestView(world, user, known);
          refuse(409, 'A request to cancel this sale is already open. You find it under Sale Cancellations.');
        }
        checkEvidence(reason, evidence);
        if (reason === 'OTHER' && request.details.length < 20) {
          refuse(400, 'Please explain the reason in at least 20 characters.');
        }
        request.evidence = evidence.map((file) => {
          const path = storePrivately(world, EVIDENCE_BUCKET, file);
          return { id: randomUUID(), path, fileName: file.name, mimeType: file.type };
        });
        if (needsReview(world, sale, request)) request.status = 'PENDING_ADMIN';
        saleCancellationsIn(world).unshift(request);
        const asked =
          request.status === 'PENDING_ADMIN'
            ? 'our team looks into it before the sale can be reversed.'
            : 'please agree or decline.';
        tell(world, request, otherSideOf(request), 'The other side asks to cancel a sale', asked);
        return requestView(world, user, request);
      },
    ),

    post(
      '/sale-cancellations/:id/respond',
      signedIn,
      { decision: oneOf(['ACCEPT', 'REJECT']), note: optional(text({ max: 2000 })) },
      ({ world, user, params, body }) => {
        const request = openRequest(world, user, params.id, otherSideOf);
        if (request.status === 'PENDING_ADMIN') refuse(409, 'Our team is already looking into this request.');
        if (body.decision === 'ACCEPT' && isBeingConfirmed(world, 'COMMISSION', request.listingId)) {
          refuse(409, 'The buyer fee for this sale is being confirmed. Try again in a few minutes.');
        }
        request.counterpartResponseNote = body.note?.trim() || null;
        const sale = found(dealOf(world, request.listingId), 'This sale');
        const asker = requesterOf(request);
        if (body.decision === 'REJECT') {
          Object.assign(request, { status: 'REJECTED', resolvedAt: now() });
          tell(world, request, asker, 'Your cancellation was declined', 'the sale remains in place.');
        } else if (needsEvidence.includes(request.reason) || needsReview(world, sale, request)) {
          request.status = 'PENDING_ADMIN';
          tell(world, request, asker, 'The other side agrees to cancel', 'our team has the last word.');
        } else {
          approve(world, request, sale);
          tell(world, request, asker, 'Your sale is cancelled', 'the other side has agreed.');
        }
        return requestView(world, user, request);
      },
    ),

    post('/sale-cancellations/:id/withdraw', signedIn, {}, ({ world, user, params }) => {
      const request = openRequest(world, user, params.id, requesterOf);
      Object.assign(request, { status: 'WITHDRAWN', resolvedAt: now() });
      const message = 'the sale goes ahead as agreed.';
      tell(world, request, otherSideOf(request), 'A cancellation request was withdrawn', message);
    }),
  ],
};
