import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { auctionsIn, listingOf } from '../auctions/records';
import { isLocalAddress } from '../kit/addresses';
import { flag, listOf, number, oneOf, optional, record, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId, findListing } from '../listings/records';
import { notify } from '../notifications/records';
import { checkoutAddress } from '../payments/records';
import { deliveryOf } from '../sales/deals';
import { standingSale } from '../sales/records';
import { reviewsIn } from '../sellers/reviews';
import {
  aboutJob,
  acceptQuote,
  callOff,
  freeze,
  isBeingPaid,
  matchingProviders,
  paymentOf,
  release,
  reopen,
  serviceJobsIn,
} from './jobs';
import { jobPage, pageFields } from './pages';
import { mayBeChosen, paidServices, providerOf } from './providers';
import { availabilityIn, change, newServiceJob, type ServiceJob } from './records';
import { customerView, ownJob } from './views';

const postcode = text({
  matches: /^[A-Z]{1,2}\d[A-Z\d]?\s*\d[A-Z]{2}$/i,
  says: 'Enter valid UK postcodes for the job location.',
});
const address = optional(text({ max: 300 }));

const vehicle = record({
  listingId: optional(text({ max: 60 })),
  registration: optional(text({ max: 10 })),
  make: optional(text({ max: 60 })),
  model: optional(text({ max: 60 })),
  year: optional(number({ min: 1900, max: 2100, whole: true })),
  notes: optional(text({ max: 300 })),
});

type Asked = ReturnType<typeof vehicle.read>;

const reason = { reason: optional(text({ max: 2000 })) };

/** The vehicles of a request. Only its buyer may tie a sold one to the purchase. */
function readVehicles(world: World, user: Account, vehicles: Asked[]): ServiceJob['vehicles'] {
  return vehicles.map(({ listingId, ...vehicle }, place) => {
    if (!vehicle.registration?.trim() && !(vehicle.make?.trim() && vehicle.model?.trim())) {
      refuse(400, `Vehicle ${place + 1} needs a registration or both make and model.`);
    }
    const listing = listingId ? found(findListing(world, listingId), 'The vehicle of this request') : null;
    const sale = listing && standingSale(world, listing.id);
    const isTied = listing && (!sale || sale.buyerId === actingId(world, user));
    return { id: randomUUID(), ...vehicle, ...(isTied && { listingId: listing.id }) };
  });
}

function needStatus(job: ServiceJob, statuses: ServiceJob['status'][], message: string): void {
  if (!statuses.includes(job.status)) refuse(409, message);
}

function offer(world: World, job: ServiceJob): ServiceJob {
  serviceJobsIn(world).set(job.id, job);
  for (const { ownerId } of matchingProviders(world, job)) {
    notify(world, ownerId, {
      type: 'SERVICE_JOB_AVAILABLE',
      title: 'New job in your area',
      message: job.title,
      ...aboutJob(job, 'provider'),
    });
  }
  return job;
}

/** Jobs as their customers post, pay, follow and confirm them. */
export const serviceRequests: Area = {
  routes: [
    post(
      '/services/jobs',
      signedIn,
      {
        serviceType: oneOf(paidServices),
        title: text({ min: 1, max: 120 }),
        description: optional(text({ max: 2000 })),
        requestedFor: optional(text()),
        pickupPostcode: optional(postcode),
        pickupAddress: address,
        deliveryPostcode: optional(postcode),
        deliveryAddress: address,
        isRecovery: optional(flag()),
        servicePostcode: optional(postcode),
        serviceAddress: address,
        vehicles: listOf(vehicle, { max: 12 }),
      },
      ({ world, user, body: { vehicles: asked, ...body } }) => {
        if (!availabilityIn(world)[body.serviceType]) refuse(409, 'This service is temporarily unavailable.');
        const places =
          body.serviceType === 'DELIVERY'
            ? [body.pickupPostcode, body.deliveryPostcode]
            : [body.servicePostcode];
        if (places.includes(undefined)) refuse(400, 'Enter valid UK postcodes for the job location.');
        if (asked.length === 0) refuse(400, 'Each request supports 1–12 vehicles.');
        if (body.requestedFor !== undefined && !(Date.parse(body.requestedFor) > Date.now())) {
          refuse(400, 'Choose a future date and time, or select As soon as possible.');
        }
        const accountId = actingId(world, user);
        for (const { listingId = '' } of body.serviceType === 'DELIVERY' ? asked : []) {
          const sale = standingSale(world, listingId);
          if (sale?.buyerId === accountId && deliveryOf(world, sale)) {
            refuse(
              409,
              'You have already asked for the delivery of this vehicle. Open that request instead.',
            );
          }
        }
        const job = newServiceJob({
          ...body,
          customerId: user.id,
          accountId,
          vehicles: readVehicles(world, user, asked),
        });
        return customerView(world, offer(world, job));
      },
    ),

    post(
      '/services/jobs/inspection/from-auction',
      signedIn,
      { auctionId: text({ min: 1 }) },
      ({ world, user, body }) => {
        const auction = found(auctionsIn(world).get(body.auctionId), 'This auction');
        const accountId = actingId(world, user);
        if (auction.winnerId !== accountId) {
          refuse(403, 'Only the winner of this auction can order its inspection.');
        }
        if (!auction.buyerFeePaid) refuse(409, 'Pay the £125 buyer fee before you order the inspection.');
        const known = [...serviceJobsIn(world).values()].find(
          (job) =>
            job.sourceAuctionId === auction.id &&
            job.accountId === accountId &&
            !['CANCELLED', 'EXPIRED'].includes(job.status),
        );
        if (known) return customerView(world, known);
        const {
          id: listingId,
          vrm: registration,
          make,
          model,
          year,
          postcode: place,
        } = listingOf(world, auction);
        const job = newServiceJob({
          customerId: user.id,
          accountId,
          serviceType: 'INSPECTION',
          title: `Pre-purchase inspection: ${make} ${model}`,
          description:
            'Inspection requested: Pre-purchase inspection, before the handover of an auction purchase.',
          servicePostcode: place,
          sourceAuctionId: auction.id,
          vehicles: [{ id: randomUUID(), listingId, registration, make, model, year: year ?? undefined }],
        });
        return customerView(world, offer(world, job));
      },
    ),

    get('/services/jobs/my', signedIn, pageFields, ({ world, user, query }) => {
      const own = [...serviceJobsIn(world).values()].filter(({ customerId }) => customerId === user.id);
      return jobPage(own, query, (job) => customerView(world, job));
    }),

    post('/services/jobs/:id/quotes/:quoteId/accept', signedIn, {}, ({ world, user, params, request }) => {
      const job = ownJob(world, user, params.id);
      const quote = job.quotes.find(({ id }) => id === params.quoteId);
      // A changed quote is another one: nobody accepts a price that they haven't seen.
      if (!quote) return refuse(409, 'This quote is no longer available. Refresh to compare current offers.');
      // The card may have been charged already, in another tab: that leads back to the job.
      if (job.acceptedQuoteId === quote.id && (job.payment?.paidAt || isBeingPaid(world, job))) {
        return { checkoutUrl: `${world.origin}/services/jobs/${job.id}?paid=1` };
      }
      if (job.status === 'OPEN') {
        if (quote.status !== 'ACTIVE') {
          refuse(409, 'This quote is no longer available. Refresh to compare current offers.');
        }
      } else if (job.status !== 'ACCEPTED' || job.acceptedQuoteId !== quote.id) {
        refuse(409, 'This job is no longer awaiting checkout. Refresh for the current payment status.');
      }
      if (!mayBeChosen(world, quote.providerId, job.serviceType, job.status === 'ACCEPTED')) {
        if (job.status === 'ACCEPTED') reopen(job);
        refuse(409, 'This provider can’t take new work now. Choose another quote.');
      }
      if (job.status === 'OPEN') acceptQuote(job, quote);
      const { origin = '' } = request.headers;
      // The app's browser form, or the website, which hands over to the app on a phone.
      const returnTo = `${isLocalAddress(origin) ? origin : world.origin}/services/jobs/${job.id}`;
      return { checkoutUrl: checkoutAddress(world, paymentOf(world, job, quote, returnTo)) };
    }),

    post('/services/jobs/:id/cancel', signedIn, reason, ({ world, user, params }) => {
      const job = ownJob(world, user, params.id);
      needStatus(job, ['OPEN'], 'Only a request that is open for quotes can be cancelled here.');
      callOff(world, job);
    }),

    post('/services/jobs/:id/confirm', signedIn, {}, ({ world, user, params }) => {
      const job = ownJob(world, user, params.id);
      if (job.status === 'RELEASED') refuse(409, 'This job was confirmed already.');
      if (job.status === 'DISPUTED') refuse(409, 'Velostra is still reviewing this job.');
      needStatus(job, ['COMPLETED'], 'The provider has not marked this job complete.');
      release(world, job);
    }),

    post('/services/jobs/:id/dispute', signedIn, reason, ({ world, user, params, body }) => {
      const job = ownJob(world, user, params.id);
      const disputable: ServiceJob['status'][] = ['PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED'];
      needStatus(job, disputable, 'This job cannot be disputed now.');
      freeze(job);
      if (body.reason) {
        const createdAt = now();
        job.caseFile.push({ from: 'customer', note: body.reason, filePath: null, createdAt });
      }
      if (job.providerId) {
        notify(world, job.providerId, {
          type: 'SERVICE_JOB_DISPUTED',
          title: 'A customer has raised a dispute',
          message: `${job.title}. Velostra is reviewing the job; add your side of it.`,
          ...aboutJob(job, 'provider'),
        });
      }
    }),

    post(
      '/services/jobs/:id/review',
      signedIn,
      { rating: number({ min: 1, max: 5, whole: true }), comment: optional(text({ max: 2000 })) },
      ({ world, user, params, body }) => {
        const job = ownJob(world, user, params.id);
        needStatus(job, ['RELEASED'], 'Reviews open once the service is complete.');
        if (job.review) refuse(409, 'You have already reviewed this service.');
        const review = {
          rating: body.rating,
          comment: body.comment?.trim() || null,
          createdAt: now(),
        };
        change(job, { review });
        const { id: listingId, accountId: reviewerId, providerId: targetId } = job;
        if (targetId) {
          providerOf(world, targetId).reviews.push(body.rating);
          reviewsIn(world).unshift({ id: randomUUID(), reviewerId, targetId, listingId, ...review });
        }
        return review;
      },
    ),
  ],
};
