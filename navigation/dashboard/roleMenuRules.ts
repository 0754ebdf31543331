import type { RouteTarget } from '@/core/navigationRef';
import type { UseDealerAccessResult } from '@/data/dealership/dealerAccess';
import type { DashboardMenuItem } from './roleMenus';

/** Whether a member of a dealership sees a shortcut. Until it's known what they may do, only the open ones show. */
export function isDealerItemShown(
  { id, requiredPermission }: Pick<DashboardMenuItem, 'id' | 'requiredPermission'>,
  { loading, error, hasPermission }: Pick<UseDealerAccessResult, 'loading' | 'error' | 'hasPermission'>,
): boolean {
  if (!requiredPermission) return true;
  if (loading || error || !hasPermission(requiredPermission)) return false;
  // Those who may see the trade hub find their own offers in it.
  return id !== 'dealer-offers-only' || !hasPermission('VIEW_TRADE');
}

/** Where a shortcut leads. */
export const menuItemTarget = (item: DashboardMenuItem): RouteTarget =>
  'tabName' in item
    ? { name: 'Tabs', params: { screen: item.tabName, params: item.tabParams } }
    : { name: item.stackScreen, params: item.stackParams };
