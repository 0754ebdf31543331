export type SaleCancellationStatus =
  'PENDING_COUNTERPARTY' | 'PENDING_ADMIN' | 'APPROVED' | 'REJECTED' | 'WITHDRAWN';

/** In display order. */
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

/** The buyer's or seller's request to reverse a sale. */
export interface SaleCancellation {
  id: string;
  status: SaleCancellationStatus;
  reason: SaleCancellationReason;
  details?: string | null;
  requestedByRole: 'BUYER' | 'SELLER';
  createdAt: string;
  /** Missing while the request is open. */
  resolvedAt?: string | null;
  listing?: { id?: string; title?: string | null; vrm?: string | null } | null;
  /** If a dealership is the buyer, the id of its owner. */
  buyerId?: string | null;
  /** A `url` opens the file without a login until it expires: never log it. */
  evidence: { id: string; url?: string | null; fileName: string; mimeType: string }[];
  /**
   * While the request is open, the paid services for the vehicle, such as its delivery. If there are any, only Velostra
   * can approve the request.
   */
  linkedServiceJobs: { id: string; title?: string }[];
  counterpartResponseNote?: string | null;
  adminNote?: string | null;
  buyerFeeRefunded: boolean | null;
  sellerBonusRecoveryRequired: boolean | null;
  viewer?: { canRespond: boolean; canWithdraw: boolean; isBuyer: boolean } | null;
}
