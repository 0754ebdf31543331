/*
 * Serves the customer's side of a service job: requesting it, accepting and paying for a quote,
 * cancelling, confirming, disputing and reviewing. Both routes that create a job end in
 * `publishJob`, which stores it and tells matching providers. The later routes fetch the job with
 * `requireOwnJob`, check its status and then hand over to the functions in `jobs`, which change
 * it. Jobs are read through `getUpToDateJobs`, because stored statuses may be outdated. A request
 * that doesn't fit the job's status gets a 409.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { auctionsIn, listingOf } from '../auctions/records';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { isLocalUrl } from '../kit/urls';
import { boolean, listOf, number, object, oneOf, optional, text } from '../kit/validation';
import { actingUserId, findListing } from '../listings/records';
import { notify } from '../notifications/records';
import { checkoutUrl } from '../payments/records';
import { getDeliveryJob } from '../sales/deals';
import { findCurrentSale } from '../sales/records';
import { reviewsIn } from '../sellers/reviews';
import { jobPage, jobPageFields } from './jobPages';
import {
  acceptQuote,
  cancelJob,
  disputeJob,
  getOrCreateQuotePayment,
  getUpToDateJobs,
  isBeingPaid,
  jobNotificationTarget,
  matchingProviders,
  releasePayment,
  reopenJob,
} from './jobs';
import { getOrCreateProvider, isAvailableFor, serviceJobTypes } from './providers';
import { availabilityIn, newServiceJob, type ServiceJob, updateJob } from './records';
import { customerJobView, requireOwnJob } from './views';

/**
 * The space is optional and case doesn't matter, so "LS1 1UR" and "ls11ur" both pass. A bare area
 * such as "LS1" fails.
 */
const postcode = text({
  pattern: /^[A-Z]{1,2}\d[A-Z\d]?\s*\d[A-Z]{2}$/i,
  message: 'Enter valid UK postcodes for the job location.',
});
const address = optional(text({ max: 300 }));

/**
 * Each field is optional here. `toJobVehicles` checks that enough of them are given to tell which
 * vehicle is meant.
 */
const vehicle = object({
  listingId: optional(text({ max: 60 })),
  registration: optional(text({ max: 10 })),
  make: optional(text({ max: 60 })),
  model: optional(text({ max: 60 })),
  year: optional(number({ min: 1900, max: 2100, integer: true })),
  notes: optional(text({ max: 300 })),
});

type RequestedVehicle = ReturnType<typeof vehicle.read>;

const reason = { reason: optional(text({ max: 2000 })) };

/** Links a sold vehicle to the job only if the user has bought it. */
function toJobVehicles(
  state: ServerState,
  user: Account,
  vehicles: RequestedVehicle[],
): ServiceJob['vehicles'] {
  return vehicles.map(({ listingId, ...vehicle }, index) => {
    // Trimming makes blank text count as missing: make "Ford" with model " " and no registration
    // is refused.
    if (!vehicle.registration?.trim() && !(vehicle.make?.trim() && vehicle.model?.trim())) {
      throwHttpError(400, `Vehicle ${index + 1} needs a registration or both make and model.`);
    }
    // An id that matches no listing fails the whole request, rather than being dropped silently.
    const listing = listingId
      ? requireFound(findListing(state, listingId), 'The vehicle of this request')
      : null;
    const sale = listing && findCurrentSale(state, listing.id);
    // A listing without a current sale is linked for any user. After a sale, the buyer must be the
    // account that the user acts for, so staff can link what their dealership has bought.
    const isLinked = listing && (!sale || sale.buyerId === actingUserId(state, user));
    // Without the link, the vehicle stays in the job with the details that the customer typed in.
    return { id: randomUUID(), ...vehicle, ...(isLinked && { listingId: listing.id }) };
  });
}

/**
 * Answers with a 409, as the request itself is valid but comes at the wrong stage of the job.
 */
function requireStatus(job: ServiceJob, statuses: ServiceJob['status'][], message: string): void {
  if (!statuses.includes(job.status)) throwHttpError(409, message);
}

/**
 * Nothing is checked here, so callers must finish their checks first: from this point the job is
 * stored and providers hear about it.
 */
function publishJob(state: ServerState, job: ServiceJob): ServiceJob {
  getUpToDateJobs(state).set(job.id, job);
  for (const { ownerId } of matchingProviders(state, job)) {
    notify(state, ownerId, {
      type: 'SERVICE_JOB_AVAILABLE',
      title: 'New job in your area',
      message: job.title,
      ...jobNotificationTarget(job, 'provider'),
    });
  }
  return job;
}

export const serviceRequests: Router = {
  routes: [
    post(
      '/services/jobs',
      requireUser,
      {
        serviceType: oneOf(serviceJobTypes),
        title: text({ min: 1, max: 120 }),
        description: optional(text({ max: 2000 })),
        requestedFor: optional(text()),
        pickupPostcode: optional(postcode),
        pickupAddress: address,
        deliveryPostcode: optional(postcode),
        deliveryAddress: address,
        isRecovery: optional(boolean()),
        servicePostcode: optional(postcode),
        serviceAddress: address,
        vehicles: listOf(vehicle, { max: 12 }),
      },
      ({ state, user, body: { vehicles: requestedVehicles, ...body } }) => {
        // Read for each request, so switching a service off in the state takes effect at once.
        if (!availabilityIn(state)[body.serviceType])
          throwHttpError(409, 'This service is temporarily unavailable.');
        // Only the postcodes that the service needs are required. A delivery needs both ends, an
        // inspection just the one place.
        const postcodes =
          body.serviceType === 'DELIVERY'
            ? [body.pickupPostcode, body.deliveryPostcode]
            : [body.servicePostcode];
        // A delivery with only a pickup postcode gives a list whose second entry is undefined, and
        // is refused here.
        if (postcodes.includes(undefined))
          throwHttpError(400, 'Enter valid UK postcodes for the job location.');
        if (requestedVehicles.length === 0) throwHttpError(400, 'Each request supports 1–12 vehicles.');
        // The comparison is negated so that text that isn't a date fails as well: it parses to
        // NaN, and NaN > now is false. Writing `<=` instead would let it through.
        if (body.requestedFor !== undefined && !(Date.parse(body.requestedFor) > Date.now())) {
          throwHttpError(400, 'Choose a future date and time, or select As soon as possible.');
        }
        const accountId = actingUserId(state, user);
        // Inspections skip this check, so a vehicle whose delivery has been requested can still be
        // inspected.
        for (const { listingId = '' } of body.serviceType === 'DELIVERY' ? requestedVehicles : []) {
          const sale = findCurrentSale(state, listingId);
          // Blocks the request only if this account is the current buyer and the sale already has
          // a delivery job.
          if (sale?.buyerId === accountId && getDeliveryJob(state, sale)) {
            throwHttpError(
              409,
              'You have already asked for the delivery of this vehicle. Open that request instead.',
            );
          }
        }
        // The customer, account and vehicles come after the body, so they are set by the server.
        // `toJobVehicles` can still throw here, before anything is stored.
        const job = newServiceJob({
          ...body,
          customerId: user.id,
          accountId,
          vehicles: toJobVehicles(state, user, requestedVehicles),
        });
        return customerJobView(state, publishJob(state, job));
      },
    ),

    post(
      '/services/jobs/inspection/from-auction',
      requireUser,
      { auctionId: text({ min: 1 }) },
      ({ state, user, body }) => {
        const auction = requireFound(auctionsIn(state).get(body.auctionId), 'This auction');
        const accountId = actingUserId(state, user);
        // Compared with the account that the user acts for, so staff can order for a dealership
        // that has won.
        if (auction.winnerId !== accountId) {
          throwHttpError(403, 'Only the winner of this auction can order its inspection.');
        }
        if (!auction.buyerFeePaid)
          throwHttpError(409, 'Pay the £125 buyer fee before you order the inspection.');
        // Makes the order repeatable: a second request returns the job that is already there
        // instead of creating another. A cancelled or expired job doesn't count, so the customer
        // can order again after one.
        const existing = [...getUpToDateJobs(state).values()].find(
          (job) =>
            job.sourceAuctionId === auction.id &&
            job.accountId === accountId &&
            !['CANCELLED', 'EXPIRED'].includes(job.status),
        );
        if (existing) return customerJobView(state, existing);
        const {
          id: listingId,
          vrm: registration,
          make,
          model,
          year,
          postcode: servicePostcode,
        } = listingOf(state, auction);
        // A listing's year can be null, while a job's vehicle either has a year or leaves it out.
        // That is why null becomes undefined below.
        const job = newServiceJob({
          customerId: user.id,
          accountId,
          serviceType: 'INSPECTION',
          title: `Pre-purchase inspection: ${make} ${model}`,
          description:
            'Inspection requested: Pre-purchase inspection, before the handover of an auction purchase.',
          servicePostcode,
          sourceAuctionId: auction.id,
          vehicles: [{ id: randomUUID(), listingId, registration, make, model, year: year ?? undefined }],
        });
        return customerJobView(state, publishJob(state, job));
      },
    ),

    get('/services/jobs/my', requireUser, jobPageFields, ({ state, user, query }) => {
      // Lists what this user has ordered in person. Jobs that colleagues ordered for the same
      // dealership are not included.
      const own = [...getUpToDateJobs(state).values()].filter(({ customerId }) => customerId === user.id);
      return jobPage(own, query, (job) => customerJobView(state, job));
    }),

    post('/services/jobs/:id/quotes/:quoteId/accept', requireUser, {}, ({ state, user, params, request }) => {
      // Two cases lead to a checkout: an open job with an active quote, and an accepted job whose
      // same quote is still unpaid. The checks before `acceptQuote` make sure that one of them
      // applies.
      const job = requireOwnJob(state, user, params.id);
      const quote = job.quotes.find(({ id }) => id === params.quoteId);
      // A changed quote has a new id, so that customers can't accept a price that they haven't seen.
      if (!quote)
        return throwHttpError(409, 'This quote is no longer available. Refresh to compare current offers.');
      // If the customer has already paid, for example in another tab, return to the job.
      if (job.acceptedQuoteId === quote.id && (job.payment?.paidAt || isBeingPaid(state, job))) {
        // Returns the job's page instead of a checkout, so the customer doesn't pay a second time.
        // This covers a payment that is still waiting for its confirmation.
        return { checkoutUrl: `${state.origin}/services/jobs/${job.id}?paid=1` };
      }
      if (job.status === 'OPEN') {
        if (quote.status !== 'ACTIVE') {
          throwHttpError(409, 'This quote is no longer available. Refresh to compare current offers.');
        }
      } else if (job.status !== 'ACCEPTED' || job.acceptedQuoteId !== quote.id) {
        throwHttpError(
          409,
          'This job is no longer awaiting checkout. Refresh for the current payment status.',
        );
      }
      // For an accepted job the last argument is true, so a dealership that has since paused the
      // service can still be paid. For an open job it is false, and a paused service is refused.
      if (!isAvailableFor(state, quote.providerId, job.serviceType, job.status === 'ACCEPTED')) {
        // Has to happen before the error is thrown, or the job would stay tied to a provider that
        // can't take it.
        if (job.status === 'ACCEPTED') reopenJob(job);
        throwHttpError(409, 'This provider can’t take new work now. Choose another quote.');
      }
      // An accepted job skips this step and only gets its checkout again.
      if (job.status === 'OPEN') acceptQuote(job, quote);
      const { origin = '' } = request.headers;
      // The checkout returns to the browser version of the app or, on phones, to the job's page on the website.
      const returnTo = `${isLocalUrl(origin) ? origin : state.origin}/services/jobs/${job.id}`;
      // Reuses a payment that is still open, so accepting the same quote twice gives the same
      // checkout address.
      return { checkoutUrl: checkoutUrl(state, getOrCreateQuotePayment(state, job, quote, returnTo)) };
    }),

    post('/services/jobs/:id/cancel', requireUser, reason, ({ state, user, params }) => {
      const job = requireOwnJob(state, user, params.id);
      // An accepted job is refused too, even if nothing has been paid yet.
      requireStatus(job, ['OPEN'], 'Only a request that is open for quotes can be cancelled here.');
      cancelJob(state, job);
    }),

    post('/services/jobs/:id/confirm', requireUser, {}, ({ state, user, params }) => {
      const job = requireOwnJob(state, user, params.id);
      // These two checks come first because the general message below, that the provider hasn't
      // finished, would be wrong for both statuses.
      if (job.status === 'RELEASED') throwHttpError(409, 'This job was confirmed already.');
      if (job.status === 'DISPUTED') throwHttpError(409, 'Velostra is still reviewing this job.');
      requireStatus(job, ['COMPLETED'], 'The provider has not marked this job complete.');
      releasePayment(state, job);
    }),

    post('/services/jobs/:id/dispute', requireUser, reason, ({ state, user, params, body }) => {
      const job = requireOwnJob(state, user, params.id);
      // Includes RELEASED, so a customer can still raise a dispute after the provider has been
      // paid.
      const disputable: ServiceJob['status'][] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED'];
      requireStatus(job, disputable, 'This job cannot be disputed now.');
      disputeJob(job);
      // The reason is optional. Without one, the dispute starts with no note from the customer.
      if (body.reason) {
        const createdAt = now();
        job.caseFile.push({ from: 'customer', note: body.reason, filePath: null, createdAt });
      }
      if (job.providerId) {
        notify(state, job.providerId, {
          type: 'SERVICE_JOB_DISPUTED',
          title: 'A customer has raised a dispute',
          message: `${job.title}. Velostra is reviewing the job; add your side of it.`,
          ...jobNotificationTarget(job, 'provider'),
        });
      }
    }),

    post(
      '/services/jobs/:id/review',
      requireUser,
      { rating: number({ min: 1, max: 5, integer: true }), comment: optional(text({ max: 2000 })) },
      ({ state, user, params, body }) => {
        const job = requireOwnJob(state, user, params.id);
        // A finished job can't be reviewed until the customer's confirmation or another release
        // has moved it on from COMPLETED.
        requireStatus(job, ['RELEASED'], 'Reviews open once the service is complete.');
        if (job.review) throwHttpError(409, 'You have already reviewed this service.');
        // A comment of only spaces is stored as null, like a missing one.
        const review = {
          rating: body.rating,
          comment: body.comment?.trim() || null,
          createdAt: now(),
        };
        updateJob(job, { review });
        // The published review carries the job's id as its `listingId`. The reviewer is the
        // account that the job was ordered for, which can be a dealership's owner instead of the
        // staff member.
        const { id: listingId, accountId: reviewerId, providerId: targetId } = job;
        if (targetId) {
          // The bare rating goes to the provider for its average, while the full review goes to
          // the shared list, with the newest first.
          getOrCreateProvider(state, targetId).reviews.push(body.rating);
          reviewsIn(state).unshift({ id: randomUUID(), reviewerId, targetId, listingId, ...review });
        }
        return review;
      },
    ),
  ],
};
