/*
 * Decides what a business is told about a job and what it may do with it, and words its quotes,
 * vehicles and addresses. The functions work from the job they are given and keep no state. Both
 * the next step and the permissions treat the viewer role "contractor" as the business that has
 * won the job.
 */
import { formatPence, joinFacts } from '@/core/formats';
import type { ServiceJob, ServiceJobVehicle } from '@/data/services/serviceRecords';
import { hasProposedDate, proposedDateStep } from './jobTexts';

/**
 * Statuses without an entry, such as CANCELLED, get the general sentence in `workNextStep`.
 */
const nextSteps: Partial<Record<string, string>> = {
  OPEN: 'Review the vehicle and location, then send a quote. You cannot start work until the customer accepts and pays.',
  ACCEPTED: 'Your quote was accepted. Wait for the customer’s service payment before beginning.',
  PAID: 'Payment has been confirmed. Start the job when you begin the work.',
  IN_PROGRESS:
    'Record the inspection outcome or finish the transport, then mark the work complete for customer review.',
  COMPLETED:
    'The customer can now confirm the work. Payout follows confirmation or the configured auto-release period.',
  DISPUTED: 'A dispute is open. Wait for Velostra to review before taking further payout actions.',
  RELEASED: 'The service payout has been released.',
};

export function workNextStep(job: Pick<ServiceJob, 'status' | 'viewerRole' | 'changeRequest'>): string {
  const isAssigned = job.viewerRole === 'contractor';
  // Must come before the lookup: a job with a proposed date is DISPUTED too, and would get the
  // text about a dispute.
  if (isAssigned && hasProposedDate(job)) return proposedDateStep.join('. ');
  // Bidders get a status text while the job is OPEN. Later texts, such as the one to start the
  // job, are meant for the business that has won it.
  return (
    ((job.status === 'OPEN' || isAssigned) && nextSteps[job.status]) ||
    'Check the service details and current status below.'
  );
}

/**
 * Combines the server's flags with the status, so a flag that is still true after the job has
 * closed for quotes grants nothing. A missing flag counts as false.
 */
export function getJobPermissions(job: ServiceJob) {
  const [ownQuote] = job.quotes ?? [];
  const activeQuote = ownQuote?.status === 'ACTIVE' ? ownQuote : undefined;
  const isOpen = job.status === 'OPEN';
  const isAssigned = job.viewerRole === 'contractor';
  // `hasContact` starts with PAID, not ACCEPTED, and continues through a dispute and after the
  // payout.
  return {
    activeQuote,
    isAssigned,
    mayQuote: isOpen && job.canQuote === true,
    mayWithdraw: isOpen && job.canWithdrawQuote === true && activeQuote !== undefined,
    hasContact:
      isAssigned && ['PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED', 'DISPUTED'].includes(job.status),
  };
}

/** `rate` is Velostra's share of the price, such as 0.09. */
export function formatQuoteBreakdown(pence: number, rate: number | null | undefined): string {
  // Matches `undefined` as well, but not 0, which gives a breakdown without a fee.
  if (rate == null) {
    return 'The current platform fee and provider payout will be confirmed when your quote is accepted.';
  }
  // `toFixed` removes floating-point errors, so that half a penny is always rounded up.
  const fee = Math.round(Number((pence * rate).toFixed(6)));
  // Subtracting the rounded fee keeps the sum exact: 350 pence at 0.09 is split into 32 and 318.
  return `Customer pays ${formatPence(pence)}. Velostra fee ${formatPence(fee)}. Your business receives ${formatPence(pence - fee)}.`;
}

/**
 * `index` starts at 0 and is used if registration, make and model are all missing: 1 gives
 * "Vehicle 2".
 */
export const getVehicleTexts = (
  { registration, make, model, year, notes }: ServiceJobVehicle,
  index: number,
): [name: string, facts: string] => [
  joinFacts([registration, make, model]) || `Vehicle ${index + 1}`,
  joinFacts([year, notes]) || 'No extra vehicle notes',
];

export function getFullAddresses(job: ServiceJob): { label: string; value: string }[] {
  const { pickupAddress, deliveryAddress, serviceAddress } = job;
  const addresses: [
    label: string,
    address: string | null | undefined,
    postcode: string | null | undefined,
  ][] = [
    ['Pickup', pickupAddress, job.pickupPostcode],
    ['Delivery', deliveryAddress, job.deliveryPostcode],
    ['Inspection', serviceAddress, job.servicePostcode],
  ];
  // A postcode without an address gives no entry, while an address without a postcode is shown
  // alone.
  return addresses.flatMap(([label, address, postcode]) =>
    address ? { label, value: [address, postcode].filter(Boolean).join(', ') } : [],
  );
}
