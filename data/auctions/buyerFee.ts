import { PRICING } from '@/data/pricing';

/** What the winning dealership pays for an auction, in pounds, whatever the vehicle costs. */
export const BUYER_FEE: number = PRICING.marketplace.auction.buyerFee;

const MINUTE = 60_000;

/** The time left to pay the fee, "7h 05m left", or null where no deadline is known. */
export function formatBuyerFeeRemaining(deadline: string | null | undefined, now: number): string | null {
  const left = Date.parse(deadline ?? '') - now;
  if (Number.isNaN(left)) return null;
  if (left <= 0) return 'Deadline reached — refresh your auction status';
  // Whole seconds count, the one under way too.
  const minutes = Math.floor((Math.ceil(left / 1000) * 1000) / MINUTE);
  return `${Math.floor(minutes / 60)}h ${String(minutes % 60).padStart(2, '0')}m left`;
}
