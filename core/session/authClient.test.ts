/*
 * Checks how a session is stored, renewed and ended. The adapter keeps the tokens in the secure
 * storage and the other details in the ordinary one, and must return the same session when it's
 * read. The expiry tests run the real sign-in of `supabase` against a mocked `fetch`. The last
 * test covers the latch that stops several failed requests from each ending the session.
 */
import { secureStorage } from '@/platform/secureStorage';
import { storage } from '@/platform/storage';
import {
  hybridStorageAdapter as adapter,
  emitAuthRedirect,
  resetAuthRedirectLatch,
  setAuthRedirectHandler,
  supabase,
} from './authClient';

const session = {
  access_token: 'a',
  refresh_token: 'r',
  provider_token: 'p',
  expires_at: 1,
  user: { id: 'u1' },
};

afterEach(() => jest.restoreAllMocks());

test('splits a session between two storages and reads it back whole', async () => {
  await adapter.setItem('key', JSON.stringify(session));
  expect(await secureStorage.getItem('key')).toBe(
    '{"access_token":"a","refresh_token":"r","provider_token":"p"}',
  );
  expect(await storage.getItem('key')).toBe('{"expires_at":1,"user":{"id":"u1"}}');
  expect(JSON.parse((await adapter.getItem('key')) ?? '')).toEqual(session);
  await adapter.removeItem('key');
  expect(await adapter.getItem('key')).toBeNull();
});

test.each(['not json', '"a quoted verifier/recovery"', '[1]'])(
  '%s is read back as it was stored',
  async (text) => {
    // Stores a session first, because its details must not be mixed into the text that replaces it
    // under the same key.
    await adapter.setItem('key', JSON.stringify(session));
    await adapter.setItem('key', text);
    expect(await adapter.getItem('key')).toBe(text);
  },
);

test('reads a session’s details if the tokens are missing', async () => {
  // Bypasses the adapter, so that the secure storage has nothing under this key.
  await storage.setItem('lone', '{"expires_at":1}');
  expect(await adapter.getItem('lone')).toBe('{"expires_at":1}');
});

test('stores everything in the secure storage if the other one fails', async () => {
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  await adapter.setItem('key', JSON.stringify(session));
  expect(JSON.parse((await adapter.getItem('key')) ?? '')).toEqual(session);
});

describe('the expiry of a session', () => {
  const HOUR = 3600;
  // `clockDifference` is how many seconds the device is ahead of the server. With an hour of
  // validity and a difference of two hours, `expires_at` lies an hour in the past for the device.
  const sessionResponse = (access_token: string, expires_in: number, clockDifference = 0) =>
    Response.json({
      access_token,
      refresh_token: 'r',
      token_type: 'bearer',
      expires_in,
      expires_at: Math.floor(Date.now() / 1000) + expires_in - clockDifference,
      user: { id: 'u1' },
    });
  const signIn = () => supabase.auth.signInWithPassword({ email: 'a@velostra.test', password: 'velostra' });
  const getToken = async () => (await supabase.auth.getSession()).data.session?.access_token;

  test('is calculated with the device’s clock, even if that is fast', async () => {
    const fetchMock = jest
      .spyOn(globalThis, 'fetch')
      .mockResolvedValueOnce(sessionResponse('first', HOUR, 2 * HOUR));
    await signIn();
    expect(await getToken()).toBe('first');
    // The only request is the sign-in. A second one would mean that the new session was taken for
    // expired and renewed.
    expect(fetchMock).toHaveBeenCalledTimes(1);
  });

  test('leads to a second attempt if the first renewal gets a 429', async () => {
    jest
      .spyOn(globalThis, 'fetch')
      .mockResolvedValueOnce(sessionResponse('first', 1))
      .mockResolvedValueOnce(new Response('{}', { status: 429 }))
      .mockResolvedValueOnce(sessionResponse('second', HOUR));
    await signIn();
    expect(await getToken()).toBe('second');
  });
});

test('ends the session only once when several requests fail', () => {
  // No handler is set yet, and this call must not use up the latch, or the handler below would
  // miss its first call.
  emitAuthRedirect();
  const handler = jest.fn(() => {
    // The error must not reach the caller of `emitAuthRedirect`, and the failed call still counts
    // as the one allowed until the reset.
    throw new Error('ignored');
  });
  setAuthRedirectHandler(handler);
  emitAuthRedirect();
  emitAuthRedirect();
  expect(handler).toHaveBeenCalledTimes(1);
  resetAuthRedirectLatch();
  emitAuthRedirect();
  expect(handler).toHaveBeenCalledTimes(2);
});
