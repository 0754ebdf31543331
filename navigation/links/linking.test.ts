/*
 * Checks the deep link rules in both directions, from a URL to a navigation state and from a state
 * back to a URL. It also checks which URLs are handed to the navigation at all, and compares the
 * paths in the Android build config with the pages that links can open. The linking functions are
 * called directly, without rendering a navigator.
 */
import { findFocusedRoute } from '@react-navigation/native';
import build from '@/app.config';
import { linking } from './linking';
import { SCREEN_PATHS, WEBSITE_LINK_PATHS } from './websitePages';

const { filter, config, getPathFromState } = linking;
const stateOf = (path: string) => linking.getStateFromPath?.(path, config);
/**
 * The root holds one route, and the screens are in its nested state. They are listed from bottom
 * to top, so the last one is the one on top.
 */
const screensOf = (path: string) => stateOf(path)?.routes[0]?.state?.routes.map(({ name }) => name);

test.each([
  ['notifications', 'Notifications', undefined],
  ['/settings?section=payouts', 'Settings', { section: 'payouts' }],
  ['/auctions/live/77', 'AuctionDeepLink', { auctionId: '77' }],
  ['/buy-cars/ford%20focus/', 'VehicleDeepLink', { slug: 'ford focus' }],
  ['services/jobs/job-1#quotes', 'CustomerServiceJobDetail', { jobId: 'job-1' }],
  ['services/jobs/new', 'Services', undefined],
  ['/auctions', 'Services', undefined],
  ['//contact/?topic=warranty-partnership', 'Contact', { topic: 'warranty-partnership' }],
  ['/auth/accept-invite?token=t1', 'AcceptInvite', { token: 't1' }],
])('%s opens %s on top of the tabs', (path, name, params) => {
  expect(screensOf(path)).toEqual(['Tabs', name]);
  // Compares the params of the innermost focused route. For `/buy-cars/ford%20focus/` the slug is
  // decoded and has lost the trailing slash.
  expect(findFocusedRoute(stateOf(path) ?? { routes: [] })?.params).toEqual(params);
});

test.each(['/auctions/browse', '/search?make=Fiat'])('%s opens a tab, with nothing on top of it', (path) => {
  expect(screensOf(path)).toEqual(['Tabs']);
});

// `%E0%A4` is an incomplete UTF-8 sequence, on which `decodeURIComponent` throws. Such a path must
// give undefined, not an error.
test.each(['/', '/about', '/settings/more', '/buy-cars/%E0%A4', '/auth/callback?code=1'])(
  '%s opens nothing',
  (path) => expect(stateOf(path)).toBeUndefined(),
);

// The last URL contains `code=` only as part of `postcode=`, so a plain substring search for it
// would give the wrong answer.
test.each([
  ['velostra://auth/callback?code=1', false],
  ['velostra://reset-password#type=recovery', false],
  ['velostra://settings#access_token=1&type=magiclink', true],
  ['https://www.velostra.test/contact?x=1&code=1', true],
  ['velostra://auth/accept-invite?token=1', true],
  ['velostra://settings?postcode=LS1', true],
])('%s is passed to the navigation: %s', (url, isFollowed) => {
  expect(filter?.(url)).toBe(isFollowed);
});

// Not every param reaches the URL: `section` is left out of `/settings`, and a listing is reduced
// to an id. A live auction without an `auctionId` gets `/`.
test.each([
  ['Notifications', undefined, '/notifications'],
  ['Settings', { section: 'payouts' }, '/settings'],
  ['VehicleDeepLink', { slug: 'a/b c' }, '/buy-cars/a%2Fb%20c'],
  ['AcceptInvite', { token: 't&1' }, '/auth/accept-invite?token=t%261'],
  ['VehicleDetail', { listing: { id: 'car-1' } }, '/buy-cars/car-1'],
  ['LiveAuctionDetailed', { listing: { id: 'car-1', auctionId: '77' } }, '/auctions/live/77'],
  ['LiveAuctionDetailed', { listing: { id: 'car-1' } }, '/'],
  ['Compare', { initialListing: { id: 'car-1' } }, '/'],
] as const)('the URL of %s with %j is %s', (name, params, path) => {
  expect(getPathFromState?.({ routes: [{ name: 'Main', state: { routes: [{ name, params }] } }] })).toBe(
    path,
  );
});

const intentFilterPaths = build.android?.intentFilters?.flatMap(({ data }) => data ?? []) ?? [];
/**
 * A `path` must be equal to the page, while a `pathPrefix` only has to begin it: `/buy-cars/` as a
 * prefix would include `/buy-cars/car-1`.
 */
const isInIntentFilters = (page: string) =>
  intentFilterPaths.some(
    ({ path, pathPrefix }) => page === path || (pathPrefix && page.startsWith(pathPrefix)),
  );

test('Android’s intent filters include every page that deep links can open', () => {
  const pages = [...WEBSITE_LINK_PATHS, ...Object.values(SCREEN_PATHS).map((path) => `/${path}`)];
  // Guards against a list that is empty or too short, for which the next check could pass without
  // testing much.
  expect(pages.length).toBeGreaterThan(30);
  expect(pages.filter((page) => !isInIntentFilters(page))).toEqual([]);
});

// A prefix as broad as `/dashboard/` could satisfy the test above, but would fail here.
test.each(['/dashboard/admin/users', '/dashboard/seller/offers', '/dashboard/service/settings'])(
  '%s, which deep links can’t open, isn’t in the intent filters',
  (page) => expect(isInIntentFilters(page)).toBe(false),
);
