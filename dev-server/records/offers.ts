import { keeps } from '../kit/world';
import { sampleOffers } from '../sample/offers';

/** What a buyer offers for a vehicle at a fixed price. */
export type Offer = {
  id: string;
  listingId: string;
  buyerId: string;
  status: 'PENDING' | 'ACCEPTED' | 'REJECTED' | 'COUNTERED' | 'WITHDRAWN' | 'CANCELLED';
  amount: number;
  finalAmount: number | null;
  /** The seller's answer with another price. */
  sellerCounterAmount: number | null;
  lastCounteredBy: 'BUYER' | 'SELLER' | null;
  message: string | null;
  createdAt: string;
  updatedAt: string;
};

export const offersIn = keeps((world): Offer[] => sampleOffers(world));
