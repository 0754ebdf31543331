import { formatPounds } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import { getLatestPrice, getSideToRespond, type Offer, type OfferSide } from './offer';
import { getOfferRange } from './offerRules';

/** So many times may each side name another price. */
const MAX_COUNTERS = 5;

export const hasReachedCounterLimit = (
  { counterAttemptsSeller, counterAttemptsBuyer }: Offer,
  side: OfferSide,
): boolean => (side === 'SELLER' ? counterAttemptsSeller : counterAttemptsBuyer) >= MAX_COUNTERS;

/** What the seller's counter begins with: somewhat more than was offered, but no more than the asking price. */
export function suggestedCounter(offer: Offer): number {
  const { amount, listing } = offer;
  const suggestion = Math.min(amount + 2500, listing?.price || Number.POSITIVE_INFINITY);
  // Never less than the buyer would pay already, even if the seller asks less by now.
  return Math.max(suggestion, getLatestPrice(offer).price);
}

/** How a seller's counter stands for the buyer who answers it. */
export interface DealerCounterState {
  canRespond: boolean;
  canCounter: boolean;
  expired: boolean;
  limitReached: boolean;
}

export function dealerCounterState(offer: Offer, now = serverNow()): DealerCounterState {
  const { counterExpiresAt } = offer;
  const expired = counterExpiresAt !== null && !(Date.parse(counterExpiresAt) > now);
  const canRespond = getSideToRespond(offer) === 'BUYER' && !expired;
  const limitReached = hasReachedCounterLimit(offer, 'BUYER');
  return { canRespond, canCounter: canRespond && !limitReached, expired, limitReached };
}

/** The price that a dealership answers a seller's counter with, or a failure that says what is wrong with it. */
export function validateDealerCounter(offer: Offer, input: string): number {
  const fail = (message: string): never => {
    throw new Error(message);
  };
  const { canRespond, limitReached } = dealerCounterState(offer);
  if (!canRespond) fail('This counter can no longer be answered. Refresh your offers.');
  if (limitReached) fail('Counter limit reached. Accept or decline the seller’s counter.');
  const trimmedInput = input.trim();
  if (!/^\d+(\.\d{1,2})?$/.test(trimmedInput)) {
    fail('Enter a valid amount with no more than two decimal places.');
  }
  const amount = Number(trimmedInput);
  if (!(amount > 0 && amount < Number.POSITIVE_INFINITY)) fail('Enter an amount greater than zero.');
  const { sellerCounterAmount: counter } = offer;
  if (!counter || counter < 0) return fail('Refresh to load the seller’s counter.');
  if (amount >= counter) {
    fail('Your counter must be below the seller’s counter. Accept it if you agree.');
  }
  const { min } = getOfferRange(offer.listing?.price ?? 0);
  if (amount < min) {
    fail(`Your counter must be at least ${formatPounds(min)} (70% of the asking price).`);
  }
  return amount;
}
