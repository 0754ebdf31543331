import type { SaleCancellation, SaleCancellationStatus } from '@/data/sales/saleCancellation';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';

const badges: Record<SaleCancellationStatus, { label: string; tone: Tone }> = {
  PENDING_COUNTERPARTY: { label: 'Waiting for other party', tone: 'waiting' },
  PENDING_ADMIN: { label: 'Waiting for Velostra review', tone: 'planned' },
  APPROVED: { label: 'Cancelled', tone: 'good' },
  REJECTED: { label: 'Cancellation declined', tone: 'failed' },
  WITHDRAWN: { label: 'Request withdrawn', tone: 'over' },
};

/** Unless the user can respond, an unknown status from a newer server is shown unchanged. */
export const cancellationBadge = ({
  status,
  viewer,
}: Pick<SaleCancellation, 'status' | 'viewer'>): { label: string; tone: Tone } =>
  viewer?.canRespond
    ? { label: 'Waiting for your reply', tone: 'waiting' }
    : (badges[status] ?? { label: status, tone: 'over' });

interface Remark {
  text: string;
  tone: Tone;
  icon: IconName;
}

export function cancellationRemarks(
  request: Pick<SaleCancellation, 'buyerFeeRefunded' | 'sellerBonusRecoveryRequired'>,
): Remark[] {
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
