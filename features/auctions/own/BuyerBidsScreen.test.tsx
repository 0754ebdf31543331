import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { Marketplace } from '@/dev-server/marketplace';
import { connectToMarketplace } from '@/scripts/jest/connect';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({ navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) }),
}));
jest.mock('@/navigation/frames/Page', () => ({ Page: ({ children }: { children: unknown }) => children }));

let market: Marketplace;
let BuyerBidsScreen: typeof import('./BuyerBidsScreen').BuyerBidsScreen;

beforeAll(async () => {
  market = await connectToMarketplace();
  const { useAuthStore }: typeof import('@/core/session/authStore') = require('@/core/session/authStore');
  ({ BuyerBidsScreen } = require('./BuyerBidsScreen'));
  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
});
afterAll(() => market.close());

const { fetch } = globalThis;
afterEach(() => {
  globalThis.fetch = fetch;
});

/** The next page of bids has one whose vehicle is missing. */
function loseVehicle() {
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request);
    if (!String(request[0]).includes('/bids/my')) return reply;
    const sent = await reply.json();
    delete sent.data[0].listing;
    return Response.json(sent);
  };
}

test('a page of bids that can’t be read takes nothing away, and is asked for again', async () => {
  render(<BuyerBidsScreen />);
  await screen.findByText(/^Page 1 of/);
  const first = screen.getAllByRole('button', { name: /View/ }).map((row) => row.props['aria-label']);
  loseVehicle();
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await screen.findByText('Could not load bids. Please try again.');
  screen.getByText(/^Page 1 of/);
  expect(screen.getAllByRole('button', { name: /View/ }).map((row) => row.props['aria-label'])).toEqual(
    first,
  );
  globalThis.fetch = fetch;
  await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await screen.findByText(/^Page 2 of/);
});
