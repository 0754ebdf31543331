/*
 * Checks mixed tints for both themes. Passing each palette's `bgCard` keeps the result independent
 * of the active theme.
 */
import { cardTint } from './cardTint';
import { palettes } from './colors';

test.each([
  ['light', 'warningAlpha10', 'rgb(254, 245, 231)'],
  ['dark', 'warningAlpha10', 'rgb(57, 59, 65)'],
  ['light', 'errorAlpha30', 'rgb(250, 199, 199)'],
] as const)('on a card of the %s theme %s is %s', (theme, token, color) => {
  const { [token]: tint, bgCard } = palettes[theme];
  expect(cardTint(tint, bgCard)).toBe(color);
});
