import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/records';
import { number, oneOf, optional, text } from '../kit/fields';
import { page } from '../kit/page';
import { found, refuse } from '../kit/refusals';
import { type Area, anyone, del, get, post, put, signedIn } from '../kit/routes';
import { daysAhead, now } from '../kit/time';
import type { World } from '../kit/world';
import { notify } from '../notifications/records';
import { aboutJob, matches, serviceJobsIn } from './jobs';
import { filteredPageFields, jobPage } from './pages';
import { hasPayouts, hasTeamRight, needTeamRight, ownProvider, type TeamRight } from './providers';
import { change, type ServiceJob } from './records';
import { customerView, isCustomer, missingForWork, providerJobView } from './views';

const QUOTE_DAYS = 14;

const takesPart = ({ providerId, quotes }: ServiceJob, ownerId: string) =>
  providerId === ownerId || quotes.some((quote) => quote.providerId === ownerId);

/** The job, if this person's business won it and lets them act on it. */
function assignedJob(world: World, user: Account, id: string, right: TeamRight): ServiceJob {
  const job = serviceJobsIn(world).get(id);
  if (!job || job.providerId !== ownProvider(world, user).ownerId) {
    return refuse(404, 'This service job could not be found.');
  }
  needTeamRight(world, user, right, job.serviceType);
  return job;
}

const returnPage = (isPaid: boolean) =>
  page(
    'Service request',
    `<h1>${isPaid ? 'Payment received' : 'Your service request'}</h1>
<p>You can close this page and go back to Velostra.</p>`,
  );

/** Jobs as businesses find them, quote for them and do them. */
export const serviceWork: Area = {
  routes: [
    get('/services/jobs/feed', signedIn, filteredPageFields, ({ world, user, query }) => {
      needTeamRight(world, user, 'canView');
      const missing = missingForWork(world, user);
      if (missing) refuse(403, missing);
      const provider = ownProvider(world, user);
      const open = [...serviceJobsIn(world).values()].filter(
        (job) =>
          job.status === 'OPEN' &&
          matches(world, provider, job) &&
          hasTeamRight(world, user, 'canView', job.serviceType),
      );
      return jobPage(open, query, (job) => providerJobView(world, user, job));
    }),

    get('/services/jobs/assigned', signedIn, filteredPageFields, ({ world, user, query }) => {
      needTeamRight(world, user, 'canView');
      const { ownerId } = ownProvider(world, user);
      const assigned = [...serviceJobsIn(world).values()].filter(
        ({ providerId, serviceType }) =>
          providerId === ownerId && hasTeamRight(world, user, 'canView', serviceType),
      );
      return jobPage(assigned, query, (job) => providerJobView(world, user, job));
    }),

    get(
      '/services/jobs/:id',
      anyone,
      { paid: optional(text()) },
      ({ world, user, params, query, request }) => {
        // The website has a page there, to which the checkout leads back.
        if (/text\/html/.test(request.headers.accept ?? '')) return returnPage(query.paid === '1');
        if (!user) return refuse(401, 'Sign in to continue.');
        const job = found(serviceJobsIn(world).get(params.id), 'This service job');
        if (isCustomer(world, user, job)) return customerView(world, job);
        const provider = ownProvider(world, user);
        const isOffered = job.status === 'OPEN' && matches(world, provider, job);
        if (!isOffered && !takesPart(job, provider.ownerId))
          refuse(404, 'This service job could not be found.');
        needTeamRight(world, user, 'canView', job.serviceType);
        return providerJobView(world, user, job);
      },
    ),

    put(
      '/services/jobs/:id/quote',
      signedIn,
      {
        amountPence: number({ min: 100, max: 5_000_000, whole: true }),
        message: optional(text({ max: 1000 })),
      },
      ({ world, user, params, body }) => {
        const job = found(serviceJobsIn(world).get(params.id), 'This service job');
        const provider = ownProvider(world, user);
        needTeamRight(world, user, 'canQuote', job.serviceType);
        if (job.status !== 'OPEN') refuse(409, 'This job is no longer open for quoting.');
        if (!hasPayouts(world, provider.ownerId) || !matches(world, provider, job)) {
          refuse(403, missingForWork(world, user) ?? 'This job is outside your approved services and areas.');
        }
        const known = job.quotes.find(({ providerId }) => providerId === provider.ownerId);
        const given = {
          id: randomUUID(),
          status: 'ACTIVE',
          amountPence: body.amountPence,
          message: body.message?.trim() || null,
          validUntil: daysAhead(QUOTE_DAYS),
        } as const;
        const quote = known ? Object.assign(known, given) : { providerId: provider.ownerId, ...given };
        if (!known) job.quotes.push(quote);
        change(job, {});
        notify(world, job.customerId, {
          type: 'SERVICE_QUOTE_RECEIVED',
          title: known ? 'A provider has changed their quote' : 'You have a new quote',
          message: `£${(quote.amountPence / 100).toFixed(2)} for ${job.title}`,
          ...aboutJob(job, 'customer'),
        });
        return quote;
      },
    ),

    del('/services/jobs/:id/quote', signedIn, {}, ({ world, user, params }) => {
      const job = found(serviceJobsIn(world).get(params.id), 'This service job');
      const { ownerId } = ownProvider(world, user);
      needTeamRight(world, user, 'canQuote', job.serviceType);
      const quote = job.quotes.find(
        ({ providerId, status }) => providerId === ownerId && status === 'ACTIVE',
      );
      if (!quote || job.status !== 'OPEN') return refuse(409, 'There is no quote left to withdraw.');
      quote.status = 'WITHDRAWN';
      change(job, {});
    }),

    post('/services/jobs/:id/start', signedIn, {}, ({ world, user, params }) => {
      const job = assignedJob(world, user, params.id, 'canManage');
      if (job.startedAt) refuse(409, 'This job was started already.');
      if (job.status !== 'PAID') refuse(409, 'Work starts once the customer has paid.');
      change(job, { status: 'IN_PROGRESS', startedAt: now() });
      notify(world, job.customerId, {
        type: 'SERVICE_JOB_STARTED',
        title: 'Your provider has started',
        message: job.title,
        ...aboutJob(job, 'customer'),
      });
    }),

    post(
      '/services/jobs/:id/complete',
      signedIn,
      {
        inspectionOutcome: optional(oneOf(['PASS', 'FAULTS_FOUND'])),
        inspectionSummary: optional(text({ max: 2000 })),
      },
      ({ world, user, params, body: { inspectionOutcome, inspectionSummary = '' } }) => {
        const job = assignedJob(world, user, params.id, 'canComplete');
        if (job.completedAt) refuse(409, 'This job was completed already.');
        if (job.status !== 'IN_PROGRESS') refuse(409, 'Only work that has started can be completed.');
        if (job.serviceType === 'INSPECTION') {
          if (!inspectionOutcome) refuse(400, 'Choose the outcome of the inspection.');
          if (inspectionOutcome === 'FAULTS_FOUND' && !inspectionSummary.trim()) {
            refuse(400, 'Describe the faults that you found.');
          }
          change(job, { inspectionOutcome, inspectionSummary: inspectionSummary.trim() || null });
        }
        change(job, { status: 'COMPLETED', completedAt: now() });
        notify(world, job.customerId, {
          type: 'SERVICE_JOB_COMPLETED',
          title: 'Your service is complete',
          message: `${job.title}. Check the work, then confirm it.`,
          ...aboutJob(job, 'customer'),
        });
      },
    ),
  ],
};
