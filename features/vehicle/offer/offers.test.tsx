/*
 * Runs the offer button, form and status note against a development server, with only navigation
 * and dialogs mocked. `Page` does the loading that `useOwnOffer` expects from its page, and
 * exposes its progress through module variables. The tests play the seller or a second device by
 * writing to the server's records, then emit a notification event if the page should learn of it.
 * The server and its state are shared by all tests, so `beforeEach` picks a car for which the
 * buyer has no offers yet.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';
import { getDamage } from '@/data/listings/damageApi';
import { findRawListing } from '@/data/listings/listingsApi';
import { emitNotificationEvent, useNotificationEvent } from '@/data/notifications/notificationEvents';
import { dealershipOf } from '@/dev-server/dealerships/records';
import type { DevServer } from '@/dev-server/devServer';
import { type Listing, listingsIn } from '@/dev-server/listings/records';
import { offersIn } from '@/dev-server/offers/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { alert } from '@/platform/dialog';
import { button, field, press, type } from '@/scripts/jest/openApp';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { OfferButton } from './OfferButton';
import { OfferStatusNote } from './OfferStatusNote';
import { useOwnOffer } from './useOwnOffer';

/**
 * The `mock` prefix lets the hoisted `jest.mock` factory refer to this variable. It is read only
 * when `useNavigation` is called, after it has been set.
 */
const mockNavigation = { navigate: jest.fn(), setParams: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
}));
jest.mock('@/platform/dialog');

const BUYER_EMAIL = 'buyer@velostra.test';

let devServer: DevServer;
let car: Listing;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * The real `fetch`, which the replacements in these tests call and `afterEach` restores.
 */
const { fetch } = globalThis;
beforeEach(() => {
  const existing = [...listingsIn(devServer.state).values()].find(
    ({ id, type, status, price, sellerId }) =>
      type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0 && sellerId && findOwnOffers(id).length === 0,
  );
  // `Object.assign` returns the server's own record, so later writes to `car` change what the
  // server knows. At this price the form allows £7,000 to £10,000 and suggests £9,000. If no
  // listing matches, this throws and the test fails here.
  car = Object.assign(existing as Listing, { price: 10_000 });
  jest.clearAllMocks();
});
afterEach(() => {
  globalThis.fetch = fetch;
  devServer.faults.set();
});

/**
 * Includes offers that have ended. The results are the server's records, so tests can change an
 * offer's status through them.
 */
const findOwnOffers = (id = car.id) =>
  offersIn(devServer.state).filter(
    ({ listingId, buyerId }) => listingId === id && buyerId === accountIdOf(devServer, BUYER_EMAIL),
  );

/** The server receives the next request with this method, but its response is lost or replaced. */
function loseNextResponse(method: string, replacement?: Response) {
  globalThis.fetch = async (...request) => {
    const response = await fetch(...request);
    // Requests with another method pass through, and the replacement stays in place for the next
    // one.
    if (request[1]?.method !== method) return response;
    // Restored before the response is lost, so a retry or a follow-up request works normally.
    globalThis.fetch = fetch;
    if (replacement) return replacement;
    throw new Error('Network request failed');
  };
}

/**
 * `Page` sets this at every render, so a value left by an earlier test is overwritten as soon as
 * the next page renders.
 */
let isPageLoaded = false;
/** The mileage and the number of damage records that the page shows. */
let shownDetails: unknown;
/**
 * `setParams` is a mock, so `makeOffer` stays true here even after the hook has reset it.
 */
function Page({ vehicle, makeOffer }: { vehicle: CarListing; makeOffer: boolean }) {
  const record = useLoad(() => findRawListing(vehicle.id));
  const damage = useLoad(() => getDamage(vehicle.id));
  useNotificationEvent(joinLoads(record, damage).reload);
  const offer = useOwnOffer({ vehicle, record, damage, makeOffer });
  isPageLoaded = offer.isKnown && !record.loading && !damage.loading;
  shownDetails = [record.data?.mileage, damage.data?.length];
  return (
    <>
      <OfferStatusNote offer={offer} />
      <OfferButton vehicle={vehicle} offer={offer} />
    </>
  );
}

async function renderPage({ makeOffer = false, as = BUYER_EMAIL, seller = '' } = {}) {
  await useAuthStore.getState().login(as, 'velostra');
  // `vehicle` is a copy from this moment. Later changes to `car` reach the page only through
  // `record` and `damage`.
  const { data } = await createApiClient(devServer, as)(`/listings/${car.id}`);
  // Changes the seller only in the page's data. On the server, the listing keeps its real one.
  if (seller) data.seller.id = accountIdOf(devServer, seller);
  render(<Page vehicle={mapApiListingToCarListing(data)} makeOffer={makeOffer} />);
}
/**
 * Tests that act before everything has loaded call `renderPage` instead.
 */
async function openPage(options?: Parameters<typeof renderPage>[0]) {
  await renderPage(options);
  await waitFor(() => expect(isPageLoaded).toBe(true));
}

const findText = (status: string) => screen.findByText(status);

test('sends the amount in the field, but none outside the range', async () => {
  await openPage();
  press('MAKE A PRIVATE OFFER');
  expect(field('Your offer amount').props.value).toBe('9000');
  // 6999 and 10001 are just outside the limits. The input must stay as typed instead of being
  // corrected.
  for (const input of ['', '6999', '10001', '95']) {
    type('Your offer amount', input);
    press('Submit Private Offer');
    expect(screen.getByRole('alert')).toHaveTextContent('Range: £7,000 – £10,000');
    expect(field('Your offer amount').props.value).toBe(input);
  }
  // The field still holds 95. Adding 500 gives 595, which is below the range, so the result is its
  // lower limit.
  press('Increase offer by £500');
  expect(field('Your offer amount').props.value).toBe('7000');
  type('Your offer amount', '£8,765');
  type('Optional message to seller', '  Cash on Saturday ');
  press('Submit Private Offer');
  await findText('Offer Sent!');
  // `toMatchObject` also compares the length of the array, so this proves that there is exactly
  // one offer.
  expect(findOwnOffers()).toMatchObject([{ amount: 8765, message: 'Cash on Saturday', status: 'PENDING' }]);

  fireEvent.press(screen.getByText('Close'));
  press('EDIT MY OFFER');
  expect(field('Your offer amount').props.value).toBe('8765');
  type('Optional message to seller', '');
  press('Update Offer');
  await findText('Offer Updated!');
  expect(findOwnOffers()).toMatchObject([{ amount: 8765, message: null }]);
});

test.each([
  ['lost', () => undefined],
  ['empty', () => new Response('{"success":true}')],
])('finds an offer whose response was %s, and creates no second one', async (_, createResponse) => {
  await openPage();
  press('MAKE A PRIVATE OFFER');
  // In both cases the server has saved the offer. Only the answer is missing, or lacks the offer's
  // data.
  loseNextResponse('POST', createResponse());
  press('Submit Private Offer');
  await findText('Offer Sent!');
  expect(alert).not.toHaveBeenCalled();
  expect(findOwnOffers()).toHaveLength(1);
});

test('keeps the input if the result is unknown, and finds the offer at the second attempt', async () => {
  await openPage();
  press('MAKE A PRIVATE OFFER');
  type('Your offer amount', '8100');
  loseNextResponse('POST');
  // With this path failing as well, the app can't look up whether the offer was saved.
  devServer.faults.set({ failPaths: '/offers/my' });
  press('Submit Private Offer');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Connection problem' })),
  );
  expect(field('Your offer amount').props.value).toBe('8100');

  devServer.faults.set();
  await waitFor(() => expect(button('Submit Private Offer')).toBeEnabled());
  press('Submit Private Offer');
  await findText('Offer Sent!');
  // The offer comes from the first attempt. A second one would make this array too long.
  expect(findOwnOffers()).toMatchObject([{ amount: 8100 }]);
});

test('doesn’t report a rejected change as sent, although the offer still exists', async () => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 8000 } });
  await openPage({ makeOffer: true });
  await waitFor(() => expect(field('Your offer amount').props.value).toBe('8000'));
  expect(mockNavigation.setParams).toHaveBeenCalledWith({ makeOffer: false });
  // No event is emitted, so the open form still offers the change and the server has to reject it.
  car.status = 'SOLD';
  press('Update Offer');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith({
      title: 'Offer Failed',
      message: expect.stringMatching(/no longer/),
    }),
  );
  expect(screen.queryByText('Offer Updated!')).toBeNull();
});

test.each([
  ['declines', 'REJECTED'],
  ['changes the listing', 'CANCELLED'],
  ['accepts', 'ACCEPTED'],
] as const)('keeps the input of the open form when the seller %s', async (_, status) => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 7300 } });
  await openPage();
  press('EDIT MY OFFER');
  type('Optional message to seller', 'Cash on Saturday');
  // Stands for the seller's response. The event below makes the hook reload the offer.
  Object.assign(findOwnOffers()[0] ?? {}, { status });
  act(emitNotificationEvent);
  // The status note and the open form can both show this text, hence `findAllByText`.
  await screen.findAllByText(/^(🎉 )?Your offer (of £7,300 was|has ended)/);
  // An offer that is no longer pending gives a draft with the suggested 9000, so this fails if the
  // form takes over the new draft.
  expect(field('Your offer amount').props.value).toBe('7300');
  expect(field('Optional message to seller').props.value).toBe('Cash on Saturday');

  if (status === 'ACCEPTED') {
    expect(screen.queryByText(/Submit Private Offer|Update Offer/)).toBeNull();
    press('See My Offers');
    expect(mockNavigation.navigate).toHaveBeenCalledWith('BuyerOffers');
    expect(findOwnOffers()).toHaveLength(1);
  } else {
    press('Submit Private Offer');
    await findText('Offer Sent!');
    // The ended offer remains in the list beside the new one.
    expect(findOwnOffers().find((offer) => offer.status === 'PENDING')).toMatchObject({ amount: 7300 });
  }
});

const dent = {
  ...{ id: 'a', part: 'rear-bumper', type: 'DENT', size: 'MAJOR', imageUrl: null },
  coords: { x: 50, y: 50, view: 'REAR' },
};
const expectChangedAlert = () =>
  waitFor(() =>
    expect(alert).toHaveBeenCalledWith(
      expect.objectContaining({ message: expect.stringMatching(/^The seller has changed this listing/) }),
    ),
  );

test.each([
  ['a higher mileage', { mileage: 146_664 }, [146_664, 0]],
  ['a dent', { damage: [dent] }, [46_664, 1]],
])(
  'asks the buyer to check the listing again if the seller reports %s while the form is open',
  async (_, change, expectedDetails) => {
    Object.assign(car, { mileage: 46_664, damage: [] });
    await openPage();
    press('MAKE A PRIVATE OFFER');
    type('Optional message to seller', 'Cash on Saturday');
    Object.assign(car, change);
    act(emitNotificationEvent);
    // Waits until the page itself shows the change. The form must still compare with what was seen
    // when it opened, not with the reloaded details.
    await waitFor(() => expect(shownDetails).toEqual(expectedDetails));
    press('Submit Private Offer');
    await waitFor(() =>
      expect(alert).toHaveBeenCalledWith({
        title: 'Offer Failed',
        message: 'The seller has changed this listing. Check it again before you send your offer.',
      }),
    );
    expect(findOwnOffers()).toEqual([]);

    // The alert has told the buyer about the change, and the hook now treats the new details as
    // seen. So the same input goes through at the second attempt.
    await waitFor(() => expect(button('Submit Private Offer')).toBeEnabled());
    press('Submit Private Offer');
    await findText('Offer Sent!');
    expect(findOwnOffers()).toMatchObject([{ amount: 9000, message: 'Cash on Saturday' }]);
  },
);

test('compares with the mileage from the search if the form opened before the page had loaded', async () => {
  car.mileage = 46_664;
  await renderPage();
  press('MAKE A PRIVATE OFFER');
  // The full listing may now load with 146,664. The hook doesn't accept it as seen, because
  // `vehicle` showed 46,664.
  car.mileage = 146_664;
  await waitFor(() => expect(isPageLoaded).toBe(true));
  press('Submit Private Offer');
  await expectChangedAlert();
  expect(findOwnOffers()).toEqual([]);
});

test.each([
  ['a write-off', { writeOffCategory: 'CAT_S' }, {}],
  ['a dent', { damage: [dent] }, {}],
  ['a write-off of a car without mileage', { writeOffCategory: 'CAT_S' }, { mileage: undefined }],
])(
  'notices %s reported later, even if the form opened before the page had loaded',
  async (_, change, before) => {
    // `before` comes last, so it can remove the mileage. Without one on either side, the loaded
    // listing must still count as seen: comparing only the mileage would miss the write-off.
    Object.assign(car, { writeOffCategory: null, damage: [] }, before);
    await renderPage();
    press('MAKE A PRIVATE OFFER');
    await waitFor(() => expect(isPageLoaded).toBe(true));
    // The page isn't told, so only the check made on sending can notice this.
    Object.assign(car, change);
    press('Submit Private Offer');
    await expectChangedAlert();
    expect(findOwnOffers()).toEqual([]);
  },
);

test('notices damage reported later, even if the form opened before the damage had loaded', async () => {
  car.damage = [];
  // The promise below replaces this function at once, because its executor runs synchronously.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  globalThis.fetch = async (...request) => {
    if (String(request[0]).includes('/damage/')) await released;
    return fetch(...request);
  };
  await renderPage({ makeOffer: true });
  // The form opens by itself while the damage request is still held back.
  await screen.findByText('Submit Private Offer');
  release();
  await waitFor(() => expect(isPageLoaded).toBe(true));
  // The empty list that loaded first already counts as seen, so the list with the dent must not
  // replace it.
  Object.assign(car, { damage: [dent] });
  act(emitNotificationEvent);
  await waitFor(() => expect(shownDetails).toEqual([car.mileage, 1]));
  press('Submit Private Offer');
  await expectChangedAlert();
  expect(findOwnOffers()).toEqual([]);
});

test('doesn’t suggest a new offer for a sold car', async () => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 8000 } });
  Object.assign(findOwnOffers()[0] ?? {}, { status: 'REJECTED' });
  car.status = 'SOLD';
  await openPage();
  // A string must match the whole text, so an added invitation to make a new offer would fail
  // here.
  screen.getByText('Your offer of £8,000 was declined.');
});

test('changing only the message keeps a price that was changed on another device', async () => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 8000 } });
  await openPage();
  press('EDIT MY OFFER');
  type('Optional message to seller', 'Cash on Saturday');
  const [offer] = findOwnOffers();
  // Plays the second device. The page gets no event, so its form still holds 8000.
  await createApiClient(devServer, BUYER_EMAIL)(`/offers/${offer?.id}/amend`, {
    method: 'PATCH',
    body: { amount: 7500 },
  });
  press('Update Offer');
  await waitFor(() => expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Offer Failed' })));
  expect(findOwnOffers()).toMatchObject([{ amount: 7500, message: null }]);

  // The reload after the failed attempt updates the amount, which the user hasn't edited. The
  // typed message stays.
  await waitFor(() => expect(field('Your offer amount').props.value).toBe('7500'));
  await waitFor(() => expect(button('Update Offer')).toBeEnabled());
  press('Update Offer');
  await findText('Offer Updated!');
  expect(findOwnOffers()).toMatchObject([{ amount: 7500, message: 'Cash on Saturday' }]);
});

test('keeps what was typed before the user’s offer had loaded, and then shows the state of that offer', async () => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 8000 } });
  Object.assign(findOwnOffers()[0] ?? {}, { status: 'COUNTERED', lastCounteredBy: 'SELLER' });
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  globalThis.fetch = async (...request) => {
    // Holds back only the request for the user's offer, so the button below still invites a new
    // one.
    if (String(request[0]).includes('/offers/my/')) await released;
    return fetch(...request);
  };
  await renderPage({ makeOffer: true });
  press('MAKE A PRIVATE OFFER');
  type('Your offer amount', '8765');
  type('Optional message to seller', 'Cash on Saturday');
  release();
  await screen.findByText('See My Offers');
  expect(field('Your offer amount').props.value).toBe('8765');
  expect(field('Optional message to seller').props.value).toBe('Cash on Saturday');
  // `makeOffer` would normally lead to My Offers for a countered offer, but not once the user has
  // opened the form.
  expect(mockNavigation.navigate).not.toHaveBeenCalled();
});

test('while a change is being sent, the amount is locked and the form can’t be closed', async () => {
  await createApiClient(devServer, BUYER_EMAIL)('/offers', { body: { listingId: car.id, amount: 8000 } });
  await openPage();
  press('EDIT MY OFFER');
  type('Your offer amount', '8100');
  press('Update Offer');
  // The change is still being sent, so this input and the two presses below must have no effect.
  type('Your offer amount', '9160');
  press('Increase offer by £500');
  expect(field('Your offer amount').props.value).toBe('8100');
  press('Close');
  await findText('Offer Updated!');
  screen.getByText(/your offer of £8,100 to/);
  expect(findOwnOffers()).toMatchObject([{ amount: 8100 }]);
});

test('suggests an amount again after the form was closed with an empty one', async () => {
  await openPage();
  press('MAKE A PRIVATE OFFER');
  type('Your offer amount', '');
  press('Close');
  press('MAKE A PRIVATE OFFER');
  // An empty amount isn't remembered, so the suggestion is again £9,000 for a price of £10,000.
  expect(field('Your offer amount').props.value).toBe('9000');
});

test.each([
  ['the seller', BUYER_EMAIL, BUYER_EMAIL, 'This is your own vehicle'],
  ['the seller’s staff', 'staff@velostra.test', 'dealer@velostra.test', 'This is your own vehicle'],
  ['staff without permission for offers', 'staff@velostra.test', BUYER_EMAIL, 'View-only access'],
])('tells %s that they can’t make an offer', async (_, as, seller, title) => {
  await openPage({ makeOffer: true, as, seller });
  // The parameter is reset although no form opens.
  await waitFor(() => expect(mockNavigation.setParams).toHaveBeenCalledWith({ makeOffer: false }));
  expect(screen.queryByText('Make a Private Offer')).toBeNull();
  press('MAKE A PRIVATE OFFER');
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title }));
  expect(screen.queryByText('Make a Private Offer')).toBeNull();
});

test('says that an offer is in the dealership’s name, but only to staff', async () => {
  const staff = 'bookkeeper@velostra.test';
  const id = accountIdOf(devServer, staff);
  const member = dealershipOf(devServer.state, id)?.staff.find(({ userId }) => userId === id);
  // Gives this member a role that may make offers.
  Object.assign(member ?? {}, { role: 'ADMIN' });
  await openPage({ as: staff, seller: BUYER_EMAIL });
  press('MAKE A PRIVATE OFFER');
  screen.getByText(/in your dealership’s name/);
  screen.unmount();
  await openPage();
  press('MAKE A PRIVATE OFFER');
  // Allows a single sentence up to the end of the text, so the addition for staff would not match.
  screen.getByText(/^Submit a custom purchase offer to [^.]*\.$/);
});

test('opens My Offers to respond to a counter', async () => {
  const { data } = await createApiClient(devServer, BUYER_EMAIL)('/offers', {
    body: { listingId: car.id, amount: 8000 },
  });
  Object.assign(findOwnOffers()[0] ?? {}, { status: 'COUNTERED', lastCounteredBy: 'SELLER', id: data.id });
  await openPage({ makeOffer: true });
  await waitFor(() => expect(mockNavigation.navigate).toHaveBeenCalledWith('BuyerOffers'));
  press('MANAGE COUNTER');
  fireEvent.press(screen.getByRole('button', { name: /countered your offer/ }));
  // One call comes from `makeOffer`, one from the button and one from the status note.
  expect(mockNavigation.navigate).toHaveBeenCalledTimes(3);
});
