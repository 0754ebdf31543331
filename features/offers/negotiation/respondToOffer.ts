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

/** Whether an offer that was the other side's turn before says that this answer has arrived. */
function reflectsResponse(offer: Offer, side: OfferSide, decision: OfferDecision, price: number): boolean {
  if (decision.status === 'ACCEPTED' && agreedPrice(offer) !== price) return false;
  if (decision.status !== 'COUNTERED') return offer.status === decision.status;
  const counter = side === 'SELLER' ? offer.sellerCounterAmount : offer.buyerCounterAmount;
  return offer.status === 'COUNTERED' && offer.lastCounteredBy === side && counter === decision.counterAmount;
}

/**
 * Answers the price that the other side has named. The offers are read again first: where that price or the offer's
 * state is no longer what the person saw, nothing is sent, and the failure says so. Gives the offer as it stands then.
 */
export async function respondToOffer(side: OfferSide, shown: Offer, decision: OfferDecision): Promise<Offer> {
  const { load, requireCurrent, action } = sides[side];
  const current = await load();
  const offer = requireCurrent(shown, current, decision.status === 'COUNTERED');
  let sendError: unknown;
  try {
    const path = `/offers/${pathSegment(offer.id)}/${action}`;
    const response = await send<ApiOffer>('PATCH', path, decision, getIfMatchOptions(offer));
    if (response?.id) return parseOffer(response);
  } catch (error) {
    sendError = error;
  }
  // The answer may have arrived although its reply got lost.
  const found = (await load().catch(() => [])).find(({ id }) => id === offer.id);
  if (found && reflectsResponse(found, side, decision, getLatestPrice(shown).price)) return found;
  const subject = decision.status === 'COUNTERED' ? 'the counter' : 'your reply';
  throw (
    sendError ?? new Error(`Could not confirm ${subject} was sent. Refresh your offers before trying again.`)
  );
}
