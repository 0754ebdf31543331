/*
 * Turns the state of a cancellation request into the words, tones and icons that its card shows.
 * Both functions are pure and take only the fields they need, which lets the tests pass small
 * objects.
 */
import type { SaleCancellation, SaleCancellationStatus } from '@/data/sales/saleCancellation';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

/**
 * The general wording for each status. `cancellationBadge` consults it last, after the cases that
 * depend on the viewer.
 */
const badges: Record<SaleCancellationStatus, { label: string; tone: Tone }> = {
  PENDING_COUNTERPARTY: { label: 'Waiting for other party', tone: 'waiting' },
  PENDING_ADMIN: { label: 'Waiting for Velostra review', tone: 'planned' },
  APPROVED: { label: 'Cancelled', tone: 'good' },
  REJECTED: { label: 'Cancellation declined', tone: 'failed' },
  WITHDRAWN: { label: 'Request withdrawn', tone: 'over' },
};

export function cancellationBadge({
  status,
  requestedByRole,
  viewer,
}: Pick<SaleCancellation, 'status' | 'requestedByRole' | 'viewer'>): { label: string; tone: Tone } {
  // Comes before any look at the status: a user who has to act should read that first.
  if (viewer?.canRespond) return { label: 'Waiting for your reply', tone: 'waiting' };
  // For staff without the permission to respond, the "other party" may be their own dealership.
  if (status === 'PENDING_COUNTERPARTY' && !viewer?.canWithdraw) {
    // The side that didn't ask is the one to reply: a request by the SELLER gives "Waiting for the
    // buyer".
    return { label: `Waiting for the ${requestedByRole === 'BUYER' ? 'seller' : 'buyer'}`, tone: 'waiting' };
  }
  // A newer server may send other statuses.
  return badges[status] ?? { label: status, tone: 'over' };
}

interface Remark {
  text: string;
  tone: Tone;
  icon: IconName;
}

export function cancellationRemarks(
  request: Pick<SaleCancellation, 'buyerFeeRefunded' | 'sellerBonusRecoveryRequired'>,
): Remark[] {
  // A flag that is false, null or undefined leaves itself in the array instead of a remark, and
  // the filter below drops it. With neither flag set the result is an empty array.
  const remarks: (Remark | false | null)[] = [
    request.buyerFeeRefunded && {
      text: '£125 auction buyer fee refunded.',
      tone: 'good',
      icon: 'checkmark-circle-outline',
    },
    request.sellerBonusRecoveryRequired && {
      text: 'Seller reward reconciliation is required.',
      tone: 'waiting',
      icon: 'alert-circle-outline',
    },
  ];
  return remarks.filter((remark) => !!remark);
}
