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

type OfferAnswer = { status: 'ACCEPTED' | 'REJECTED' } | { status: 'COUNTERED'; counterAmount: number };

const sides = {
  SELLER: { read: getReceivedOffers, requireCurrent: requireCurrentRespondableOffer, action: 'respond' },
  BUYER: { read: getMadeOffers, requireCurrent: requireCurrentCounter, action: 'respond-counter' },
};

/** Whether an offer that was the other side's turn before says that this answer has arrived. */
function holds(offer: Offer, side: OfferSide, answer: OfferAnswer, price: number): boolean {
  if (answer.status === 'ACCEPTED' && agreedPrice(offer) !== price) return false;
  if (answer.status !== 'COUNTERED') return offer.status === answer.status;
  const counter = side === 'SELLER' ? offer.sellerCounterAmount : offer.buyerCounterAmount;
  return offer.status === 'COUNTERED' && offer.lastCounteredBy === side && counter === answer.counterAmount;
}

/**
 * Answers the price that the other side has named. The offers are read again first: where that price or the offer's
 * state is no longer what the person saw, nothing is sent, and the failure says so. Gives the offer as it stands then.
 */
export async function answerOffer(side: OfferSide, shown: Offer, answer: OfferAnswer): Promise<Offer> {
  const { read, requireCurrent, action } = sides[side];
  const current = await read();
  const offer = requireCurrent(shown, current, answer.status === 'COUNTERED');
  let failure: unknown;
  try {
    const path = `/offers/${pathSegment(offer.id)}/${action}`;
    const response = await send<ApiOffer>('PATCH', path, answer, getIfMatchOptions(offer));
    if (response?.id) return parseOffer(response);
  } catch (error) {
    failure = error;
  }
  // The answer may have arrived although its reply got lost.
  const found = (await read().catch(() => [])).find(({ id }) => id === offer.id);
  if (found && holds(found, side, answer, getLatestPrice(shown).price)) return found;
  const what = answer.status === 'COUNTERED' ? 'the counter' : 'your answer';
  throw failure ?? new Error(`Could not confirm ${what} was sent. Refresh your offers before trying again.`);
}
