/*
 * Drives the earnings screen as a bookkeeper against one dev server and checks what reaches
 * `openDocument`, which is mocked so that no file opens. The login and the server's data are
 * shared, so the sale recorded in the first test is still there in the later ones. For that reason
 * the search test compares exports with each other and not with fixed counts.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { recordSale } from '@/dev-server/sales/records';
import { accountIdOf } from '@/dev-server/testClient';
import { openDocument } from '@/platform/openDocument';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { DealerEarningsScreen } from './DealerEarningsScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({ navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) }),
}));
jest.mock('@/platform/openDocument');

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('bookkeeper@velostra.test', 'velostra');
});
afterAll(() => devServer.close());

/**
 * Throws until the export button is enabled, which makes `waitFor` try again.
 */
const isReady = () => expect(screen.getByRole('button', { name: 'Export sales CSV' })).not.toBeDisabled();

test('the export and the page include a sale that a colleague has just made', async () => {
  render(<DealerEarningsScreen />);
  await waitFor(isReady);
  // The car belongs to the dealer's account, not to the bookkeeper who is logged in.
  const car = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, type, status }) =>
      sellerId === accountIdOf(devServer, 'dealer@velostra.test') &&
      type === 'CLASSIFIED' &&
      status === 'ACTIVE',
  );
  if (!car) throw new Error('The dealership has no car on Retail.');
  // Written straight to the server's state after the page has loaded. The page can't know of it,
  // so the export has to fetch the sales again to include it.
  recordSale(devServer.state, car, { channel: 'DIRECT', price: 9250, buyerId: null });

  fireEvent.press(screen.getByRole('button', { name: 'Export sales CSV' }));
  await waitFor(() => expect(openDocument).toHaveBeenCalledTimes(1));
  expect(jest.mocked(openDocument).mock.calls[0]?.[1]).toContain(car.vrm);
  // `getByText` throws if the text is missing, so it works as a check: the price 9250 must now be
  // on the page too.
  screen.getByText('£9,250.00');
});

test('the export only applies the search while the search field is visible', async () => {
  render(<DealerEarningsScreen />);
  const search = await screen.findByLabelText('Search by vehicle, VRM or buyer');
  // Counts the lines of a fresh export. Earlier calls are cleared first, or the expected single
  // call would include those of previous exports.
  const exported = async () => {
    await waitFor(isReady);
    jest.mocked(openDocument).mockClear();
    fireEvent.press(screen.getByRole('button', { name: 'Export sales CSV' }));
    await waitFor(() => expect(openDocument).toHaveBeenCalledTimes(1));
    return `${jest.mocked(openDocument).mock.calls[0]?.[1]}`.split('\n').length;
  };
  const all = await exported();
  fireEvent.changeText(search, 'ford');
  expect(await exported()).toBeLessThan(all);
  // The search still says "ford", but its field is hidden on this tab, so the export must be back
  // to its full length.
  fireEvent.press(screen.getByRole('tab', { name: 'Receipts' }));
  expect(await exported()).toBe(all);
});

test('receipts open one at a time, since a phone can’t share two files at once', async () => {
  let close = () => {};
  // This promise stays pending until `close` is called, which keeps the first receipt open for as
  // long as the test needs.
  jest
    .mocked(openDocument)
    .mockClear()
    .mockReturnValueOnce(new Promise((resolve) => (close = resolve)));
  render(<DealerEarningsScreen />);
  fireEvent.press(await screen.findByRole('tab', { name: 'Receipts' }));
  const [first, second] = await screen.findAllByRole('button', { name: 'Download PDF' });
  fireEvent.press(first as ReactTestInstance);
  await waitFor(() => expect(openDocument).toHaveBeenCalledTimes(1));
  expect(second).toBeDisabled();
  close();
  // The button is enabled in a later render, after the promise has resolved, so the test has to
  // wait for it.
  await waitFor(() => expect(second).toBeEnabled());
});
