/*
 * Adds the sold sheet and the `isDealer` flag to the seller's negotiations. Both come after the
 * spread, so they win over equal names.
 */
import type { Offer } from '@/data/offers/offer';
import { useNegotiations } from '@/features/offers/negotiation/useNegotiations';
import { useRecordSheet } from '@/ui/useSheet';

export type ReceivedOffers = ReturnType<typeof useReceivedOffers>;

export function useReceivedOffers(load: () => Promise<Offer[]>, isDealer = false) {
  const soldSheet = useRecordSheet<Offer>();
  return { ...useNegotiations('SELLER', load, isDealer), soldSheet, isDealer };
}
