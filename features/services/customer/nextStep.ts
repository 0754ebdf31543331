/*
 * Turns the state of a service job into the title and description of what the customer should do
 * next. `getStep` picks the texts from the payment and job status, and `customerServiceNextStep`
 * converts its tuple into an object or null. The refusal notice is separate: it takes an unchecked
 * value and names an amount only if that is a finite number of at least zero.
 */
import { formatPounds } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { hasProposedDate, proposedDateStep } from '@/features/services/jobs/jobTexts';

interface ServiceNextStep {
  title: string;
  description: string;
}

type Step = [title: string, description: string];

/**
 * Used for an accepted job whose payment isn't pending, so that the customer refreshes instead of
 * paying again.
 */
const openPayment: Step = [
  'Check payment status',
  'Refresh this request to check the latest payment record before continuing. Contact support if the status does not update.',
];

/**
 * Only the fields that the rules read, so a caller can pass a partial job. A null payment and a
 * missing one are treated alike.
 */
type JobState = Pick<ServiceJob, 'status' | 'changeRequest'> & {
  payment?: Pick<NonNullable<ServiceJob['payment']>, 'status'> | null;
};

/**
 * Picks a step by precedence: a refund first, then the job status, then the payment status within
 * some of the cases.
 */
function getStep(job: JobState): Step | null {
  const payment = job.payment?.status;
  // Must come before the switch, as a refund outranks the job status: an `OPEN` job with a
  // `REFUNDED` payment gives 'Refund recorded', not 'Compare quotes'.
  if (payment === 'REFUNDED') {
    return [
      'Refund recorded',
      'Check the payment record below and your original payment method for the refund. Contact support if you still need help.',
    ];
  }
  switch (job.status) {
    case 'OPEN':
      return [
        'Compare quotes',
        'Compare the price, provider and proposed scope. Choosing a quote opens secure checkout; work starts only after payment is confirmed.',
      ];
    case 'ACCEPTED':
      // Only `PENDING` invites the customer to check out. With no payment record, or another
      // status, they are asked to refresh.
      return payment === 'PENDING'
        ? [
            'Continue to payment',
            'Your quote is chosen. Complete secure checkout to confirm the service. If you have just paid, refresh for confirmation before trying again.',
          ]
        : openPayment;
    case 'PAID':
      // A `PAID` job whose payment is, say, `RELEASED` has records that disagree, so the customer
      // is told to have them checked before work starts.
      return payment === 'PAID'
        ? [
            'Arrange the service',
            'Payment is confirmed. Contact your provider to arrange the work; the provider will record when it starts.',
          ]
        : [
            'Check payment status',
            'The job and payment records need checking. Refresh or contact support before work starts.',
          ];
    case 'IN_PROGRESS':
      return [
        'Work in progress',
        'Your provider has recorded the work as started. Use the job conversation for updates or open support if plans change.',
      ];
    case 'COMPLETED':
      return [
        'Review the completed work',
        'Check the work and any inspection result before confirming completion. Confirmation authorises provider payout; raise a dispute if something is wrong.',
      ];
    case 'DISPUTED':
      // A proposed date takes precedence over the general dispute texts, whatever the payment
      // status.
      if (hasProposedDate(job)) return proposedDateStep;
      // The wording depends on whether the payout has already happened: before it the payout is
      // paused, after it the transfer isn't reversed automatically.
      return [
        'Dispute under review',
        payment === 'RELEASED'
          ? 'This is a post-payout review. Opening the case does not automatically reverse the provider transfer. Add information and evidence in support below.'
          : 'The normal provider payout is paused while Velostra reviews the case. Add information, evidence or respond to a proposed date in support below.',
      ];
    case 'RELEASED':
      // The title follows the job status alone. The payout is mentioned only if the payment record
      // confirms it.
      return [
        'Service complete',
        payment === 'RELEASED'
          ? 'Velostra has recorded the provider payout. You can leave a verified review if you have not already reviewed this service.'
          : 'Check the recorded payment and any refund below. Contact support if you need help with the completed service.',
      ];
    case 'CANCELLED':
      return [
        'Request cancelled',
        'This request is closed. Any recorded payment or refund is shown below; you can return to My Service Requests to arrange another service.',
      ];
    case 'EXPIRED':
      return [
        'Request expired',
        'This request is no longer open for quotes. Return to My Service Requests if you still need a service.',
      ];
    // Catches values outside the declared type at runtime, such as 'open' in lowercase.
    default:
      return null;
  }
}

/** `null` means that the job's status is unknown. */
export function customerServiceNextStep(job: JobState): ServiceNextStep | null {
  // The empty array stands in for null, so both names become undefined and the next line returns
  // null.
  const [title, description] = getStep(job) ?? [];
  return title && description ? { title, description } : null;
}

/** `refundedAmount` is in pounds. */
export const inspectionRefusalNotice = (refundedAmount: unknown): string =>
  typeof refundedAmount === 'number' && Number.isFinite(refundedAmount) && refundedAmount >= 0
    ? `Vehicle refused. Recorded buyer-fee refund: ${formatPounds(refundedAmount, 'always')}. Check your auction purchase for details.`
    : 'Vehicle refusal recorded. Check your auction purchase for the buyer-fee refund status.';
