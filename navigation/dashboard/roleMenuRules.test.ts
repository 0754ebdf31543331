import type { DealerPermission } from '@/data/dealership/dealerAccess';
import { isDealerItemShown, menuItemTarget } from './roleMenuRules';
import { DEALER_ITEMS, USER_ITEMS } from './roleMenus';

const getShownIds = (permissions: DealerPermission[], load: { loading?: boolean; error?: string } = {}) =>
  DEALER_ITEMS.filter((item) =>
    isDealerItemShown(item, {
      loading: false,
      error: undefined,
      hasPermission: (permission) => permissions.includes(permission),
      ...load,
    }),
  ).map(({ id }) => id);

const alwaysShown = [
  'dealer-home',
  'dealer-wishlist',
  'dealer-cancellations',
  'dealer-messages',
  'dealer-settings',
  'dealer-provider-dashboard',
  'dealer-customer-requests',
  'dealer-warranties',
];

test.each<[string, DealerPermission[], object, string[]]>([
  ['nothing', [], {}, []],
  ['offers alone', ['MANAGE_OFFERS'], {}, ['dealer-offers', 'dealer-offers-only']],
  [
    'the trade hub with offers',
    ['MANAGE_OFFERS', 'VIEW_TRADE'],
    {},
    ['dealer-auctions', 'dealer-offers', 'dealer-live', 'dealer-bids'],
  ],
  ['what is still being loaded', ['MANAGE_OFFERS', 'VIEW_TRADE'], { loading: true }, []],
  ['what could not be loaded', ['MANAGE_OFFERS', 'VIEW_TRADE'], { error: 'Offline' }, []],
])('a member allowed %s', (_, permissions, load, extraIds) => {
  expect(getShownIds(permissions, load).filter((id) => !alwaysShown.includes(id))).toEqual(extraIds);
  expect(getShownIds(permissions, load)).toEqual(expect.arrayContaining(alwaysShown));
});

test('shortcuts lead to a tab or a page, with its params', () => {
  const target = (id: string) => {
    const item = [...DEALER_ITEMS, ...USER_ITEMS].find((one) => one.id === id);
    return item && menuItemTarget(item);
  };
  expect(target('dealer-bids')).toEqual({
    name: 'Tabs',
    params: { screen: 'DealerBuyBid', params: { initialSection: 'bids' } },
  });
  expect(target('dealer-settings')).toEqual({ name: 'Settings', params: { section: 'business' } });
  expect(target('user-cars')).toEqual({ name: 'MyCars', params: undefined });
});

test('no two shortcuts share an id, under which people’s layouts keep them', () => {
  const ids = [...DEALER_ITEMS, ...USER_ITEMS].map(({ id }) => id);
  expect(new Set(ids).size).toBe(ids.length);
});
