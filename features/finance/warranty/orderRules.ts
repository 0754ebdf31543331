import type { Tone } from '@/ui/Badge';
import { isClosed, type WarrantyOrder } from './warrantyApi';

const isAwaitingPayment = ({ status }: WarrantyOrder): boolean =>
  status === 'QUOTED' || status === 'CHECKOUT_PENDING';

/** "payable" can be paid now, "closed" needs a new quote, "ordered" needs nothing more from the user. */
export function orderStage(order: WarrantyOrder, now: number): 'payable' | 'closed' | 'ordered' {
  if (isClosed(order)) return 'closed';
  if (!isAwaitingPayment(order)) return 'ordered';
  return Date.parse(order.expiresAt) <= now ? 'closed' : 'payable';
}

export function orderTone(order: WarrantyOrder): Tone {
  if (order.warrantyReference) return 'good';
  if (order.status === 'PAYMENT_FAILED') return 'failed';
  if (order.status === 'EXPIRED') return 'over';
  return isAwaitingPayment(order) ? 'waiting' : 'planned';
}

export const orderTitle = ({ vehicle: { vrm, make, model } }: WarrantyOrder): string =>
  `${vrm} · ${make} ${model}`;
