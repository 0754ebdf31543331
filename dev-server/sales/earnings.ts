import type { Account } from '../accounts/records';
import type { World } from '../kit/world';
import { actingId, needPermission } from '../listings/records';
import { auctionBehind, currentSales } from './deals';
import type { Sale } from './records';

type Scope = { scope?: 'personal' };

/** What the person has sold, or the dealership for which they work. The latest first. */
export function salesOf(world: World, user: Account, query: Scope): Sale[] {
  if (!query.scope) needPermission(world, user, 'VIEW_ANALYTICS');
  const sellerId = query.scope ? user.id : actingId(world, user);
  return currentSales(world)
    .filter((sale) => sale.sellerId === sellerId && sale.soldAt && !sale.cancelledAt)
    .sort((a, b) => (b.soldAt ?? '').localeCompare(a.soldAt ?? ''));
}

/** The sales whose price has come. The winner of an auction pays the seller directly, who confirms it. */
export const paidSales = (world: World, sales: Sale[]): Sale[] =>
  sales.filter((sale) => auctionBehind(world, sale)?.sellerFundsConfirmedAt !== null);

export const revenueOf = (sales: Sale[]): number => sales.reduce((sum, { price }) => sum + price, 0);

/** Whether the seller has received the reward for the handover: after its approval it's still on its way for a while. */
export function hasBonus(world: World, sale: Sale): boolean {
  const auction = auctionBehind(world, sale);
  if (!auction) return sale.bonusReleasedAt !== null;
  const { sellerBonusReleased, stripePayoutTransferId: transfer, manualPayoutConfirmedAt } = auction;
  const isTransferred = transfer !== null && !transfer.startsWith('claim:');
  return sellerBonusReleased && (isTransferred || manualPayoutConfirmedAt !== null);
}
