/*
 * Holds the wording, icons and badge tones for payments, and adds up what a user has spent. Lists
 * and receipts share one table of types, but receipts use other words for some of them. A type
 * that isn’t in the table gets a generic icon in lists and its raw name on receipts.
 */
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import type { Transaction, TransactionStatus, TransactionType } from './transactions';

/**
 * As a `Record` over the type union, this fails to compile if a new type has no entry.
 */
const PAYMENT_TYPES: Record<TransactionType, { label: string; icon: IconName }> = {
  DEPOSIT: { label: 'Deposit', icon: 'wallet-outline' },
  FULL_PAYMENT: { label: 'Full Payment', icon: 'card-outline' },
  COMMISSION: { label: 'Commission', icon: 'briefcase-outline' },
  REFUND: { label: 'Refund', icon: 'arrow-undo-outline' },
  HPI_REPORT: { label: 'Vehicle History Report', icon: 'document-text-outline' },
  HPI_REPORT_EMAIL: { label: 'Vehicle History Report (emailed)', icon: 'mail-outline' },
  LISTING_FEE: { label: 'Listing Fee', icon: 'pricetag-outline' },
  BOOST: { label: 'Listing Boost', icon: 'rocket-outline' },
  KYC_VERIFICATION: { label: 'Dealer KYC', icon: 'shield-checkmark-outline' },
};

/**
 * The cast hides that the result can be undefined for an unknown type, so callers need their `??`
 * fallback.
 */
const getKnownType = (type: string) => PAYMENT_TYPES[type as TransactionType];

/** A type that the app doesn't know has no label. Show the payment's description instead. */
export const getPaymentTypeInfo = ({ type }: Pick<Transaction, 'type'>): { label?: string; icon: IconName } =>
  getKnownType(type) ?? { icon: 'receipt-outline' };

/** Returns the label for receipts, or the type itself if the app doesn't know it. */
export function receiptLabel(type: string): string {
  // Lists call this 'Listing Boost', so the table’s label can’t be used here.
  if (type === 'BOOST') return 'Featured Boost';
  if (type === 'KYC_VERIFICATION') return 'KYC Verification';
  return getKnownType(type)?.label ?? type;
}

export const PAYMENT_STATUS_BADGES: Record<TransactionStatus, { label: string; tone: Tone }> = {
  COMPLETED: { label: 'Completed', tone: 'good' },
  PENDING: { label: 'Pending', tone: 'waiting' },
  REFUNDED: { label: 'Refunded', tone: 'planned' },
  FAILED: { label: 'Failed', tone: 'failed' },
};

/**
 * Refunds are left out, not subtracted: a completed payment of 125, a pending one of 50 and a
 * completed refund of 20 give 125. No payments give 0.
 */
export const totalSpent = (payments: readonly Transaction[]): number =>
  payments
    .filter(({ status, type }) => status === 'COMPLETED' && type !== 'REFUND')
    .reduce((sum, { amount }) => sum + amount, 0);
