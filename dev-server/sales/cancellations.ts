/*
 * Keeps the record of requests to cancel a sale, made by either its buyer or its seller. A new
 * record starts by waiting for the other party, and it counts as open for as long as its status is
 * a pending one. The list in the server state is kept newest first. Two lookups turn the
 * requester's role into the account ids of both sides.
 */
import { randomUUID } from 'node:crypto';
import { defineStore } from '../kit/serverState';
import { now } from '../kit/time';

export const cancellationReasons = [
  'BUYER_CHANGED_MIND',
  'SELLER_UNABLE_TO_COMPLETE',
  'VEHICLE_FAULT',
  'VEHICLE_MISDESCRIBED',
  'VEHICLE_DAMAGED',
  'PAYMENT_ISSUE',
  'MUTUAL_AGREEMENT',
  'OTHER',
] as const;
export type CancellationReason = (typeof cancellationReasons)[number];

export type SaleCancellation = {
  id: string;
  listingId: string;
  sellerId: string;
  buyerId: string | null;
  requestedByRole: 'BUYER' | 'SELLER';
  status: 'PENDING_COUNTERPARTY' | 'PENDING_ADMIN' | 'APPROVED' | 'REJECTED' | 'WITHDRAWN';
  reason: CancellationReason;
  details: string;
  evidence: { id: string; path: string; fileName: string; mimeType: string }[];
  counterpartResponseNote: string | null;
  adminNote: string | null;
  buyerFeeRefunded: boolean;
  sellerBonusRecoveryRequired: boolean;
  createdAt: string;
  resolvedAt?: string;
};

type RequiredCancellationFields = Pick<
  SaleCancellation,
  'listingId' | 'sellerId' | 'buyerId' | 'requestedByRole' | 'reason' | 'details'
>;

/**
 * Spreads the given values last, so they can replace any default: a caller that passes the status
 * 'PENDING_ADMIN' skips the counterparty's step.
 */
export const newCancellation = (
  values: RequiredCancellationFields & Partial<SaleCancellation>,
): SaleCancellation => ({
  id: randomUUID(),
  status: 'PENDING_COUNTERPARTY',
  evidence: [],
  counterpartResponseNote: null,
  adminNote: null,
  buyerFeeRefunded: false,
  sellerBonusRecoveryRequired: false,
  createdAt: now(),
  ...values,
});

/** Newest first. */
export const saleCancellationsIn = defineStore((): SaleCancellation[] => []);

/**
 * Matches both pending statuses by their prefix, so a new status that starts with PENDING would
 * count as open too.
 */
export const isCancellationOpen = ({ status }: SaleCancellation) => status.startsWith('PENDING');
/**
 * Null if the buyer made the request but the record has no buyer account.
 */
export const requesterOf = ({ requestedByRole, sellerId, buyerId }: SaleCancellation) =>
  requestedByRole === 'SELLER' ? sellerId : buyerId;
export const otherSideOf = ({ requestedByRole, sellerId, buyerId }: SaleCancellation) =>
  requestedByRole === 'SELLER' ? buyerId : sellerId;
