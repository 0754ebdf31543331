/*
 * Runs the screen of a dealer's bids against a real dev server, with just the navigation, the page
 * layout and the dialogs mocked. The tests reach into the server's state to set up a case or to
 * see what a request has changed. One server and one login serve the whole file, so changes to its
 * data carry over from test to test. Responses are altered by replacing the global `fetch`, which
 * is put back after each test.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { formatPounds } from '@/core/formats';
import { useAuthStore } from '@/core/session/authStore';
import { type Auction, auctionOf, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { BuyerBidsScreen } from './BuyerBidsScreen';

const mockNavigation = { navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
}));
jest.mock('@/navigation/layouts/Page', () => ({ Page: ({ children }: { children: unknown }) => children }));
jest.mock('@/platform/dialog');

const dealer = 'dealer@velostra.test';
let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login(dealer, 'velostra');
});
afterAll(() => devServer.close());

/**
 * Kept so that a replacement can call the real function, and so that it can be restored.
 */
const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
});

test('a vehicle won with Buy It Now shows its price, and its fee as paid once that is confirmed', async () => {
  // Must be in place before the screen is rendered, or the call that starts its regular reload
  // wouldn't be recorded.
  const timers = jest.spyOn(globalThis, 'setInterval');
  const [latest] = (await createApiClient(devServer, dealer)('/bids/my?page=1&limit=1')).data;
  const auction = auctionOf(devServer.state, latest.listingId) as Auction;
  const before = { ...auction };
  const winnerId = accountIdOf(devServer, dealer);
  // Differs from the dealer's own bid, so that finding the price on the screen proves that the
  // winning amount is shown and not the bid.
  const hammerPrice = latest.amount + 5000;
  Object.assign(auction, { status: 'ENDED', winnerId, winningBidAmount: hammerPrice });
  render(<BuyerBidsScreen />);
  await screen.findByText(formatPounds(hammerPrice, 'always'));
  fireEvent.press(await screen.findByRole('button', { name: /^PAY BUYER FEE/, disabled: false }));
  expect(mockNavigation.navigate).toHaveBeenCalledWith(
    'AuctionComplete',
    expect.objectContaining({ hammerPrice }),
  );

  auction.buyerFeePaid = true;
  // Runs the callback of the 30-second timer by hand instead of waiting for it. The screen learns
  // of the paid fee through this reload, as the state was changed on the server alone.
  const [reload] = timers.mock.calls.find(([, pause]) => pause === 30_000) ?? [];
  act(() => reload?.());
  await screen.findByRole('button', { name: 'CHAT WITH SELLER' });
  expect(screen.queryByRole('button', { name: /^PAY BUYER FEE/ })).toBeNull();
  Object.assign(auction, before);
});

test('a bid is only cancelled after a confirmation', async () => {
  const { listingId, id } = (await createApiClient(devServer, dealer)('/bids/my?page=1&limit=10')).data.find(
    ({ listing }: { listing: { auction: Auction } }) => listing.auction.status === 'ACTIVE',
  );
  const auction = auctionOf(devServer.state, listingId) as Auction;
  const bids = () => auction.bids.map((bid) => bid.id);
  const before = bids();
  expect(before).toContain(id);
  const name = `CANCEL BID for ${listingOf(devServer.state, auction).title}`;
  // Several bids on one vehicle give buttons of the same name. The first must belong to the bid
  // `id`, since that is the one expected to be gone at the end.
  const pressFirst = async () => {
    const [first] = await screen.findAllByRole('button', { name });
    await act(async () => void fireEvent.press(first as never));
  };
  render(<BuyerBidsScreen />);
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await pressFirst();
  // Waits until no such button is disabled, so that the bids aren't compared while the refused
  // action is still running.
  await waitFor(() => expect(screen.queryByRole('button', { name, disabled: true })).toBeNull());
  expect(bids()).toEqual(before);
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await pressFirst();
  await waitFor(() => expect(bids()).toEqual(before.filter((one) => one !== id)));
});

/** Removes the listing from the first bid of each response. */
function removeVehicleFromBids() {
  globalThis.fetch = async (...request) => {
    const response = await fetch(...request);
    // Other requests pass through unchanged.
    if (!String(request[0]).includes('/bids/my')) return response;
    const body = await response.json();
    delete body.data[0].listing;
    // A body can be read once, and that has happened above, so the changed data need a new
    // response.
    return Response.json(body);
  };
}

test('keeps the current page of bids if the next one is invalid, and can load that again', async () => {
  render(<BuyerBidsScreen />);
  await screen.findByText(/^Page 1 of/);
  const first = screen.getAllByRole('button', { name: /View/ }).map((row) => row.props['aria-label']);
  removeVehicleFromBids();
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await screen.findByText('Could not load bids. Please try again.');
  screen.getByText(/^Page 1 of/);
  expect(screen.getAllByRole('button', { name: /View/ }).map((row) => row.props['aria-label'])).toEqual(
    first,
  );
  globalThis.fetch = fetch;
  // "Next" can't be pressed while a page is still being changed.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await screen.findByText(/^Page 2 of/);
});
