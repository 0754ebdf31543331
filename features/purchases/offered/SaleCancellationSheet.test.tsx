/*
 * Runs the cancellation sheet against a development server to show that a request is not filed
 * twice when the first answer gets lost. The server stores the first request, but the sheet sees a
 * network error; a second press must then finish with the stored request. Setup has to connect and
 * sign in before the sheet is rendered.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { Marketplace } from '@/dev-server/marketplace';
import { saleCancellationsIn } from '@/dev-server/sales/cancellations';
import { idOf } from '@/dev-server/testCaller';
import { alert } from '@/platform/dialog';
import { pickDocuments } from '@/platform/documentPicker';
import { connectToMarketplace } from '@/scripts/jest/connect';

jest.mock('@/platform/dialog');
jest.mock('@/platform/documentPicker');
// The picked file does not exist on disk, so the upload gets a small Blob that contains just the
// file's name.
jest.mock('@/platform/localFile', () => ({
  appendFile: async (form: FormData, field: string, { name, type }: { name: string; type: string }) =>
    form.append(field, new Blob([name], { type }), name),
}));

let market: Marketplace;
/**
 * Only the type is imported here. The component is loaded with require in beforeAll, because a
 * normal import would run before the connection to the server is made.
 */
let SaleCancellationSheet: typeof import('@/features/purchases/offered/SaleCancellationSheet').SaleCancellationSheet;

beforeAll(async () => {
  market = await connectToMarketplace();
  const { useAuthStore }: typeof import('@/core/session/authStore') = require('@/core/session/authStore');
  ({ SaleCancellationSheet } = require('@/features/purchases/offered/SaleCancellationSheet'));
  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
});
afterAll(() => market.close());

const press = (name: string | RegExp, role: 'button' | 'radio' = 'button') =>
  fireEvent.press(screen.getByRole(role, { name }));

test('a request whose answer got lost is filed once', async () => {
  // Needs an auction that the signed-in dealer won and whose buyer fee is unpaid. The error below
  // makes a change in the sample data easy to tell from a broken sheet.
  const auction = [...auctionsIn(market.world).values()].find(
    ({ winnerId, buyerFeePaid }) => winnerId === idOf(market, 'dealer@velostra.test') && !buyerFeePaid,
  );
  if (!auction) throw new Error('The sample data have no such sale.');
  const { id, title } = listingOf(market.world, auction);
  // A function, so that each call reads the server's current records; the count before filing is
  // kept for comparison.
  const requests = () => saleCancellationsIn(market.world).filter(({ listingId }) => listingId === id);
  const before = requests().length;
  const [onClose, onCreated] = [jest.fn(), jest.fn()];
  render(
    <SaleCancellationSheet
      visible
      listingId={id}
      vehicleTitle={title}
      onClose={onClose}
      onCreated={onCreated}
    />,
  );

  // This reason needs evidence, so the first press must show an alert instead of closing the
  // sheet.
  press('Vehicle fault found', 'radio');
  press('Request Cancellation');
  expect(screen.getByRole('alert')).toHaveTextContent(/Add at least one photo/);
  jest
    .mocked(pickDocuments)
    .mockResolvedValue([{ uri: 'file:///a', name: 'a.mp4', type: 'video/mp4', size: 4 }]);
  // The asynchronous act lets the picker's promise settle, so the file is in place before the
  // alert is checked.
  await act(async () => press('Choose evidence'));
  expect(screen.queryByRole('alert')).toBeNull();

  // Keeps the original function, because the spy below replaces the global one and would otherwise
  // call itself.
  const { fetch } = globalThis;
  // Applies to the next call only: it lets the request reach the server, then throws as if the
  // answer never arrived. Later calls go straight through but are still recorded.
  const sent = jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (address, init) => {
    await fetch(address, init);
    throw new TypeError('Network request failed');
  });
  press('Request Cancellation');
  // While the request is under way, this button must not close the sheet.
  press('Keep Sale');
  expect(onClose).not.toHaveBeenCalled();
  await waitFor(() => expect(screen.getByRole('alert')).toHaveTextContent(/can’t be reached/));
  // The server has filed the request although the sheet reports a failure, which is the situation
  // under test.
  expect(requests()).toHaveLength(before + 1);

  press('Request Cancellation');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  const posts = sent.mock.calls.filter(([, init]) => init?.method === 'POST');
  // One POST across both attempts: the second press finished without sending another, and the
  // server holds just one new request.
  expect([posts.length, requests().length]).toEqual([1, before + 1]);
  expect(onCreated).toHaveBeenCalledWith(expect.objectContaining({ id: requests()[0]?.id }));
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Cancellation request sent' }));
});
