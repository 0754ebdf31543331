/*
 * Checks how a saved layout is read from text, applied to the available cards and changed by a
 * single move. The cases centre on damaged text and on saved ids that match no displayed card.
 */
import {
  defaultPreferences,
  moveDashboardItem,
  orderDashboardItems,
  parseDashboardPreferences,
} from './dashboardPreferences';

test.each([
  [null, [], []],
  ['not JSON', [], []],
  ['null', [], []],
  ['{"order":"b","hidden":{"a":1}}', [], []],
  ['{"order":["b","gone","b"],"hidden":[1,"a"]}', ['b', 'gone'], ['a']],
])('reads %s', (text, order, hidden) => {
  expect(parseDashboardPreferences(text)).toEqual({ order, hidden });
});

test('cards in the saved order come first, the others follow in their default order', () => {
  const items = ['a', 'b', 'c'].map((id) => ({ id }));
  const shown = orderDashboardItems(items, { order: ['c', 'gone'], hidden: ['a'] });
  expect(shown.map(({ id }) => id)).toEqual(['c', 'a', 'b']);
});

test('a card moves by one place, and unavailable cards stay at the end in their order', () => {
  const saved = { order: ['away', 'b', 'further'], hidden: ['c'] };
  const ids = ['b', 'a', 'c'];
  // Without 'a' the displayed ids are b, c; inserting it at index 2 gives b, c, a. The saved ids
  // follow, and the second 'b' is dropped.
  expect(moveDashboardItem(saved, ids, 'a', 1)).toEqual({
    order: ['b', 'c', 'a', 'away', 'further'],
    hidden: ['c'],
  });
  expect(moveDashboardItem(saved, ids, 'a', -1).order.slice(0, 3)).toEqual(['a', 'b', 'c']);
  // A move past either end returns the very same object, which `toBe` checks.
  expect(moveDashboardItem(saved, ids, 'b', -1)).toBe(saved);
  expect(moveDashboardItem(saved, ids, 'c', 1)).toBe(saved);
  expect(moveDashboardItem(defaultPreferences(), ids, 'gone', 1)).toEqual(defaultPreferences());
});
