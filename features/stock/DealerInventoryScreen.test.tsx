/*
 * Renders the dealer's stock screen alone, with navigation mocked, against a dev server that all
 * the tests share. Each test signs in, usually narrows the list to one car, and then checks both
 * the screen and the server's records. Records changed by one test stay changed for the next, so
 * cars are looked up by their current state.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { DevServer } from '@/dev-server/devServer';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { salesIn } from '@/dev-server/sales/records';
import { accountIdOf } from '@/dev-server/testClient';
import { confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { useAuthStore } from '@/core/session/authStore';
import { DealerInventoryScreen } from './DealerInventoryScreen';

/**
 * Jest moves `jest.mock` calls above other code, and its factories may only use outside variables
 * whose names begin with `mock`.
 */
const mockNavigation = { navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) };
const mockRoute: { params?: object } = {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // No navigator surrounds the screen, so the hooks that need one are replaced. The rest of the
  // library stays real.
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  usePreventRemove: jest.fn(),
  useRoute: () => mockRoute,
}));
jest.mock('@/platform/dialog');

let devServer: DevServer;
const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());
// Clears recorded calls, so that counts such as the one for `confirm` start at zero in each test.
beforeEach(() => jest.clearAllMocks());

const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

/** Searches for one of the dealership's retail cars, so that the list shows only this one. */
async function showOneCar(): Promise<Listing> {
  // A car that an earlier test sold or deleted no longer matches, so each test gets one that is
  // still for sale.
  const car = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, type, status, linkedListingId }) =>
      sellerId === accountIdOf(devServer, 'dealer@velostra.test') &&
      type === 'CLASSIFIED' &&
      status === 'ACTIVE' &&
      !linkedListingId,
  );
  if (!car) throw new Error('The sample data contain no retail car of the dealership.');
  render(<DealerInventoryScreen />);
  // Searching by registration leaves a single row, so button names such as 'Mark sold' are
  // unambiguous.
  fireEvent.changeText(await screen.findByLabelText('Search dealer inventory'), car.vrm);
  await screen.findByText(/^Showing 1 of/);
  return car;
}

test('marks a car as sold for the typed price', async () => {
  await login('dealer');
  const car = await showOneCar();
  await press('Mark sold');
  await screen.findByText('LISTING · LIVE');
  // The field is focused and holds the asking price: the keyboard's Done key must not record a sale.
  const price = await screen.findByLabelText('Sale price (£)');
  // If this recorded a sale, the price checked below would be the asking price instead of 9250.
  fireEvent(price, 'submitEditing');
  fireEvent.changeText(price, '9,250');
  await press('Confirm Sold');
  await screen.findByRole('button', { name: 'Cancel sale' });
  expect(screen.queryByText(/^LISTING/)).toBeNull();
  const sale = [...salesIn(devServer.state).values()].find(({ listingId }) => listingId === car.id);
  // The comma in '9,250' is dropped, and the price is stored as a number in pounds.
  expect(sale?.price).toBe(9250);
});

test('deletes a car after confirmation, and returns to the list', async () => {
  await login('dealer');
  const car = await showOneCar();
  // The pattern matches the button that opens the car but not one whose name starts with 'Open
  // navigation'.
  await press(/^Open (?!navigation)/);
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await press('Delete listing');
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));
  // The declined dialog must leave the listing on the server.
  expect(listingsIn(devServer.state).has(car.id)).toBe(true);
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await press('Delete listing');
  // The search for the deleted car's registration is still active, so the returned list is empty.
  await screen.findByText('No vehicles found');
  expect(listingsIn(devServer.state).has(car.id)).toBe(false);
});

test('imports an advert as a draft, and asks for missing details before taking a payment', async () => {
  await login('dealer');
  render(<DealerInventoryScreen />);
  await press('Import options');
  await press('Import Listing');
  const url = 'https://www.autotrader.co.uk/car-details/202601019876543';
  fireEvent.changeText(await screen.findByLabelText('Listing URL'), url);
  await press('Fetch Details');
  fireEvent.changeText(await screen.findByLabelText('REGISTRATION (VRM) *'), 'ab19 xyz');
  await press('Save as Draft');
  await screen.findByText('Listing saved as draft');
  // Found by the normalised registration: 'ab19 xyz' was typed and 'AB19 XYZ' is stored.
  const draft = [...listingsIn(devServer.state).values()].find(({ vrm }) => vrm === 'AB19 XYZ');
  expect(draft).toMatchObject({ status: 'DRAFT', importedFromUrl: url });

  jest.mocked(confirm).mockResolvedValueOnce(true);
  fireEvent.press(screen.getByRole('radio', { name: /^Standard/ }));
  // The draft lacks details, so the press leads to the selling form for this listing instead of a
  // payment.
  await press('Activate for £10');
  await waitFor(() =>
    expect(mockNavigation.navigate).toHaveBeenCalledWith('SellCarFlow', { listingId: draft?.id }),
  );
  expect(screen.queryByText('Listing saved as draft')).toBeNull();
  // The chosen tier is saved, but the listing isn't activated.
  expect(draft).toMatchObject({ status: 'DRAFT', badgeTier: 'STANDARD' });
});

test('staff without the permission can’t change the stock', async () => {
  await login('staff');
  // Staff see the dealership's own car, so the missing buttons below aren't due to an empty list.
  await showOneCar();
  expect(screen.queryByText('Add Vehicle')).toBeNull();
  expect(screen.queryByText('Edit')).toBeNull();
  await press('More options');
  // Waits until the menu is open; before that, the check for a missing 'Delete listing' would pass
  // for the wrong reason.
  await screen.findByText('View listing');
  expect(screen.queryByText('Delete listing')).toBeNull();
  await press(/^Open (?!navigation)/);
  await screen.findByText('Days listed');
  expect(screen.queryByText('Delete listing')).toBeNull();
  expect(screen.queryByText('MARK SOLD')).toBeNull();
});
