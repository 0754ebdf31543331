import { clearSessionStores } from '@/core/session/sessionCleanup';
import { openDocument } from '@/platform/openDocument';
import { openPdf } from './download';

jest.mock('@/core/session/authClient', () => ({ getAccessToken: async () => 'token' }));
jest.mock('@/platform/openDocument');

test('a receipt that comes after its person has left opens in front of nobody', async () => {
  const fetching = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('%PDF'));
  const open = () =>
    openPdf('receipt-', '1', '/receipts/1', { signedOut: 'Not signed in.', failure: 'Failed' });
  await open();
  expect(openDocument).toHaveBeenCalledTimes(1);
  fetching.mockImplementation(async () => {
    await clearSessionStores();
    return new Response('%PDF');
  });
  await expect(open()).rejects.toThrow('AUTH_REDIRECT');
  expect(openDocument).toHaveBeenCalledTimes(1);
});
