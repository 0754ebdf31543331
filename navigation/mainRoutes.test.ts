/*
 * Checks the tables of main routes and tabs at runtime: each screen must exist once its area has
 * loaded, and administrators' and dealers' screens must be restricted.
 */
import { gatedScreen } from '@/navigation/gates/gatedScreen';
import { TAB_ITEMS } from '@/navigation/tabs/tabItems';
import { getLoadedScreen, loadAllAreas, type ScreenName } from './areas';
import { MAIN_ROUTES } from './mainRoutes';

// TypeScript doesn't check the lazy `require` calls.
test('every route has a screen, and always returns the same component for it', async () => {
  const entries = Object.entries({ ...MAIN_ROUTES, ...TAB_ITEMS });
  const getScreen = (screen: ScreenName | (() => unknown)) =>
    typeof screen === 'string' ? getLoadedScreen(screen) : screen();
  // Screens given by name must not be loaded yet, or the comparison below wouldn't cover the
  // change from unloaded to loaded.
  expect(entries.filter(([, { screen }]) => typeof screen === 'string' && getScreen(screen))).toEqual([]);
  // Taken before loading and compared afterwards, because React remounts a screen whose component
  // changes.
  const screens = entries.map(([, entry]) => gatedScreen(entry));
  await loadAllAreas();
  expect(entries.filter(([, { screen }]) => !getScreen(screen)).map(([name]) => name)).toEqual([]);
  expect(entries.every(([, entry], index) => gatedScreen(entry) === screens[index])).toBe(true);
});

test('only administrators and members of a dealership can open their screens', () => {
  // Lists the routes with neither flag, so a new `Admin` or `Dealer` route without one fails the
  // test.
  const openNames = Object.entries(MAIN_ROUTES)
    .filter(([, { admin, dealer }]) => !admin && !dealer)
    .map(([name]) => name);
  // `DealerOnboarding` is for users without a dealership, and `DealerSaved` only shows the user's own saved vehicles.
  expect(openNames.filter((name) => /^(Admin|Dealer)/.test(name))).toEqual([
    'DealerOnboarding',
    'DealerSaved',
  ]);
});
