import type { DealerPermission } from '@/data/dealerAccess';
import { isTabShown, TAB_ITEMS } from './tabItems';

test.each([
  [[], ['DealerHome']],
  [
    ['VIEW_INVENTORY', 'VIEW_TRADE'],
    ['DealerHome', 'DealerStock', 'DealerBuyBid'],
  ],
  [['MANAGE_CRM'], ['DealerHome', 'DealerCustomers']],
] as [DealerPermission[], string[]][])('with %p a dealership’s member has %p', (permissions, shown) => {
  const names = Object.keys(TAB_ITEMS) as (keyof typeof TAB_ITEMS)[];
  expect(names.filter((name) => isTabShown(name, true, (one) => permissions.includes(one)))).toEqual(shown);
});
