import { render } from '@testing-library/react-native';
import { glyphs } from './glyphs';
import { iconAliases } from './iconAliases';
import { getGlyphName, type IconName, Ionicons } from './icons';

test('every icon name has a glyph, not the fallback circle', () => {
  const circles = Object.keys(iconAliases).filter((name) => getGlyphName(name) === 'circle');
  expect(circles).toEqual(['radio-button-off']);
  for (const [name, loadGlyph] of Object.entries(glyphs))
    expect([name, loadGlyph()]).toEqual([name, expect.anything()]);
});

test.each([
  ['heart-outline', 'heart'],
  ['car-side', 'suv'],
  ['hammer', 'hammer'],
  ['hammer-outline', 'gavel'],
  ['warning', 'triangle-exclamation-point'],
  ['arrow-up-outline', 'arrow-up'],
  ['rv-truck', 'campervan'],
  ['outline-heart', 'circle'],
  ['heart-outline-sharp', 'circle'],
  ['constructor', 'circle'],
])('%s shows %s', (name, glyph) => {
  expect(getGlyphName(name)).toBe(glyph);
});

test('an icon has the given size, and an unknown name shows a circle', () => {
  const icon = (name: string) => render(<Ionicons name={name as IconName} size={18} />).toJSON();
  expect(icon('heart')).toMatchObject({ props: { bbWidth: 18, bbHeight: 18 } });
  expect(icon('no-such-icon')).toEqual(icon('radio-button-off'));
});
