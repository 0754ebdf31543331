import type { Tone } from '@/ui/Badge';
import { isClosed, type WarrantyOrder } from './warrantyApi';

export const isAwaitingPayment = ({ status }: WarrantyOrder): boolean =>
  status === 'QUOTED' || status === 'CHECKOUT_PENDING';

/** "payable" is waiting for payment, "closed" needs a new quote, "ordered" needs nothing more from the user. */
export function orderStage(order: WarrantyOrder, now: number): 'payable' | 'closed' | 'ordered' {
  if (isClosed(order)) return 'closed';
  if (!isAwaitingPayment(order)) return 'ordered';
  // After the checkout has started, only the server knows whether it was paid in time.
  return order.status === 'QUOTED' && Date.parse(order.expiresAt) <= now ? 'closed' : 'payable';
}

export function orderTone(order: WarrantyOrder): Tone {
  if (order.warrantyReference) return 'good';
  if (order.status === 'PAYMENT_FAILED') return 'failed';
  if (order.status === 'EXPIRED') return 'over';
  return isAwaitingPayment(order) ? 'waiting' : 'planned';
}

export const orderTitle = ({ vehicle: { vrm, make, model } }: WarrantyOrder): string =>
  `${vrm} · ${make} ${model}`;
