import type { RouteTarget } from '@/core/navigationRef';
import type { UseDealerAccessResult } from '@/data/dealership/dealerAccess';
import type { DashboardMenuItem } from './roleMenus';

/**
 * Whether a dealership member sees a shortcut. While the permissions are loading or couldn't be loaded, only shortcuts
 * that need none are shown.
 */
export function isDealerItemShown(
  { id, requiredPermission }: Pick<DashboardMenuItem, 'id' | 'requiredPermission'>,
  { loading, error, hasPermission }: Pick<UseDealerAccessResult, 'loading' | 'error' | 'hasPermission'>,
): boolean {
  if (!requiredPermission) return true;
  if (loading || error || !hasPermission(requiredPermission)) return false;
  // Users with `VIEW_TRADE` see the shortcut `dealer-bids` instead, which has the same label.
  return id !== 'dealer-offers-only' || !hasPermission('VIEW_TRADE');
}

export const menuItemTarget = (item: DashboardMenuItem): RouteTarget =>
  'tabName' in item
    ? { name: 'Tabs', params: { screen: item.tabName, params: item.tabParams } }
    : { name: item.stackScreen, params: item.stackParams };
