import { type Account, accountsIn } from '../accounts/records';
import { dealerAccess, ownedDealership } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { canProviderDoJob, getUpToDateJobs, matchingProviders } from './jobs';
import {
  getOrCreateOwnProvider,
  hasPayoutAccount,
  hasTeamPermission,
  isAvailableFor,
  providerView,
  readyCapabilities,
} from './providers';
import type { ServiceJob, ServiceQuote } from './records';

/** Also true for members of the customer's dealership who may see its purchases. */
export function isCustomer(
  state: ServerState,
  user: Account,
  { customerId, accountId }: ServiceJob,
): boolean {
  if (customerId === user.id) return true;
  const access = dealerAccess(state, user);
  return access?.ownerUserId === accountId && access.permissions.includes('VIEW_PURCHASES');
}

/** On the customer's side, only the customer and the owner of their dealership can act on a job. */
export function requireOwnJob(state: ServerState, user: Account, id: string): ServiceJob {
  const job = getUpToDateJobs(state).get(id);
  if (!job || !isCustomer(state, user, job))
    return throwHttpError(404, 'This service job could not be found.');
  return [job.customerId, job.accountId].includes(user.id)
    ? job
    : throwHttpError(
        403,
        'Only the person who requested this service or the dealership’s owner can do this.',
      );
}

/** While this is true, both sides see each other's contact details. */
const isPaidFor = ({ payment, status }: ServiceJob) => !!payment?.paidAt && status !== 'CANCELLED';

function jobView(job: ServiceJob) {
  const { customerId, accountId, caseFile, frozenStatus, disputedAt, paymentId, quotes, ...shown } = job;
  return {
    ...shown,
    contractorAmountPence: job.payment?.contractorPence ?? null,
    _count: { quotes: quotes.filter(({ status }) => status === 'ACTIVE').length },
  };
}

/** Quotes don't contain the provider's phone number. */
function quoteView(state: ServerState, { providerId, ...quote }: ServiceQuote) {
  const { user, ...provider } = providerView(state, providerId);
  return { ...quote, contractor: { ...provider, phone: null, user: { ...user, phone: null } } };
}

export function customerJobView(state: ServerState, job: ServiceJob) {
  const provider = job.providerId && isPaidFor(job) ? providerView(state, job.providerId) : null;
  const quotes = job.quotes.filter(
    ({ status, providerId }) => status !== 'ACTIVE' || isAvailableFor(state, providerId, job.serviceType),
  );
  return {
    ...jobView({ ...job, quotes }),
    viewerRole: 'customer',
    quotes: quotes.map((quote) => quoteView(state, quote)),
    eligibleProviderCount: job.status === 'OPEN' ? matchingProviders(state, job).length : null,
    contractor: provider,
    canReview: job.status === 'RELEASED' && !job.review,
  };
}

/**
 * Providers only see their own quote. While `isPaidFor` is true, the chosen provider also sees the customer's
 * contact details.
 */
export function providerJobView(state: ServerState, user: Account, job: ServiceJob) {
  const provider = getOrCreateOwnProvider(state, user);
  const isAssigned = job.providerId === provider.ownerId;
  const isLost = !isAssigned && job.status !== 'OPEN';
  const { pickupAddress, deliveryAddress, serviceAddress, acceptedQuoteId, providerId, ...shown } =
    jobView(job);
  const ownQuote = job.quotes.find((quote) => quote.providerId === provider.ownerId);
  const mayQuote = job.status === 'OPEN' && hasTeamPermission(state, user, 'canQuote', job.serviceType);
  const customer = accountsIn(state).get(job.customerId);
  return {
    ...shown,
    payment: isAssigned ? job.payment : null,
    agreedAmountPence: isAssigned ? job.agreedAmountPence : null,
    contractorAmountPence: isAssigned ? shown.contractorAmountPence : null,
    viewerRole: isAssigned ? 'contractor' : 'bidder',
    // Providers whose quote wasn't chosen see the status, but not these details.
    ...(isLost && {
      vehicles: job.vehicles.map(({ registration, notes, ...vehicle }) => vehicle),
      changeRequest: null,
      inspectionOutcome: null,
      inspectionSummary: null,
      review: null,
    }),
    quotes: ownQuote ? [ownQuote] : [],
    canQuote: mayQuote && hasPayoutAccount(state, provider.ownerId) && canProviderDoJob(state, provider, job),
    canWithdrawQuote: mayQuote && ownQuote?.status === 'ACTIVE',
    ...(isAssigned &&
      isPaidFor(job) && {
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

/** Returns what the provider must set up before taking new jobs, or null. */
export function getWorkBlocker(state: ServerState, user: Account): string | null {
  const provider = getOrCreateOwnProvider(state, user);
  if (!provider.capabilities.some(({ status }) => status === 'APPROVED')) {
    return 'Your business has no approved services yet. Apply for one in Service Setup.';
  }
  if (ownedDealership(state, provider.ownerId)?.profile.isVerified === false) {
    return 'Your business is not verified yet. Finish its verification to take new jobs.';
  }
  // With `true`, the result includes paused services: they need no renewal while their verification is valid.
  if (readyCapabilities(state, provider, true).length === 0) {
    return 'Your service verification is incomplete or has expired. Open Service Setup to renew it.';
  }
  if (!hasPayoutAccount(state, provider.ownerId)) return 'Verification required: set up your payouts first.';
  return null;
}
