/*
 * Works out what a buyer can do with a seller's counter and checks the amount the buyer types in
 * reply. `dealerCounterState` combines whose turn it is, the expiry time and the number of
 * counters used. `validateDealerCounter` starts from that state, so an expired counter or a
 * used-up limit fails before the input is even parsed.
 */
import { formatPounds } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import { getLatestPrice, getSideToRespond, type Offer, type OfferSide } from './offer';
import { getOfferRange } from './offerRules';

/** For each side of a negotiation. */
const MAX_COUNTERS = 5;

export const hasReachedCounterLimit = (
  { counterAttemptsSeller, counterAttemptsBuyer }: Offer,
  side: OfferSide,
): boolean => (side === 'SELLER' ? counterAttemptsSeller : counterAttemptsBuyer) >= MAX_COUNTERS;

/**
 * With an offer of 8000 and an asking price of 9995, 10,500 is capped to 9995. A missing or zero
 * asking price sets no cap.
 */
export function suggestedCounter(offer: Offer): number {
  const { amount, listing } = offer;
  const suggestion = Math.min(amount + 2500, listing?.price || Number.POSITIVE_INFINITY);
  // Don't suggest less than the buyer's latest price.
  return Math.max(suggestion, getLatestPrice(offer).price);
}

/** What a buyer can do with the seller's counter. */
export interface DealerCounterState {
  canRespond: boolean;
  canCounter: boolean;
  expired: boolean;
  limitReached: boolean;
}

export function dealerCounterState(offer: Offer, now = serverNow()): DealerCounterState {
  const { counterExpiresAt } = offer;
  // Without an expiry time a counter doesn't expire. A date that can't be parsed gives NaN, which
  // the negated comparison counts as expired.
  const expired = counterExpiresAt !== null && !(Date.parse(counterExpiresAt) > now);
  const canRespond = getSideToRespond(offer) === 'BUYER' && !expired;
  const limitReached = hasReachedCounterLimit(offer, 'BUYER');
  return { canRespond, canCounter: canRespond && !limitReached, expired, limitReached };
}

/** Returns the typed amount. Throws an error with a message for the user if this counter can't be sent. */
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
  // A very long row of digits matches the pattern but becomes Infinity.
  if (!(amount > 0 && amount < Number.POSITIVE_INFINITY)) fail('Enter an amount greater than zero.');
  const { sellerCounterAmount: counter } = offer;
  // The `return` lets TypeScript narrow `counter` to a number for the comparison below.
  if (!counter || counter < 0) return fail('Refresh to load the seller’s counter.');
  if (amount >= counter) {
    fail('Your counter must be below the seller’s counter. Accept it if you agree.');
  }
  // For an asking price of 9995, `min` is 6996, rounded down from 6996.5. Without an asking price
  // it is 0.
  const { min } = getOfferRange(offer.listing?.price ?? 0);
  if (amount < min) {
    fail(`Your counter must be at least ${formatPounds(min)} (70% of the asking price).`);
  }
  return amount;
}
