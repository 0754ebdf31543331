/*
 * Tests searching, the home page and saved cars by running the app against a development server.
 * Each group has a helper that opens the login page, signs in or moves on, and waits until the
 * first content is there; after that, tests act through labels and read what is shown. They share
 * the app object, whose faults delay or fail requests until set() is called without arguments.
 * Some tests also read or change the server's records and the app's stores directly. The mocks for
 * the card, home page and dialog must be in the right state before the app draws them.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo, Text as MockText, RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import type { CarListing } from '@/data/listings/carListing';
import { useWatchlistStore } from '@/data/watchlist/watchlistStore';
import { auctionsIn } from '@/dev-server/auctions/records';
import { openSearch } from '@/navigation/openSearch';
import { showDialog } from '@/platform/showDialog';
import { button, field, getCurrentRouteName, press, setUpApp, type } from '@/scripts/jest/openApp';

/**
 * Jest moves jest.mock calls to the top and lets their factories use outside variables only if the
 * name starts with mock. The function is called when a card renders, by which time it has been
 * assigned.
 */
const mockRender = jest.fn();
// Counts renders, and is faster than the real card.
jest.mock('./search/results/HorizontalVehicleCard', () => ({
  HorizontalVehicleCard: ({ listing, onPress }: { listing: CarListing; onPress: (id: string) => void }) => {
    mockRender();
    return (
      <MockText testID="card" onPress={() => onPress(listing.id)}>
        {[listing.make, listing.model].join(' ')}
      </MockText>
    );
  },
}));
// The home screen renders slowly, so only its own tests show it.
let mockHome: 'drawn' | 'empty' = 'empty';
jest.mock('./HomeScreen', () => ({
  HomeScreen() {
    // The real screen is required while rendering, not in the factory. The module registry returns
    // the same component each time, so React keeps its state between renders.
    const { HomeScreen } = jest.requireActual('./HomeScreen');
    // The variable is read on each render, so a beforeEach can switch the real screen on before
    // the app opens.
    return mockHome === 'drawn' ? <HomeScreen /> : null;
  },
}));
// No real dialog opens. A test sets the person's answer with mockResolvedValue, or checks what the
// dialog was asked to show.
jest.mock('@/platform/showDialog');
// The tests only check that `VehicleDetailScreen` opens.
jest.mock('@/features/vehicle/VehicleDetailScreen', () => ({ VehicleDetailScreen: () => null }));

const app = setUpApp();

describe('SearchScreen', () => {
  // Waits for the "Showing" summary because it appears only when results are there and no search
  // is running.
  async function search(params?: Parameters<typeof openSearch>[0]) {
    await app.open('Login');
    await act(async () => openSearch(params));
    await screen.findByText(/^Showing/);
  }
  // Gets the expected total from the server itself, so changed test data doesn't break the
  // comparison.
  const fetchPagination = async (query: string) => {
    const response = await fetch(`${app.devServer.origin}/listings?${query}`);
    return (await response.json()).pagination as { total: number };
  };
  // Returns the names in display order. It throws if there are no cards, so every() can't succeed
  // on an empty list.
  const getCardNames = () => screen.getAllByTestId('card').map(({ props }) => props.children as string);

  test('applies the assistant’s filters to the results, counts them, and clears them', async () => {
    await search({ aiFilters: { make: 'BMW', maxPrice: '£30,000' }, aiExplanation: 'Two BMWs stand out.' });
    screen.getByText('Two BMWs stand out.');
    // Two filters are active, the make and the maximum price; the explanation adds nothing to the
    // count.
    button('Filters, 2 active');
    expect(getCardNames().every((name) => name.startsWith('BMW'))).toBe(true);

    press('Clear all search filters');
    await screen.findByText('FEATURED LISTINGS');
    button('Filters');
    expect(screen.queryByText('Two BMWs stand out.')).toBeNull();
    expect(getCardNames().every((name) => name.startsWith('BMW'))).toBe(false);
  });

  test('typing or opening a sheet doesn’t render the cards again, and a pause starts the search', async () => {
    await search();
    const before = getCardNames();
    // Forgets the renders of the first results, so that only those caused by the sheet and the
    // typing count.
    mockRender.mockClear();
    const searchLabel = 'Search make, model, or keywords...';
    press('Sort cars, currently Newest first');
    press('Close');
    for (const text of ['g', 'go', 'gol', 'golf']) type(searchLabel, text);
    // There is no await since the typing, so the timer that starts the search can't have fired.
    expect(mockRender).not.toHaveBeenCalled();
    expect(getCardNames()).toEqual(before);
    // Several cards can have the same name, so the sets compare which names occur, not how often.
    await waitFor(() => expect(new Set(getCardNames())).toEqual(new Set(['Volkswagen Golf'])));
    button('Filters, 1 active');

    press('Clear search');
    // Submitting searches at once instead of waiting for the pause.
    fireEvent(field(searchLabel), 'submitEditing');
    await waitFor(() => expect(getCardNames()).toEqual(before));
  });

  test('shows the assistant’s explanation until the search text changes', async () => {
    await search({ aiFilters: { make: 'BMW' }, aiExplanation: 'Two BMWs stand out.' });
    press('Sort cars, currently Newest first');
    fireEvent.press(screen.getByRole('radio', { name: 'Price: low → high' }));
    // A new sort order keeps the explanation, which still fits the same cars.
    button('Sort cars, currently Price: low → high');
    screen.getByText('Two BMWs stand out.');
    type('Search make, model, or keywords...', 'golf');
    await waitFor(() => expect(screen.queryByText('Two BMWs stand out.')).toBeNull());

    // As from a link.
    await act(async () => openSearch({ make: 'BMW', aiExplanation: 'Two BMWs stand out.' }));
    // An explanation that comes without aiFilters isn't shown. Waiting for the new cards first
    // matters, as the check for the missing text would also pass before the search had opened.
    await waitFor(() => expect(getCardNames().every((name) => name.startsWith('BMW'))).toBe(true));
    expect(screen.queryByText('Two BMWs stand out.')).toBeNull();
  });

  test('offers to search all vehicles if no car matches', async () => {
    await search();
    // This is a motorcycle, so the search finds nothing while it is limited to cars.
    type('Search make, model, or keywords...', 'BMW R 1250 GS');
    await screen.findByText(/^Only cars were searched/);
    press('Search all vehicles');
    await screen.findByText(/^Showing/);
    expect(getCardNames().some((name) => name.includes('R 1250 GS'))).toBe(true);

    type('Search make, model, or keywords...', 'no such vehicle');
    // All vehicles are being searched by now, so the empty result offers to clear the filters
    // instead of widening the search.
    await screen.findByText('Clear filters');
  });

  test('keeps the current page if the next one fails to load, and retries it', async () => {
    await search();
    press('Next');
    await screen.findByText(/^Page 2 of/);
    const second = getCardNames();

    // The pattern is matched against method and path, and its $ leaves requests for a single
    // listing working.
    app.devServer.faults.set({ failPaths: '^GET /listings$' });
    press('Next');
    await screen.findByText('Loading failed — retry');
    screen.getByText(/^Page 2 of/);
    expect(getCardNames()).toEqual(second);

    app.devServer.faults.set();
    press('Loading failed — retry');
    // The retry repeats the request for page 3, not for the page still on display.
    await screen.findByText(/^Page 3 of/);
    expect(getCardNames()).not.toEqual(second);
  });

  test('opening the same search again starts at the first page', async () => {
    await search({ make: 'Ford' });
    const first = getCardNames();
    press('Next');
    await screen.findByText(/^Page 2 of/);
    // The parameters equal those of the open search, yet it must count as a new one and leave page
    // 2.
    await act(async () => openSearch({ make: 'Ford' }));
    await screen.findByText(/^Page 1 of/);
    expect(getCardNames()).toEqual(first);
  });

  test('keeps the cards while a new filter loads, and removes them if that fails', async () => {
    await search({ make: 'BMW' });
    const before = getCardNames();
    // A delay this long keeps the request unanswered while the old cards are checked.
    app.devServer.faults.set({ delayMs: 100_000 });
    press('Sort cars, currently Newest first');
    fireEvent.press(screen.getByRole('radio', { name: 'Price: low → high' }));
    await screen.findByText('Loading vehicles…');
    expect(getCardNames()).toEqual(before);

    // Replaces the delay with a failure, which the search started by the next press runs into.
    app.devServer.faults.set({ failPaths: '^GET /listings$' });
    press('Clear all search filters');
    await screen.findByText('Unable to load vehicles');
    expect(screen.queryByTestId('card')).toBeNull();
    app.devServer.faults.set();
    press('Try again');
    await screen.findByText('FEATURED LISTINGS');
  });

  test('the sheet sets and counts filters, and shows the number of matches', async () => {
    // Cars are the default vehicle type, so the comparison query has to name it, although the
    // sheet's count leaves it out.
    const { total } = await fetchPagination('fuelTypes=ELECTRIC&minSeats=5&vehicleType=CAR');
    await search();
    press('Filters');
    fireEvent.press(screen.getByRole('checkbox', { name: 'Electric' }));
    // Electric is already chosen but isn't counted here, as this button counts only the filters
    // behind it. The seat filter then raises it to 1.
    press('More filters, 0 active');
    press('SEATS, Any');
    fireEvent.press(screen.getByRole('radio', { name: '5+' }));
    button('SEATS, 5+');
    button('More filters, 1 active');
    press('VIEW RESULTS');
    button('Filters, 2 active');
    // A page holds 10 vehicles: a total of 7 reads "Showing 1–7 of 7 vehicles", a total of 34
    // "Showing 1–10 of 34 vehicles".
    await screen.findByText(`Showing 1–${Math.min(10, total)} of ${total} vehicles`);
  });

  test('doesn’t call a postcode invalid while it is being looked up', async () => {
    await search();
    press('Filters');
    press('More filters, 0 active');
    press('DISTANCE, Any');
    type('YOUR POSTCODE', 'LS1 4DY');
    press('Save');
    await screen.findByText('Using LS1 4DY');
    press('Distance, Any distance');
    // A distance is set with an accepted postcode first, so that the search depends on the
    // postcode changed next.
    fireEvent.press(screen.getByRole('radio', { name: '50 mi' }));
    press('Change postcode');
    type('YOUR POSTCODE', 'QQ1 1AA');
    // Set before saving, so that the lookup of the new postcode is still open when the sheet
    // closes.
    app.devServer.faults.set({ delayMs: 100_000 });
    press('Save');
    press('VIEW RESULTS');
    // Shows that the search is waiting; without this, the missing message would prove nothing.
    await screen.findByText('Loading vehicles…');
    expect(screen.queryByText(/^Enter a valid postcode/)).toBeNull();

    app.devServer.faults.set();
    // Once the delay is lifted, the lookup finishes and the message has to appear.
    await screen.findByText(/^Enter a valid postcode/);
  });
});

describe('HomeScreen', () => {
  // The real home page has to be switched on before openHome starts the app. Reduced motion is
  // reported as on for these tests.
  beforeEach(() => {
    mockHome = 'drawn';
    jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  });

  // Goes back to the empty home page, so the tests after this group don't pay for drawing it.
  afterEach(() => {
    mockHome = 'empty';
  });

  // With a name, it signs in as that test user; without one, it leaves the login page and stays a
  // guest. The heading alone isn't enough to wait for, so it also waits for a badge on a featured
  // car.
  async function openHome(name?: string) {
    await app.open('Login');
    if (name) await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    else await act(async () => navigationRef.goBack());
    await screen.findByText('Featured Listings');
    await waitFor(() => expect(screen.queryAllByText('FEATURED').length).toBeGreaterThan(0));
  }

  test('shows cars to guests, and auctions only to signed-in users', async () => {
    await openHome();
    await screen.findByText('No live auctions right now');
    expect(screen.queryByText('Upcoming Auctions')).toBeNull();

    // After sign-in, the page stays open and loads the auctions.
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await screen.findByText(/^\d+ LIVE$/);
    await screen.findByText('Upcoming Auctions');
    // These hearts show that the user's watchlist has been loaded too, not just the auctions.
    await screen.findAllByLabelText('Remove from watchlist');
  });

  test('opens a car, and a search with only the shortcut’s filters', async () => {
    await openHome();
    press('Great first cars');
    // The value of _t differs from run to run, so only its type is checked.
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'Search',
      params: { maxPrice: 8000, maxEngine: 1400, _t: expect.any(Number) },
    });
    act(() => navigationRef.navigate('Tabs', { screen: 'Home' }));
    // Matches a line that starts with a four-digit year and a dot, such as "2019 · ", and presses
    // the first one.
    fireEvent.press(screen.getAllByText(/^\d{4} · /)[0] as ReactTestInstance);
    expect(getCurrentRouteName()).toBe('VehicleDetail');
  });

  test('turns a text into a search, and clears the result when the text changes', async () => {
    // Answers the consent dialog in advance; the search for matching cars can then go on without a
    // person.
    jest.mocked(showDialog).mockResolvedValue('consent');
    await openHome();
    expect(button('Find matching cars')).toBeDisabled();
    type('Search cars using Quillo AI', 'automatic under £8,000');
    press('Find matching cars');
    await screen.findByText('VIEW MATCHING CARS');
    type('Search cars using Quillo AI', 'automatic under £9,000');
    // Checked right after typing, without waiting: the old result must go at once, as it no longer
    // belongs to the text.
    expect(screen.queryByText('VIEW MATCHING CARS')).toBeNull();

    press('Find matching cars');
    await screen.findByText('VIEW MATCHING CARS');
    press('VIEW MATCHING CARS');
    // The price is 9000, from the second text, which shows that the first result wasn't reused.
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'Search',
      params: {
        aiFilters: { transmissions: 'AUTOMATIC', maxPrice: '9000' },
        aiExplanation: expect.any(String),
      },
    });
  });

  test('shows which sections failed, and reloads them when the page is shown again', async () => {
    // Without a $ at the end, this also fails longer paths that begin with /auctions or /listings.
    // Both sections of the page fail, hence the two messages expected below.
    app.devServer.faults.set({ failPaths: '^GET /(auctions|listings)' });
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await waitFor(() => expect(screen.getAllByText('Couldn’t be loaded')).toHaveLength(2));
    app.devServer.faults.set();
    // Leaving for another tab and coming back is what makes the home page load again; nothing is
    // pressed to retry.
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Saved' }));
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Home' }));
    await screen.findByText('Featured Listings');
    await screen.findByText(/^\d+ LIVE$/);
    expect(screen.queryByText('Couldn’t be loaded')).toBeNull();
  });

  test('removes an auction that has ended when the user returns', async () => {
    await openHome('buyer');
    // The badge's text is a single string such as "12 LIVE", from which parseInt takes 12.
    const count = Number.parseInt((await screen.findByText(/^\d+ LIVE$/)).props.children, 10);
    const liveAuction = [...auctionsIn(app.devServer.state).values()].find(
      ({ status }) => status === 'ACTIVE',
    );
    // Changes the server's own record, so the app learns of it only with its next request. If no
    // auction were active, Object.assign would throw on undefined and the test would fail here.
    Object.assign(liveAuction as object, { status: 'ENDED' });
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Saved' }));
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Home' }));
    await screen.findByText(`${count - 1} LIVE`);
  });

  test('keeps its contents if a refresh fails', async () => {
    await openHome('buyer');
    const badge = (await screen.findByText(/^\d+ LIVE$/)).props.children;
    // The $ belongs to listings only: every path starting with /auctions fails, but just the list
    // itself for /listings.
    app.devServer.faults.set({ failPaths: '^GET /(auctions|listings$)' });
    // Calls the handler directly in place of the pull gesture.
    await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
    // Waits for the refresh to end, since the contents would be there in any case while it was
    // still running.
    await waitFor(() => expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(false));
    screen.getByText(badge);
    expect(screen.queryByText('No listings found')).toBeNull();
  });
});

describe('SavedScreen', () => {
  // Clears recorded calls as well as prepared answers, so a dialog from one test can't satisfy the
  // check in the next.
  afterEach(() => jest.mocked(showDialog).mockReset());

  // The tabs must be on screen before navigating, because the targets are reached only after
  // sign-in has finished.
  async function open(name: string, target: [string, object?]) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await screen.findAllByRole('tab');
    await act(async () => navigationRef.navigate(...target));
  }

  // Each car has a button with the same label, so the first match is taken.
  const pressFirst = (name: string) =>
    fireEvent.press(screen.getAllByRole('button', { name })[0] as ReactTestInstance);

  const openSaved = async () => {
    await open('seller', ['Tabs', { screen: 'Saved' }]);
    await screen.findByText('4 cars saved');
  };

  test('removes a car with its heart, and updates the count', async () => {
    await openSaved();
    pressFirst('Remove from watchlist');
    await screen.findByText('3 cars saved');
    // Each press doubles as a check: the button is found only by the label that the previous press
    // should have produced.
    press('Sort saved cars, currently Recently saved');
    press('Sort saved cars, currently Price: low to high');
    press('Switch to list view');
    press('Switch to grid view');
  });

  test('opens the car’s current data, or shows that it can’t be loaded', async () => {
    await openSaved();
    // The slash at the end limits the failure to single listings, so the saved cars stay while
    // opening one of them fails.
    app.devServer.faults.set({ failPaths: '^GET /listings/' });
    pressFirst('View listing');
    await waitFor(() =>
      expect(showDialog).toHaveBeenCalledWith(expect.objectContaining({ title: 'Vehicle unavailable' })),
    );
    // A failed load must not navigate; the second attempt, with the fault lifted, does.
    expect(getCurrentRouteName()).toBe('Saved');
    app.devServer.faults.set();
    pressFirst('View listing');
    await waitFor(() => expect(getCurrentRouteName()).toBe('VehicleDetail'));
  });

  test('keeps a dealer’s saved cars if the next page fails to load', async () => {
    await open('rival', ['DealerSaved']);
    await screen.findByText(/^Page 1 of/);
    // Counting the Remove buttons counts the cars on the page.
    const count = screen.getAllByRole('button', { name: 'Remove' }).length;
    app.devServer.faults.set({ failPaths: '^GET /watchlist' });
    press('Next');
    await screen.findByText('Try again');
    screen.getByText(/^Page 1 of/);
    expect(screen.getAllByRole('button', { name: 'Remove' })).toHaveLength(count);

    app.devServer.faults.set();
    // Next has to work again after the failure, and leads to page 2, since the page number never
    // moved on.
    press('Next');
    await screen.findByText(/^Page 2 of/);
  });

  test('a dealer can remove cars that are no longer available, which updates their hearts', async () => {
    await open('dealer', ['DealerSaved']);
    await screen.findByText(/^\d+ saved auctions$/);
    fireEvent.press(screen.getByRole('tab', { name: 'Retail cars' }));
    // Read from a text such as "12 saved retail cars", so the test doesn't rely on a fixed number.
    const count = Number.parseInt((await screen.findByText(/^\d+ saved retail cars$/)).props.children, 10);
    screen.getByText('No longer available');
    // Keeps the hearts' state from before the removal for the comparison at the end.
    const { savedListings } = useWatchlistStore.getState();

    // One of these two cars was withdrawn, the other deleted.
    for (const remove of screen.getAllByRole('button', { name: 'Remove' }).slice(0, 2))
      fireEvent.press(remove);
    await waitFor(() => expect(screen.queryByText('No longer available')).toBeNull());
    // Both removals count here, while the store's list below shrinks by one, because only one of
    // the two cars was in it.
    await screen.findByText(`${count - 2} saved retail cars`);
    await waitFor(() =>
      expect(useWatchlistStore.getState().savedListings).toHaveLength(savedListings.length - 1),
    );
  });
});
