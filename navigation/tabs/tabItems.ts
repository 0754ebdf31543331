/*
 * Describes the tabs in one table and decides which of them the bar highlights and shows.
 * `getSelectedTab` first maps the focused tab to the highlighted one, and `isTabShown` then takes
 * that result to decide which tabs appear beside it. The `Dealer` prefix of a name separates the
 * two groups of tabs, so renaming a tab can change where it shows.
 */
import type { AccountRole } from '@/core/session/accountMapping';
import type { AuthState } from '@/core/session/authState';
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import type { GatedScreenOptions } from '@/navigation/gates/gatedScreen';
import type { TabParamList } from '@/navigation/routeParams';
import type { IconName } from '@/ui/icons';

interface TabItem extends GatedScreenOptions {
  label: string;
  icon: IconName;
  iconType: 'ionicons' | 'material-community';
}

const grid = { icon: 'grid-outline', iconType: 'ionicons' } as const;
const car = { icon: 'car-outline', iconType: 'ionicons' } as const;
const gavel = { icon: 'gavel', iconType: 'material-community' } as const;

/**
 * The order of the keys is the order of the screens and so of the items in the bar. The `Record`
 * type makes a missing tab a compile error.
 */
export const TAB_ITEMS: Record<keyof TabParamList, TabItem> = {
  Home: {
    screen: () => require('@/features/browse/HomeScreen').HomeScreen,
    guest: true,
    label: 'Home',
    icon: 'home-outline',
    iconType: 'ionicons',
  },
  Search: {
    screen: 'browse/SearchScreen',
    guest: true,
    label: 'Buy Cars',
    ...car,
  },
  Live: {
    screen: 'auctions/LiveScreen',
    guest: true,
    label: 'Auctions',
    ...gavel,
  },
  Saved: {
    screen: 'browse/SavedScreen',
    label: 'Saved',
    icon: 'heart-outline',
    iconType: 'ionicons',
  },
  Profile: {
    screen: () => require('./ProfileTabScreen').ProfileTabScreen,
    label: 'Dashboard',
    ...grid,
  },
  DealerHome: {
    screen: 'dealer/DealerProfileScreen',
    label: 'Dashboard',
    ...grid,
  },
  DealerStock: {
    screen: 'stock/DealerInventoryScreen',
    dealer: 'VIEW_INVENTORY',
    label: 'Stock',
    ...car,
  },
  DealerCustomers: {
    screen: 'dealer/DealerLeadsScreen',
    dealer: 'MANAGE_CRM',
    label: 'Customers',
    icon: 'people-outline',
    iconType: 'ionicons',
  },
  DealerBuyBid: {
    screen: 'auctions/DealerBuyBidScreen',
    dealer: 'VIEW_TRADE',
    label: 'Auctions',
    ...gavel,
  },
};

export const tabLabel = (name: keyof TabParamList, accountRole: AccountRole): string =>
  name === 'Profile' && accountRole === 'contractor' ? 'Provider Dashboard' : TAB_ITEMS[name].label;

/** Returns the selected item of the tab bar, which may differ from the focused tab. */
export function getSelectedTab(
  focused: keyof TabParamList,
  { accountRole, role }: Pick<AuthState, 'accountRole' | 'role'>,
): keyof TabParamList {
  // Users without a dealer account see no dealer tabs in the tab bar. Select `Profile` instead.
  if (accountRole !== 'dealer') return focused.startsWith('Dealer') ? 'Profile' : focused;
  // `Profile` has no item in a dealer's own bar, so `DealerHome` is highlighted in its place. In
  // the buyer's view, `Profile` stays.
  return focused === 'Profile' && role === 'dealer' ? 'DealerHome' : focused;
}

/** Whether the tab bar shows a tab. Dealer tabs and other tabs aren't shown together. */
export function isTabShown(
  name: keyof TabParamList,
  selected: keyof TabParamList,
  hasPermission: (permission: DealerPermission) => boolean,
): boolean {
  // This comes before the permission check, so an open tab keeps its item: on `DealerBuyBid`
  // without `VIEW_TRADE`, that item still shows.
  if (name === selected) return true;
  if (name.startsWith('Dealer') !== selected.startsWith('Dealer')) return false;
  const { dealer } = TAB_ITEMS[name];
  // Tabs without a `dealer` entry, such as `DealerHome`, need no permission.
  return dealer === undefined || dealer === true || hasPermission(dealer);
}
