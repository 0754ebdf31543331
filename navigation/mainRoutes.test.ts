import { gatedScreen } from '@/navigation/gates/gatedScreen';
import { TAB_ITEMS } from '@/navigation/tabs/tabItems';
import { MAIN_ROUTES } from './mainRoutes';

// The lazy requires are out of the type checker's sight.
test('every route names a screen that exists, and gives the same one each time', () => {
  const entries = Object.entries({ ...MAIN_ROUTES, ...TAB_ITEMS });
  expect(entries).toHaveLength(95 + 9);
  const first = entries.map(([, entry]) => entry.screen() && gatedScreen(entry));
  expect(entries.filter((_, index) => !first[index]).map(([name]) => name)).toEqual([]);
  expect(entries.every(([, entry], index) => gatedScreen(entry) === first[index])).toBe(true);
});

test('every administrators’ page is behind their gate', () => {
  const pages = Object.entries(MAIN_ROUTES).filter(([name]) => name.startsWith('Admin'));
  expect(pages).toHaveLength(9);
  expect(pages.filter(([, { admin }]) => !admin)).toEqual([]);
});
