/*
 * Describes the counter form for a private seller, a buyer and a dealership, so that one form can
 * serve them all. The form gets its heading and first input from the offer, and hands the typed
 * text to `parse`, which either gives the amount in pounds or throws the message to show. Both
 * kinds of buyer share their texts and differ in the first input and the rules.
 */
import { formatPounds, parseAmount } from '@/core/formats';
import { suggestedCounter, validateDealerCounter } from '@/data/offers/counterRules';
import { getLatestPrice, type Offer, type OfferSide } from '@/data/offers/offer';

/** The texts and rules of the counter form for one kind of user. */
export interface CounterConfig {
  side: OfferSide;
  title: string;
  getMessage: (offer: Offer) => string;
  getInitialInput: (offer: Offer) => string;
  /** Returns the typed amount. Throws an error with a message for the user if it isn't valid. */
  parse: (offer: Offer, input: string) => number;
  fallbackMessage: string;
}

const fallbackMessage = 'Could not send your counter. Please try again.';

function parsePrice(input: string, message: string): number {
  const amount = parseAmount(input);
  // Zero is falsy, so "0" is refused in the same way as text that holds no amount.
  if (!amount) throw new Error(message);
  return amount;
}

export const sellerCounterConfig: CounterConfig = {
  side: 'SELLER',
  title: 'Send Counter Offer',
  getMessage: (offer) =>
    `Buyer offered ${formatPounds(getLatestPrice(offer).price, 'asGiven')} on ${offer.listing?.title ?? 'your listing'}`,
  getInitialInput: (offer) => String(suggestedCounter(offer)),
  parse: (_, input) => parsePrice(input, 'Please enter a valid counter amount.'),
  fallbackMessage,
};

const formatSellerCounter = ({ sellerCounterAmount }: Offer) =>
  formatPounds(sellerCounterAmount ?? 0, 'always');

/**
 * Without `as const`, `side` would widen to `string` and no longer fit `OfferSide`.
 */
const sharedBuyerConfig = {
  side: 'BUYER',
  title: 'Counter Back',
  getMessage: (offer: Offer) =>
    `${offer.listing?.title ?? 'Vehicle'} — seller’s counter ${formatSellerCounter(offer)}`,
  fallbackMessage,
} as const;

export const buyerCounterConfig: CounterConfig = {
  ...sharedBuyerConfig,
  getInitialInput: ({ amount }) => String(amount),
  parse(offer, input) {
    const amount = parsePrice(input, 'Enter a valid amount.');
    // An equal amount is refused too: against a counter of 9500, 9500 throws and 9499 passes.
    // Without a seller's counter the limit is infinite, so no amount is too high.
    if (amount >= (offer.sellerCounterAmount ?? Number.POSITIVE_INFINITY)) {
      throw new Error(`Must be less than the seller's counter of ${formatSellerCounter(offer)}.`);
    }
    return amount;
  },
};

export const dealerCounterConfig: CounterConfig = {
  ...sharedBuyerConfig,
  // Starts empty, so a dealership has to type an amount before `parse` can accept one.
  getInitialInput: () => '',
  parse: validateDealerCounter,
};
