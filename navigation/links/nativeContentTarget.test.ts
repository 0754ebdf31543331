/*
 * Checks which targets `nativeContentTarget` returns for full URLs and for paths, which it
 * resolves against the website's address. The first table covers the checks of protocol, host and
 * credentials, and the later ones cover the mapping of path, query and role to a screen. The
 * function reads the address and the user's view from shared state on each call, so the tests set
 * `settings` and the auth store directly.
 */
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import { nativeContentTarget } from './nativeContentTarget';

const website = settings.WEBSITE_BASE_URL;
beforeAll(() => {
  settings.WEBSITE_BASE_URL = 'https://www.velostra.test';
});
afterAll(() => {
  settings.WEBSITE_BASE_URL = website;
});

/**
 * For `tab('Home')`, `params` is undefined, which `toEqual` treats like a missing key.
 */
const tab = (screen: string, params?: object) => ({ name: 'Tabs', params: { screen, params } });

test.each([
  ['https://www.velostra.test/about', 'About'],
  ['https://VELOSTRA.test/about/', 'About'],
  ['http://www.velostra.test/about', null],
  ['https://www.velostra.test.evil.test/about', null],
  ['https://shop.velostra.test/about', null],
  ['https://me@www.velostra.test/about', null],
  ['//evil.test/about', null],
  ['mailto:hello@velostra.test', null],
  ['https://', null],
  ['/pricing/traders', null],
  ['/blog/%E0%A4', null],
])('%s leads to %s', (link, name) => {
  // Comparing names is enough here, and `?? null` turns a rejected link into the `null` of the
  // table.
  expect(nativeContentTarget(link)?.name ?? null).toBe(name);
});

test.each([
  ['/', tab('Home')],
  ['/dashboard/user?tab=watchlist', tab('Saved')],
  ['/dashboard/user?tab=other', tab('Profile')],
  ['/dashboard/user?tab=cars&sort=new', { name: 'MyCars' }],
  ['/dashboard/dealer/bids?tab=retail', tab('DealerBuyBid', { initialSection: 'bids' })],
  ['/dashboard/buyer/delivery', { name: 'BuyerDeliveryRequests' }],
  ['/profile?section=business', { name: 'Settings', params: { section: 'business' } }],
  ['/profile?section=security', { name: 'Settings' }],
  ['/contact?topic=finance-partnership', { name: 'Contact', params: { topic: 'finance-partnership' } }],
  ['/contact?topic=other', { name: 'Contact' }],
  ['/finance?listingId=', { name: 'Finance' }],
  ['/services/warranty?listingId=L1', { name: 'Warranty', params: { listingId: 'L1' } }],
  ['/blog/a%20b', { name: 'BlogArticle', params: { slug: 'a b' } }],
  ['/buy-cars/ford%20focus', { name: 'VehicleDeepLink', params: { slug: 'ford focus' } }],
  ['/business-spotlight/uk/a%20b', { name: 'BusinessSpotlight', params: { slug: 'a%20b' } }],
  ['/business-spotlight/', { name: 'BusinessSpotlight' }],
])('%s opens its screen with its params', (link, target) => {
  // `toEqual` ignores undefined keys, so `{ name: 'MyCars' }` also matches a target whose `params`
  // is undefined.
  expect(nativeContentTarget(link)).toEqual(target);
});

test('a search link passes on its query, and starts a new search each time', () => {
  // The fixed clock makes `_t` predictable. The link's own `_t=1` is overwritten with 5000, and of
  // the two `make` values the last one wins.
  jest.useFakeTimers({ now: 5000 });
  expect(nativeContentTarget('/used-cars?make=Ford&make=Fiat&_t=1')).toEqual(
    tab('Search', { make: 'Fiat', _t: 5000 }),
  );
  jest.useRealTimers();
});

test('the auctions page opens in the dealer’s or the public tab, depending on the user’s view', () => {
  expect(nativeContentTarget('/auctions/browse')).toEqual(tab('Live'));
  useAuthStore.setState({ accountRole: 'dealer', role: 'dealer' });
  expect(nativeContentTarget('/auctions/browse')).toEqual(tab('DealerBuyBid', { initialSection: 'live' }));
  // Only `role` changes: `accountRole` is still `dealer`, so this is a dealer in the personal
  // view.
  useAuthStore.setState({ role: 'buyer' });
  expect(nativeContentTarget('/auctions/browse')).toEqual(tab('Live'));
});

test.each([
  [
    '/services/delivery/new?listingId=L1&kind=recovery&registration=ab12%20cde&year=%202019%20&make=Ford',
    {
      serviceType: 'DELIVERY',
      kind: 'recovery',
      purchase: {
        listingId: 'L1',
        title: 'Selected vehicle',
        registration: 'AB12CDE',
        make: 'Ford',
        year: 2019,
      },
    },
  ],
  ['/services/delivery?kind=stock&make=Ford', { serviceType: 'DELIVERY' }],
  [
    `/services/inspection?listingId=${'x'.repeat(40)}&vehicleTitle=Golf&year=1899&kind=stock`,
    {
      serviceType: 'INSPECTION',
      kind: 'stock',
      purchase: { listingId: 'x'.repeat(36), title: 'Golf' },
    },
  ],
])('%s opens the form for a service request', (link, params) => {
  // The last row cuts an id of 40 characters to 36 and drops the year 1899, which is below 1900.
  // In the second row, `stock` isn't a kind of delivery, and without a `listingId` the make is
  // dropped too.
  expect(nativeContentTarget(link)).toEqual({ name: 'CreateServiceJob', params });
});
