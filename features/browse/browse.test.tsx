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

const mockRender = jest.fn();
// A light card that counts how often it's drawn.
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
// The home screen takes long to draw, and is there only for its own tests.
let mockHome: 'drawn' | 'empty' = 'empty';
jest.mock('./HomeScreen', () => ({
  HomeScreen() {
    const { HomeScreen } = jest.requireActual('./HomeScreen');
    return mockHome === 'drawn' ? <HomeScreen /> : null;
  },
}));
jest.mock('@/platform/showDialog');
// Pressed here only to see that it opens.
jest.mock('@/features/vehicle/VehicleDetailScreen', () => ({ VehicleDetailScreen: () => null }));

const app = setUpApp();

describe('SearchScreen', () => {
  async function search(params?: Parameters<typeof openSearch>[0]) {
    await app.open('Login');
    await act(async () => openSearch(params));
    await screen.findByText(/^Showing/);
  }
  const fetchPagination = async (query: string) => {
    const response = await fetch(`${app.devServer.origin}/listings?${query}`);
    return (await response.json()).pagination as { total: number };
  };
  const cards = () => screen.getAllByTestId('card').map(({ props }) => props.children as string);

  test('filters from elsewhere, the count and the cards agree, and all of it can be cleared', async () => {
    await search({ aiFilters: { make: 'BMW', maxPrice: '£30,000' }, aiExplanation: 'Two BMWs stand out.' });
    screen.getByText('Two BMWs stand out.');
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
    mockRender.mockClear();
    const searchLabel = 'Search make, model, or keywords...';
    press('Sort cars, currently Newest first');
    press('Close');
    for (const text of ['g', 'go', 'gol', 'golf']) type(searchLabel, text);
    expect(mockRender).not.toHaveBeenCalled();
    expect(cards()).toEqual(before);
    await waitFor(() => expect(new Set(cards())).toEqual(new Set(['Volkswagen Golf'])));
    button('Filters, 1 active');

    press('Clear search');
    fireEvent(field(searchLabel), 'submitEditing');
    await waitFor(() => expect(cards()).toEqual(before));
  });

  test('the assistant’s explanation stays above the vehicles that it describes, and above no others', async () => {
    await search({ aiFilters: { make: 'BMW' }, aiExplanation: 'Two BMWs stand out.' });
    press('Sort cars, currently Newest first');
    fireEvent.press(screen.getByRole('radio', { name: 'Price: low → high' }));
    button('Sort cars, currently Price: low → high');
    screen.getByText('Two BMWs stand out.');
    type('Search make, model, or keywords...', 'golf');
    await waitFor(() => expect(screen.queryByText('Two BMWs stand out.')).toBeNull());
  });

  test('a motorbike that was typed among the cars is found among all vehicles', async () => {
    await search();
    type('Search make, model, or keywords...', 'BMW R 1250 GS');
    await screen.findByText('Only cars were searched.');
    press('Search all vehicles');
    await screen.findByText(/^Showing/);
    expect(cards().some((name) => name.includes('R 1250 GS'))).toBe(true);

    type('Search make, model, or keywords...', 'no such vehicle');
    await screen.findByText('Clear filters');
  });

  test('a page that doesn’t come takes nothing away, and is asked for again', async () => {
    await search();
    press('Next');
    await screen.findByText(/^Page 2 of/);
    const second = cards();

    app.devServer.faults.set({ failPaths: '^GET /listings$' });
    press('Next');
    await screen.findByText('Loading failed — retry');
    screen.getByText(/^Page 2 of/);
    expect(cards()).toEqual(second);

    app.devServer.faults.set();
    press('Loading failed — retry');
    await screen.findByText(/^Page 3 of/);
    expect(cards()).not.toEqual(second);
  });

  test('the same search opened once more begins at its first page', async () => {
    await search({ make: 'Ford' });
    const first = cards();
    press('Next');
    await screen.findByText(/^Page 2 of/);
    await act(async () => openSearch({ make: 'Ford' }));
    await screen.findByText(/^Page 1 of/);
    expect(cards()).toEqual(first);
  });

  test('the old cards stay while a new filter loads, and go when it fails', async () => {
    await search({ make: 'BMW' });
    const before = cards();
    app.devServer.faults.set({ delayMs: 100_000 });
    press('Sort cars, currently Newest first');
    fireEvent.press(screen.getByRole('radio', { name: 'Price: low → high' }));
    await screen.findByText('Loading vehicles…');
    expect(cards()).toEqual(before);

    app.devServer.faults.set({ failPaths: '^GET /listings$' });
    press('Clear all search filters');
    await screen.findByText('Unable to load vehicles');
    expect(screen.queryByTestId('card')).toBeNull();
    app.devServer.faults.set();
    press('Try again');
    await screen.findByText('FEATURED LISTINGS');
  });

  test('the sheet sets a filter, counts it and tells how many vehicles are left', async () => {
    const { total } = await fetchPagination('fuelTypes=ELECTRIC&minSeats=5&vehicleType=CAR');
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
    await screen.findByText(`Showing 1–${Math.min(10, total)} of ${total} vehicles`);
  });
});

describe('HomeScreen', () => {
  beforeEach(() => {
    mockHome = 'drawn';
    jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  });

  afterEach(() => {
    mockHome = 'empty';
  });

  async function openHome(name?: string) {
    await app.open('Login');
    if (name) await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    else await act(async () => navigationRef.goBack());
    await screen.findByText('Featured Listings');
    await waitFor(() => expect(screen.queryAllByText('FEATURED').length).toBeGreaterThan(0));
  }

  test('a guest sees cars, but no auctions; a member sees both', async () => {
    await openHome();
    await screen.findByText('No live auctions right now');
    expect(screen.queryByText('Upcoming Auctions')).toBeNull();

    // Who signs in stays on the page, and has the auctions from then on.
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await screen.findByText(/^\d+ LIVE$/);
    await screen.findByText('Upcoming Auctions');
    await screen.findAllByLabelText('Remove from watchlist');
  });

  test('a car opens, and a shortcut opens the search with its filters alone', async () => {
    await openHome();
    press('Great first cars');
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'Search',
      params: { maxPrice: 8000, maxEngine: 1400, _t: expect.any(Number) },
    });
    act(() => navigationRef.navigate('Tabs', { screen: 'Home' }));
    fireEvent.press(screen.getAllByText(/^\d{4} · /)[0] as ReactTestInstance);
    expect(getCurrentRouteName()).toBe('VehicleDetail');
  });

  test('words become a search; another word takes the answer away', async () => {
    jest.mocked(showDialog).mockResolvedValue('consent');
    await openHome();
    expect(button('Find matching cars')).toBeDisabled();
    type('Search cars using Quillo AI', 'automatic under £8,000');
    press('Find matching cars');
    await screen.findByText('VIEW MATCHING CARS');
    type('Search cars using Quillo AI', 'automatic under £9,000');
    expect(screen.queryByText('VIEW MATCHING CARS')).toBeNull();

    press('Find matching cars');
    await screen.findByText('VIEW MATCHING CARS');
    press('VIEW MATCHING CARS');
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'Search',
      params: {
        aiFilters: { transmissions: 'AUTOMATIC', maxPrice: '9000' },
        aiExplanation: expect.any(String),
      },
    });
  });

  test('what a fault has kept away is owned up to, and comes when the page is shown again', async () => {
    app.devServer.faults.set({ failPaths: '^GET /(auctions|listings)' });
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await waitFor(() => expect(screen.getAllByText('Couldn’t be loaded')).toHaveLength(2));
    app.devServer.faults.set();
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Saved' }));
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Home' }));
    await screen.findByText('Featured Listings');
    await screen.findByText(/^\d+ LIVE$/);
    expect(screen.queryByText('Couldn’t be loaded')).toBeNull();
  });

  test('an auction that has ended is gone once the person comes back', async () => {
    await openHome('buyer');
    const count = Number.parseInt((await screen.findByText(/^\d+ LIVE$/)).props.children, 10);
    const running = [...auctionsIn(app.devServer.state).values()].find(({ status }) => status === 'ACTIVE');
    Object.assign(running as object, { status: 'ENDED' });
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Saved' }));
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Home' }));
    await screen.findByText(`${count - 1} LIVE`);
  });

  test('a failed refresh takes nothing away', async () => {
    await openHome('buyer');
    const badge = (await screen.findByText(/^\d+ LIVE$/)).props.children;
    app.devServer.faults.set({ failPaths: '^GET /(auctions|listings$)' });
    await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
    await waitFor(() => expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(false));
    screen.getByText(badge);
    expect(screen.queryByText('No listings found')).toBeNull();
  });
});

describe('SavedScreen', () => {
  afterEach(() => jest.mocked(showDialog).mockReset());

  async function open(name: string, target: [string, object?]) {
    await app.open('Login');
    await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
    await screen.findAllByRole('tab');
    await act(async () => navigationRef.navigate(...target));
  }

  const pressFirst = (name: string) =>
    fireEvent.press(screen.getAllByRole('button', { name })[0] as ReactTestInstance);

  const openSaved = async () => {
    await open('seller', ['Tabs', { screen: 'Saved' }]);
    await screen.findByText('4 cars saved');
  };

  test('a heart lets a car go, and the list says how many are left', async () => {
    await openSaved();
    pressFirst('Remove from watchlist');
    await screen.findByText('3 cars saved');
    press('Sort saved cars, currently Recently saved');
    press('Sort saved cars, currently Price: low to high');
    press('Switch to list view');
    press('Switch to grid view');
  });

  test('a car opens as it is now, and one that can’t be loaded says so', async () => {
    await openSaved();
    app.devServer.faults.set({ failPaths: '^GET /listings/' });
    pressFirst('View listing');
    await waitFor(() =>
      expect(showDialog).toHaveBeenCalledWith(expect.objectContaining({ title: 'Vehicle unavailable' })),
    );
    expect(getCurrentRouteName()).toBe('Saved');
    app.devServer.faults.set();
    pressFirst('View listing');
    await waitFor(() => expect(getCurrentRouteName()).toBe('VehicleDetail'));
  });

  test('a page that doesn’t come leaves a dealer’s saved cars where they are', async () => {
    await open('rival', ['DealerSaved']);
    await screen.findByText(/^Page 1 of/);
    const count = screen.getAllByRole('button', { name: 'Remove' }).length;
    app.devServer.faults.set({ failPaths: '^GET /watchlist' });
    press('Next');
    await screen.findByText('Try again');
    screen.getByText(/^Page 1 of/);
    expect(screen.getAllByRole('button', { name: 'Remove' })).toHaveLength(count);

    app.devServer.faults.set();
    press('Next');
    await screen.findByText(/^Page 2 of/);
  });

  test('a dealer removes a car that is gone, and its heart with it', async () => {
    await open('dealer', ['DealerSaved']);
    await screen.findByText(/^\d+ saved auctions$/);
    fireEvent.press(screen.getByRole('tab', { name: 'Retail cars' }));
    const count = Number.parseInt((await screen.findByText(/^\d+ saved retail cars$/)).props.children, 10);
    screen.getByText('No longer available');
    const { savedListings } = useWatchlistStore.getState();

    // One was withdrawn, and the other deleted.
    for (const remove of screen.getAllByRole('button', { name: 'Remove' }).slice(0, 2))
      fireEvent.press(remove);
    await waitFor(() => expect(screen.queryByText('No longer available')).toBeNull());
    await screen.findByText(`${count - 2} saved retail cars`);
    await waitFor(() =>
      expect(useWatchlistStore.getState().savedListings).toHaveLength(savedListings.length - 1),
    );
  });
});
