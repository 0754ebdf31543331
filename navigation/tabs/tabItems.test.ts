/*
 * Checks which tabs the bar shows for a selected tab and a set of permissions, and which tab
 * counts as selected for an account, its view and the focused tab.
 */
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import { getSelectedTab, isTabShown, TAB_ITEMS } from './tabItems';

const marketplace = ['Home', 'Search', 'Live', 'Saved', 'Profile'];

test.each([
  ['DealerHome', [], ['DealerHome']],
  ['DealerHome', ['VIEW_INVENTORY', 'VIEW_TRADE'], ['DealerHome', 'DealerStock', 'DealerBuyBid']],
  // The selected tab stays visible, even if the user lacks its permission.
  ['DealerBuyBid', ['MANAGE_CRM'], ['DealerHome', 'DealerCustomers', 'DealerBuyBid']],
  ['Home', ['VIEW_INVENTORY'], marketplace],
] as const)('on %s, a user with %p sees %p', (selected, permissions: readonly DealerPermission[], shown) => {
  // The keys come in the order of `TAB_ITEMS`, so the expected lists follow it, and `DealerBuyBid`
  // stays last even when selected.
  const names = Object.keys(TAB_ITEMS) as (keyof typeof TAB_ITEMS)[];
  expect(
    names.filter((name) => isTabShown(name, selected, (permission) => permissions.includes(permission))),
  ).toEqual(shown);
});

// A dealer keeps `DealerStock` selected even in the buyer's view, while a seller falls back to
// `Profile`.
test.each([
  ['dealer', 'dealer', 'Home', 'Home'],
  ['dealer', 'dealer', 'Profile', 'DealerHome'],
  ['dealer', 'buyer', 'Profile', 'Profile'],
  ['dealer', 'buyer', 'DealerStock', 'DealerStock'],
  ['seller', 'seller', 'DealerStock', 'Profile'],
  ['buyer', 'buyer', 'Saved', 'Saved'],
] as const)('a %s in the %s’s view on %s has %s selected', (accountRole, role, focused, selected) => {
  expect(getSelectedTab(focused, { accountRole, role })).toBe(selected);
});
