import { act, render, screen, waitFor } from '@testing-library/react-native';
import { formatPounds } from '@/core/formats';
import { useAuthStore } from '@/core/session/authStore';
import type { DeliveryQuote } from '@/data/deliveries/deliveryRequestsApi';
import { deliveryFee, deliveryWay, outsideRadius } from '@/data/deliveries/deliveryRules';
import { mapApiListingToCarListing } from '@/data/listings/carListing';
import { LocationProvider } from '@/data/location/LocationProvider';
import { deliveriesIn, priceDelivery } from '@/dev-server/deliveries/records';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { callerAs, idOf } from '@/dev-server/testCaller';
import { deviceStorage } from '@/platform/deviceStorage';
import { alert } from '@/platform/dialog';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { press, type } from '@/scripts/jest/openApp';
import { DeliverySection } from './DeliverySection';

jest.mock('@/platform/dialog');

const terms = { deliveryMaxMiles: 50, deliveryPricePerMile: 1.5 };
const quote = (changes: Partial<DeliveryQuote> = {}): DeliveryQuote => ({
  distanceMiles: 23.6,
  estimatedCostGbp: 95,
  withinRadius: true,
  ...changes,
});

test('the fee is an estimate, else a price per mile, else a way to learn it', () => {
  const unpriced = { ...terms, deliveryPricePerMile: null };
  expect(deliveryFee(terms, quote(), 'HG1 2AE')).toEqual({ kind: 'ESTIMATE', text: '£95' });
  expect(deliveryFee(terms, null, null)).toEqual({ kind: 'FROM', text: '£1.5/mi' });
  const free = { ...terms, deliveryPricePerMile: 0 };
  expect(deliveryFee(free, null, 'HG1 2AE')).toEqual({ kind: 'FROM', text: '£0/mi' });
  expect(deliveryFee(unpriced, null, null).text).toBe('Enter postcode for a quote');
  expect(deliveryFee(unpriced, null, 'HG1 2AE').text).toBe('Ask the seller for a quote');
});

test('distances are whole miles, and compared with a limit only where there is one', () => {
  expect(deliveryWay('Leeds', 'HG1 2AE', quote())).toBe('≈ 24 mi from HG1 2AE');
  expect(deliveryWay('Leeds', 'HG1 2AE', null)).toBe('From Leeds to HG1 2AE');
  const far = quote({ distanceMiles: 80.2, withinRadius: false });
  expect(outsideRadius(terms, quote())).toBeNull();
  expect(outsideRadius(terms, far)).toBe('Outside your delivery radius (80 mi > 50 mi)');
  expect(outsideRadius({ ...terms, deliveryMaxMiles: null }, far)).toBe(
    'Outside your delivery radius (80 mi)',
  );
});

const buyer = 'buyer@velostra.test';

let market: Marketplace;
let car: Listing;
const { fetch } = globalThis;

beforeAll(async () => {
  market = await connectToMarketplace();
  await useAuthStore.getState().login(buyer, 'velostra');
  const found = [...listingsIn(market.world).values()].find(
    ({ id, status, sellerId }) =>
      status === 'ACTIVE' &&
      sellerId &&
      !deliveriesIn(market.world).some(({ listingId }) => listingId === id),
  );
  car = Object.assign(found as Listing, {
    deliveryAvailable: true,
    deliveryMaxMiles: 1000,
    deliveryPricePerMile: 1,
  });
});
afterAll(async () => {
  await deviceStorage.removeItem('velostra.userLocation.v1');
  await market.close();
});

async function page() {
  const { data } = await callerAs(market, buyer)(`/listings/${car.id}`);
  return (
    <LocationProvider>
      <DeliverySection vehicle={mapApiListingToCarListing(data)} offerStatus="ACCEPTED" />
    </LocationProvider>
  );
}

async function open() {
  render(await page());
  await act(async () => {});
}

test('a postcode that can’t be found is corrected, and a request is made once', async () => {
  await open();
  type('YOUR POSTCODE', 'qq1 1aa');
  press('Save');
  await screen.findByText('This postcode could not be found. Check it and try again.');
  type('YOUR POSTCODE', ' hg1 2ae ');
  press('Save');
  await screen.findByText(/^≈ \d+ mi from HG1 2AE$/);

  // The page is loaded again, and the seller has come to ask more.
  car.deliveryPricePerMile = 6;
  const price = priceDelivery(car, 'HG1 2AE').estimatedCostGbp;
  screen.rerender(await page());
  await screen.findByText(formatPounds(price, 'asGiven'));

  press('Request Delivery');
  type('STREET ADDRESS', '12 Cold Bath Road');
  type('POSTCODE', 'hg2 0na');
  press('Confirm Delivery Request');
  screen.getByText('Street, city and postcode are required.');
  type('CITY / TOWN', 'Harrogate');
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request);
    if (request[1]?.method !== 'POST') return reply;
    globalThis.fetch = fetch;
    throw new Error('Network request failed');
  };
  press('Confirm Delivery Request');
  const cost = formatPounds(priceDelivery(car, 'HG2 0NA').estimatedCostGbp, 'asGiven');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith({
      title: 'Delivery request sent',
      message: expect.stringContaining(`Estimated cost: ${cost}. The seller`),
    }),
  );
  const requests = deliveriesIn(market.world).filter(({ listingId }) => listingId === car.id);
  expect(requests).toMatchObject([
    {
      buyerId: idOf(market, buyer),
      deliveryAddress: { street: '12 Cold Bath Road', city: 'Harrogate', postcode: 'HG2 0NA' },
    },
  ]);
  screen.unmount();

  // At the next visit it's still there.
  await open();
  await screen.findByText('Delivery request sent — seller will confirm soon.');
  expect(screen.queryByRole('button', { name: 'Request Delivery' })).toBeNull();
  screen.unmount();

  for (const request of requests) request.status = 'COMPLETED';
  await open();
  await screen.findByText('Delivery received.');
  expect(screen.queryByRole('button', { name: 'Request Delivery' })).toBeNull();
});
