/*
 * Drives the whole app against a test server and checks purchases, cancellations, delivery
 * requests and inspection notes from both sides: what the screens show and what the server's
 * records hold. `openAs` switches the signed-in user within one test, so a buyer's action can be
 * followed by the seller's answer. Dialogs are mocked, and a test answers them by returning the
 * value of one of their options. The tests keep references to live server records, so they can
 * change one behind the app's back or wait for the app to change it.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { deliveryRequestsIn } from '@/dev-server/deliveries/records';
import type { ServerState } from '@/dev-server/kit/serverState';
import { saleCancellationsIn } from '@/dev-server/sales/cancellations';
import { type Sale, salesIn } from '@/dev-server/sales/records';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { type DialogConfig, showDialog } from '@/platform/showDialog';
import { getCurrentRouteName, press, pressAndCancel, setUpApp, type } from '@/scripts/jest/openApp';

// Jest hoists this call above the imports, so the app's own code gets the mocked dialog too and no
// test waits for a real one.
jest.mock('@/platform/showDialog');

const app = setUpApp();

/** Signs in as another user, and opens a page if there is a `route`. */
async function openAs(
  name: string,
  route?: 'BuyerPurchaseHistory' | 'BuyerDeliveryRequests' | 'SaleCancellations',
) {
  await act(() => useAuthStore.getState().logout());
  await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  // Navigation has to wait until sign-in has landed on a route whose name ends in "Home".
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  if (route) await act(async () => navigationRef.navigate(route));
}

test('a buyer completes a purchase, and a cancelled one disappears once the seller agrees', async () => {
  // Chooses the last option of whichever dialog opens, which is the one that goes ahead with the
  // action.
  const dialog = jest
    .mocked(showDialog)
    .mockImplementation(async ({ options }: DialogConfig<unknown>) => options.at(-1)?.value);

  await app.open('Login');
  await openAs('buyer', 'BuyerPurchaseHistory');
  await screen.findByText('Recorded vehicle purchases (2)');
  const sales = salesIn(app.devServer.state);
  // Copies the number now, because `sales` is the server's live collection and its own size
  // changes as sales are recorded.
  const { size } = sales;
  await pressAndCancel("I've bought this car, complete the purchase");
  // Backing out of the dialog must leave the server without a new sale. The second press below
  // goes through, and the count on the page rises from 2 to 3.
  expect(sales.size).toBe(size);
  press("I've bought this car, complete the purchase");
  await screen.findByText('Recorded vehicle purchases (3)');
  screen.getByText('Agreed retail purchases (3)');
  expect(screen.queryByText(/^Offer accepted/)).toBeNull();

  await openAs('seller', 'SaleCancellations');
  await screen.findByText('Buyer changed mind');
  expect(screen.getAllByText('£125 auction buyer fee refunded.')).toHaveLength(2);
  screen.getByText('Waiting for your reply');
  press('Agree & Cancel');
  await waitFor(() => expect(screen.queryByText('Waiting for your reply')).toBeNull());
  expect(dialog.mock.lastCall?.[0].title).toBe('Agree to cancel sale?');

  // Signing in again as the buyer shows the seller's answer: the count went from 2 to 3 with the
  // completed purchase and is back at 2 after the agreed cancellation.
  await openAs('buyer', 'BuyerPurchaseHistory');
  await screen.findByText('Recorded vehicle purchases (2)');
  screen.getByText('Agreed retail purchases (2)');
});

test('shows the seller’s contact details once the fee is paid, and hides them after a cancellation', async () => {
  const dialog = jest
    .mocked(showDialog)
    .mockImplementation(async ({ options }: DialogConfig<unknown>) => options.at(-1)?.value);
  const { devServer } = app;
  // Without `soldAt`, the sale between these two accounts still shows its auction fee as pending.
  // The cast assumes that the sample data has such a sale.
  const sale = [...salesIn(devServer.state).values()].find(
    ({ buyerId, sellerId, soldAt }) =>
      buyerId === accountIdOf(devServer, 'dealer@velostra.test') &&
      sellerId === accountIdOf(devServer, 'seller@velostra.test') &&
      !soldAt,
  ) as Sale;
  const body = { listingId: sale.listingId, reason: 'MUTUAL_AGREEMENT' };
  // The seller asks for the cancellation, so the dealer is the one who gets an "Agree & Cancel"
  // button later on.
  await createApiClient(devServer, 'seller@velostra.test')('/sale-cancellations', { body });

  await app.open('Login');
  await openAs('dealer');
  // The spy has to be in place before the page opens, since it records only later calls. The real
  // timers still get set.
  const timers = jest.spyOn(globalThis, 'setInterval');
  await act(async () => navigationRef.navigate('DealerPurchaseDetail', { saleId: sale.id }));
  await screen.findByText('Auction fee pending');
  // A colleague pays the fee.
  sale.soldAt = sale.agreedAt;
  // Runs the callbacks of the 30-second intervals at once instead of waiting, so the open page
  // notices the payment by itself.
  await act(async () => {
    for (const [callback, milliseconds] of timers.mock.calls) if (milliseconds === 30_000) callback();
  });
  await screen.findByText('seller@velostra.test');
  await waitFor(() => expect(screen.queryByText('Auction fee pending')).toBeNull());

  await act(async () => navigationRef.navigate('SaleCancellations'));
  await screen.findByText('Mutual agreement');
  // Queries the screen again on each call. With two buttons before the press, `otherButtons` holds
  // one, and the wait below ends when one is left.
  const getAgreeButtons = () => screen.queryAllByRole('button', { name: 'Agree & Cancel' });
  const [newestButton, ...otherButtons] = getAgreeButtons();
  fireEvent.press(newestButton as never);
  await waitFor(() => expect(getAgreeButtons()).toHaveLength(otherButtons.length));
  expect(dialog.mock.lastCall?.[0].message).toMatch(/£125 auction buyer fee, it’s refunded only/);

  // Going back returns to the purchase page opened earlier, which must now drop the contact
  // details it had already shown.
  await act(async () => app.goBack());
  await screen.findByText('This purchase can’t be found');
  expect(screen.queryByText('seller@velostra.test')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Book delivery' })).toBeNull();
});

// Each row names a button and the record fields before and after it. `as const` keeps the routes
// as literal types, which `openAs` requires.
test.each([
  {
    user: 'seller',
    route: 'SaleCancellations',
    name: 'Decline',
    recordsIn: saleCancellationsIn,
    before: { status: 'PENDING_COUNTERPARTY' },
    after: { status: 'REJECTED' },
  },
  {
    user: 'buyer',
    route: 'SaleCancellations',
    name: 'Withdraw my request',
    recordsIn: saleCancellationsIn,
    before: { status: 'PENDING_COUNTERPARTY' },
    after: { status: 'WITHDRAWN' },
  },
  {
    user: 'buyer',
    route: 'BuyerDeliveryRequests',
    name: 'Cancel request',
    recordsIn: deliveryRequestsIn,
    before: { status: 'PENDING' },
    after: { status: 'CANCELLED' },
  },
  {
    user: 'buyer',
    route: 'BuyerDeliveryRequests',
    name: 'Mark complete',
    recordsIn: deliveryRequestsIn,
    before: { status: 'ACCEPTED' },
    after: { status: 'COMPLETED' },
  },
  {
    user: 'buyer',
    route: 'BuyerPurchaseHistory',
    name: "I've collected this car",
    // Sales are kept in a map, so they are spread into an array to offer `find`.
    recordsIn: (state: ServerState) => [...salesIn(state).values()],
    before: { collectedAt: null },
    after: { collectedAt: expect.any(String) },
  },
] as const)('asks the $user to confirm "$name"', async (action) => {
  const { user, route, name, recordsIn, before, after } = action;
  const { devServer } = app;
  const dialog = jest.mocked(showDialog);
  // The seller's row looks for the buyer's id as well, because the seller declines a request on a
  // sale to that buyer.
  const expectedFields = Object.entries({
    ...before,
    buyerId: accountIdOf(devServer, 'buyer@velostra.test'),
  });
  // Has to run before the app changes anything, as it searches by the old values. The object found
  // is then watched until it has the new ones.
  const record = recordsIn(devServer.state).find((candidate) =>
    expectedFields.every(([field, value]) => candidate[field as keyof typeof candidate] === value),
  );

  await app.open('Login');
  await openAs(user, route);
  await screen.findByRole('button', { name });
  // Clears earlier calls so that the count below covers this press alone, then picks the first
  // option, which backs out.
  dialog.mockClear().mockImplementation(async ({ options }: DialogConfig<unknown>) => options[0]?.value);
  press(name);
  await waitFor(() => expect(dialog).toHaveBeenCalledTimes(1));
  // If the app had sent a request, the server would have received it before this one.
  await act(() => createApiClient(devServer)('/health'));
  expect(record).toMatchObject(before);

  // The same button is pressed again, now with the confirming option, and the record has to
  // change.
  dialog.mockImplementation(async ({ options }: DialogConfig<unknown>) => options.at(-1)?.value);
  press(name);
  await waitFor(() => expect(record).toMatchObject(after));
});

test('saves an inspection note with the chosen type', async () => {
  const { devServer } = app;
  const dealer = accountIdOf(devServer, 'dealer@velostra.test');
  const sale = [...salesIn(devServer.state).values()].find(
    ({ buyerId, notes }) => buyerId === dealer && notes.length > 0,
  ) as Sale;
  // Starts with no notes, because `toMatchObject` also compares array lengths and the check below
  // expects exactly one.
  sale.notes = [];
  await app.open('Login');
  await openAs('dealer');
  await act(async () => navigationRef.navigate('DealerPurchaseDetail', { saleId: sale.id }));
  fireEvent.press(await screen.findByRole('radio', { name: 'Differs from the advert' }));
  type('Panel or area', 'Boot ');
  type('What you found', ' No spare wheel');
  press('Add note');
  // The typed values had outer spaces, 'Boot ' and ' No spare wheel', which must be gone from the
  // saved note.
  const note = { kind: 'DIFFERS_FROM_ADVERT', part: 'Boot', description: 'No spare wheel' };
  await waitFor(() => expect(sale.notes).toMatchObject([{ authorId: dealer, ...note }]));
  await screen.findByText('Differs from the advert · Boot');
});
