/*
 * Checks which dealer shortcuts a member sees for given permissions, and which route each kind of
 * shortcut opens. It runs the rules on the real menus, so adding or reordering entries there can
 * require changes here.
 */
import type { DealerPermission } from '@/data/dealership/dealerAccess';
import { isDealerItemShown, menuItemTarget } from './roleMenuRules';
import { DEALER_ITEMS, PERSONAL_ITEMS } from './roleMenus';

/**
 * Returns ids in menu order; `load` overrides the default state of permissions that have loaded
 * without an error.
 */
const getShownIds = (permissions: DealerPermission[], load: { loading?: boolean; error?: string } = {}) =>
  DEALER_ITEMS.filter((item) =>
    isDealerItemShown(item, {
      loading: false,
      error: undefined,
      hasPermission: (permission) => permissions.includes(permission),
      ...load,
    }),
  ).map(({ id }) => id);

/**
 * The dealer entries without a required permission. A new entry of that kind belongs here too, or
 * it turns up as an unexpected extra id below.
 */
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

// The third case holds both permissions, so 'dealer-bids' replaces 'dealer-offers-only'. The last
// two grant the same permissions but expect no extra ids, since these don't count while loading or
// after an error.
test.each<[string, DealerPermission[], object, string[]]>([
  ['no permissions', [], {}, []],
  ['permission for offers only', ['MANAGE_OFFERS'], {}, ['dealer-offers', 'dealer-offers-only']],
  [
    'permissions for offers and the trade hub',
    ['MANAGE_OFFERS', 'VIEW_TRADE'],
    {},
    ['dealer-auctions', 'dealer-offers', 'dealer-live', 'dealer-bids'],
  ],
  ['permissions that are still loading', ['MANAGE_OFFERS', 'VIEW_TRADE'], { loading: true }, []],
  ['permissions that failed to load', ['MANAGE_OFFERS', 'VIEW_TRADE'], { error: 'Offline' }, []],
])('shows the right shortcuts to a member with %s', (_, permissions, load, extraIds) => {
  expect(getShownIds(permissions, load).filter((id) => !alwaysShown.includes(id))).toEqual(extraIds);
  // `arrayContaining` ignores order and additional ids, so this only proves that none of the
  // permanent shortcuts is missing.
  expect(getShownIds(permissions, load)).toEqual(expect.arrayContaining(alwaysShown));
});

test('shortcuts open a tab or a screen with its params', () => {
  const target = (id: string) => {
    const item = [...DEALER_ITEMS, ...PERSONAL_ITEMS].find((one) => one.id === id);
    return item && menuItemTarget(item);
  };
  expect(target('dealer-bids')).toEqual({
    name: 'Tabs',
    params: { screen: 'DealerBuyBid', params: { initialSection: 'bids' } },
  });
  expect(target('dealer-settings')).toEqual({ name: 'Settings', params: { section: 'business' } });
  expect(target('user-cars')).toEqual({ name: 'MyCars', params: undefined });
});

test('all shortcuts have different ids', () => {
  const ids = [...DEALER_ITEMS, ...PERSONAL_ITEMS].map(({ id }) => id);
  // A set drops repeated ids, so one shared between the two menus would make it smaller than the
  // list.
  expect(new Set(ids).size).toBe(ids.length);
});
