/*
 * Turns one PurchaseDetail into what a purchase's detail page can show: a badge, lists of label
 * and value rows, and the decisions whether collection can be confirmed or delivery booked. Each
 * function derives its result from its arguments alone, so they can be called in any order. The
 * rule in owesFee feeds both the payment rows and the delivery check, so a change to it alters the
 * two together. Missing values become wording in the rows instead of errors.
 */
import { formatCount, formatDate, formatPounds, replaceUnderscores } from '@/core/formats';
import { purchaseReference } from '@/data/purchases/purchase';
import type { PurchaseDetail } from '@/data/purchases/purchasesApi';
import type { Tone } from '@/ui/Badge';
import type { Fact } from '@/ui/FactRow';

/**
 * Gives the date rows below one shared wording for a time that is missing.
 */
const formatDay = (time: string | null | undefined) => formatDate(time, 'Not yet recorded');
/**
 * The first match wins, so collection outranks a retail sale, which outranks the auction channel.
 * An uncollected AUCTION purchase with status AWAITING_CONFIRMATION therefore reads "Auction won";
 * its status text is reached only when none of the three checks applies.
 */
export function purchaseDetailBadge({
  buyerCollectedAt,
  retailSold,
  channel,
  purchaseStatus,
}: PurchaseDetail): {
  label: string;
  tone: Tone;
} {
  if (buyerCollectedAt) return { label: 'Collected', tone: 'good' };
  if (retailSold) return { label: 'Purchased', tone: 'good' };
  if (channel === 'AUCTION') return { label: 'Auction won', tone: 'good' };
  return { label: replaceUnderscores(purchaseStatus), tone: 'planned' };
}

/**
 * The rows stay the same in number and order whatever is missing. Mileage is compared with null so
 * that 0 still shows as a mileage, while an empty registration or location counts as not provided.
 */
export const summaryFacts = ({ id, purchasedAt, channel, vehicle }: PurchaseDetail): Fact[] => [
  { label: 'Reference', value: purchaseReference(id) },
  { label: 'Purchased', value: formatDay(purchasedAt) },
  { label: 'Sale channel', value: channel === 'RETAIL' ? 'Retail' : 'Auction' },
  { label: 'Registration', value: vehicle.registration || 'Not provided' },
  {
    label: 'Mileage',
    value: vehicle.mileage == null ? 'Not provided' : `${formatCount(vehicle.mileage)} miles`,
  },
  { label: 'Listed location', value: vehicle.listedLocation || 'Not provided' },
];

/**
 * An unsettled fee is owed only if it is required, so callers need not check the channel first.
 */
export const owesFee = ({ buyerFee }: PurchaseDetail) => buyerFee.required && !buyerFee.settled;

export function paymentFacts(purchase: PurchaseDetail): Fact[] {
  const { purchasePrice, payment, buyerFee } = purchase;
  // Holds only the value and tone; the label is added when the row is built. Since owesFee has
  // already caught the required and unsettled case, a required fee that gets past it must be
  // settled.
  const fee: Omit<Fact, 'label'> = owesFee(purchase)
    ? { value: 'Not marked settled', tone: 'warn' }
    : buyerFee.required
      ? { value: 'Settled', tone: 'good' }
      : { value: 'Not applicable — retail purchase' };
  return [
    { label: 'Vehicle price', value: formatPounds(purchasePrice, 'asGiven') },
    { label: 'Vehicle payment', value: 'Paid by buyer directly to seller; not handled by Velostra' },
    {
      label: 'Seller confirms funds',
      value: payment.sellerFundsConfirmedAt
        ? `Confirmed ${formatDay(payment.sellerFundsConfirmedAt)}`
        : 'Not confirmed in this record',
    },
    { label: 'Auction buyer fee', ...fee },
  ];
}

/** Returns no facts for Retail purchases, which have no handover photo. */
export function documentFacts({ channel, documents }: PurchaseDetail): Fact[] {
  if (channel === 'RETAIL') return [];
  const { handoverSubmittedAt, handoverRejectedAt, sellerBonusReleased } = documents;
  // A rejection is checked before the reward, so a record that has both still asks for a
  // replacement photo.
  const evidence: Omit<Fact, 'label'> = handoverRejectedAt
    ? { value: 'Rejected — replacement required', tone: 'warn' }
    : sellerBonusReleased
      ? { value: 'Seller reward released', tone: 'good' }
      : { value: 'Not marked approved' };
  return [
    { label: 'Handover photo submitted', value: formatDay(handoverSubmittedAt) },
    { label: 'Handover evidence', ...evidence },
  ];
}

/**
 * A purchase without a delivery job gives an empty list, not rows of placeholders.
 */
export const deliveryFacts = ({ delivery }: PurchaseDetail): Fact[] =>
  delivery
    ? [
        { label: 'Job status', value: replaceUnderscores(delivery.status) },
        { label: 'Posted', value: formatDay(delivery.createdAt) },
        { label: 'Requested delivery', value: formatDay(delivery.requestedFor) },
      ]
    : [];

/**
 * All three conditions must hold: not yet collected, one of two statuses, and a settled fee unless
 * the channel is RETAIL. This reads buyerFee.settled directly, not through owesFee, so
 * buyerFee.required has no influence here.
 */
export const canConfirmCollection = ({
  buyerCollectedAt,
  purchaseStatus,
  channel,
  buyerFee,
}: PurchaseDetail): boolean =>
  !buyerCollectedAt &&
  (purchaseStatus === 'AWAITING_CONFIRMATION' || purchaseStatus === 'REVIEWING_DOCS') &&
  (channel === 'RETAIL' || buyerFee.settled);

export const feePendingNotice = {
  title: 'Auction fee pending',
  message: 'Complete the applicable auction buyer-fee checks before arranging collection.',
};

/** Returns `null` if a delivery can be booked, or an existing job can be viewed. */
export function getNoDeliveryReason(
  purchase: PurchaseDetail,
  isAvailable: boolean,
): { title: string; message: string } | null {
  // The fee comes first, so an owed fee gives this notice even when a delivery job exists or
  // delivery is available.
  if (owesFee(purchase)) return feePendingNotice;
  return purchase.delivery || isAvailable
    ? null
    : {
        title: 'Delivery unavailable',
        message: 'Delivery jobs are currently unavailable. Please try again later.',
      };
}
