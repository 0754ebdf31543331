import { ApiError, rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { serverNow } from '@/core/requests/serverClock';
import { getAuction } from '@/data/auctions/auctionsApi';
import { BUYER_FEE } from '@/data/auctions/buyerFee';
import { PAYMENT_UNCONFIRMED_NOTICE, prepareCardPayment } from '@/data/payments/cardPayment';
import { reconcileAuctionFeeIntent } from '@/data/payments/paymentsApi';
import { createPendingPaymentStore } from '@/data/payments/pendingPayments';
import { getMySaleCancellations } from '@/data/sales/saleCancellationApi';
import { confirm } from '@/platform/dialog';

export interface WonLot {
  listingId: string;
  /** Empty if the route has no auction id. */
  auctionId: string;
}

interface FeePayment {
  transactionId: string;
  /** Whether the payment sheet has reported success. */
  isPaid: boolean;
}

const feePayments = createPendingPaymentStore<FeePayment>('velostra.feePayments');
const getPaymentId = ({ auctionId, listingId }: WonLot) => auctionId || listingId;

/**
 * Returns the state of the payment that was started on this device. "started": it may have succeeded or failed.
 * "paid": the card provider has taken it, but the app has no confirmation from the server yet. `null`: there is no
 * payment to check.
 */
export async function loadFeeProgress(lot: WonLot): Promise<'started' | 'paid' | null> {
  const payment = await feePayments.load(getPaymentId(lot));
  return payment && (payment.isPaid ? 'paid' : 'started');
}

/** Call this once the fee is paid, or the payment was cancelled. */
export const clearFeePayment = (lot: WonLot): Promise<void> => feePayments.save(getPaymentId(lot), null);

export interface Notice {
  title: string;
  message: string;
}

/** The messages for checking the status of an earlier payment. */
export interface PaymentStatusTexts {
  stillPending: string;
  /** By default, the notice contains the message from `getErrorMessage`. */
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

/** For a payment with an unknown result, for example because the app was closed while the payment sheet was open. */
const checkIfPaid = (lot: WonLot, transactionId: string) =>
  confirmFeePayment(lot, transactionId).catch(rethrowUnlessNotFound);

/**
 * Finds out why the server has rejected a payment with status 409: "paid" if the fee has been paid, "pending" if
 * another payment is probably being confirmed, since the deadline hasn't passed. Returns `null` in all other cases.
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

/** The cancellation request may also be a colleague's or the seller's. */
async function hasOpenCancellation({ auctionId }: WonLot): Promise<boolean> {
  const [auction, requests] = await Promise.all([
    getAuction(auctionId),
    getMySaleCancellations('purchase-history'),
  ]);
  const vrm = auction.listing?.vrm;
  // Caravans have no registration.
  if (!vrm) return false;
  return requests.some(({ status, listing }) => status.startsWith('PENDING') && listing?.vrm === vrm);
}

const confirmDespiteCancellation = () =>
  confirm({
    title: 'Pay the buyer fee?',
    message: `There’s an open request to cancel this sale. If the sale is cancelled, you may not get the £${BUYER_FEE} back.`,
    action: `Pay £${BUYER_FEE}`,
    cancel: 'Not now',
  });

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
 * Takes the buyer fee, or only checks the status if the user has already paid. Returns "paid" or a notice for the user,
 * if any. Only throws before the payment sheet opens.
 */
export async function payBuyerFee(
  lot: WonLot,
  texts: PaymentStatusTexts,
  isPageOpen: () => boolean,
): Promise<'paid' | Notice | null> {
  const startedPayment = await feePayments.load(getPaymentId(lot));
  if (startedPayment?.isPaid) return checkStatus(lot, startedPayment.transactionId, texts);
  if (startedPayment && (await checkIfPaid(lot, startedPayment.transactionId))) return 'paid';

  // If this check fails, the user can still pay.
  const isAtRisk = lot.auctionId !== '' && (await hasOpenCancellation(lot).catch(() => false));
  if (isAtRisk && !(isPageOpen() && (await confirmDespiteCancellation()))) return null;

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
  if (sheet === 'pending') return { title: 'Payment confirmation pending', message: texts.stillPending };
  const { transactionId, openSheet } = sheet;
  // Don't open the payment sheet over another page.
  if (!isPageOpen()) return null;

  await feePayments.save(getPaymentId(lot), { transactionId, isPaid: false });
  try {
    if ((await openSheet()) === 'cancelled') {
      await clearFeePayment(lot);
      return lot.auctionId ? CANCELLED_NOTICE : null;
    }
  } catch (error) {
    // The payment may have succeeded although the payment sheet reports an error.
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
