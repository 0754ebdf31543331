/*
 * Words the question before an offer is accepted or declined, and the toast after it. Both take
 * the price from `getLatestPrice`, so they name the counter once there is one. Texts for a buyer
 * always show the pence, and texts for a seller show the price as given.
 */
import { formatPounds } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import { getLatestPrice, type Offer, type OfferSide } from '@/data/offers/offer';

/**
 * `||` also replaces an empty name, which `??` would let through.
 */
export const buyerName = ({ buyer }: Offer): string => getFullName(buyer) || 'Unknown Buyer';

export function getResponseConfirmation(side: OfferSide, offer: Offer, status: 'ACCEPTED' | 'REJECTED') {
  // For an offer of 8000 that the buyer later raised to 9000 in a counter, the seller is asked
  // about £9,000.
  const { price } = getLatestPrice(offer);
  const isAccepting = status === 'ACCEPTED';
  const action = isAccepting ? 'Accept' : 'Decline';
  const buttonOptions = { action, destructive: !isAccepting };
  if (side === 'BUYER') {
    const counter = `the seller's counter of ${formatPounds(price, 'always')}`;
    return {
      ...buttonOptions,
      title: `${action} Counter-Offer`,
      message: `Are you sure you want to ${action.toLowerCase()} ${counter}?`,
    };
  }
  const amount = formatPounds(price, 'asGiven');
  return {
    ...buttonOptions,
    title: `${action} Offer`,
    message: isAccepting ? `Accept ${amount} from ${buyerName(offer)}?` : `Decline this offer of ${amount}?`,
  };
}

/** Returns `null` if a seller has declined an offer: no toast is shown then. */
export function getResponseToast(
  side: OfferSide,
  offer: Offer,
  status: 'ACCEPTED' | 'REJECTED',
): string | null {
  const isAccepted = status === 'ACCEPTED';
  if (side === 'SELLER') {
    return isAccepted ? 'Offer accepted — other pending offers on this listing were auto-declined.' : null;
  }
  // The caller passes the offer as it was before the answer, so this is the price that the user
  // confirmed.
  const price = formatPounds(getLatestPrice(offer).price, 'always');
  return isAccepted
    ? `Agreed at ${price}. Arrange payment and collection with the seller.`
    : 'Counter-offer declined.';
}
