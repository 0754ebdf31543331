import { serverNow } from '@/core/requests/serverClock';
import type { Offer, OfferSide } from '@/data/offers/offer';
import type { Tone } from '@/ui/Badge';

interface LedgerRow {
  label: string;
  /** In pounds. */
  amount: number;
  timestamp: string | null;
  /** The number of counters that this side has sent. 0 for the buyer's offer, or if the number is unknown. */
  attemptCount: number;
  isLastMove: boolean;
  side: OfferSide;
}

const labels = {
  SELLER: { offer: 'Buyer offered', SELLER: 'You countered', BUYER: 'Buyer countered' },
  BUYER: { offer: 'You offered', SELLER: 'Seller countered', BUYER: 'You countered' },
};

/** Returns the buyer's offer and the latest counter of each side, with labels for the viewer. */
export function getLedgerRows(offer: Offer, viewerRole: OfferSide): LedgerRow[] {
  const { status, lastCounteredBy, sellerCounterAmount, buyerCounterAmount } = offer;
  const sideLabels = labels[viewerRole];
  const toCounterRows = (side: OfferSide, amount: number | null, attemptCount: number): LedgerRow[] => {
    const isLastMove = lastCounteredBy === side;
    // Once the negotiation has ended, `updatedAt` is no longer the time of the counter.
    const timestamp = isLastMove && status === 'COUNTERED' ? offer.updatedAt : null;
    return amount === null
      ? []
      : [{ label: sideLabels[side], amount, timestamp, attemptCount, isLastMove, side }];
  };
  const counters = [
    ...toCounterRows('SELLER', sellerCounterAmount, offer.counterAttemptsSeller),
    ...toCounterRows('BUYER', buyerCounterAmount, offer.counterAttemptsBuyer),
  ];
  const firstRow: LedgerRow = {
    label: sideLabels.offer,
    amount: offer.amount,
    timestamp: offer.createdAt,
    attemptCount: 0,
    isLastMove: counters.length === 0 && status === 'PENDING',
    side: 'BUYER',
  };
  return [firstRow, ...counters];
}

export const hasCounters = ({ sellerCounterAmount, buyerCounterAmount }: Offer): boolean =>
  sellerCounterAmount !== null || buyerCounterAmount !== null;

const MINUTE = 60_000;

/** Returns `null` if the time of expiry is unknown. */
export function fmtExpiry(
  counterExpiresAt: string | null,
  now = serverNow(),
): { text: string; tone: Tone } | null {
  const remainingMs = Date.parse(counterExpiresAt ?? '') - now;
  if (Number.isNaN(remainingMs)) return null;
  if (remainingMs <= 0) return { text: 'Counter expired', tone: 'failed' };
  const minutes = Math.floor(remainingMs / MINUTE);
  if (minutes < 60) return { text: `Expires in ${minutes}m`, tone: 'waiting' };
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return { text: `Expires in ${hours}h`, tone: 'waiting' };
  return { text: `Expires in ${Math.floor(hours / 24)}d`, tone: 'over' };
}
