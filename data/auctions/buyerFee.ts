import { PRICING } from '@/data/pricing';

/** In pounds. It doesn't depend on the winning bid. */
export const BUYER_FEE: number = PRICING.marketplace.auction.buyerFee;

const MINUTE = 60_000;

/** Returns "7h 05m left", for example, or `null` if `deadline` is missing or not a date. */
export function formatBuyerFeeRemaining(deadline: string | null | undefined, now: number): string | null {
  const left = Date.parse(deadline ?? '') - now;
  if (Number.isNaN(left)) return null;
  if (left <= 0) return 'Deadline reached — refresh your auction status';
  // Round up to full seconds first, like the countdown in `PaymentTimer`.
  const minutes = Math.floor((Math.ceil(left / 1000) * 1000) / MINUTE);
  return `${Math.floor(minutes / 60)}h ${String(minutes % 60).padStart(2, '0')}m left`;
}
