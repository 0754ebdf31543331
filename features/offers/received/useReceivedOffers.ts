import type { Offer } from '@/data/offers/offer';
import { useNegotiations } from '@/features/offers/negotiation/useNegotiations';
import { useSheetAbout } from '@/ui/useSheet';

export type ReceivedOffers = ReturnType<typeof useReceivedOffers>;

/** The offers for the person's own vehicles. */
export function useReceivedOffers(load: () => Promise<Offer[]>) {
  const selling = useSheetAbout<Offer>();
  return { ...useNegotiations('SELLER', load), selling };
}
