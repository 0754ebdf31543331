/*
 * Runs the app against a development server and follows a vehicle's page from opening to reload,
 * offer, comparison and call, and then links that open a vehicle by its slug. The tests change the
 * server's records directly, so the app only learns of a change through its next request.
 * `emitNotificationEvent` makes an open page reload, and `faults` delays or fails requests. Most
 * tests first search for a car and then pass the result to the page, as the app's search would.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import type { ApiListing } from '@/data/listings/apiListing';
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';
import { emitNotificationEvent } from '@/data/notifications/notificationEvents';
import { samplePassword } from '@/dev-server/accounts/sample';
import { auctionsIn } from '@/dev-server/auctions/records';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { offersIn } from '@/dev-server/offers/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { alert } from '@/platform/dialog';
import { openUrl } from '@/platform/openUrl';
import { button, getCurrentRouteName, press, setUpApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/dialog');
jest.mock('@/platform/openUrl', () => ({ openUrl: jest.fn(async () => {}) }));

const app = setUpApp();

describe('VehicleDetailScreen', () => {
  // Takes the first hit among the classifieds, so the search text must lead to the intended car.
  async function findListing(text: string): Promise<CarListing> {
    const response = await fetch(`${app.devServer.origin}/listings?listingType=CLASSIFIED&search=${text}`);
    const { data } = (await response.json()) as { data: ApiListing[] };
    return mapApiListingToCarListing(data[0] as ApiListing);
  }

  const show = (listing: CarListing) =>
    act(async () => navigateToTarget({ name: 'VehicleDetail', params: { listing } }));
  // Counts the pages in the stack that is nested in the first root route.
  const getStackDepth = () => navigationRef.getRootState()?.routes[0]?.state?.routes.length;

  test('shows the details from the search at once, and then the full listing', async () => {
    await app.open('Login');
    const puma = await findListing('Puma');
    const savedListing = listingsIn(app.devServer.state).get(puma.id);
    // The server's record changes after the search, so the old price on the page can only come
    // from the search, and the new one only from the full listing.
    Object.assign(savedListing ?? {}, { status: 'SOLD', price: 14_000 });
    // The delay keeps the full listing away while the first checks run.
    app.devServer.faults.set({ delayMs: 20_000 });
    // Without these two fields, the page must not claim that there is no description before the
    // full listing has arrived.
    await show({ ...puma, description: undefined, features: undefined });

    screen.getByText('£15,495');
    expect(screen.queryByText('No description provided')).toBeNull();

    // Without an argument, `set` lifts the faults.
    app.devServer.faults.set();
    await screen.findByText('SOLD — this vehicle is no longer available');
    screen.getByText('£14,000');
    screen.getByText(/^Our workshop manager's own runabout/);
    button('VEHICLE FEATURES (5)');
  });

  test('replaces all details when another car opens', async () => {
    await app.open('Login');
    await show(await findListing('Puma'));
    press('VEHICLE FEATURES (5)');
    screen.getByText('Keyless Start');
    press('Show extra vehicle specifications');
    screen.getByText('RUNNING COSTS');

    // The depth must stay the same, because the second car replaces the first on the page instead
    // of opening another one above it.
    const before = getStackDepth();
    const other = await findListing('Citigo');
    await show(other);
    expect(getStackDepth()).toBe(before);
    screen.getByText(`${other.year} Skoda Citigo`);
    screen.getByText('0 / 0');
    // The first car's features and the specifications were opened above, so this also shows that
    // the opened sections don't carry over to the next car.
    for (const removedText of ['Keyless Start', 'RUNNING COSTS', 'VIDEOS', /Puma/]) {
      expect(screen.queryByText(removedText)).toBeNull();
    }
  });

  test('keeps the details from the search if the full listing can’t be loaded, and can retry', async () => {
    await app.open('Login');
    const puma = await findListing('Puma');
    // The pattern ends with a slash, so it fails requests for a single listing but not the search,
    // whose path continues with a question mark.
    app.devServer.faults.set({ failPaths: '^GET /listings/' });
    await show({ ...puma, description: undefined });
    await screen.findByText(/^Could not retrieve the complete vehicle information/);
    screen.getByText('£15,495');
    expect(screen.queryByText('No description provided')).toBeNull();

    app.devServer.faults.set();
    press('Retry loading full vehicle information');
    await screen.findByText(/^Our workshop manager's own runabout/);
    expect(screen.queryByText(/^Could not retrieve/)).toBeNull();
  });

  test('a car that was withdrawn since the search is no longer for sale', async () => {
    await app.open('Login');
    const puma = await findListing('Puma');
    // The search result is still at hand, but the server now has no such listing. The page must
    // treat this as a withdrawal, not as a failed load that can be retried.
    listingsIn(app.devServer.state).delete(puma.id);
    await show(puma);
    await screen.findByText('Withdrawn — no longer for sale');
    expect(screen.queryByRole('button', { name: 'MAKE A PRIVATE OFFER' })).toBeNull();
    expect(screen.queryByText(/^Could not retrieve/)).toBeNull();
  });

  test('the finance calculator also updates the monthly payment next to the price', async () => {
    await app.open('Login');
    await show(await findListing('Puma'));
    await screen.findByText('Finance Calculator');
    press('Finance Calculator');
    // The price is £15,495, so 10% is £1,549.50, shown as £1,550, and 50% is £7,747.50, shown as
    // £7,748.
    screen.getByText('10% — £1,550');
    fireEvent.press(screen.getByRole('radio', { name: '50% deposit' }));
    screen.getByText('50% — £7,748');
    screen.getByText('Total Payable: £18,867');
    screen.getByText('Est. £232/mo*');
  });

  test('opens the auction of the same car, or shows an error if it can’t be loaded', async () => {
    await app.open('Login');
    await show(await findListing('Evoque'));
    // Set only after the page was opened, so that the fault meets the request that the banner
    // starts.
    app.devServer.faults.set({ failPaths: '^GET /listings/' });
    // A function, because the banner is looked up again for the second press, after the page may
    // have rendered anew.
    const banner = () => screen.getByText(/^Also in Live Auction — ends /);
    fireEvent.press(banner());
    await waitFor(() =>
      expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Auction unavailable' })),
    );
    // The failed load must leave the user on the page, where the same banner then works as a
    // retry.
    expect(getCurrentRouteName()).toBe('VehicleDetail');

    app.devServer.faults.set();
    fireEvent.press(banner());
    await waitFor(() => expect(getCurrentRouteName()).toBe('LiveAuctionDetailed'));
  });

  test('an open page shows new damage, and hides the phone number after the sale', async () => {
    const { devServer } = app;
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', samplePassword));
    const own = [...listingsIn(devServer.state).values()].find(
      ({ sellerId, status, type }) =>
        sellerId === accountIdOf(devServer, 'seller@velostra.test') &&
        status === 'ACTIVE' &&
        type === 'CLASSIFIED',
    );
    // The damage of a motorcycle shows without a 3D model, so the test needn't scroll.
    const bike = Object.assign(own ?? {}, { vehicleType: 'MOTORCYCLE', damage: [] as object[] });
    // The listing is fetched after the changes to the record, so the page starts as a motorcycle
    // without damage.
    const response = await fetch(`${devServer.origin}/listings/${own?.id}`);
    await show(mapApiListingToCarListing(((await response.json()) as { data: ApiListing }).data));
    await screen.findByText('No damage reported by the seller');
    // `bike` is the server's own record, as `Object.assign` returns its first argument. Writing to
    // it therefore changes what the next request returns.
    bike.damage = [{ id: 'a', part: 'fuel tank', type: 'DENT', size: 'MAJOR', imageUrl: null, coords: {} }];
    act(emitNotificationEvent);
    await screen.findByRole('button', { name: 'View damage: Fuel Tank' });

    await screen.findByRole('button', { name: /^Call / });
    Object.assign(bike, { status: 'SOLD' });
    act(emitNotificationEvent);
    await waitFor(() => expect(screen.queryByRole('button', { name: /^Call / })).toBeNull());
    // Making the vehicle active again brings the phone button back, which the last part of the
    // test needs as its starting point.
    Object.assign(bike, { status: 'ACTIVE' });
    act(emitNotificationEvent);
    await screen.findByRole('button', { name: /^Call / });
    press('Compare this car');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Compare'));
    // No event follows this change, so the button can only disappear if the page reloads when the
    // user comes back to it.
    Object.assign(bike, { status: 'SOLD' });
    await act(async () => app.goBack());
    await waitFor(() => expect(screen.queryByRole('button', { name: /^Call / })).toBeNull());
  });

  test('invites no more offers once an offer is refused because the sale is pending', async () => {
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', samplePassword));
    const puma = await findListing('Puma');
    await show({ ...puma, description: undefined });
    // The full listing has loaded.
    await screen.findByText(/^Our workshop manager's own runabout/);
    press('MAKE A PRIVATE OFFER');
    await waitFor(() => expect(button('Submit Private Offer')).toBeEnabled());
    // No event is sent, so the open form still accepts the offer, and the app learns of the
    // pending sale only from the server's refusal.
    Object.assign(listingsIn(app.devServer.state).get(puma.id) ?? {}, { status: 'OFFER_ACCEPTED' });
    press('Submit Private Offer');
    await screen.findByText('SALE PENDING');
  });

  test('invites no more offers once the seller has accepted another buyer’s offer', async () => {
    // The spy has to be in place before the page starts its timer, because the test later takes
    // the timer's callback from the recorded calls.
    const setIntervalSpy = jest.spyOn(globalThis, 'setInterval');
    const { state } = app.devServer;
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', samplePassword));
    const puma = await findListing('Puma');
    const body = { listingId: puma.id, amount: 15_000 };
    // The offer is made past the app and before the page opens, so the page finds it and shows the
    // button for editing.
    await createApiClient(app.devServer, 'buyer@velostra.test')('/offers', { body });
    await show({ ...puma, description: undefined });
    await screen.findByText(/^Our workshop manager's own runabout/);
    fireEvent.press(await screen.findByRole('button', { name: 'EDIT MY OFFER' }));
    // Both records change before the reload, as they would when the seller accepts another offer:
    // the listing is pending and this buyer's offer is rejected.
    Object.assign(listingsIn(state).get(puma.id) ?? {}, { status: 'OFFER_ACCEPTED' });
    Object.assign(offersIn(state)[0] ?? {}, { status: 'REJECTED' });
    // Runs the callback of the latest 30-second interval by hand, which saves the test the wait.
    const reloadOffer = setIntervalSpy.mock.calls.findLast(([, wait]) => wait === 30_000)?.[0];
    await act(async () => reloadOffer?.());
    await screen.findByText('SALE PENDING');
    // On the page and in the open form.
    expect(screen.getAllByText('Your offer of £15,000 was declined.')).toHaveLength(2);
    setIntervalSpy.mockRestore();
  });

  test('counts as one view if the seller has declined the user’s offer before', async () => {
    const { state } = app.devServer;
    await app.open('Login');
    await act(() => useAuthStore.getState().login('buyer@velostra.test', samplePassword));
    const puma = await findListing('Puma');
    const body = { listingId: puma.id, amount: 15_000 };
    await createApiClient(app.devServer, 'buyer@velostra.test')('/offers', { body });
    Object.assign(offersIn(state)[0] ?? {}, { status: 'REJECTED' });
    const savedListing = listingsIn(state).get(puma.id) as Listing;
    // Destructuring copies the number, so it keeps the count from before the visit while the
    // record goes on counting.
    const { viewCount } = savedListing;
    await show(puma);
    await screen.findByText(/^Your offer of £15,000 was declined/);
    // Once this reload has finished, the server has also counted all earlier requests.
    savedListing.price = 14_000;
    // The changed price is the sign that this reload has arrived, since the page showed the old
    // one until then.
    act(emitNotificationEvent);
    await screen.findByText('£14,000');
    // One view is for opening the page and one for the reload above. A further request caused by
    // the declined offer would make it three.
    expect(savedListing.viewCount).toBe(viewCount + 2);
  });

  test('adds cars from several pages to the same comparison', async () => {
    await app.open('Login');
    // The second Citigo is already in the comparison, so the fourth round still expects min(4, 3)
    // = 3.
    for (const [index, text] of ['Puma', 'Citigo', 'Evoque', 'Citigo'].entries()) {
      await show(await findListing(text));
      press('Compare this car');
      await screen.findByText(`${Math.min(index + 1, 3)} of 3 selected`);
    }
    // A single step back from the comparison leads to the first car, so the cars opened later have
    // left no pages in between.
    await act(async () => app.goBack());
    expect(getCurrentRouteName()).toBe('VehicleDetail');
    screen.getByText(/^\d+ Ford Puma$/);
  });

  test('starts a call at once, and reports it to the dealership if the user is signed in', async () => {
    const { devServer } = app;
    const reports: string[] = [];
    // Keeps the real function under a local name. Inside the mock, the global `fetch` would be the
    // mock itself and call itself without end.
    const { fetch } = globalThis;
    jest.spyOn(globalThis, 'fetch').mockImplementation((url, options) => {
      if (`${url}`.endsWith('/activity/call')) reports.push(`${options?.body}`);
      return fetch(url, options);
    });
    await app.open('Login');
    const puma = await findListing('Puma');
    await show(puma);
    const call = await screen.findByRole('button', { name: /^Call / });
    fireEvent.press(call);
    // The link must hold at least ten digits, with an optional plus and no spaces or other
    // separators.
    expect(openUrl).toHaveBeenLastCalledWith(expect.stringMatching(/^tel:\+?\d{10,}$/));
    // The user isn't signed in yet, so the call opens without a report.
    expect(reports).toEqual([]);

    await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
    await show(puma);
    // The report now fails, which must not keep the call from opening. The failure only ends in a
    // warning, which is silenced here and checked below.
    devServer.faults.set({ failPaths: '/activity/call$' });
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    fireEvent.press(await screen.findByRole('button', { name: /^Call / }));
    // Checked right after the press and without waiting, because the call must not depend on the
    // report's response.
    expect(openUrl).toHaveBeenCalledTimes(2);
    await waitFor(() => expect(reports).toEqual([JSON.stringify({ listingId: puma.id })]));
    await waitFor(() => expect(console.warn).toHaveBeenCalled());
    // Gives `fetch` and `console.warn` back to the tests that follow.
    jest.restoreAllMocks();
  });
});

describe('DeepLinkLoader', () => {
  const openLink = (slug: string) =>
    act(async () => navigateToTarget({ name: 'VehicleDeepLink', params: { slug } }));
  // An auction listing only qualifies if an auction record refers to it, since the link could not
  // open a live auction otherwise.
  const slugOf = (type: 'CLASSIFIED' | 'AUCTION') => {
    const { state } = app.devServer;
    const live = new Set([...auctionsIn(state).values()].map(({ listingId }) => listingId));
    const listing = [...listingsIn(state).values()].find(
      ({ id, type: own, status }) =>
        own === type && status === 'ACTIVE' && (type === 'CLASSIFIED' || live.has(id)),
    );
    return listing?.slug ?? '';
  };

  test.each([
    ['CLASSIFIED', 'VehicleDetail'],
    ['AUCTION', 'LiveAuctionDetailed'],
  ] as const)('a link to a %s listing opens %s, and going back leads to the tabs', async (type, route) => {
    await app.open('Login');
    await openLink(slugOf(type));
    await waitFor(() => expect(getCurrentRouteName()).toBe(route));
    // A single step back reaches the tabs, so the page that resolved the link must not remain
    // below the vehicle.
    await act(async () => app.goBack());
    expect(getCurrentRouteName()).toBe('Home');
  });

  test('waits at most two seconds for open modals to close', async () => {
    await app.open('Login');
    // The queue never reports a visible modal, so the loader can't see one open and close, and
    // only its time limit lets it go on.
    const modalQueueMock = jest
      .spyOn(jest.requireMock('@/ui/modalQueue'), 'useModalQueue')
      .mockReturnValue({ visible: false });
    const startTime = Date.now();
    await openLink(slugOf('CLASSIFIED'));
    // The default timeout of `waitFor` is one second, which would end before the loader's wait of
    // two.
    await waitFor(() => expect(getCurrentRouteName()).toBe('VehicleDetail'), { timeout: 4000 });
    // The limit is slightly below two seconds, to leave room for inaccurate timers.
    expect(Date.now() - startTime).toBeGreaterThan(1900);
    modalQueueMock.mockRestore();
  });

  test('keeps a screen with unsaved input open below the vehicle', async () => {
    await app.open('Login');
    await act(() => useAuthStore.getState().login('seller@velostra.test', samplePassword));
    // The form for editing is opened with a listing that belongs to the signed-in seller.
    const own = [...listingsIn(app.devServer.state).values()].find(
      ({ sellerId, status }) =>
        sellerId === accountIdOf(app.devServer, 'seller@velostra.test') && status === 'ACTIVE',
    );
    await act(async () => navigateToTarget({ name: 'SellCarFlow', params: { listingId: own?.id } }));
    // This edit is what makes the input unsaved. The link must then open the vehicle above the
    // form instead of replacing it.
    fireEvent.changeText(await screen.findByLabelText('LISTING TITLE'), 'One careful owner');
    await openLink(slugOf('CLASSIFIED'));
    await waitFor(() => expect(getCurrentRouteName()).toBe('VehicleDetail'));
    await act(async () => app.goBack());
    expect(getCurrentRouteName()).toBe('SellCarFlow');
  });

  test('only shows "Vehicle not found" if the server returns 404', async () => {
    await app.open('Login');
    // The server fails here but doesn't answer with 404, so the vehicle may well exist, and the
    // page offers another try.
    app.devServer.faults.set({ failPaths: '^GET /listings/' });
    await openLink(slugOf('CLASSIFIED'));
    await screen.findByText('Vehicle unavailable');
    expect(screen.queryByText('Vehicle not found')).toBeNull();
    app.devServer.faults.set();
    press('Try again');
    await waitFor(() => expect(getCurrentRouteName()).toBe('VehicleDetail'));

    // No listing has this slug, so this time the server does return 404.
    await openLink('long-gone');
    await screen.findByText('Vehicle not found');
    press('BACK TO CARS');
    await waitFor(() => expect(getCurrentRouteName()).toBe('Home'));
    // Nothing may remain below the tabs, or going back would return to the link that leads
    // nowhere.
    expect(navigationRef.canGoBack()).toBe(false);
  });
});
