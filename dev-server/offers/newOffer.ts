/*
 * Builds a complete offer from its listing, buyer and amount, with defaults for one that nobody
 * has answered. Given fields override the defaults, and `updatedAt` follows `createdAt` unless
 * given.
 */
import { randomUUID } from 'node:crypto';
import { now } from '../kit/time';
import type { Offer } from './records';

export function newOffer(given: Pick<Offer, 'listingId' | 'buyerId' | 'amount'> & Partial<Offer>): Offer {
  const createdAt = given.createdAt ?? now();
  return {
    id: randomUUID(),
    status: 'PENDING',
    finalAmount: null,
    sellerCounterAmount: null,
    buyerCounterAmount: null,
    counterAttemptsSeller: 0,
    counterAttemptsBuyer: 0,
    lastCounteredBy: null,
    counterExpiresAt: null,
    message: null,
    createdAt,
    updatedAt: createdAt,
    ...given,
  };
}
