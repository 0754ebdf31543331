import {
  type DealerKyc,
  getDealerKyc,
  isKycAwaitingReview,
  isKycCheckoutUnfinished,
  isKycFeePaid,
} from '@/data/dealership/dealerKyc';
import { createPendingPaymentStore } from '@/data/payments/pendingPayments';

const DAY_MS = 86_400_000;

const pendingPayments = createPendingPaymentStore<{ paidAt: number; chargedAt?: string | null }>(
  'velostra.verificationFee',
);

export interface KycApplication {
  /** `null` until the dealership uploads a document or applies. */
  kyc: DealerKyc | null;
  /** Whether a payment that `savePaidFee` stored within the last day still needs the server's confirmation. */
  isConfirmingFee: boolean;
}

/**
 * Adds a payment that `kyc` doesn't contain yet. Without `chargedAt`, the payment still needs the server's
 * confirmation.
 */
export const withPaidFee = (kyc: DealerKyc | null, chargedAt?: string | null): KycApplication =>
  kyc && chargedAt
    ? { kyc: { ...kyc, stripeChargedAt: chargedAt }, isConfirmingFee: false }
    : { kyc, isConfirmingFee: true };

export async function loadKycApplication(): Promise<KycApplication> {
  const [kyc, payment] = await Promise.all([getDealerKyc(), pendingPayments.load('fee')]);
  if (kyc && isKycFeePaid(kyc)) {
    await pendingPayments.save('fee', null);
    return { kyc, isConfirmingFee: false };
  }
  // After a day without confirmation, the user can pay again.
  if (!payment || Date.now() >= payment.paidAt + DAY_MS) return { kyc, isConfirmingFee: false };
  return withPaidFee(kyc, payment.chargedAt);
}

/** Stores on this device that the fee was paid, because the server's record may not contain the payment yet. */
export const savePaidFee = (chargedAt?: string | null) =>
  pendingPayments.save('fee', { paidAt: Date.now(), chargedAt });

export function getKycStage({ kyc, isConfirmingFee }: KycApplication, isEditing: boolean) {
  if (isConfirmingFee) return 'confirming';
  if (kyc && isKycCheckoutUnfinished(kyc)) return 'payment';
  return kyc && isKycAwaitingReview(kyc) && !isEditing ? 'review' : 'form';
}
