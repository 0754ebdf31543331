import {
  type DealerKyc,
  getDealerKyc,
  isKycAwaitingReview,
  isKycFeePaid,
  isKycPaymentOutstanding,
} from '@/data/dealership/dealerKyc';
import { createPendingPaymentStore } from '@/data/payments/pendingPayments';

const DAY_MS = 86_400_000;

const pendingPayments = createPendingPaymentStore<{ paidAt: number; chargedAt?: string | null }>(
  'velostra.verificationFee',
);

export interface KycApplication {
  /** Null for a dealership that has sent nothing yet. */
  kyc: DealerKyc | null;
  /** The checkout has taken the fee, and the marketplace has yet to hear of it. */
  isConfirmingFee: boolean;
}

/** An application whose record doesn't tell yet of its fee. */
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
  // Whatever hasn't arrived by then never will, and must not stand in the way of paying.
  if (!payment || Date.now() >= payment.paidAt + DAY_MS) return { kyc, isConfirmingFee: false };
  return withPaidFee(kyc, payment.chargedAt);
}

/** The checkout says that the fee is paid, and since when if it was paid before. */
export const savePaidFee = (chargedAt?: string | null) =>
  pendingPayments.save('fee', { paidAt: Date.now(), chargedAt });

/** What the person can do about it now: wait for their payment, pay, wait for the team, or write. */
export function getKycStage({ kyc, isConfirmingFee }: KycApplication, isEditing: boolean) {
  if (isConfirmingFee) return 'confirming';
  if (kyc && isKycPaymentOutstanding(kyc)) return 'payment';
  return kyc && isKycAwaitingReview(kyc) && !isEditing ? 'review' : 'form';
}
