import { getDashboardCardWidth } from './dashboardItems';

test.each([
  [390, 1, 167],
  [359, 1, 319],
  [390, 1.3, 350],
  [1281, 1, 403],
])('in a window %i wide, with text %f times as large, a card is %i wide', (width, fontScale, expected) => {
  expect(getDashboardCardWidth(width, fontScale)).toBe(expected);
});
