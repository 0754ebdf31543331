/*
 * Checks how a stored card selection is tidied up, and which text a card shows for given
 * statistics.
 */
import { DEFAULT_ADMIN_CARD_IDS, getAdminCardValue, normalizeAdminCardIds } from './adminDashboardCards';

// An empty array stays empty, because it's a valid selection. Only values that aren't arrays give
// the defaults.
test.each<[unknown, readonly string[]]>([
  [undefined, DEFAULT_ADMIN_CARD_IDS],
  ['users', DEFAULT_ADMIN_CARD_IDS],
  [
    ['revenue', 5, 'bids', 'revenue', 'retired'],
    ['revenue', 'bids'],
  ],
  [[], []],
])('with the stored selection %j, the dashboard shows %j', (stored, ids) =>
  expect(normalizeAdminCardIds(stored)).toEqual(ids),
);

// Zero is a real value and is shown, while a missing number gives a dash.
test.each<[Parameters<typeof getAdminCardValue>, string]>([
  [['pendingHandovers', null, 0], '0'],
  [['pendingHandovers', { totalUsers: 1 }, undefined], '—'],
  [['hpi', {}, 1], 'Open'],
  [['hpi', null, 1], '—'],
  [['users', { totalUsers: 1500 }, null], '1,500'],
  [['users', {}, null], '—'],
  [['revenue', { totalRevenue: 0 }, null], '£0.00'],
  [['revenue', { totalRevenue: -5 }, null], '-£5.00'],
])('%j shows "%s"', (card, text) => expect(getAdminCardValue(...card)).toBe(text));
