export type SaleCancellationStatus =
  'PENDING_COUNTERPARTY' | 'PENDING_ADMIN' | 'APPROVED' | 'REJECTED' | 'WITHDRAWN';

/** In the order in which people choose. */
export const SALE_CANCELLATION_REASON_LABELS = {
  BUYER_CHANGED_MIND: 'Buyer changed mind',
  SELLER_UNABLE_TO_COMPLETE: 'Seller cannot complete sale',
  VEHICLE_FAULT: 'Vehicle fault found',
  VEHICLE_MISDESCRIBED: 'Vehicle was misdescribed',
  VEHICLE_DAMAGED: 'Vehicle damage / condition issue',
  PAYMENT_ISSUE: 'Payment problem',
  MUTUAL_AGREEMENT: 'Mutual agreement',
  OTHER: 'Other reason',
};

export type SaleCancellationReason = keyof typeof SALE_CANCELLATION_REASON_LABELS;

/** One side of a sale asks the marketplace to reverse it. */
export interface SaleCancellation {
  id: string;
  status: SaleCancellationStatus;
  reason: SaleCancellationReason;
  details?: string | null;
  requestedByRole: 'BUYER' | 'SELLER';
  createdAt: string;
  /** None while it's open. */
  resolvedAt?: string | null;
  listing?: { id?: string; title?: string | null; vrm?: string | null } | null;
  /** For a dealer's purchase, the dealership's owner. */
  buyerId?: string | null;
  /** The addresses expire, and open the files to whoever has them: never log one. */
  evidence: { id: string; url?: string | null; fileName: string; mimeType: string }[];
  /** Work on the vehicle that has progressed and needs a review of its own. */
  linkedServiceJobs: { id: string; title?: string }[];
  counterpartResponseNote?: string | null;
  adminNote?: string | null;
  buyerFeeRefunded: boolean | null;
  sellerBonusRecoveryRequired: boolean | null;
  /** What the person who reads it may do. */
  viewer?: { canRespond: boolean; canWithdraw: boolean; isBuyer: boolean } | null;
}
