import { keeps } from '../kit/world';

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

/** What one side of a sale asks for who would rather not go through with it. */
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

/** The newest first. */
export const saleCancellationsIn = keeps((): SaleCancellation[] => []);
