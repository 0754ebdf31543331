import { iso, now } from '../kit/time';
import { keeps, type World } from '../kit/world';
import { sampleOffers } from './sample';

export type Side = 'BUYER' | 'SELLER';

/** What a buyer offers for a vehicle at a fixed price. */
export type Offer = {
  id: string;
  listingId: string;
  buyerId: string;
  status: 'PENDING' | 'ACCEPTED' | 'REJECTED' | 'COUNTERED' | 'WITHDRAWN' | 'CANCELLED';
  amount: number;
  finalAmount: number | null;
  /** Each side's latest answer with another price. */
  sellerCounterAmount: number | null;
  buyerCounterAmount: number | null;
  counterAttemptsSeller: number;
  counterAttemptsBuyer: number;
  lastCounteredBy: Side | null;
  counterExpiresAt: string | null;
  message: string | null;
  createdAt: string;
  updatedAt: string;
};

const COUNTER_STANDS_MS = 48 * 3_600_000;
export const MAX_COUNTERS = 5;

/** The newest first. */
export const offersIn = keeps((world): Offer[] => sampleOffers(world));

/** 70% of the asking price, down to whole pounds. */
export const leastOffer = (price: number) => Math.floor((Math.round(price * 100) * 7) / 1000);

export const isOpen = ({ status }: Offer) => status === 'PENDING' || status === 'COUNTERED';

/** Offers as they stand now: a counter-offer that nobody has answered in time is closed. */
export function currentOffers(world: World): Offer[] {
  for (const offer of offersIn(world)) {
    const isOver = offer.counterExpiresAt !== null && offer.counterExpiresAt <= now();
    if (offer.status === 'COUNTERED' && isOver) change(offer, { status: 'CANCELLED' });
  }
  return offersIn(world);
}

export function change(offer: Offer, changes: Partial<Offer>): void {
  Object.assign(offer, changes, { updatedAt: now() });
}

export function counter(offer: Offer, side: Side, amount: number): void {
  change(offer, {
    status: 'COUNTERED',
    lastCounteredBy: side,
    counterExpiresAt: iso(Date.now() + COUNTER_STANDS_MS),
    ...(side === 'SELLER'
      ? { sellerCounterAmount: amount, counterAttemptsSeller: offer.counterAttemptsSeller + 1 }
      : { buyerCounterAmount: amount, counterAttemptsBuyer: offer.counterAttemptsBuyer + 1 }),
  });
}

/** The price on the table: the latest one that either side has named. */
export const priceOnTable = (offer: Offer): number =>
  (offer.lastCounteredBy === 'SELLER' ? offer.sellerCounterAmount : offer.buyerCounterAmount) ?? offer.amount;
