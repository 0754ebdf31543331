/*
 * Answers the requests with which providers find service jobs, quote for them, start them and
 * complete them, and shows a single job to its customer or provider. The handlers take jobs from
 * `getUpToDateJobs`, check the caller's team permission and the job's status, and only then change
 * the job and call `updateJob`. Quoting needs an `OPEN` job, starting needs `PAID` and moves it to
 * `IN_PROGRESS`, and completing moves that to `COMPLETED`. Quoting, starting and completing also
 * notify the customer, while withdrawing a quote does not.
 */
import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { htmlPage } from '../kit/htmlPage';
import { requireFound, throwHttpError } from '../kit/httpError';
import { anyone, del, get, post, put, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { daysAhead, now } from '../kit/time';
import { number, oneOf, optional, text } from '../kit/validation';
import { notify } from '../notifications/records';
import { filteredJobPageFields, jobPage } from './jobPages';
import { canProviderDoJob, getUpToDateJobs, jobNotificationTarget } from './jobs';
import {
  getOrCreateOwnProvider,
  hasPayoutAccount,
  hasTeamPermission,
  requireTeamPermission,
  type TeamPermissionName,
} from './providers';
import { type ServiceJob, updateJob } from './records';
import { customerJobView, getWorkBlocker, isCustomer, providerJobView } from './views';

const QUOTE_DAYS = 14;

/**
 * Quotes count whatever their status, so a provider who has withdrawn a quote can still open the
 * job.
 */
const isInvolved = ({ providerId, quotes }: ServiceJob, ownerId: string) =>
  providerId === ownerId || quotes.some((quote) => quote.providerId === ownerId);

/**
 * Shared gate for starting and completing. An unknown id and a job of another provider give the
 * same 404, so the reply doesn't reveal that the job exists. The permission is checked for the
 * job's own service type, which is why the job has to be loaded first.
 */
function requireAssignedJob(
  state: ServerState,
  user: Account,
  id: string,
  permission: TeamPermissionName,
): ServiceJob {
  const job = getUpToDateJobs(state).get(id);
  if (!job || job.providerId !== getOrCreateOwnProvider(state, user).ownerId) {
    return throwHttpError(404, 'This service job could not be found.');
  }
  requireTeamPermission(state, user, permission, job.serviceType);
  // A disputed job is refused here, before the callers compare the status, so they report the hold
  // and not a missing payment or start.
  if (job.status === 'DISPUTED') throwHttpError(409, 'This job is on hold.');
  return job;
}

const returnPage = (isPaid: boolean) =>
  htmlPage(
    'Service request',
    `<h1>${isPaid ? 'Payment received' : 'Your service request'}</h1>
<p>You can close this page and go back to Velostra.</p>`,
  );

export const serviceWork: Router = {
  routes: [
    get('/services/jobs/feed', requireUser, filteredJobPageFields, ({ state, user, query }) => {
      // Without a service type, this asks for the permission in general. The filter below asks
      // again for the type of each job, because a team member's permission can depend on it.
      requireTeamPermission(state, user, 'canView');
      // The blocker is itself the message for the user, so a provider who can't work yet gets the
      // reason and not an empty feed.
      const missing = getWorkBlocker(state, user);
      if (missing) throwHttpError(403, missing);
      const provider = getOrCreateOwnProvider(state, user);
      const open = [...getUpToDateJobs(state).values()].filter(
        (job) =>
          job.status === 'OPEN' &&
          canProviderDoJob(state, provider, job) &&
          hasTeamPermission(state, user, 'canView', job.serviceType),
      );
      return jobPage(open, query, (job) => providerJobView(state, user, job));
    }),

    get('/services/jobs/assigned', requireUser, filteredJobPageFields, ({ state, user, query }) => {
      requireTeamPermission(state, user, 'canView');
      const { ownerId } = getOrCreateOwnProvider(state, user);
      // There is no filter on status, so completed and disputed jobs stay in this list.
      const assigned = [...getUpToDateJobs(state).values()].filter(
        ({ providerId, serviceType }) =>
          providerId === ownerId && hasTeamPermission(state, user, 'canView', serviceType),
      );
      return jobPage(assigned, query, (job) => providerJobView(state, user, job));
    }),

    get(
      '/services/jobs/:id',
      anyone,
      { paid: optional(text()) },
      ({ state, user, params, query, request }) => {
        // After the checkout, the phone's browser opens this URL, which is a page on the real website.
        if (/text\/html/.test(request.headers.accept ?? '')) return returnPage(query.paid === '1');
        // Signing in is optional for the route because the HTML page above needs no user. From
        // here on, the reply contains job data, so a user is required.
        if (!user) return throwHttpError(401, 'Sign in to continue.');
        const job = requireFound(getUpToDateJobs(state).get(params.id), 'This service job');
        // The customer check comes first: customers get their own view and never reach the
        // provider and permission checks below.
        if (isCustomer(state, user, job)) return customerJobView(state, job);
        const provider = getOrCreateOwnProvider(state, user);
        // A provider may see a job for one of two reasons: it is open and they could do it, or
        // they are assigned to it or have quoted for it. The second keeps the job visible to them
        // after it has left `OPEN`.
        const isOffered = job.status === 'OPEN' && canProviderDoJob(state, provider, job);
        if (!isOffered && !isInvolved(job, provider.ownerId))
          throwHttpError(404, 'This service job could not be found.');
        requireTeamPermission(state, user, 'canView', job.serviceType);
        return providerJobView(state, user, job);
      },
    ),

    put(
      '/services/jobs/:id/quote',
      requireUser,
      {
        amountPence: number({ min: 100, max: 5_000_000, integer: true }),
        message: optional(text({ max: 1000 })),
      },
      ({ state, user, params, body }) => {
        const job = requireFound(getUpToDateJobs(state).get(params.id), 'This service job');
        const provider = getOrCreateOwnProvider(state, user);
        requireTeamPermission(state, user, 'canQuote', job.serviceType);
        if (job.status !== 'OPEN') throwHttpError(409, 'This job is no longer open for quoting.');
        // The message comes from `getWorkBlocker` if it finds a reason. Otherwise the provider is
        // able to work in general, and the fallback explains that this particular job doesn't suit
        // them.
        if (!hasPayoutAccount(state, provider.ownerId) || !canProviderDoJob(state, provider, job)) {
          throwHttpError(
            403,
            getWorkBlocker(state, user) ?? 'This job is outside your approved services and areas.',
          );
        }
        // The search ignores the status, so a withdrawn quote is found too and becomes active
        // again below. This route therefore keeps at most one quote per provider on a job.
        const existing = job.quotes.find(({ providerId }) => providerId === provider.ownerId);
        // A changed quote gets a new id and a new validity period as well as the new amount, so
        // the id of the previous offer no longer matches any quote. A message of only spaces is
        // stored as null.
        const quoteValues = {
          id: randomUUID(),
          status: 'ACTIVE',
          amountPence: body.amountPence,
          message: body.message?.trim() || null,
          validUntil: daysAhead(QUOTE_DAYS),
        } as const;
        // `Object.assign` changes the quote that is already in `job.quotes`, so only a new one has
        // to be added to the list.
        const quote = existing
          ? Object.assign(existing, quoteValues)
          : { providerId: provider.ownerId, ...quoteValues };
        if (!existing) job.quotes.push(quote);
        updateJob(job, {});
        // The amount is in pence: 12550 is shown as £125.50, and the smallest amount allowed, 100,
        // as £1.00.
        notify(state, job.customerId, {
          type: 'SERVICE_QUOTE_RECEIVED',
          title: existing ? 'A provider has changed their quote' : 'You have a new quote',
          message: `£${(quote.amountPence / 100).toFixed(2)} for ${job.title}`,
          ...jobNotificationTarget(job, 'customer'),
        });
        return quote;
      },
    ),

    del('/services/jobs/:id/quote', requireUser, {}, ({ state, user, params }) => {
      const job = requireFound(getUpToDateJobs(state).get(params.id), 'This service job');
      const { ownerId } = getOrCreateOwnProvider(state, user);
      requireTeamPermission(state, user, 'canQuote', job.serviceType);
      // Only an active quote counts, so a second withdrawal gets the 409 below.
      const quote = job.quotes.find(
        ({ providerId, status }) => providerId === ownerId && status === 'ACTIVE',
      );
      if (!quote || job.status !== 'OPEN') return throwHttpError(409, 'There is no quote left to withdraw.');
      // The quote stays in the list, which lets `isInvolved` and a later quote by the same
      // provider find it.
      quote.status = 'WITHDRAWN';
      updateJob(job, {});
    }),

    post('/services/jobs/:id/start', requireUser, {}, ({ state, user, params }) => {
      const job = requireAssignedJob(state, user, params.id, 'canManage');
      // Checked before the status, because a started job is no longer `PAID` and would otherwise
      // be told to wait for the payment.
      if (job.startedAt) throwHttpError(409, 'This job was started already.');
      if (job.status !== 'PAID') throwHttpError(409, 'Work starts once the customer has paid.');
      updateJob(job, { status: 'IN_PROGRESS', startedAt: now() });
      notify(state, job.customerId, {
        type: 'SERVICE_JOB_STARTED',
        title: 'Your provider has started',
        message: job.title,
        ...jobNotificationTarget(job, 'customer'),
      });
    }),

    post(
      '/services/jobs/:id/complete',
      requireUser,
      {
        inspectionOutcome: optional(oneOf(['PASS', 'FAULTS_FOUND'])),
        inspectionSummary: optional(text({ max: 2000 })),
      },
      ({ state, user, params, body: { inspectionOutcome, inspectionSummary = '' } }) => {
        const job = requireAssignedJob(state, user, params.id, 'canComplete');
        if (job.completedAt) throwHttpError(409, 'This job was completed already.');
        if (job.status !== 'IN_PROGRESS') throwHttpError(409, 'Only work that has started can be completed.');
        // The outcome and summary are only read for inspections; for other service types they are
        // ignored. `FAULTS_FOUND` needs a summary that isn't blank, while `PASS` may go without
        // one, which is then stored as null. Both checks run before the first `updateJob`, so a
        // refused request leaves the job unchanged.
        if (job.serviceType === 'INSPECTION') {
          if (!inspectionOutcome) throwHttpError(400, 'Choose the outcome of the inspection.');
          if (inspectionOutcome === 'FAULTS_FOUND' && !inspectionSummary.trim()) {
            throwHttpError(400, 'Describe the faults that you found.');
          }
          updateJob(job, { inspectionOutcome, inspectionSummary: inspectionSummary.trim() || null });
        }
        updateJob(job, { status: 'COMPLETED', completedAt: now() });
        notify(state, job.customerId, {
          type: 'SERVICE_JOB_COMPLETED',
          title: 'Your service is complete',
          message: `${job.title}. Check the work, then confirm it.`,
          ...jobNotificationTarget(job, 'customer'),
        });
      },
    ),
  ],
};
