import { pathSegment } from '@/core/requests/apiClient';
import { send } from '@/core/requests/request';
import { requireCurrentCounter, requireCurrentRespondableOffer } from '@/data/offers/currentOffer';
import {
  type ApiOffer,
  agreedPrice,
  getLatestPrice,
  type Offer,
  type OfferSide,
  parseOffer,
} from '@/data/offers/offer';
import { getIfMatchOptions, getMadeOffers, getReceivedOffers } from '@/data/offers/offerApi';

type OfferDecision = { status: 'ACCEPTED' | 'REJECTED' } | { status: 'COUNTERED'; counterAmount: number };

const sides = {
  SELLER: { load: getReceivedOffers, requireCurrent: requireCurrentRespondableOffer, action: 'respond' },
  BUYER: { load: getMadeOffers, requireCurrent: requireCurrentCounter, action: 'respond-counter' },
};

/** Whether the offer already contains the user's response. */
function reflectsResponse(offer: Offer, side: OfferSide, decision: OfferDecision, price: number): boolean {
  if (decision.status === 'ACCEPTED' && agreedPrice(offer) !== price) return false;
  if (decision.status !== 'COUNTERED') return offer.status === decision.status;
  const counter = side === 'SELLER' ? offer.sellerCounterAmount : offer.buyerCounterAmount;
  return offer.status === 'COUNTERED' && offer.lastCounteredBy === side && counter === decision.counterAmount;
}

/**
 * Accepts, declines or counters the price of the other side, and returns the updated offer. First loads the offers
 * again: if the price or state has changed since the user saw it, throws an error and sends nothing.
 */
export async function respondToOffer(
  side: OfferSide,
  shownOffer: Offer,
  decision: OfferDecision,
): Promise<Offer> {
  const { load, requireCurrent, action } = sides[side];
  const currentOffers = await load();
  const offer = requireCurrent(shownOffer, currentOffers, decision.status === 'COUNTERED');
  let sendError: unknown;
  try {
    const path = `/offers/${pathSegment(offer.id)}/${action}`;
    const response = await send<ApiOffer>('PATCH', path, decision, getIfMatchOptions(offer));
    if (response?.id) return parseOffer(response);
  } catch (error) {
    sendError = error;
  }
  // The server may have saved the user's decision, even if its response was lost.
  const found = (await load().catch(() => [])).find(({ id }) => id === offer.id);
  if (found && reflectsResponse(found, side, decision, getLatestPrice(shownOffer).price)) return found;
  const subject = decision.status === 'COUNTERED' ? 'the counter' : 'your reply';
  throw (
    sendError ?? new Error(`Could not confirm ${subject} was sent. Refresh your offers before trying again.`)
  );
}
