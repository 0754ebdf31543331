import type { Account } from '../accounts/records';
import type { ServerState } from '../kit/serverState';
import { actingUserId, requirePermission } from '../listings/records';
import { getSaleAuction, getUpToDateSales } from './deals';
import type { Sale } from './records';

type Scope = { scope?: 'personal' };

/** What the person has sold, or the dealership for which they work. The latest first. */
export function salesOf(state: ServerState, user: Account, query: Scope): Sale[] {
  if (!query.scope) requirePermission(state, user, 'VIEW_ANALYTICS');
  const sellerId = query.scope ? user.id : actingUserId(state, user);
  return getUpToDateSales(state)
    .filter((sale) => sale.sellerId === sellerId && sale.soldAt && !sale.cancelledAt)
    .sort((a, b) => (b.soldAt ?? '').localeCompare(a.soldAt ?? ''));
}

/** The sales whose price has come. The winner of an auction pays the seller directly, who confirms it. */
export const paidSales = (state: ServerState, sales: Sale[]): Sale[] =>
  sales.filter((sale) => getSaleAuction(state, sale)?.sellerFundsConfirmedAt !== null);

export const revenueOf = (sales: Sale[]): number => sales.reduce((sum, { price }) => sum + price, 0);

/** Whether the seller has received the reward for the handover: after its approval it's still on its way for a while. */
export function hasBonus(state: ServerState, sale: Sale): boolean {
  const auction = getSaleAuction(state, sale);
  if (!auction) return sale.bonusReleasedAt !== null;
  const { sellerBonusReleased, stripePayoutTransferId: transfer, manualPayoutConfirmedAt } = auction;
  const isTransferred = transfer !== null && !transfer.startsWith('claim:');
  return sellerBonusReleased && (isTransferred || manualPayoutConfirmedAt !== null);
}
