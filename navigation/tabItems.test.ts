/*
 * Checks two decisions about the tabs from tables of cases: which dealer tabs a set of permissions
 * reveals, and which dashboard a pair of account role and viewed role leads to.
 */
import type { DealerPermission } from '@/data/dealerAccess';
import { dashboardFor } from './ProfileTabScreen';
import { isTabShown, TAB_ITEMS } from './tabItems';

test.each([
  [[], ['DealerHome']],
  [
    ['VIEW_INVENTORY', 'VIEW_TRADE'],
    ['DealerHome', 'DealerStock', 'DealerBuyBid'],
  ],
  [['MANAGE_CRM'], ['DealerHome', 'DealerCustomers']],
] as [DealerPermission[], string[]][])('with %p a dealership’s member has %p', (permissions, shown) => {
  // `Object.keys` keeps the order in which the entries were declared, so the expected lists must
  // be in that order too.
  const names = Object.keys(TAB_ITEMS) as (keyof typeof TAB_ITEMS)[];
  expect(names.filter((name) => isTabShown(name, true, (one) => permissions.includes(one)))).toEqual(shown);
});

test.each([
  ['contractor', 'buyer', 'provider'],
  ['finance_partner', 'buyer', 'partner'],
  ['insurance_partner', 'buyer', 'partner'],
  ['admin', 'buyer', 'admin'],
  ['dealer', 'dealer', 'dealer'],
  ['dealer', 'buyer', 'personal'],
  ['seller', 'seller', 'personal'],
  ['buyer', 'buyer', 'personal'],
] as const)('a %s in the %s’s view has the %s dashboard', (accountRole, role, dashboard) => {
  expect(dashboardFor(accountRole, role)).toBe(dashboard);
});
