import { formatPounds, parseAmount } from '@/core/formats';
import { suggestedCounter, validateDealerCounter } from '@/data/offers/counterRules';
import { getLatestPrice, type Offer, type OfferSide } from '@/data/offers/offer';

/** How one side, or a kind of buyer, names another price. */
export interface CounterConfig {
  side: OfferSide;
  title: string;
  message: (offer: Offer) => string;
  /** What stands in the field at first. */
  getInitialInput: (offer: Offer) => string;
  /** The price that was typed, or a failure that says what is wrong with it. */
  parse: (offer: Offer, input: string) => number;
  failure: string;
}

const failure = 'Could not send your counter. Please try again.';

/** An amount above zero. */
function parsePrice(input: string, message: string): number {
  const amount = parseAmount(input);
  if (!amount) throw new Error(message);
  return amount;
}

export const sellerCounterConfig: CounterConfig = {
  side: 'SELLER',
  title: 'Send Counter Offer',
  message: (offer) =>
    `Buyer offered ${formatPounds(getLatestPrice(offer).price, 'asGiven')} on ${offer.listing?.title ?? 'your listing'}`,
  getInitialInput: (offer) => String(suggestedCounter(offer)),
  parse: (_, input) => parsePrice(input, 'Please enter a valid counter amount.'),
  failure,
};

const formatSellerCounter = ({ sellerCounterAmount }: Offer) =>
  formatPounds(sellerCounterAmount ?? 0, 'always');

const sharedBuyerConfig = {
  side: 'BUYER',
  title: 'Counter Back',
  message: (offer: Offer) =>
    `${offer.listing?.title ?? 'Vehicle'} — seller’s counter ${formatSellerCounter(offer)}`,
  failure,
} as const;

export const buyerCounterConfig: CounterConfig = {
  ...sharedBuyerConfig,
  getInitialInput: ({ amount }) => String(amount),
  parse(offer, input) {
    const amount = parsePrice(input, 'Enter a valid amount.');
    if (amount >= (offer.sellerCounterAmount ?? Number.POSITIVE_INFINITY)) {
      throw new Error(`Must be less than the seller's counter of ${formatSellerCounter(offer)}.`);
    }
    return amount;
  },
};

export const dealerCounterConfig: CounterConfig = {
  ...sharedBuyerConfig,
  getInitialInput: () => '',
  parse: validateDealerCounter,
};
