import { getLatestPrice, getSideToRespond, isDealerOfferRespondable, type Offer } from './offer';

const getPrice = (offer: Offer) => getLatestPrice(offer).price;

function hasChanged(shown: Offer, current: Offer): boolean {
  const isNewer =
    shown.updatedAt !== null && current.updatedAt !== null && shown.updatedAt !== current.updatedAt;
  return (
    isNewer ||
    shown.status !== current.status ||
    shown.lastCounteredBy !== current.lastCounteredBy ||
    getPrice(shown) !== getPrice(current)
  );
}

/**
 * Returns the latest version of the offer. Throws if the offer is missing or has changed since the seller saw it, or if
 * `isDealerOfferRespondable` returns false.
 */
export function requireCurrentRespondableOffer(shown: Offer, offers: readonly Offer[]): Offer {
  const current = offers.find(({ id }) => id === shown.id);
  if (!current) throw new Error('This offer is no longer available. The list has been refreshed.');
  const status = current.status.toLowerCase();
  if (hasChanged(shown, current)) {
    throw new Error(`This offer changed to ${status}. Review the refreshed offer before responding.`);
  }
  if (!isDealerOfferRespondable(current)) {
    throw new Error(`This offer is ${status} or its vehicle is no longer available. No action was taken.`);
  }
  return current;
}

/**
 * Returns the latest version of the offer. Throws if the offer is missing, if the seller's counter has changed, or if
 * `getSideToRespond` doesn't return "BUYER". `isInForm` tells whether the buyer is entering a counter of their own.
 */
export function requireCurrentCounter(shown: Offer, offers: readonly Offer[], isInForm = false): Offer {
  const current = offers.find(({ id }) => id === shown.id);
  if (!current) throw new Error('This offer is no longer available.');
  if (current.sellerCounterAmount !== shown.sellerCounterAmount) {
    const advice = isInForm ? 'Close this form and review' : 'Review';
    throw new Error(`The seller’s counter changed. ${advice} the latest amount.`);
  }
  if (getSideToRespond(current) !== 'BUYER') {
    throw new Error('This counter can no longer be answered. Refresh your offers.');
  }
  return current;
}
