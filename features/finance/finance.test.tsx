/*
 * Runs whole user journeys for warranties, finance referrals and insurance partners against a
 * development server whose state the tests can reach directly. A typical test signs in, moves with
 * navigationRef, and acts on the screen by label or role. Server records are changed in place to
 * create situations that the screens can't produce themselves, and read back to check what was
 * really stored. Injected faults, a shifted clock and a delayed payment confirmation stand for
 * slow or failing conditions. Dialogs, external links and the web frame are mocked, so the tests
 * decide what they answer.
 */
import { createHash } from 'node:crypto';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { financeProviderIn } from '@/dev-server/finance/records';
import { connectionOf, insuranceRequestsIn } from '@/dev-server/insurance/records';
import { listingsIn } from '@/dev-server/listings/records';
import { confirmPayment, paymentsIn } from '@/dev-server/payments/records';
import { accountIdOf, createApiClient, submitCheckout as pay } from '@/dev-server/testClient';
import { lookUpVehicle } from '@/dev-server/vehicleRegister/records';
import { warrantyOrdersIn } from '@/dev-server/warranties/records';
import { openUrl } from '@/platform/openUrl';
import { showDialog } from '@/platform/showDialog';
import {
  button,
  field,
  getCurrentRouteName,
  press,
  pressAndCancel,
  setUpApp,
  type,
} from '@/scripts/jest/openApp';

// Tests that need a confirmed dialog queue a single true with mockResolvedValueOnce just before
// the press that opens it.
jest.mock('@/platform/showDialog');
jest.mock('@/platform/openUrl', () => ({ openUrl: jest.fn(async () => {}) }));

/**
 * Jest hoists mock factories above the imports and lets them use outer variables if the name
 * starts with "mock", so keep that prefix. The variable holds the props of the latest WebFrame
 * render, which gives a test the checkout address and the callback that reports navigation.
 */
let mockFrame: { source: { uri: string }; onUrlChange(url: string): void };
jest.mock('@/platform/WebFrame', () => ({
  WebFrame(frame: typeof mockFrame) {
    mockFrame = frame;
    return null;
  },
}));

const app = setUpApp();

/**
 * Logs in through the store instead of the form. The wait accepts a route name that ends in Home,
 * so the same helper serves buyers, sellers and insurers, and callers navigate only after the
 * login has settled.
 */
async function signIn(name: string) {
  await app.open('Login');
  await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
}
const tick = (name: string | RegExp) => fireEvent.press(screen.getByRole('checkbox', { name }));
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

test('a warranty can be quoted, paid and found again, and not paid twice during a slow confirmation', async () => {
  await signIn('buyer');
  await act(async () => navigationRef.navigate('Warranty'));
  await screen.findByText('1. Choose your cover');
  press('Get a quote');
  await screen.findAllByText('Complete Vehicle registration.');

  // A function rather than a value, because each call must read the prop of the current render.
  // The waitFor below would otherwise retry with the same old text.
  const engine = () => field('Engine size (cc; 0 for electric)').props.value;
  type('Vehicle registration', 'LD21 KXW');
  press('Find vehicle — DVLA & MOT');
  await waitFor(() => expect(engine()).toMatch(/^\d+$/));
  // Removes the engine size of the second vehicle before it is looked up. The first lookup has
  // filled in a number, so an empty field afterwards proves that the old number isn't carried over
  // to another car.
  Object.assign(lookUpVehicle(app.devServer.state, 'TK20 UVX') ?? {}, { engineSize: null });
  type('Vehicle registration', 'tk20 uvx');
  press('Find vehicle — DVLA & MOT');
  // The typed "tk20 uvx" turns into "TK20UVX" when the lookup has finished, so this wait must come
  // before the check of the engine size.
  await waitFor(() => expect(field('Vehicle registration').props.value).toBe('TK20UVX'));
  expect(engine()).toBe('');
  type('Engine size (cc; 0 for electric)', '1498');
  choose('Car');
  type('Current mileage (miles)', '31000');
  type('Purchase / retail value (£)', '14,500');
  type('Purchase / expected purchase date — YYYY-MM-DD', '2026-12-01');
  choose('UK');
  choose('Full');
  choose('No known faults');
  choose('Petrol');
  choose('Ms');
  type('Phone number', '07700 900214');
  type('Residential address line 1', '2 Cold Bath Road');
  type('Town / city', 'Harrogate');
  type('Postcode', 'HG2 0NA');
  tick(/^I have checked the vehicle details/);
  // Changing the vehicle after ticking the declaration makes the buyer tick it again. If the edit
  // left the first tick in place, the second press would clear it and the quote below couldn't go
  // through.
  type('Make', 'Skoda');
  tick(/^I have checked the vehicle details/);
  tick(/^I agree to the warranty order/);
  screen.getByText('£360.00');
  press('Get a quote');
  // Checked right after the press, without waiting, because the fields are locked while the quote
  // is being requested.
  expect(field('Town / city').props.editable).toBe(false);

  fireEvent.press(await screen.findByRole('button', { name: 'Pay £360.00 with Stripe' }));
  await screen.findByRole('button', { name: 'Close payment and check status' });
  // Delays confirmation by 600,000 ms, or ten minutes, far longer than the test runs. It must be
  // set before paying, so that the order stays in the state between paid and confirmed.
  app.devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  const { url } = await pay(mockFrame.source.uri, 'paid');
  // Plays the part of the browser: the address that the checkout returned is reported to the
  // frame's callback, which is how the screen learns that the customer has finished.
  await act(async () => mockFrame.onUrlChange(url));
  await screen.findByText(/^Checking your payment status/);
  const order = navigationRef.getCurrentRoute()?.params as { id: string };
  await act(async () => navigationRef.goBack());
  const quote = warrantyOrdersIn(app.devServer.state).get(order.id);
  // Backdates the quote while its screen is closed. On reopening, the payment in progress must win
  // over the expiry, and no Pay button may appear that would let the customer pay twice.
  Object.assign(quote ?? {}, { expiresAt: '2020-01-01T00:00:00Z' });
  await act(async () => navigationRef.navigate('WarrantyOrder', order));
  await screen.findByText(/^Checking your payment status/);
  expect(screen.queryByRole('button', { name: /^Pay / })).toBeNull();

  const payment = [...paymentsIn(app.devServer.state).values()].find(
    (one) => one.type === 'WARRANTY' && one.status === 'PENDING',
  );
  // Confirms the payment by hand instead of waiting ten minutes. The open screen has to pick up
  // the change without another press.
  if (payment) confirmPayment(payment);
  await screen.findByText('Paid, cover being arranged');
  expect(screen.queryByText(/^Checking your payment status/)).toBeNull();

  press('Get a new quote');
  await waitFor(() => expect(getCurrentRouteName()).toBe('Warranty'));
  // A new quote starts with the details of the previous one, so the customer needn't type the
  // address again.
  expect(field('Town / city').props.value).toBe('Harrogate');
  press('My warranty orders');
  await screen.findByText('Paid, cover being arranged · £360.00 including VAT');
});

test('a warranty that was paid on another device is shown as paid after another attempt to pay', async () => {
  await signIn('buyer');
  const order = [...warrantyOrdersIn(app.devServer.state).values()].find(({ status }) => status === 'QUOTED');
  await act(async () => navigationRef.navigate('WarrantyOrder', { id: order?.id ?? '' }));
  const payButton = await screen.findByRole('button', { name: /^Pay / });
  // The order changes on the server after the screen has loaded it, so the Pay button is out of
  // date when pressed. Changing it earlier would mean that the button never appeared.
  Object.assign(order ?? {}, { status: 'PAID' });
  fireEvent.press(payButton);
  await screen.findByText('Paid, cover being arranged');
  expect(screen.queryByRole('button', { name: /^Pay / })).toBeNull();
});

test('an open order can’t be paid any more once the server says that it has expired', async () => {
  await signIn('buyer');
  const order = [...warrantyOrdersIn(app.devServer.state).values()].find(({ status }) => status === 'QUOTED');
  const expiresAt = new Date(Date.now() + 600_000).toISOString();
  Object.assign(order ?? {}, { status: 'CHECKOUT_PENDING', expiresAt });
  await act(async () => navigationRef.navigate('WarrantyOrder', { id: order?.id ?? '' }));
  await screen.findByRole('button', { name: /^Pay / });
  // Keeps the real function before it is replaced. A mock that called Date.now() itself would call
  // the mock again without end.
  const { now } = Date;
  // The quote expires 600 seconds after the setup and the clock jumps 601 seconds, which puts it
  // at least one second past its expiry. The Pay button was already on screen, so this covers
  // expiry during a visit.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 601_000);
  await screen.findByText('Quote expired');
  expect(screen.queryByRole('button', { name: /^Pay / })).toBeNull();
  clock.mockRestore();
});

test('doesn’t call a payment unsuccessful if the quote expires while the order can’t be reloaded', async () => {
  await signIn('buyer');
  const order = [...warrantyOrdersIn(app.devServer.state).values()][0];
  const expiresAt = new Date(Date.now() + 600_000).toISOString();
  // Sets the status and clears the payment, because the first order may be in any state. The test
  // needs an unpaid quote whose expiry is still ten minutes away.
  Object.assign(order ?? {}, { status: 'QUOTED', expiresAt, payment: null });
  await act(async () => navigationRef.navigate('WarrantyOrder', { id: order?.id ?? '' }));
  fireEvent.press(await screen.findByRole('button', { name: /^Pay / }));
  await screen.findByText('Waiting for payment');
  // The pattern starts with ^GET, so it matches requests that read orders. It is set after
  // checkout has started, because the order must load once before reloading fails.
  app.devServer.faults.set({ failPaths: '^GET /warranties/orders' });
  const { now } = Date;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 601_000);
  press('Close payment and check status');
  await screen.findByRole('button', { name: 'Try again' });
  // With the reload failing and the quote past its expiry, the app can't know whether the money
  // was taken. It may say that payment isn't confirmed, but not that it failed.
  screen.getByText(/^Payment has not been confirmed/);
  clock.mockRestore();
});

test('looking up another vehicle clears the listing’s details from the warranty form', async () => {
  const { state } = app.devServer;
  const car = [...listingsIn(state).values()].find(
    ({ type: kind, status, engineSize }) => kind === 'CLASSIFIED' && status === 'ACTIVE' && engineSize,
  );
  Object.assign(lookUpVehicle(state, 'TK20 UVX') ?? {}, { engineSize: null });
  await signIn('buyer');
  await act(async () => navigationRef.navigate('Warranty', { listingId: car?.id }));
  const details = () =>
    ['Engine size (cc; 0 for electric)', 'Purchase / retail value (£)'].map(
      (name) => field(name).props.value,
    );
  // Waits for both values to arrive from the listing, as text. Without this, the empty fields at
  // the end could simply mean that they had never been filled.
  await waitFor(() => expect(details()).toEqual([`${car?.engineSize}`, `${car?.price}`]));
  // Looks up the listing's own vehicle first, then a different one. The price belongs to the
  // listing, so it must go as well when the registration no longer matches.
  press('Find vehicle — DVLA & MOT');
  await screen.findByText(/^Vehicle details loaded/);
  type('Vehicle registration', 'tk20 uvx');
  press('Find vehicle — DVLA & MOT');
  await waitFor(() => expect(field('Vehicle registration').props.value).toBe('TK20UVX'));
  expect(details()).toEqual(['', '']);
});

test('asks for consent again if the finance provider has changed', async () => {
  const { state } = app.devServer;
  const listing = [...listingsIn(state).values()].find(
    ({ type: kind, status, price }) => kind === 'CLASSIFIED' && status === 'ACTIVE' && price > 0,
  );
  const provider = financeProviderIn(state);
  provider.applicationUrl = 'https://apply.example/velostra';
  await signIn('buyer');
  await act(async () => navigationRef.navigate('Finance', { listingId: listing?.id }));
  await screen.findByText('Phone number');
  type('Phone number', '07700 900214');
  // The pattern ends with the provider's name, so the tick is consent to that provider in
  // particular.
  tick(/Wrenfield Motor Finance\.$/);

  // Changes the name and version on the server while the form still shows the old provider. The
  // first press then has to bring in the new name instead of opening the link.
  Object.assign(provider, { version: provider.version + 1, name: 'Coombe Finance' });
  press('Continue to Wrenfield Motor Finance');
  await screen.findByRole('button', { name: 'Continue to Coombe Finance' });
  screen.getByText(/^The finance provider has changed/);
  press('Continue to Coombe Finance');
  await screen.findByText(/^Enter your name, valid email/);
  // The second press comes without a new tick, so this shows that consent to Wrenfield Motor
  // Finance doesn't count for Coombe Finance.
  expect(openUrl).not.toHaveBeenCalled();

  tick(/Coombe Finance\.$/);
  press('Continue to Coombe Finance');
  await waitFor(() => expect(openUrl).toHaveBeenCalledWith('https://apply.example/velostra'));

  // The provider's URL changes without a new version, so the app still expects the previous one.
  provider.applicationUrl = 'https://elsewhere.example/';
  await waitFor(() => expect(button('Continue to Coombe Finance')).toBeEnabled());
  press('Continue to Coombe Finance');
  await screen.findByText(/^Could not verify the finance provider link/);
  // The count is still one from the successful press before, which proves that the changed address
  // was never opened.
  expect(openUrl).toHaveBeenCalledTimes(1);
});

test('a seller can turn off the finance calculator', async () => {
  await signIn('seller');
  await act(async () => navigationRef.navigate('FinancePreferences'));
  const name = 'Show finance calculator on my listings';
  fireEvent(await screen.findByRole('switch', { name, checked: true }), 'valueChange', false);
  await screen.findByText('Off');
  // Reads the preference through a separate client, so the test checks what the server stored and
  // not just the word on the screen.
  const request = createApiClient(app.devServer, 'seller@velostra.test');
  expect((await request('/finance/referrals/preference')).data).toEqual({ enabled: false });
});

test('an insurer can’t save settings before they load, and keeps typed text after a failed save', async () => {
  await signIn('insurance');
  app.devServer.faults.set({ failPaths: 'GET /insurance/partner/settings' });
  await act(async () => navigationRef.navigate('Tabs', { screen: 'Profile' }));
  await screen.findByRole('button', { name: 'Try again' });
  expect(button('SAVE PARTNER SETTINGS')).toBeDisabled();
  app.devServer.faults.set();
  press('Try again');
  await waitFor(() => expect(field('COMPANY / TRADING NAME').props.value).toBe('Harbour Mutual'));
  // The form itself doesn't check this address, so the refusal comes from saving. The typed text
  // must survive it, so that the insurer can correct it.
  type('CALLBACK URL', 'https://localhost/webhook');
  press('SAVE PARTNER SETTINGS');
  await waitFor(() =>
    expect(showDialog).toHaveBeenCalledWith(
      expect.objectContaining({ message: expect.stringContaining('must be a public address') }),
    ),
  );
  expect(field('CALLBACK URL').props.value).toBe('https://localhost/webhook');
  await waitFor(() => expect(button('SAVE PARTNER SETTINGS')).toBeEnabled());
  // An emptied field is saved as null and must come back as an empty field, which means that a
  // callback URL can be removed.
  type('CALLBACK URL', '');
  press('SAVE PARTNER SETTINGS');
  await waitFor(() =>
    expect(showDialog).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Saved' })),
  );
  expect(field('CALLBACK URL').props.value).toBe('');
});

test('an insurer sees new requests after returning to the dashboard', async () => {
  await signIn('insurance');
  const requests = insuranceRequestsIn(app.devServer.state);
  // Empties the server's own array in place and keeps the first request, so the dashboard first
  // loads with nothing to show.
  const [request] = requests.splice(0);
  await act(async () => navigationRef.navigate('Tabs', { screen: 'Profile' }));
  await screen.findByText('No insurance quote requests yet');
  await act(async () => navigationRef.navigate('Tabs', { screen: 'Search' }));
  // Puts the request back while another tab is open. Finding it after the return shows that focus
  // triggers a reload, since the regular one comes only every 60 seconds.
  if (request) requests.push(request);
  await act(async () => navigationRef.navigate('Tabs', { screen: 'Profile' }));
  await screen.findByRole('button', { name: /^PROVIDE QUOTE/ });
});

describe('an insurer', () => {
  // Clears recorded calls and queued answers, so that a confirmation left by one test can't
  // approve a dialog in the next.
  beforeEach(() => void jest.mocked(showDialog).mockReset());

  const openPartner = async () => {
    await signIn('insurance');
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Profile' }));
  };

  test('can send a quote, or reject a request after a confirmation', async () => {
    const requests = insuranceRequestsIn(app.devServer.state);
    // Another sample customer has the same name as one of the first two.
    requests.splice(2);
    const [first, second] = requests;
    const nameOf = (request: typeof first) => `${request?.user.firstName} ${request?.user.lastName}`;
    await openPartner();
    fireEvent.press(await screen.findByRole('button', { name: `PROVIDE QUOTE: ${nameOf(first)}` }));
    type('ANNUAL PREMIUM (£)', '612.50');
    type('COVERAGE TYPE', 'Third party');
    press('SEND QUOTE');
    const quote = { status: 'QUOTED', quotedPrice: 612.5, coverageType: 'Third party' };
    // The variable refers to the live server record, so waitFor sees the change once the request
    // has been handled. The typed "612.50" is stored as the number 612.5.
    await waitFor(() => expect(first).toMatchObject(quote));

    const reject = `REJECT: ${nameOf(second)}`;
    await pressAndCancel(reject);
    expect(second).toMatchObject({ status: 'PENDING' });
    jest.mocked(showDialog).mockResolvedValueOnce(true);
    press(reject);
    await waitFor(() => expect(second).toMatchObject({ status: 'REJECTED', quotedPrice: null }));
  });

  test('sees the new integration key that the server has stored, until they leave the page', async () => {
    const connection = connectionOf(
      app.devServer.state,
      accountIdOf(app.devServer, 'insurance@velostra.test'),
    );
    // Copies the hash before anything is pressed, because the connection object itself changes
    // when a key is generated. Cancelling must leave the hash equal to this copy.
    const { keyHash } = connection;
    const label = 'REGENERATE INTEGRATION KEY';
    await openPartner();
    await waitFor(() => expect(button(label)).toBeEnabled());
    await pressAndCancel(label);
    expect(connection).toMatchObject({ keyHash });
    jest.mocked(showDialog).mockResolvedValueOnce(true);
    press(label);
    const key = (await screen.findByText(/^vlo_live_\w+$/)).props.children;
    // The server keeps a SHA-256 hash rather than the key. Hashing the key on the screen and
    // comparing the hex text proves that the two belong together.
    expect(createHash('sha256').update(key).digest('hex')).toBe(connection.keyHash?.toString('hex'));

    await act(async () => navigationRef.navigate('Tabs', { screen: 'Search' }));
    await act(async () => navigationRef.navigate('Tabs', { screen: 'Profile' }));
    // Finding the button shows that the settings are on screen again, so the absence of the key
    // below isn't due to an empty page.
    button(label);
    expect(screen.queryByText(key)).toBeNull();
  });
});
