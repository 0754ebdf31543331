/*
 * Tests the delivery rules as pure functions, then the section itself against a development
 * server. The page tests share one server, one signed-in buyer and one listing, whose record they
 * change directly to play the seller. They also replace the global `fetch` for a while to lose or
 * delay a response, and put the real one back. Their order matters: the first leaves a saved
 * postcode and a request behind.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { formatPounds } from '@/core/formats';
import { useAuthStore } from '@/core/session/authStore';
import type { DeliveryQuote } from '@/data/deliveries/deliveryRequestsApi';
import { deliveryRadiusError, formatDeliveryFee, formatDeliveryRoute } from '@/data/deliveries/deliveryRules';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { LocationProvider } from '@/data/location/LocationProvider';
import { deliveryRequestsIn, priceDelivery } from '@/dev-server/deliveries/records';
import type { DevServer } from '@/dev-server/devServer';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { deviceStorage } from '@/platform/deviceStorage';
import { alert } from '@/platform/dialog';
import { field, press, type } from '@/scripts/jest/openApp';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { DeliverySection } from './DeliverySection';

// Replaces the dialogs with mocks, so that the test can check what the user would be told.
jest.mock('@/platform/dialog');

const terms = { deliveryMaxMiles: 50, deliveryPricePerMile: 1.5 };
const quote = (changes: Partial<DeliveryQuote> = {}): DeliveryQuote => ({
  distanceMiles: 23.6,
  estimatedCostGbp: 95,
  withinRadius: true,
  ...changes,
});

test('shows the fee as an estimate, a price per mile or a hint', () => {
  const unpriced = { ...terms, deliveryPricePerMile: null };
  expect(formatDeliveryFee(terms, quote(), 'HG1 2AE')).toEqual({ kind: 'ESTIMATE', text: '£95' });
  expect(formatDeliveryFee(terms, null, null)).toEqual({ kind: 'FROM', text: '£1.5/mi' });
  const free = { ...terms, deliveryPricePerMile: 0 };
  // A price of 0 is a real price and must not be treated like a missing one, which gives a hint
  // instead.
  expect(formatDeliveryFee(free, null, 'HG1 2AE')).toEqual({ kind: 'FROM', text: '£0/mi' });
  expect(formatDeliveryFee(unpriced, null, null).text).toBe('Enter postcode for a quote');
  expect(formatDeliveryFee(unpriced, null, 'HG1 2AE').text).toBe('Ask the seller for a quote');
});

test('shows whole miles, and the seller’s limit if there is one', () => {
  // Distances are rounded for display: 23.6 becomes 24, and 80.2 below becomes 80.
  expect(formatDeliveryRoute('Leeds', 'HG1 2AE', quote())).toBe('≈ 24 mi from HG1 2AE');
  expect(formatDeliveryRoute('Leeds', 'HG1 2AE', null)).toBe('From Leeds to HG1 2AE');
  const far = quote({ distanceMiles: 80.2, withinRadius: false });
  expect(deliveryRadiusError(terms, quote())).toBeNull();
  expect(deliveryRadiusError(terms, far)).toBe('Outside your delivery radius (80 mi > 50 mi)');
  expect(deliveryRadiusError({ ...terms, deliveryMaxMiles: null }, far)).toBe(
    'Outside your delivery radius (80 mi)',
  );
});

const buyer = 'buyer@velostra.test';

let devServer: DevServer;
let car: Listing;
/**
 * The real function, kept so that the replacements below can call it and be undone.
 */
const { fetch } = globalThis;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login(buyer, 'velostra');
  // The listing must have a seller and no delivery request yet, because the test later expects
  // exactly one request for it.
  const found = [...listingsIn(devServer.state).values()].find(
    ({ id, status, sellerId }) =>
      status === 'ACTIVE' &&
      sellerId &&
      !deliveryRequestsIn(devServer.state).some(({ listingId }) => listingId === id),
  );
  // Changes the server's own record instead of a copy, so quotes and the page see the same terms.
  // The limit of 1000 miles keeps the radius error from hiding the request button.
  car = Object.assign(found as Listing, {
    deliveryAvailable: true,
    deliveryMaxMiles: 1000,
    deliveryPricePerMile: 1,
  });
});
afterAll(async () => {
  // The postcode is saved on the device and would otherwise outlast these tests.
  await deviceStorage.removeItem('velostra.userLocation.v1');
  await devServer.close();
});

/**
 * Fetches the listing on each call, so that rendering the page again picks up changes made to the
 * record.
 */
async function page() {
  const { data } = await createApiClient(devServer, buyer)(`/listings/${car.id}`);
  return (
    <LocationProvider>
      <DeliverySection vehicle={mapApiListingToCarListing(data)} offerStatus="ACCEPTED" />
    </LocationProvider>
  );
}

async function open() {
  render(await page());
  // Lets pending promises, such as reading the saved postcode, settle inside `act` before the test
  // goes on.
  await act(async () => {});
}

test('lets the user correct an unknown postcode, and creates one request despite a lost response', async () => {
  await open();
  type('YOUR POSTCODE', 'qq1 1aa');
  press('Save');
  await screen.findByText('This postcode could not be found. Check it and try again.');
  type('YOUR POSTCODE', ' hg1 2ae ');
  press('Save');
  await screen.findByText(/^≈ \d+ mi from HG1 2AE$/);

  // The seller raises the price, and the page reloads.
  car.deliveryPricePerMile = 6;
  // Computed with the server's own pricing after the change, so the page can only show this fee if
  // it has loaded a new quote.
  const price = priceDelivery(car, 'HG1 2AE').estimatedCostGbp;
  screen.rerender(await page());
  await screen.findByText(formatPounds(price, 'asGiven'));

  press('Request Delivery');
  type('STREET ADDRESS', '12 Cold Bath Road');
  type('POSTCODE', 'hg2 0na');
  press('Confirm Delivery Request');
  // The city is still missing, so the form has to refuse. The text is expected at once, without
  // waiting for a response.
  screen.getByText('Street, city and postcode are required.');
  type('CITY / TOWN', 'Harrogate');
  // Lets the POST reach the server and then throws its response away, as if the connection had
  // dropped. The real `fetch` is restored before the throw, so only the first POST is lost. The
  // test confirms just once after this, so the sending code has to recover by itself without
  // creating a second request.
  globalThis.fetch = async (...request) => {
    const response = await fetch(...request);
    if (request[1]?.method !== 'POST') return response;
    globalThis.fetch = fetch;
    throw new Error('Network request failed');
  };
  press('Confirm Delivery Request');
  // The cost is for the delivery address, HG2 0NA, and not for the postcode saved on the page, HG1
  // 2AE.
  const cost = formatPounds(priceDelivery(car, 'HG2 0NA').estimatedCostGbp, 'asGiven');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith({
      title: 'Delivery request sent',
      message: expect.stringContaining(`Estimated cost: ${cost}. The seller`),
    }),
  );
  const requests = deliveryRequestsIn(devServer.state).filter(({ listingId }) => listingId === car.id);
  // `toMatchObject` also compares the length of the array, so a duplicate request would fail here.
  // The postcode was typed in lower case and must be stored in upper case.
  expect(requests).toMatchObject([
    {
      buyerId: accountIdOf(devServer, buyer),
      deliveryAddress: { street: '12 Cold Bath Road', city: 'Harrogate', postcode: 'HG2 0NA' },
    },
  ]);
  screen.unmount();

  // After the page opens again, the request is still there.
  await open();
  await screen.findByText('Delivery request sent — seller will confirm soon.');
  expect(screen.queryByRole('button', { name: 'Request Delivery' })).toBeNull();
  screen.unmount();

  // Completes the request on the server. The page is opened anew to load the status, and must not
  // offer another request.
  for (const request of requests) request.status = 'COMPLETED';
  await open();
  await screen.findByText('Delivery received.');
  expect(screen.queryByRole('button', { name: 'Request Delivery' })).toBeNull();
});

test('keeps a postcode that the user is typing when the lookup of the previous one ends', async () => {
  // Removes the postcode saved by the previous test, so that the page starts with an empty entry.
  await deviceStorage.removeItem('velostra.userLocation.v1');
  await open();
  let endLookup = (_: Response) => {};
  // Holds the postcode lookup open until the test calls `endLookup`, while other requests go
  // through as usual.
  globalThis.fetch = async (...request) => {
    if (!String(request[0]).includes('/postcodes/')) return fetch(...request);
    return new Promise((resolve) => (endLookup = resolve));
  };
  type('YOUR POSTCODE', 'HG1 2AE');
  press('Save');
  press('Change postcode');
  type('YOUR POSTCODE', 'LS1');
  // The lookup of HG1 2AE ends while LS1 is half typed. The entry must stay open and keep the new
  // text.
  await act(async () => endLookup(Response.json({})));
  globalThis.fetch = fetch;
  expect(field('YOUR POSTCODE').props.value).toBe('LS1');
});
