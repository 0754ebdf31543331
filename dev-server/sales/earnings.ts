import type { Account } from '../accounts/records';
import type { ServerState } from '../kit/serverState';
import { actingUserId, requirePermission } from '../listings/records';
import { getSaleAuction, getUpToDateSales } from './deals';
import type { Sale } from './records';

type Scope = { scope?: 'personal' };

/** Latest first. Members of a dealership get its sales, or with `scope`, those of their personal account. */
export function salesOf(state: ServerState, user: Account, query: Scope): Sale[] {
  if (!query.scope) requirePermission(state, user, 'VIEW_ANALYTICS');
  const sellerId = query.scope ? user.id : actingUserId(state, user);
  return getUpToDateSales(state)
    .filter((sale) => sale.sellerId === sellerId && sale.soldAt && !sale.cancelledAt)
    .sort((a, b) => (b.soldAt ?? '').localeCompare(a.soldAt ?? ''));
}

/** Sales at auction only count once the seller has confirmed the buyer's payment. */
export const paidSales = (state: ServerState, sales: Sale[]): Sale[] =>
  sales.filter((sale) => getSaleAuction(state, sale)?.sellerFundsConfirmedAt !== null);

export const revenueOf = (sales: Sale[]): number => sales.reduce((sum, { price }) => sum + price, 0);

/** A transfer id that starts with "claim:" means that the bonus hasn't been transferred to the payout account yet. */
export function hasBonus(state: ServerState, sale: Sale): boolean {
  const auction = getSaleAuction(state, sale);
  if (!auction) return sale.bonusReleasedAt !== null;
  const { sellerBonusReleased, stripePayoutTransferId: transfer, manualPayoutConfirmedAt } = auction;
  const isTransferred = transfer !== null && !transfer.startsWith('claim:');
  return sellerBonusReleased && (isTransferred || manualPayoutConfirmedAt !== null);
}
