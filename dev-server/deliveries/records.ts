import { keeps } from '../kit/world';
import { sampleDeliveries } from './sample';

export type DeliveryRequest = {
  id: string;
  listingId: string;
  buyerId: string;
  status: 'PENDING' | 'ACCEPTED' | 'DECLINED' | 'CANCELLED' | 'COMPLETED';
  deliveryAddress: { street: string; city: string; postcode: string };
  deliveryNotes?: string;
  distanceMiles: number;
  estimatedCostGbp: number;
  createdAt: string;
  updatedAt: string;
};

/** The newest first. */
export const deliveriesIn = keeps(sampleDeliveries);
