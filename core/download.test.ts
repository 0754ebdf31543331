/*
 * Downloads one receipt normally and one during which the session ends, and checks that only the
 * first is opened.
 */
import { clearSessionStores } from '@/core/session/sessionCleanup';
import { openDocument } from '@/platform/openDocument';
import { openPdf } from './download';

jest.mock('@/core/session/authClient', () => ({ getAccessToken: async () => 'token' }));
jest.mock('@/platform/openDocument');

test('opens no receipt that arrives after the user has signed out', async () => {
  // Creates a new response for each call, because a body can be read only once.
  const fetchMock = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('%PDF'));
  const openReceipt = () =>
    openPdf('receipt-', '1', '/receipts/1', { signedOut: 'Not signed in.', failure: 'Failed' });
  await openReceipt();
  expect(openDocument).toHaveBeenCalledTimes(1);
  // Signs out while the request is under way, after `fetchFile` has created its session guard.
  fetchMock.mockImplementation(async () => {
    await clearSessionStores();
    return new Response('%PDF');
  });
  await expect(openReceipt()).rejects.toThrow('AUTH_REDIRECT');
  expect(openDocument).toHaveBeenCalledTimes(1);
});
