/*
 * Holds the offers for vehicles and the rules for whose turn it is, which price is on the table
 * and when a counter-offer lapses. An offer starts as pending, and each counter-offer hands the
 * turn to the other side. Changes go through `updateOffer`, which stamps the time. Expiry has no
 * timer: it takes effect when somebody reads through `getUpToDateOffers`.
 */
import { randomUUID } from 'node:crypto';
import { defineStore, type ServerState } from '../kit/serverState';
import { iso, now } from '../kit/time';

export type Side = 'BUYER' | 'SELLER';

export type Offer = {
  id: string;
  listingId: string;
  buyerId: string;
  status: 'PENDING' | 'ACCEPTED' | 'REJECTED' | 'COUNTERED' | 'WITHDRAWN' | 'CANCELLED';
  amount: number;
  finalAmount: number | null;
  /** The latest counter-offer of each side. */
  sellerCounterAmount: number | null;
  buyerCounterAmount: number | null;
  counterAttemptsSeller: number;
  counterAttemptsBuyer: number;
  lastCounteredBy: Side | null;
  counterExpiresAt: string | null;
  message: string | null;
  /** When the seller first responded. */
  answeredAt: string | null;
  createdAt: string;
  updatedAt: string;
};

const COUNTER_OFFER_MS = 48 * 3_600_000;
export const MAX_COUNTERS = 5;

/** Newest first. */
export const offersIn = defineStore((): Offer[] => []);

export function newOffer(values: Pick<Offer, 'listingId' | 'buyerId' | 'amount'> & Partial<Offer>): Offer {
  const createdAt = values.createdAt ?? now();
  // Read out first because `answeredAt` depends on both. An offer created as REJECTED counts as
  // answered at its `updatedAt`, a PENDING one as not answered.
  const { status = 'PENDING', updatedAt = createdAt } = values;
  return {
    id: randomUUID(),
    status,
    finalAmount: null,
    sellerCounterAmount: null,
    buyerCounterAmount: null,
    counterAttemptsSeller: 0,
    counterAttemptsBuyer: 0,
    lastCounteredBy: null,
    counterExpiresAt: null,
    message: null,
    answeredAt: status === 'PENDING' || status === 'WITHDRAWN' ? null : updatedAt,
    createdAt,
    updatedAt,
    ...values,
  };
}

/** 70% of the asking price, rounded down to whole pounds. */
export const getMinOffer = (price: number) => Math.floor((Math.round(price * 100) * 7) / 1000);

export const isOfferOpen = ({ status }: Offer) => status === 'PENDING' || status === 'COUNTERED';

/** Whether this side must respond next. */
export const isWaitingFor = (offer: Offer, side: Side) =>
  isOfferOpen(offer) && (offer.lastCounteredBy === 'SELLER' ? 'BUYER' : 'SELLER') === side;

/** Cancels expired counter-offers, then returns all offers. */
export function getUpToDateOffers(state: ServerState): Offer[] {
  for (const offer of offersIn(state)) {
    const isOver = offer.counterExpiresAt !== null && offer.counterExpiresAt <= now();
    // The status is checked too, so a deadline left on an offer that has since been settled has no
    // effect.
    if (offer.status === 'COUNTERED' && isOver) updateOffer(offer, { status: 'CANCELLED' });
  }
  // This is the stored list itself, so changes to it or its offers are kept.
  return offersIn(state);
}

/**
 * The time comes last and therefore replaces any `updatedAt` among the changes.
 */
export function updateOffer(offer: Offer, changes: Partial<Offer>): void {
  Object.assign(offer, changes, { updatedAt: now() });
}

/**
 * Each counter-offer starts a new period of 48 hours and raises the count of its own side only.
 * The other side's last amount stays. Callers must check the turn and the amount, as nothing is
 * checked here.
 */
export function counterOffer(offer: Offer, side: Side, amount: number): void {
  updateOffer(offer, {
    status: 'COUNTERED',
    lastCounteredBy: side,
    counterExpiresAt: iso(Date.now() + COUNTER_OFFER_MS),
    ...(side === 'SELLER'
      ? { sellerCounterAmount: amount, counterAttemptsSeller: offer.counterAttemptsSeller + 1 }
      : { buyerCounterAmount: amount, counterAttemptsBuyer: offer.counterAttemptsBuyer + 1 }),
  });
}

/**
 * An offer of 8500 that the seller counters with 9500 stands at 9500, and at 9000 once the buyer
 * replies with that. Without counter-offers, the original amount counts.
 */
export const getLatestPrice = (offer: Offer): number =>
  (offer.lastCounteredBy === 'SELLER' ? offer.sellerCounterAmount : offer.buyerCounterAmount) ?? offer.amount;

/** Null if the seller hasn't responded to any of the offers. */
export function averageResponseHours(offers: Offer[]): number | null {
  const responseTimes = offers.flatMap(({ createdAt, answeredAt }) =>
    answeredAt ? Date.parse(answeredAt) - Date.parse(createdAt) : [],
  );
  if (responseTimes.length === 0) return null;
  // Dividing by 360,000 ms gives tenths of an hour: 1 hour 50 minutes is 18.3 tenths, rounded to
  // 18, so 1.8 hours.
  return Math.round(responseTimes.reduce((sum, time) => sum + time, 0) / responseTimes.length / 360_000) / 10;
}
