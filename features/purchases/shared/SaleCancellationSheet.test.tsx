/*
 * Renders the cancellation sheet on its own against a real test server and checks what arrives
 * there: the converted evidence files, and a single request even if a response is lost. The
 * platform modules for dialogs, picking and files are mocked, while requests go through the real
 * `fetch`. The server and the session are shared by both tests, which also use the same listing,
 * so the first test has to withdraw its request before the second one starts.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { auctionsIn, listingOf } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { getFile } from '@/dev-server/files/records';
import { saleCancellationsIn } from '@/dev-server/sales/cancellations';
import { accountIdOf } from '@/dev-server/testClient';
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { alert } from '@/platform/dialog';
import { pickDocuments } from '@/platform/documentPicker';
import type { FormFile } from '@/platform/localFile';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

jest.mock('@/platform/dialog');
jest.mock('@/platform/documentPicker');
jest.mock('@/platform/imageFile', () => ({
  decodeImage: async (uri: string) => ({ saveJpeg: async () => `${uri}.jpg`, release() {} }),
}));
// Uploads the file's address as its content, which lets a test read back from the server which
// local file was sent.
jest.mock('@/platform/localFile', () => ({
  getFileSize: async () => 4,
  appendFileToForm: async (form: FormData, field: string, { uri, name, type }: FormFile) => {
    // In browsers, reading a file takes a moment.
    await new Promise((resolve) => setTimeout(resolve));
    form.append(field, new Blob([uri], { type }), name);
  },
}));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('dealer@velostra.test', 'velostra');
});
afterAll(() => devServer.close());

const press = (name: string | RegExp, role: 'button' | 'radio' = 'button') =>
  fireEvent.press(screen.getByRole(role, { name }));

/**
 * Renders the sheet for an auction that the dealer has won but not paid the fee for. The callbacks
 * are mocks, so the sheet stays visible even after it calls `onClose`, and a test can go on
 * pressing its buttons.
 */
function openSheet() {
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ winnerId, buyerFeePaid }) =>
      winnerId === accountIdOf(devServer, 'dealer@velostra.test') && !buyerFeePaid,
  );
  if (!auction) throw new Error('The sample dealer has no won auction with an unpaid fee.');
  const { id, title } = listingOf(devServer.state, auction);
  const callbacks = { onClose: jest.fn(), onCreated: jest.fn() };
  render(<SaleCancellationSheet visible listingId={id} vehicleTitle={title} {...callbacks} />);
  // Reads the server's state anew on each call. Withdrawn requests don't count, since only
  // statuses that start with 'PENDING' do.
  const getOpenRequests = () =>
    saleCancellationsIn(devServer.state).filter(
      (candidate) => candidate.listingId === id && candidate.status.startsWith('PENDING'),
    );
  return { ...callbacks, getOpenRequests };
}

/**
 * Taken before a spy replaces the global function, so `loseNextResponse` can still reach the
 * server.
 */
const { fetch } = globalThis;
afterEach(() => jest.restoreAllMocks());
/**
 * Has the form of the error that React Native's `fetch` gives when a connection fails.
 */
const rejectWithNetworkError = () => Promise.reject(new TypeError('Network request failed'));
/** The server receives the next request, but its response is lost. */
const loseNextResponse = () =>
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementationOnce((...args) => fetch(...args).then(rejectWithNetworkError));

test('converts photos before the upload, which removes their location', async () => {
  const { getOpenRequests, onClose } = openSheet();
  jest.mocked(pickDocuments).mockResolvedValue([
    { uri: 'file:///a', name: 'a.mp4', type: 'video/mp4' },
    { uri: 'file:///b', name: 'b.heic', type: 'image/heic' },
  ]);
  // The asynchronous `act` lets the picker's promise settle, so the files are in the sheet before
  // the next press.
  await act(async () => press('Choose evidence'));
  press('Request Cancellation');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  const [request] = getOpenRequests();
  const files = request?.evidence.map(({ path, fileName, mimeType }) => [
    fileName,
    mimeType,
    getFile(devServer.state, 'sale-evidence', path)?.bytes.toString(),
  ]);
  expect(files).toEqual([
    ['a.mp4', 'video/mp4', 'file:///a'],
    ['b.jpg', 'image/jpeg', 'file:///b.jpg'],
  ]);
  // Closes the request directly in the server's record, so the next test starts without an open
  // one on this listing.
  Object.assign(request ?? {}, { status: 'WITHDRAWN' });
});

test('after a lost response, warns that the request may exist, and doesn’t create a second one', async () => {
  const { getOpenRequests, onClose } = openSheet();
  press('Vehicle fault found', 'radio');
  // A vehicle fault needs evidence, so the first press only shows an error, which goes away once a
  // file is added.
  press('Request Cancellation');
  expect(screen.getByRole('alert')).toHaveTextContent(/Add at least one photo/);
  jest
    .mocked(pickDocuments)
    .mockResolvedValue([{ uri: 'file:///a', name: 'a.mp4', type: 'video/mp4', size: 4 }]);
  await act(async () => press('Choose evidence'));
  expect(screen.queryByRole('alert')).toBeNull();

  loseNextResponse();
  press('Request Cancellation');
  await waitFor(() => expect(screen.getByRole('alert')).toHaveTextContent(/Can’t reach Velostra/));
  // The app saw a network error, yet the server has already stored the request.
  expect(getOpenRequests()).toHaveLength(1);
  // Closing now must warn the user, because the app can't tell whether the request arrived.
  press('Keep Sale');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Request not confirmed' }));

  // Sending the same request again counts as a success, and the server still holds just one.
  press('Request Cancellation');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(2));
  expect(getOpenRequests()).toHaveLength(1);
  expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ title: 'Cancellation request sent' }));

  // With another file, the request differs from the open one, and the server rejects it.
  jest.mocked(pickDocuments).mockResolvedValue([{ uri: 'file:///b', name: 'b.mp4', type: 'video/mp4' }]);
  await act(async () => press('Choose evidence'));
  press('Request Cancellation');
  await waitFor(() => expect(screen.getByRole('alert')).toHaveTextContent(/already a request to cancel/));
  // Still two calls, so the rejected request left the sheet open with its error.
  expect(onClose).toHaveBeenCalledTimes(2);
});
