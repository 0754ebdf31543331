import type { Account } from '../accounts/records';
import { storePrivately } from '../files/records';
import { oneOf, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { notify } from '../notifications/records';
import { aboutJob, callOff, freeze, reopen, serviceJobsIn } from './jobs';
import { needTeamRight, ownProvider } from './providers';
import { change, changeKinds } from './records';
import { isCustomer, ownJob } from './views';

const FILE_BYTES = 10 * 1024 * 1024;

/** The job and this person's side in it. */
function sideIn(world: World, user: Account, id: string) {
  const job = serviceJobsIn(world).get(id);
  if (job && isCustomer(world, user, job)) {
    return {
      job: ownJob(world, user, id),
      role: 'customer',
      otherId: job.providerId,
      otherRole: 'provider',
    } as const;
  }
  if (!job || job.providerId !== ownProvider(world, user).ownerId) {
    return refuse(404, 'This service job could not be found.');
  }
  needTeamRight(world, user, 'canManage', job.serviceType);
  return { job, role: 'provider', otherId: job.customerId, otherRole: 'customer' } as const;
}

function caseOf(world: World, user: Account, id: string) {
  const side = sideIn(world, user, id);
  return side.job.status === 'DISPUTED' ? side : refuse(409, 'This job is not under review.');
}

const note = text({ min: 3, max: 2000, says: 'Write at least 3 characters.' });

/** What happens when a job does not go to plan. */
export const serviceCases: Area = {
  routes: [
    post(
      '/services/jobs/:id/change-request',
      signedIn,
      { kind: oneOf(changeKinds), reason: note, requestedFor: optional(text()) },
      ({ world, user, params, body }) => {
        const { job, role, otherId, otherRole } = sideIn(world, user, params.id);
        const { kind, reason, requestedFor } = body;
        const isUnfinished = job.status === 'PAID' || job.status === 'IN_PROGRESS';
        if (kind === 'CANNOT_ATTEND' && role === 'customer') refuse(403, 'Only the provider can say this.');
        if (kind === 'RESCHEDULE' && !isUnfinished)
          refuse(409, 'Only unfinished paid work can be rescheduled.');
        if (kind === 'RESCHEDULE' && !(Date.parse(requestedFor ?? '') > Date.now())) {
          refuse(400, 'Choose a future date and time.');
        }
        if (job.status === 'ACCEPTED') {
          // Nothing is paid yet, so there is nothing to review.
          if (kind !== 'CANCEL' && kind !== 'CANNOT_ATTEND')
            refuse(409, 'This job has not been paid for yet.');
          const withdrawn = job.quotes.find(({ id }) => id === job.acceptedQuoteId);
          reopen(job);
          if (withdrawn) withdrawn.status = 'WITHDRAWN';
          if (role === 'customer') callOff(world, job);
        } else if (isUnfinished || job.status === 'COMPLETED' || job.status === 'RELEASED') {
          freeze(job, {
            kind,
            reason: reason.trim(),
            requestedFor: kind === 'RESCHEDULE' ? (requestedFor ?? null) : null,
            resolved: false,
            requestedByRole: role,
          });
        } else refuse(409, 'This job cannot be changed now.');

        if (!otherId) return;
        notify(world, otherId, {
          type: 'SERVICE_JOB_CHANGE_REQUESTED',
          title: kind === 'RESCHEDULE' ? 'A new date was proposed' : 'A change was requested',
          message: `${job.title}: ${reason.trim()}`,
          ...aboutJob(job, otherRole),
        });
      },
    ),

    post('/services/jobs/:id/reschedule/accept', signedIn, {}, ({ world, user, params }) => {
      const { job, role, otherId, otherRole } = sideIn(world, user, params.id);
      const asked = job.changeRequest;
      if (job.status !== 'DISPUTED' || asked?.kind !== 'RESCHEDULE' || asked.resolved) {
        return refuse(409, 'There is no proposed date to agree to.');
      }
      if (asked.requestedByRole === role) refuse(403, 'The other party has to agree to your date.');
      asked.resolved = true;
      change(job, {
        status: job.frozenStatus ?? 'PAID',
        frozenStatus: null,
        requestedFor: asked.requestedFor,
      });
      if (!otherId) return;
      notify(world, otherId, {
        type: 'SERVICE_DATE_AGREED',
        title: 'Your new date was agreed',
        message: job.title,
        ...aboutJob(job, otherRole),
      });
    }),

    post('/services/operations/jobs/:id/case-note', signedIn, { note }, ({ world, user, params, body }) => {
      const { job, role } = caseOf(world, user, params.id);
      const createdAt = now();
      job.caseFile.push({ from: role, note: body.note.trim(), filePath: null, createdAt });
    }),

    post(
      '/services/operations/jobs/:id/evidence',
      signedIn,
      { label: optional(text({ max: 300 })) },
      ({ world, user, params, body, files }) => {
        const { job, role } = caseOf(world, user, params.id);
        const [file] = files.file ?? [];
        if (!file) return refuse(400, 'Choose a file to send.');
        if (file.bytes.length > FILE_BYTES) refuse(413, 'Choose a file no larger than 10 MB.');
        if (!/^(application\/pdf|image\/(jpeg|png|webp))$/.test(file.type)) {
          refuse(415, 'Evidence can be a PDF, JPEG, PNG or WebP file.');
        }
        const filePath = storePrivately(world, 'service-evidence', file);
        const createdAt = now();
        job.caseFile.push({ from: role, note: body.label ?? file.name, filePath, createdAt });
      },
    ),
  ],
};
