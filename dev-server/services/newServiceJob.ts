/*
 * Fills a new service job with defaults and splits a payment into the shares of the platform and
 * the contractor.
 */
import { randomUUID } from 'node:crypto';
import { now } from '../kit/time';
import type { ServiceJob } from './jobs';

export const PLATFORM_FEE_PERCENT = 9;

/** The platform keeps its share of what remains after a refund, to the nearest penny. */
export function shares(grossPence: number, refundAmountPence = 0) {
  // Without a refund, 15,050 pence give a fee of 1354.5, rounded to 1355, and leave 13,695 for the
  // contractor. Subtracting the rounded fee makes both shares add up to `net`.
  const net = grossPence - refundAmountPence;
  const platformFeePence = Math.round((net * PLATFORM_FEE_PERCENT) / 100);
  return { grossPence, refundAmountPence, platformFeePence, contractorPence: net - platformFeePence };
}

export const newServiceJob = (
  given: Pick<ServiceJob, 'customerId' | 'serviceType' | 'title'> & Partial<ServiceJob>,
): ServiceJob => {
  // One reading serves both timestamps, so they are equal unless the caller gives its own
  // `updatedAt`.
  const createdAt = given.createdAt ?? now();
  return {
    id: randomUUID(),
    isRecovery: false,
    status: 'OPEN',
    frozenStatus: null,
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
    ...given,
  };
};
