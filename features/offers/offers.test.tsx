/*
 * Drives the offer pages of the whole app against its dev server, with the dialogs mocked. The app
 * shows one user at a time, while API clients act for the other person or for a second device.
 * Tests take records straight from the server's state and look at them again later, to see what
 * was saved and not just what the page says. `findCarWithoutOffers` comes first in each test,
 * since it clears the offers that would otherwise appear on the pages.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigateToTarget, navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { emitNotificationEvent } from '@/data/notifications/notificationEvents';
import { deliveryRequestsIn } from '@/dev-server/deliveries/records';
import { listingsIn } from '@/dev-server/listings/records';
import { offersIn } from '@/dev-server/offers/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { type DialogConfig, showDialog } from '@/platform/showDialog';
import {
  button,
  field,
  getCurrentRouteName,
  press,
  pressEnter,
  setUpApp,
  type,
} from '@/scripts/jest/openApp';

// With the dialog mocked, each test decides which option is chosen and can read the texts that
// would have been shown.
jest.mock('@/platform/showDialog');

const app = setUpApp();

/** Signs in as another user, and opens a page. */
async function openAs(name: string, route: 'SellerOffers' | 'BuyerOffers') {
  // The previous user is logged out first, and the home page has to appear before `navigate` is
  // called, so that the page opens within the new session.
  await act(() => useAuthStore.getState().logout());
  await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate(route));
}

const getDialogTexts = () =>
  jest.mocked(showDialog).mock.calls.map(([{ title, message }]) => `${title}: ${message}`);

/** Confirms any dialog. */
const chooseLastOption = async ({ options }: DialogConfig<unknown>) => options.at(-1)?.value;

/** Presses a button and cancels its dialog. Later dialogs are confirmed. */
async function cancelThenConfirm(name: string) {
  // Clearing the earlier calls makes the count of 1 below refer to this dialog alone.
  const dialog = jest.mocked(showDialog).mockClear().mockImplementation(chooseLastOption);
  // The one-time answer takes precedence over the general one: the first dialog gets its first
  // option, which cancels, and later ones get the last option.
  dialog.mockImplementationOnce(async ({ options }: DialogConfig<unknown>) => options[0]?.value);
  press(name);
  await waitFor(() => expect(dialog).toHaveBeenCalledTimes(1));
  // After this response, the server would also have received any earlier request.
  await act(() => createApiClient(app.devServer)('/health'));
}

/** Returns a car for sale at £10,000, after deleting all sample offers. */
function findCarWithoutOffers() {
  const { state } = app.devServer;
  const seller = accountIdOf(app.devServer, 'seller@velostra.test');
  const car = [...listingsIn(state).values()].find(
    ({ sellerId, type, status, linkedListingId }) =>
      sellerId === seller && type === 'CLASSIFIED' && status === 'ACTIVE' && !linkedListingId,
  );
  if (!car) throw new Error('The sample seller has no car for sale.');
  car.price = 10_000;
  // Empties the array in place, because the server keeps using the same one. Assigning a new array
  // to a variable here would change nothing for it.
  offersIn(state).length = 0;
  return car;
}

test('records a sale at a price that both buyer and seller have seen', async () => {
  const car = findCarWithoutOffers();
  const asBuyer = createApiClient(app.devServer, 'buyer@velostra.test');
  // Sent outside the app, so the buyer can act while the app is logged in as the seller.
  const { data: offer } = await asBuyer('/offers', { body: { listingId: car.id, amount: 9000 } });

  await app.open('Login');
  await openAs('seller', 'SellerOffers');
  fireEvent.press(await screen.findByRole('button', { name: `Offers for ${car.title}` }));

  // The buyer's email address is hidden until the offer is accepted.
  expect(screen.queryByText('buyer@velostra.test')).toBeNull();

  // The buyer changes the offer while the seller is typing a counter.
  press('Counter');
  // Typing a value replaces the suggested one, and the comma shows that formatted amounts are
  // accepted.
  fireEvent.changeText(await screen.findByLabelText('Your counter amount (£)'), '9,400');
  // No event is emitted, so the page still shows 9000 when the seller presses the button. The
  // attempt to send is what brings in the new price.
  await asBuyer(`/offers/${offer.id}/amend`, { method: 'PATCH', body: { amount: 8500 } });
  press('Send Counter');
  await screen.findByText(/^Buyer offered £8,500/);
  // The sheet now names 8500, yet the seller's own input must survive the update.
  screen.getByDisplayValue('9,400');

  // The buyer changes the offer again, to more than the seller's counter.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Send Counter' })).toBeEnabled());
  type('Your counter amount (£)', '9300');
  // With 9600 offered, sending the typed 9300 would ask for less than the buyer already offers.
  await asBuyer(`/offers/${offer.id}/amend`, { method: 'PATCH', body: { amount: 9600 } });
  // Makes the page load the offers again, as `useNegotiations` does on each notification event, so
  // that the new price is on the sheet before the button is pressed.
  act(emitNotificationEvent);
  await screen.findByText(/^Buyer offered £9,600/);
  press('Send Counter');
  await screen.findByText(/^This offer changed to pending/);
  // The list holds this one offer, still pending at 9600, so no counter was saved.
  expect(offersIn(app.devServer.state)).toMatchObject([{ status: 'PENDING', amount: 9600 }]);
  press('Cancel');

  // The sheet may show a new offer just before the seller presses the button.
  press('Counter');
  // This time the price falls from 9600 to 8000 while the sheet is open, and the suggested amount
  // is left as it is. The press comes right after the new price appears, and it must be refused as
  // well.
  await asBuyer(`/offers/${offer.id}/amend`, { method: 'PATCH', body: { amount: 8000 } });
  act(emitNotificationEvent);
  await screen.findByText(/^Buyer offered £8,000/);
  press('Send Counter');
  await screen.findByText(/^This offer changed to pending/);
  press('Cancel');

  // The buyer changes the offer while the seller reads the confirmation.
  jest.mocked(showDialog).mockImplementation(chooseLastOption);
  // Will hold the function that closes the error dialog. It starts as an empty function so that it
  // can be called whatever has happened before.
  let closeDialog = () => {};
  // The two one-time answers are used in order. The first belongs to the question about accepting,
  // and the second to the error that follows, which stays open until `closeDialog` is called.
  jest
    .mocked(showDialog)
    .mockImplementationOnce(async (question) => {
      // The price changes while the question about 8000 is open, and the seller then confirms it.
      await asBuyer(`/offers/${offer.id}/amend`, { method: 'PATCH', body: { amount: 7500 } });
      return chooseLastOption(question as DialogConfig<unknown>);
    })
    .mockImplementationOnce(() => new Promise((resolve) => (closeDialog = () => resolve(undefined))));
  press('Accept');
  // The texts of all dialogs are joined in the order of the calls, so the pattern also checks that
  // the error came after the question.
  await waitFor(() =>
    expect(getDialogTexts().join()).toMatch(/£8,000 from Hannah.*Action Failed: This offer changed/),
  );
  // The page already shows the new price behind the error dialog.
  await screen.findByText('£7,500');
  closeDialog();
  // The refused acceptance must not have affected the listing.
  expect(car.status).toBe('ACTIVE');

  // The button can't be used while the earlier action is still running, so the test waits before
  // it tries again.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Accept' })).toBeEnabled());
  press('Accept');
  fireEvent.press(await screen.findByRole('button', { name: 'Mark as Sold' }));
  // The counterpart to the check near the start: the same address is visible now that the offer
  // has been accepted.
  await screen.findByText('buyer@velostra.test');
  fireEvent.press(await screen.findByRole('button', { name: 'Confirm Sold' }));
  await screen.findByText('Vehicle already sold');

  await openAs('buyer', 'BuyerOffers');
  fireEvent.press(await screen.findByRole('tab', { name: /^Accepted/ }));
  await screen.findByText('Purchase completed.');
  // The sale is recorded at the last price that the seller saw, 7500, and not at any of the
  // earlier amounts.
  screen.getByText('£7,500.00');

  // A notification opens another view of the page that is already open.
  await act(async () => navigateToTarget({ name: 'BuyerOffers', params: { view: 'rejected' } }));
  await screen.findByText('No rejected offers.');
});

test('changing only the message keeps a price that was changed on another device', async () => {
  const car = findCarWithoutOffers();
  const asBuyer = createApiClient(app.devServer, 'buyer@velostra.test');
  const { data: offer } = await asBuyer('/offers', { body: { listingId: car.id, amount: 9000 } });
  // This is the server's own record and not a copy, so later checks on it see what has been saved
  // by then.
  const [savedOffer] = offersIn(app.devServer.state);
  await app.open('Login');
  await openAs('buyer', 'BuyerOffers');
  fireEvent.press(await screen.findByRole('button', { name: 'Amend' }));
  // Must not save yet, as the user may also want to change the message.
  pressEnter('Amended offer amount');
  expect(button('Save amended offer')).toBeEnabled();
  // The space at the end is deliberate: the saved message is expected without it.
  type('Amended offer message', 'Cash on Saturday ');
  // Stands for the other device. The form in the app still holds 9000 at this moment.
  await asBuyer(`/offers/${offer.id}/amend`, { method: 'PATCH', body: { amount: 8500 } });
  press('Save amended offer');
  await screen.findByText(/^This offer has changed/);
  // Nothing of the refused save may remain: the price is the other device's 8500 and the message
  // is still empty.
  expect(savedOffer).toMatchObject({ amount: 8500, message: null });

  // The user never edited the amount, so the field takes over the new price. Saving again before
  // this would risk sending the old 9000.
  await waitFor(() => expect(field('Amended offer amount').props.value).toBe('8500'));
  press('Save amended offer');
  await waitFor(() => expect(savedOffer).toMatchObject({ amount: 8500, message: 'Cash on Saturday' }));
});

test('a buyer withdraws an offer, and accepts the seller’s counter to the next one', async () => {
  const car = findCarWithoutOffers();
  const asBuyer = createApiClient(app.devServer, 'buyer@velostra.test');
  await asBuyer('/offers', { body: { listingId: car.id, amount: 9000 } });
  // Kept under a name of its own, because the next offer is a separate record.
  const [withdrawn] = offersIn(app.devServer.state);
  await app.open('Login');
  await openAs('buyer', 'BuyerOffers');
  await screen.findByRole('button', { name: 'Withdraw' });
  await cancelThenConfirm('Withdraw');
  // `cancelThenConfirm` has waited for a later request to finish, so a withdrawal sent in spite of
  // the cancellation would be visible here.
  expect(withdrawn).toMatchObject({ status: 'PENDING' });
  press('Withdraw');
  await waitFor(() => expect(withdrawn).toMatchObject({ status: 'WITHDRAWN' }));

  await asBuyer('/offers', { body: { listingId: car.id, amount: 9100 } });
  // The first record is the new offer now, as the amount of 9100 in the check below confirms.
  const [countered] = offersIn(app.devServer.state);
  await openAs('seller', 'SellerOffers');
  fireEvent.press(await screen.findByRole('button', { name: `Offers for ${car.title}` }));
  press('Counter');
  // Must not send the suggested amount.
  pressEnter('Your counter amount (£)');
  type('Your counter amount (£)', '9,500');
  press('Send Counter');
  await waitFor(() =>
    expect(countered).toMatchObject({ status: 'COUNTERED', amount: 9100, sellerCounterAmount: 9500 }),
  );
  // The sheet closes after the counter has been saved. Waiting for this lets the seller's page
  // finish its work before the user changes.
  await waitFor(() => expect(screen.queryByText('Send Counter')).toBeNull());

  await openAs('buyer', 'BuyerOffers');
  await screen.findByRole('button', { name: 'Accept' });
  await cancelThenConfirm('Accept');
  // A cancelled question must leave the button usable and not stuck in a busy state.
  expect(button('Accept')).toBeEnabled();
  press('Accept');
  // The agreed price is the seller's counter of 9500 and not the buyer's offer of 9100.
  await waitFor(() => expect(countered).toMatchObject({ status: 'ACCEPTED', finalAmount: 9500 }));

  await openAs('seller', 'SellerOffers');
  fireEvent.press(await screen.findByRole('button', { name: `Offers for ${car.title}` }));
  press('Mark as Sold');
  // The form for the sale starts from the agreed price, so the seller doesn't have to type it
  // again.
  expect(field('Agreed sale price (£)').props.value).toBe('9,500');
});

test('shows the delivery address to the seller until the buyer has collected the vehicle', async () => {
  // Also confirms dialogs that appear outside `cancelThenConfirm`.
  jest.mocked(showDialog).mockImplementation(chooseLastOption);
  const { devServer } = app;
  // `Object.assign` changes the server's own record and returns it, so the car offers delivery
  // from here on, with no limit on the distance.
  const car = Object.assign(findCarWithoutOffers(), { deliveryAvailable: true, deliveryMaxMiles: null });
  // Leaves only the requests made below, so that the page counts exactly one.
  deliveryRequestsIn(devServer.state).length = 0;
  // `map` returns an array whose length TypeScript doesn't know, so the cast turns it into a pair
  // with a client in each place.
  const [asBuyer, asSeller] = ['buyer', 'seller'].map((name) =>
    createApiClient(devServer, `${name}@velostra.test`),
  ) as [ReturnType<typeof createApiClient>, ReturnType<typeof createApiClient>];
  const { data: offer } = await asBuyer('/offers', { body: { listingId: car.id, amount: 9000 } });
  // The sale is agreed through the API, as this test is about the delivery that follows and not
  // about the answer to the offer.
  await asSeller(`/offers/${offer.id}/respond`, { method: 'PATCH', body: { status: 'ACCEPTED' } });
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  await asBuyer('/delivery-requests', { body: { listingId: car.id, deliveryAddress } });

  await app.open('Login');
  await openAs('seller', 'SellerOffers');
  fireEvent.press(await screen.findByRole('button', { name: 'Delivery requests from buyers' }));
  await screen.findByText('1 delivery request awaiting your response');
  // The same record is checked after the cancelled and after the confirmed press, so its status
  // shows which of the two reached the server.
  const [declined] = deliveryRequestsIn(devServer.state);
  await cancelThenConfirm('Decline');
  expect(declined).toMatchObject({ status: 'PENDING' });
  press('Decline');
  await waitFor(() => expect(declined).toMatchObject({ status: 'DECLINED' }));

  // The declined request stays declined, so the buyer sends another one. The event brings it onto
  // the page that is already open.
  await asBuyer('/delivery-requests', { body: { listingId: car.id, deliveryAddress } });
  act(emitNotificationEvent);
  fireEvent.press(await screen.findByRole('button', { name: 'Accept' }));
  await screen.findByText('You have agreed to deliver this vehicle.');
  screen.getByText('1 Low Road, Harrogate, HG1 2AE');
  // Once accepted, the request no longer counts among those that wait for the seller.
  expect(screen.queryByText(/awaiting your response/)).toBeNull();

  // Completing the purchase creates the sale, whose ID is needed to confirm the collection. The
  // two requests therefore have to run in this order.
  const { data: sale } = await asBuyer(`/listings/${car.id}/complete-purchase`, { method: 'POST' });
  await asBuyer(`/listings/purchase-sales/${sale.id}/confirm-collection`, { method: 'POST' });
  act(emitNotificationEvent);
  // After the collection the request has left the page, and the buyer's address with it.
  await screen.findByText('No delivery requests are waiting for you.');
});
