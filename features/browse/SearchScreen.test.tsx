/*
 * Drives the running app from the login page into the search and checks it through labels and card
 * texts. A stand-alone mock replaces the result card, which makes drawing cheap and countable.
 * Tests set faults on the marketplace server to delay or fail requests, and call set() without
 * arguments to lift them. Each test first waits for the "Showing" summary, since the cards can be
 * read only once results are there.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { openSearch } from '@/navigation/openSearch';
import { button, field, press, startApp, type } from '@/scripts/jest/openApp';

/**
 * The mock prefix is required: Jest moves jest.mock above the imports and lets its factory refer
 * only to outside variables named this way.
 */
const mockDrawn = jest.fn();
// A light card that counts how often it's drawn.
jest.mock('./search/results/HorizontalVehicleCard', () => ({
  HorizontalVehicleCard: ({ listing, onPress }: { listing: CarListing; onPress: (id: string) => void }) => {
    mockDrawn();
    return (
      <MockText testID="card" onPress={() => onPress(listing.id)}>
        {[listing.make, listing.model].join(' ')}
      </MockText>
    );
  },
}));

const app = startApp();

async function search(asked?: Parameters<typeof openSearch>[0]) {
  await app.open('Login');
  await act(async () => openSearch(asked));
  await screen.findByText(/^Showing/);
}
/**
 * Asks the server directly for the expected total, so the test doesn't depend on a fixed number of
 * cars.
 */
const listingsOf = async (query: string) => {
  const reply = await fetch(`${app.marketplace.origin}/listings?${query}`);
  return (await reply.json()).pagination as { total: number };
};
/**
 * getAllByTestId throws if there are no cards, so a check with every() can't pass on an empty
 * list.
 */
const cards = () => screen.getAllByTestId('card').map(({ props }) => props.children as string);

test('filters from elsewhere, the count and the cards agree, and all of it can be cleared', async () => {
  await search({ aiFilters: { make: 'BMW', maxPrice: '£30,000' }, aiExplanation: 'Two BMWs stand out.' });
  screen.getByText('Two BMWs stand out.');
  // The make and the maximum price count as one filter each; the explanation isn't counted.
  button('Filters, 2 active');
  expect(cards().every((name) => name.startsWith('BMW'))).toBe(true);

  press('Clear all search filters');
  await screen.findByText('FEATURED LISTINGS');
  button('Filters');
  expect(screen.queryByText('Two BMWs stand out.')).toBeNull();
  expect(cards().every((name) => name.startsWith('BMW'))).toBe(false);
});

test('neither typing nor a sheet draws a card again, and words are searched once the person pauses', async () => {
  await search();
  const before = cards();
  mockDrawn.mockClear();
  const words = 'Search make, model, or keywords...';
  press('Sort cars, currently Newest first');
  press('Close');
  for (const text of ['g', 'go', 'gol', 'golf']) type(words, text);
  // Nothing is awaited since the typing, so the delayed search can't have started yet.
  expect(mockDrawn).not.toHaveBeenCalled();
  expect(cards()).toEqual(before);
  await waitFor(() => expect(new Set(cards())).toEqual(new Set(['Volkswagen Golf'])));
  button('Filters, 1 active');

  press('Clear search');
  fireEvent(field(words), 'submitEditing');
  await waitFor(() => expect(cards()).toEqual(before));
});

test('a page that doesn’t come takes nothing away, and is asked for again', async () => {
  await search();
  press('Next');
  await screen.findByText(/^Page 2 of/);
  const second = cards();

  // The $ limits the fault to the list itself; a path such as /listings/1 doesn't match.
  app.marketplace.faults.set({ failPaths: '^GET /listings$' });
  press('Next');
  await screen.findByText('Loading failed — retry');
  screen.getByText(/^Page 2 of/);
  expect(cards()).toEqual(second);

  app.marketplace.faults.set();
  press('Loading failed — retry');
  // The retry asks for page 3, the one that failed, not for page 2 again.
  await screen.findByText(/^Page 3 of/);
  expect(cards()).not.toEqual(second);
});

test('the old cards stay while a new filter loads, and go when it fails', async () => {
  await search({ make: 'BMW' });
  const before = cards();
  // The long delay holds the request open, so the state in between can be checked.
  app.marketplace.faults.set({ delayMs: 100_000 });
  press('Sort cars, currently Newest first');
  fireEvent.press(screen.getByRole('radio', { name: 'Price: low → high' }));
  await screen.findByText('Loading vehicles…');
  expect(cards()).toEqual(before);

  app.marketplace.faults.set({ failPaths: '^GET /listings$' });
  press('Clear all search filters');
  await screen.findByText('Unable to load vehicles');
  expect(screen.queryByTestId('card')).toBeNull();
  app.marketplace.faults.set();
  press('Try again');
  await screen.findByText('FEATURED LISTINGS');
});

test('the sheet sets a filter, counts it and tells how many vehicles are left', async () => {
  // The query includes vehicleType=CAR because the search starts with cars only. That default
  // isn't part of the two counted filters.
  const { total } = await listingsOf('fuelTypes=ELECTRIC&minSeats=5&vehicleType=CAR');
  await search();
  press('Filters');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Electric' }));
  press('More filters, 0 active');
  press('SEATS, Any');
  fireEvent.press(screen.getByRole('radio', { name: '5+' }));
  button('SEATS, 5+');
  button('More filters, 1 active');
  press('VIEW RESULTS');
  button('Filters, 2 active');
  // With 7 matches this expects "Showing 1–7 of 7 vehicles", with 34 "Showing 1–10 of 34
  // vehicles".
  await screen.findByText(`Showing 1–${Math.min(10, total)} of ${total} vehicles`);
});
