import { randomUUID } from 'node:crypto';
import { defineStore } from '../kit/serverState';
import { now } from '../kit/time';
import type { PaidService } from './providers';

export type ServiceQuote = {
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
  contractorPence: number;
  refundAmountPence: number;
  paidAt: string | null;
  releasedAt: string | null;
  stripeRefundStatus?: string;
};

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
  /** Whose job it is: the dealership's owner where the customer asked for it in that name, else the customer. */
  accountId: string;
  serviceType: PaidService;
  isRecovery: boolean;
  status: JobStatus;
  /** Where the job stood before a review froze it. */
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
    listingId?: string;
    registration?: string;
    make?: string;
    model?: string;
    year?: number;
    notes?: string;
  }[];
  sourceAuctionId: string | null;
  quotes: ServiceQuote[];
  acceptedQuoteId: string | null;
  providerId: string | null;
  agreedAmountPence: number | null;
  payment: ServicePayment | null;
  /** The card payment for the chosen quote. */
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
  /** What the parties told the team during a review. */
  caseFile: { from: 'customer' | 'provider'; note: string; filePath: string | null; createdAt: string }[];
  review: { rating: number; comment: string | null; createdAt: string } | null;
  createdAt: string;
  updatedAt: string;
};

/** As they were left; `getUpToDateJobs` gives them as they stand now. */
export const jobsIn = defineStore(() => new Map<string, ServiceJob>());

export const PLATFORM_FEE_PERCENT = 9;

/** The platform keeps its share of what remains after a refund, to the nearest penny. */
export function splitPayment(grossPence: number, refundAmountPence = 0) {
  const net = grossPence - refundAmountPence;
  const platformFeePence = Math.round((net * PLATFORM_FEE_PERCENT) / 100);
  return { grossPence, refundAmountPence, platformFeePence, contractorPence: net - platformFeePence };
}

export const newServiceJob = (
  values: Pick<ServiceJob, 'customerId' | 'serviceType' | 'title'> & Partial<ServiceJob>,
): ServiceJob => {
  const createdAt = values.createdAt ?? now();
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

/** Which services can be asked for just now. */
export const availabilityIn = defineStore(() => ({
  DELIVERY: true,
  INSPECTION: true,
  FINANCE: true,
  WARRANTY: true,
}));

export function updateJob(job: ServiceJob, changes: Partial<ServiceJob>): void {
  Object.assign(job, changes, { updatedAt: now() });
}
