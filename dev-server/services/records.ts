/*
 * Holds the service jobs and defines their shape, together with their quotes and payments. Each
 * job is a single object in the `jobsIn` store: `newServiceJob` fills it with defaults, and
 * `updateJob` changes it in place, so code that already holds the job sees the change. Quotes,
 * payment, case file and review live inside the job rather than in stores of their own. Amounts
 * are in pence.
 */
import { randomUUID } from 'node:crypto';
import { defineStore } from '../kit/serverState';
import { now } from '../kit/time';
import type { ServiceJobType } from './providers';

export type ServiceQuote = {
  /**
   * Changes with the price, so that accepting an id means accepting the price that the customer
   * saw.
   */
  id: string;
  providerId: string;
  status: 'ACTIVE' | 'WITHDRAWN' | 'ACCEPTED' | 'DECLINED' | 'EXPIRED';
  amountPence: number;
  message: string | null;
  validUntil: string;
};

export type ServicePayment = {
  status: 'PENDING' | 'PAID' | 'RELEASED' | 'REFUNDED' | 'FAILED';
  grossPence: number;
  platformFeePence: number;
  /**
   * Together with `platformFeePence`, this makes up the gross amount less the refund, as
   * `splitPayment` works it out.
   */
  contractorPence: number;
  refundAmountPence: number;
  /**
   * Once this is set, accepting the same quote again leads back to the job instead of to a
   * checkout.
   */
  paidAt: string | null;
  releasedAt: string | null;
  stripeRefundStatus?: string;
};

/**
 * A job without trouble goes from OPEN through ACCEPTED, PAID, IN_PROGRESS and COMPLETED to
 * RELEASED. If an accepted quote isn't paid in time, the job goes back to OPEN.
 */
export type JobStatus =
  | 'OPEN'
  | 'ACCEPTED'
  | 'PAID'
  | 'IN_PROGRESS'
  | 'COMPLETED'
  | 'DISPUTED'
  | 'RELEASED'
  | 'CANCELLED'
  | 'EXPIRED';

export const changeRequestKinds = [
  'OTHER',
  'CANNOT_ATTEND',
  'NOT_COMPLETED',
  'CANCEL',
  'RESCHEDULE',
] as const;

export type ServiceJob = {
  id: string;
  customerId: string;
  /** The dealership's owner if the customer ordered on its behalf, or else the customer. */
  accountId: string;
  serviceType: ServiceJobType;
  isRecovery: boolean;
  status: JobStatus;
  /** The status before the current dispute. Null without one. */
  frozenStatus: JobStatus | null;
  disputedAt: string | null;
  title: string;
  description: string | null;
  requestedFor: string | null;
  pickupPostcode: string | null;
  pickupAddress: string | null;
  deliveryPostcode: string | null;
  deliveryAddress: string | null;
  servicePostcode: string | null;
  serviceAddress: string | null;
  vehicles: {
    id: string;
    /**
     * Missing if the customer named no listing, or if the vehicle was sold to someone else.
     */
    listingId?: string;
    registration?: string;
    make?: string;
    model?: string;
    year?: number;
    notes?: string;
  }[];
  /**
   * Lets the auction route find an inspection that the account has already ordered for the same
   * auction.
   */
  sourceAuctionId: string | null;
  quotes: ServiceQuote[];
  acceptedQuoteId: string | null;
  providerId: string | null;
  agreedAmountPence: number | null;
  payment: ServicePayment | null;
  /** The card payment for the accepted quote. */
  paymentId: string | null;
  acceptedAt: string | null;
  startedAt: string | null;
  completedAt: string | null;
  confirmedAt: string | null;
  inspectionOutcome: 'PASS' | 'FAULTS_FOUND' | null;
  inspectionSummary: string | null;
  changeRequest: {
    kind: (typeof changeRequestKinds)[number];
    reason: string;
    requestedFor: string | null;
    resolved: boolean;
    requestedByRole: 'customer' | 'provider';
  } | null;
  /** Notes and files that both sides have added during a dispute. */
  caseFile: { from: 'customer' | 'provider'; note: string; filePath: string | null; createdAt: string }[];
  review: { rating: number; comment: string | null; createdAt: string } | null;
  createdAt: string;
  updatedAt: string;
};

/** Statuses may be outdated. Use `getUpToDateJobs` to read them. */
export const jobsIn = defineStore(() => new Map<string, ServiceJob>());

export const PLATFORM_FEE_PERCENT = 9;

/** The platform fee is a share of what remains after a refund. */
export function splitPayment(grossPence: number, refundAmountPence = 0) {
  // With 5,000 of 15,050 pence refunded, 10,050 remain. The fee of 904.5 is rounded to 905, and
  // the contractor gets 9,145. After a full refund both shares are 0.
  const net = grossPence - refundAmountPence;
  const platformFeePence = Math.round((net * PLATFORM_FEE_PERCENT) / 100);
  return { grossPence, refundAmountPence, platformFeePence, contractorPence: net - platformFeePence };
}

export const newServiceJob = (
  values: Pick<ServiceJob, 'customerId' | 'serviceType' | 'title'> & Partial<ServiceJob>,
): ServiceJob => {
  // A given `createdAt` also becomes `updatedAt`, unless the caller passes that as well.
  const createdAt = values.createdAt ?? now();
  // The given values come last and replace the defaults, so `accountId` is the customer only if
  // the caller names no other account. A key given as undefined replaces its default too.
  return {
    id: randomUUID(),
    accountId: values.customerId,
    isRecovery: false,
    status: 'OPEN',
    frozenStatus: null,
    disputedAt: null,
    description: null,
    requestedFor: null,
    pickupPostcode: null,
    pickupAddress: null,
    deliveryPostcode: null,
    deliveryAddress: null,
    servicePostcode: null,
    serviceAddress: null,
    vehicles: [],
    sourceAuctionId: null,
    quotes: [],
    acceptedQuoteId: null,
    providerId: null,
    agreedAmountPence: null,
    payment: null,
    paymentId: null,
    acceptedAt: null,
    startedAt: null,
    completedAt: null,
    confirmedAt: null,
    inspectionOutcome: null,
    inspectionSummary: null,
    changeRequest: null,
    caseFile: [],
    review: null,
    createdAt,
    updatedAt: createdAt,
    ...values,
  };
};

/** Whether each service can be requested at the moment. */
export const availabilityIn = defineStore(() => ({
  DELIVERY: true,
  INSPECTION: true,
  FINANCE: true,
  WARRANTY: true,
}));

/**
 * The new `updatedAt` comes last, so it wins over one in `changes`. Keys that are left out keep
 * their values.
 */
export function updateJob(job: ServiceJob, changes: Partial<ServiceJob>): void {
  Object.assign(job, changes, { updatedAt: now() });
}
