/*
 * Handles requests to change a service job and the cases that grow out of them. Each route first
 * finds out which side of the job the user is on; this role decides what they may do, whom to
 * notify and how their entries are labelled. An unpaid job is changed at once, whereas a request
 * about a paid one turns it into a dispute. Notes and files are accepted while the job is
 * disputed, and `decideDispute` later settles the case on the strength of them.
 */
import type { Account } from '../accounts/records';
import { savePrivateFile } from '../files/records';
import { throwHttpError } from '../kit/httpError';
import { post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { oneOf, optional, text } from '../kit/validation';
import { notify } from '../notifications/records';
import { cancelJob, disputeJob, getUpToDateJobs, jobNotificationTarget, reopenJob } from './jobs';
import { getOrCreateOwnProvider, requireTeamPermission } from './providers';
import { changeRequestKinds, updateJob } from './records';
import { isCustomer, requireOwnJob } from './views';

const MAX_FILE_BYTES = 10 * 1024 * 1024;

/**
 * Returns the job together with the user's role and the other party. The job is read through
 * `getUpToDateJobs`, so overdue changes are applied before a route looks at its status. `otherId`
 * can be null, and callers have to check it before they notify.
 */
function requireJobSide(state: ServerState, user: Account, id: string) {
  const job = getUpToDateJobs(state).get(id);
  if (job && isCustomer(state, user, job)) {
    return {
      job: requireOwnJob(state, user, id),
      role: 'customer',
      otherId: job.providerId,
      otherRole: 'provider',
    } as const;
  }
  // An unknown id and a job of another provider get the same answer, so the reply doesn't tell
  // whether the job exists.
  if (!job || job.providerId !== getOrCreateOwnProvider(state, user).ownerId) {
    return throwHttpError(404, 'This service job could not be found.');
  }
  // Belonging to the provider isn't enough: the user also needs the permission for this type of
  // service.
  requireTeamPermission(state, user, 'canManage', job.serviceType);
  return { job, role: 'provider', otherId: job.customerId, otherRole: 'customer' } as const;
}

/**
 * Reading the job can itself decide the case, so a note that comes too late is answered with 409
 * even if the page still showed a dispute.
 */
function requireDisputedJob(state: ServerState, user: Account, id: string) {
  const side = requireJobSide(state, user, id);
  return side.job.status === 'DISPUTED' ? side : throwHttpError(409, 'This job is not under review.');
}

const note = text({ min: 3, max: 2000, message: 'Write at least 3 characters.' });

export const serviceCases: Router = {
  routes: [
    post(
      '/services/jobs/:id/change-request',
      requireUser,
      { kind: oneOf(changeRequestKinds), reason: note, requestedFor: optional(text()) },
      ({ state, user, params, body }) => {
        const { job, role, otherId, otherRole } = requireJobSide(state, user, params.id);
        const { kind, reason, requestedFor } = body;
        const isUnfinished = job.status === 'PAID' || job.status === 'IN_PROGRESS';
        if (kind === 'CANNOT_ATTEND' && role === 'customer')
          throwHttpError(403, 'Only the provider can say this.');
        if (kind === 'RESCHEDULE' && !isUnfinished)
          throwHttpError(409, 'Only unfinished paid work can be rescheduled.');
        // A missing or unreadable date parses to NaN, and every comparison with NaN is false.
        // Negating `>` therefore refuses it, whereas `<=` would let it through.
        if (kind === 'RESCHEDULE' && !(Date.parse(requestedFor ?? '') > Date.now())) {
          throwHttpError(400, 'Choose a future date and time.');
        }
        if (job.status === 'ACCEPTED') {
          // An unpaid job needs no review. The customer's request cancels it, and the provider's reopens it.
          if (kind !== 'CANCEL' && kind !== 'CANNOT_ATTEND')
            throwHttpError(409, 'This job has not been paid for yet.');
          // Has to be found before `reopenJob`, which clears `acceptedQuoteId`.
          const withdrawnQuote = job.quotes.find(({ id }) => id === job.acceptedQuoteId);
          reopenJob(job);
          // Must come before `cancelJob`, which notifies the provider of each quote that is still
          // active. This provider is notified at the end of the route and would otherwise hear of
          // it twice.
          if (withdrawnQuote) withdrawnQuote.status = 'WITHDRAWN';
          if (role === 'customer') cancelJob(state, job);
        } else if (isUnfinished || job.status === 'COMPLETED' || job.status === 'RELEASED') {
          // The role is stored with the request because a proposed date can be accepted only by
          // the other side.
          disputeJob(job, {
            kind,
            reason: reason.trim(),
            requestedFor: kind === 'RESCHEDULE' ? (requestedFor ?? null) : null,
            resolved: false,
            requestedByRole: role,
          });
        } else throwHttpError(409, 'This job cannot be changed now.');

        // `otherId` was read before `reopenJob` cleared the provider, so a provider who loses the
        // job is still notified.
        if (!otherId) return;
        notify(state, otherId, {
          type: 'SERVICE_JOB_CHANGE_REQUESTED',
          title: kind === 'RESCHEDULE' ? 'A new date was proposed' : 'A change was requested',
          message: `${job.title}: ${reason.trim()}`,
          ...jobNotificationTarget(job, otherRole),
        });
      },
    ),

    post('/services/jobs/:id/reschedule/accept', requireUser, {}, ({ state, user, params }) => {
      const { job, role, otherId, otherRole } = requireJobSide(state, user, params.id);
      const changeRequest = job.changeRequest;
      if (job.status !== 'DISPUTED' || changeRequest?.kind !== 'RESCHEDULE' || changeRequest.resolved) {
        return throwHttpError(409, 'There is no proposed date to agree to.');
      }
      if (changeRequest.requestedByRole === role)
        throwHttpError(403, 'The other party has to agree to your date.');
      changeRequest.resolved = true;
      // The job returns to the status it had before the dispute, so work in progress stays in
      // progress, now with the agreed date.
      updateJob(job, {
        status: job.frozenStatus ?? 'PAID',
        frozenStatus: null,
        requestedFor: changeRequest.requestedFor,
      });
      if (!otherId) return;
      notify(state, otherId, {
        type: 'SERVICE_DATE_AGREED',
        title: 'Your new date was agreed',
        message: job.title,
        ...jobNotificationTarget(job, otherRole),
      });
    }),

    post(
      '/services/operations/jobs/:id/case-note',
      requireUser,
      { note },
      ({ state, user, params, body }) => {
        const { job, role } = requireDisputedJob(state, user, params.id);
        const createdAt = now();
        // The time matters as well as the text: the case is decided once an entry is more than a
        // minute old.
        job.caseFile.push({ from: role, note: body.note.trim(), filePath: null, createdAt });
      },
    ),

    post(
      '/services/operations/jobs/:id/evidence',
      requireUser,
      { label: optional(text({ max: 300 })) },
      ({ state, user, params, body, files }) => {
        const { job, role } = requireDisputedJob(state, user, params.id);
        // Takes the first file of the field `file` and ignores further ones.
        const [file] = files.file ?? [];
        if (!file) return throwHttpError(400, 'Choose a file to send.');
        if (file.bytes.length > MAX_FILE_BYTES) throwHttpError(413, 'Choose a file no larger than 10 MB.');
        if (!/^(application\/pdf|image\/(jpeg|png|webp))$/.test(file.type)) {
          throwHttpError(415, 'Evidence can be a PDF, JPEG, PNG or WebP file.');
        }
        // Saved after the checks on size and type, so a refused file isn't kept.
        const filePath = savePrivateFile(state, 'service-evidence', file);
        const createdAt = now();
        job.caseFile.push({ from: role, note: body.label ?? file.name, filePath, createdAt });
      },
    ),
  ],
};
