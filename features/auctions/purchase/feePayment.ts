import { ApiError, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { serverNow } from '@/core/requests/serverClock';
import { getAuction } from '@/data/auctions/auctionsApi';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { PAYMENT_UNCONFIRMED_NOTICE, prepareCardPayment } from '@/data/payments/cardPayment';
import { reconcileAuctionFeeIntent } from '@/data/payments/paymentsApi';
import { createPendingPaymentStore } from '@/data/payments/pendingPayments';

export interface WonLot {
  listingId: string;
  /** Empty where whoever opened the page knew none. */
  auctionId: string;
}

interface FeePayment {
  transactionId: string;
  /** The card provider has taken the money. */
  isPaid: boolean;
}

const feePayments = createPendingPaymentStore<FeePayment>('velostra.feePayments');
const getPaymentId = ({ auctionId, listingId }: WonLot) => auctionId || listingId;

/**
 * How far a payment of this fee has come on this device: "started" where nobody knows whether the money was taken, "paid"
 * where it was, and the marketplace has yet to put it on record.
 */
export async function loadFeeProgress(lot: WonLot): Promise<'started' | 'paid' | null> {
  const payment = await feePayments.load(getPaymentId(lot));
  return payment && (payment.isPaid ? 'paid' : 'started');
}

/** The fee is on record: nobody needs to know any more how it was paid. */
export const clearFeePayment = (lot: WonLot): Promise<void> => feePayments.save(getPaymentId(lot), null);

export interface Notice {
  title: string;
  message: string;
}

/** What a page says when it asks again about a payment that was made before. */
export interface PaymentStatusTexts {
  stillPending: string;
  /** Without it, the failure's own words. */
  unreachable?: Notice;
}

async function confirmFeePayment(lot: WonLot, transactionId: string): Promise<boolean> {
  const { applied } = await reconcileAuctionFeeIntent(transactionId);
  if (applied) await clearFeePayment(lot);
  return applied;
}

async function checkStatus(lot: WonLot, transactionId: string, texts: PaymentStatusTexts) {
  try {
    if (await confirmFeePayment(lot, transactionId)) return 'paid';
    return { title: 'Payment confirmation pending', message: texts.stillPending };
  } catch (error) {
    return texts.unreachable ?? { title: 'Payment error', message: getErrorMessage(error) };
  }
}

/** The news of a payment is lost when the app ends while its sheet is open. */
const checkIfPaid = (lot: WonLot, transactionId: string) =>
  confirmFeePayment(lot, transactionId).catch(rethrowUnlessNotFound);

/**
 * What stands behind a refused payment: the fee is paid, by a colleague too, or another payment is on its way. Else the
 * refusal speaks for itself.
 */
async function resolvePaymentConflict(
  error: unknown,
  { auctionId }: WonLot,
): Promise<'paid' | 'pending' | null> {
  if (!auctionId || !(error instanceof ApiError) || error.status !== 409) return null;
  const { buyerFeePaid, buyerFeeDeadlineAt } = await getAuction(auctionId);
  if (buyerFeePaid) return 'paid';
  return Date.parse(buyerFeeDeadlineAt ?? '') > serverNow() ? 'pending' : null;
}

const getPendingNotice = (reason: string): Notice => ({
  title: 'Payment submitted — confirmation pending',
  message: `${reason} Do not pay again. Use Confirm Payment Status to retry this same transaction.`,
});

const CANCELLED_NOTICE: Notice = {
  title: 'Payment cancelled',
  message:
    'You still won this auction. Pay the £125 buyer fee within 72 hours of winning to unlock seller chat and complete the handover, or the win may be cancelled and the vehicle relisted.',
};

/**
 * Takes the buyer fee, once: what was paid before, on whatever page, is only asked about. Gives "paid" once the fee is
 * on record, else what to tell the person, if anything. Raises why no payment could be begun.
 */
export async function payBuyerFee(
  lot: WonLot,
  texts: PaymentStatusTexts,
  isPageOpen: () => boolean,
): Promise<'paid' | Notice | null> {
  const startedPayment = await feePayments.load(getPaymentId(lot));
  if (startedPayment?.isPaid) return checkStatus(lot, startedPayment.transactionId, texts);
  if (startedPayment && (await checkIfPaid(lot, startedPayment.transactionId))) return 'paid';

  const fee = { listingId: lot.listingId, amount: BUYER_FEE, type: 'COMMISSION', currency: 'gbp' } as const;
  const sheet = await prepareCardPayment(fee).catch(async (error) => {
    const status = await resolvePaymentConflict(error, lot);
    if (status === 'paid' || (status && startedPayment)) return status;
    throw error;
  });
  if (sheet === 'paid') {
    await clearFeePayment(lot);
    return 'paid';
  }
  // Maybe a colleague's: whose payment it is, only the next press can tell.
  if (sheet === 'pending') return { title: 'Payment confirmation pending', message: texts.stillPending };
  const { transactionId, openSheet } = sheet;
  // Nobody is asked for money on a page that they have gone to meanwhile.
  if (!isPageOpen()) return null;

  await feePayments.save(getPaymentId(lot), { transactionId, isPaid: false });
  try {
    if ((await openSheet()) === 'cancelled') {
      await clearFeePayment(lot);
      return lot.auctionId ? CANCELLED_NOTICE : null;
    }
  } catch (error) {
    // Maybe only the provider's answer was lost.
    const isPaid = await checkIfPaid(lot, transactionId).catch(() => 'unknown' as const);
    if (isPaid === 'unknown') return PAYMENT_UNCONFIRMED_NOTICE;
    if (isPaid) return 'paid';
    return { title: 'Payment failed', message: getErrorMessage(error) };
  }
  await feePayments.save(getPaymentId(lot), { transactionId, isPaid: true });
  if (!lot.auctionId) return 'paid';
  return confirmFeePayment(lot, transactionId).then(
    (isOnRecord) =>
      isOnRecord
        ? 'paid'
        : getPendingNotice(
            'Stripe accepted your payment, but Velostra is still confirming the auction update.',
          ),
    () =>
      getPendingNotice(
        'Your card payment was submitted, but Velostra could not confirm the auction update yet.',
      ),
  );
}
