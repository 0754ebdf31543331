import { applyThemePalette, Colors, palettes, themeMode, themeStatusBarStyle } from './colors';

test('both palettes have the same 247 tokens, all with valid colours', () => {
  const { dark, light } = palettes;
  expect(Object.keys(light).sort()).toEqual(Object.keys(dark).sort());
  expect(Object.keys(dark)).toHaveLength(247);
  const colour = /^(#[\da-f]{6}([\da-f]{2})?|rgba\(\d+, \d+, \d+, (0|0\.\d\d)\))$/i;
  for (const value of [...Object.values(dark), ...Object.values(light)]) expect(value).toMatch(colour);
  const differing = Object.keys(dark).filter(
    (token) => dark[token as keyof typeof dark] !== light[token as keyof typeof light],
  );
  expect(differing).toHaveLength(132);
});

test.each([
  ['whiteAlpha08', 'rgba(255, 255, 255, 0.08)', 'rgba(15, 23, 42, 0.08)'],
  ['accentAlpha22', 'rgba(237, 28, 36, 0.22)', 'rgba(237, 28, 36, 0.22)'],
  ['darkPink_521626', 'rgba(237, 28, 36, 0.22)', 'rgba(237, 28, 36, 0.22)'],
  ['palePurple_a78bfa', '#60A5FA', '#1D4ED8'],
  ['onAccent', '#FFFFFF', '#FFFFFF'],
] as const)('%s has the right colour in both themes', (token, dark, light) => {
  expect([palettes.dark[token], palettes.light[token]]).toEqual([dark, light]);
});

test('starts with the light theme, and changes the colours of the same object when the dark theme is applied', () => {
  const colorsAtStart = Colors;
  expect([colorsAtStart.bgPrimary, themeMode, themeStatusBarStyle]).toEqual([
    '#EEF5FB',
    'light',
    'dark-content',
  ]);
  applyThemePalette('dark');
  expect([colorsAtStart.bgPrimary, themeMode, themeStatusBarStyle]).toEqual([
    '#1B2538',
    'dark',
    'light-content',
  ]);
  applyThemePalette('light');
  expect(colorsAtStart).toEqual(palettes.light);
});
