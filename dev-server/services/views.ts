import { type Account, accountsIn } from '../accounts/records';
import { dealerAccess, ownDealership } from '../dealerships/records';
import { refuse } from '../kit/refusals';
import type { World } from '../kit/world';
import { matches, matchingProviders, serviceJobsIn } from './jobs';
import {
  hasPayouts,
  hasTeamRight,
  mayBeChosen,
  ownProvider,
  providerView,
  readyCapabilities,
} from './providers';
import type { ServiceJob, ServiceQuote } from './records';

/** Whoever asked for the job, and those who look after the purchases of the dealership whose job it is. */
export function isCustomer(world: World, user: Account, { customerId, accountId }: ServiceJob): boolean {
  if (customerId === user.id) return true;
  const access = dealerAccess(world, user);
  return access?.ownerUserId === accountId && access.permissions.includes('VIEW_PURCHASES');
}

/** The job, for whatever only the person does who asked for it, or the owner of the dealership whose job it is. */
export function ownJob(world: World, user: Account, id: string): ServiceJob {
  const job = serviceJobsIn(world).get(id);
  if (!job || !isCustomer(world, user, job)) return refuse(404, 'This service job could not be found.');
  return [job.customerId, job.accountId].includes(user.id)
    ? job
    : refuse(403, 'Only whoever asked for this service, or the dealership’s owner, can do this.');
}

/** From the payment on, both sides see how to reach each other. */
const isArranged = ({ payment, status }: ServiceJob) => !!payment?.paidAt && status !== 'CANCELLED';

function jobView(job: ServiceJob) {
  const { customerId, accountId, caseFile, frozenStatus, disputedAt, paymentId, quotes, ...shown } = job;
  return {
    ...shown,
    contractorAmountPence: job.payment?.contractorPence ?? null,
    _count: { quotes: quotes.filter(({ status }) => status === 'ACTIVE').length },
  };
}

/** Who only quotes can't be called yet. */
function quoteView(world: World, { providerId, ...quote }: ServiceQuote) {
  const { user, ...provider } = providerView(world, providerId);
  return { ...quote, contractor: { ...provider, phone: null, user: { ...user, phone: null } } };
}

/** The job as the person who asked for it reads it. */
export function customerView(world: World, job: ServiceJob) {
  const provider = job.providerId && isArranged(job) ? providerView(world, job.providerId) : null;
  const quotes = job.quotes.filter(
    ({ status, providerId }) => status !== 'ACTIVE' || mayBeChosen(world, providerId, job.serviceType),
  );
  return {
    ...jobView({ ...job, quotes }),
    viewerRole: 'customer',
    quotes: quotes.map((quote) => quoteView(world, quote)),
    eligibleProviderCount: job.status === 'OPEN' ? matchingProviders(world, job).length : null,
    contractor: provider,
    canReview: job.status === 'RELEASED' && !job.review,
  };
}

/** The job as a business reads it: its own quote, and the customer only once the work is paid for. */
export function providerJobView(world: World, user: Account, job: ServiceJob) {
  const provider = ownProvider(world, user);
  const isAssigned = job.providerId === provider.ownerId;
  const isLost = !isAssigned && job.status !== 'OPEN';
  const { pickupAddress, deliveryAddress, serviceAddress, acceptedQuoteId, providerId, ...shown } =
    jobView(job);
  const own = job.quotes.find((quote) => quote.providerId === provider.ownerId);
  const mayQuote = job.status === 'OPEN' && hasTeamRight(world, user, 'canQuote', job.serviceType);
  const customer = accountsIn(world).get(job.customerId);
  return {
    ...shown,
    payment: isAssigned ? job.payment : null,
    agreedAmountPence: isAssigned ? job.agreedAmountPence : null,
    contractorAmountPence: isAssigned ? shown.contractorAmountPence : null,
    viewerRole: isAssigned ? 'contractor' : 'bidder',
    // What came of the job is between the customer and whom they chose.
    ...(isLost && {
      vehicles: job.vehicles.map(({ registration, notes, ...vehicle }) => vehicle),
      changeRequest: null,
      inspectionOutcome: null,
      inspectionSummary: null,
      review: null,
    }),
    quotes: own ? [own] : [],
    canQuote: mayQuote && hasPayouts(world, provider.ownerId) && matches(world, provider, job),
    canWithdrawQuote: mayQuote && own?.status === 'ACTIVE',
    ...(isAssigned &&
      isArranged(job) && {
        pickupAddress,
        deliveryAddress,
        serviceAddress,
        customer: customer && {
          firstName: customer.firstName,
          lastName: customer.lastName,
          phone: customer.phone || null,
          email: customer.email,
        },
      }),
  };
}

/** Why a business may not take new work yet, in the words of its next step; null when it may. */
export function missingForWork(world: World, user: Account): string | null {
  const provider = ownProvider(world, user);
  if (!provider.capabilities.some(({ status }) => status === 'APPROVED')) {
    return 'Your business has no approved services yet. Apply for one in Service Setup.';
  }
  if (ownDealership(world, provider.ownerId)?.profile.isVerified === false) {
    return 'Your business is not verified yet. Finish its verification to take new jobs.';
  }
  // Whoever has paused a service lacks nothing: they just find no jobs.
  if (readyCapabilities(world, provider, true).length === 0) {
    return 'Your service verification is incomplete or has expired. Open Service Setup to renew it.';
  }
  if (!hasPayouts(world, provider.ownerId)) return 'Verification required: set up your payouts first.';
  return null;
}
