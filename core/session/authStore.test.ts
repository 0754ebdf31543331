/*
 * Drives the auth store together with its client, storage adapter and session queue against a test
 * dev server, and checks what the user and the device end up with. The tests share one server, one
 * store and one stored session: `login` fills them, `restartApp` resets only the store, and the
 * `afterEach` hook signs out. Failures come from `devServer.faults` or a wrapped `fetch`, and
 * overlaps from starting an action while the promise of another is still pending. Signing out
 * starts a grace period in which `initializeAuth` does nothing, so a test has to sign in before it
 * can restore a session.
 */
import NetInfo from '@react-native-community/netinfo';
import { navigationRef } from '@/core/navigationRef';
import { apiClient } from '@/core/requests/apiClient';
import type { DevServer } from '@/dev-server/devServer';
import { secureStorage } from '@/platform/secureStorage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as client from './authClient';
import { useAuthStore } from './authStore';
import { registerSessionStore } from './sessionCleanup';

let devServer: DevServer;

const password = 'velostra';
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
/**
 * Call this again for each check. `getState` returns the state of that moment, so a result kept
 * across an `await` would show old values.
 */
const store = () => useAuthStore.getState();
const login = (name: string) => store().login(`${name}@velostra.test`, password);

/** Resets the store, but keeps what is stored on the device. */
function restartApp() {
  // Variables outside the state survive this, such as `requestedRole`, the redirect latch and a
  // running grace period.
  useAuthStore.setState(useAuthStore.getInitialState());
}

/** Ends the session at the auth service, without telling the device. */
async function endSessionAtServer() {
  // `admin.signOut` only sends the request. `auth.signOut` would also delete the stored session
  // and emit `SIGNED_OUT`, so the device would know.
  await client.supabase.auth.admin.signOut((await client.getAccessToken()) ?? '', 'global');
}

beforeAll(async () => {
  devServer = await startTestDevServer();
});

beforeEach(() => {
  // Some tests cause failed requests, which are logged.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

afterEach(async () => {
  // The order matters: remove the mocks of `fetch` and `Date.now` and the server's faults first,
  // so that they can't affect the sign-out. `console.warn` is silenced again because that sign-out
  // may still log. The store is reset last, because `logout` leaves `authInitialized` and
  // `hasSeenIntro` as they are.
  jest.restoreAllMocks();
  jest.spyOn(console, 'warn').mockImplementation();
  devServer.faults.set();
  await store().logout();
  restartApp();
});

afterAll(() => devServer.close());

describe('signing in', () => {
  test('loads the profile and its roles', async () => {
    await login('dealer');
    expect(store()).toMatchObject({
      isAuthenticated: true,
      hasCompletedOnboarding: true,
      isLoading: false,
      role: 'dealer',
      accountRole: 'dealer',
      user: { firstName: 'Priya', hasDealerProfile: true, isVerified: true },
    });
  });

  test('fails with the auth service’s error message and leaves the user signed out', async () => {
    await expect(store().login('buyer@velostra.test', 'wrong')).rejects.toThrow('Invalid login credentials');
    expect(store()).toMatchObject({ isAuthenticated: false, user: null, isLoading: false });
  });

  test('waits for the email address to be confirmed, and keeps the redirect', async () => {
    store().setPostLoginRedirect({ name: 'VehicleDetail' });
    await login('unconfirmed');
    expect(store()).toMatchObject({
      isAuthenticated: false,
      pendingEmailVerification: true,
      user: { email: 'unconfirmed@velostra.test' },
    });
    // `signOut` keeps the redirect only because `pendingEmailVerification` is still true here.
    // Signing out as a signed-in user clears it.
    await store().logout();
    expect(store().consumePostLoginRedirect()?.name).toBe('VehicleDetail');
  });

  test('also waits for the confirmation after a dealer’s sign-up', async () => {
    // The full name is split at its first space, so "Mary Ann Evans" becomes "Mary" and "Ann
    // Evans".
    await store().signup('new.dealer@velostra.test', 'long-enough-1', 'Mary Ann Evans', 'DEALER');
    expect(store()).toMatchObject({
      isAuthenticated: false,
      pendingEmailVerification: true,
      accountRole: 'dealer',
      user: { firstName: 'Mary', lastName: 'Ann Evans' },
    });
    expect(devServer.outbox.latest('new.dealer@velostra.test')?.link).toBeDefined();
  });

  test('fails if the API returns no profile, and deletes the session', async () => {
    // Keep the unmocked function, because calling `globalThis.fetch` inside the mock would call
    // the mock again. The replaced reply has status 200, so only its body tells that there is no
    // profile. The token request still succeeds, which is why there is a session to delete.
    const { fetch } = globalThis;
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      const response = await fetch(url, init);
      return String(url).endsWith('/users/me') ? new Response('{"success":false}') : response;
    });
    await expect(login('buyer')).rejects.toThrow('Your account could not be opened. Please try again.');
    expect(store()).toMatchObject({ isAuthenticated: false, user: null, isLoading: false });
    expect(await client.getAccessToken()).toBeNull();
  });

  test('right after a sign-out keeps the new session', async () => {
    await login('buyer');
    // Not awaited on purpose. Before its first `await`, `signOut` has already taken its place in
    // the session queue, so the sign-in runs after it. The sign-in is then the newer change, so
    // the sign-out no longer writes `signedOutState`.
    const signingOut = store().logout();
    await login('seller');
    await signingOut;
    expect(store()).toMatchObject({ isAuthenticated: true, user: { email: 'seller@velostra.test' } });
    // The store could look right with a revoked token, so also check that the server accepts the
    // stored one.
    await expect(apiClient('/users/me')).resolves.toMatchObject({ data: { email: 'seller@velostra.test' } });
  });
});

describe('starting the app', () => {
  test('restores the signed-in user', async () => {
    await login('seller');
    restartApp();
    await store().initializeAuth();
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: true, accountRole: 'seller' });
  });

  test('leaves a guest signed out, and remembers that the intro was seen', async () => {
    await login('buyer');
    // Signs out through the client, not the store, so no grace period starts. After
    // `store().logout()`, `initializeAuth` would return at once and never set `authInitialized`.
    await client.supabase.auth.signOut();
    await store().completeIntro();
    restartApp();
    await store().initializeAuth();
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: false, hasSeenIntro: true });
  });

  test('keeps the session offline, and restores it when the connection is back', async () => {
    // Collects the listeners, so that the test itself can report that the connection is back. The
    // mock must be in place before the subscription below.
    const reports: ((state: object) => void)[] = [];
    jest.mocked(NetInfo.addEventListener).mockImplementation((listener) => {
      reports.push(listener as (state: object) => void);
      return () => {};
    });
    const stop = store().subscribeToAuthChanges();
    await login('buyer');
    restartApp();
    devServer.faults.set({ offline: true });
    await store().initializeAuth();
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: false });

    devServer.faults.set();
    for (const report of reports) report({ isConnected: true, isInternetReachable: true });
    while (store().isLoading) await wait(10);
    expect(store().isAuthenticated).toBe(true);
    stop();
  });

  test.each([
    { failPaths: '.' },
    { failPaths: '/users/me', status: 404 },
    { failPaths: '/users/me', status: 403 },
  ])('keeps the session while the server returns errors, and restores it later: %j', async (fault) => {
    const setIntervalSpy = jest.spyOn(global, 'setInterval');
    const stop = store().subscribeToAuthChanges();
    // The retry timer is the last thing `subscribeToAuthChanges` sets up, so its callback is in
    // the latest call. Read it before anything else starts an interval. Calling it directly avoids
    // waiting 15 seconds.
    const [retry] = setIntervalSpy.mock.calls.at(-1) as [() => void];
    await login('buyer');
    restartApp();
    devServer.faults.set(fault);
    await store().initializeAuth();
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: false });

    devServer.faults.set();
    retry();
    // `initializeAuth` sets `isLoading` before its first `await`, so the flag is already true here
    // and the loop can't end too early.
    while (store().isLoading) await wait(10);
    expect(store().isAuthenticated).toBe(true);
    stop();
  });

  test('deletes a session that the server has ended', async () => {
    await login('buyer');
    restartApp();
    await endSessionAtServer();
    await store().initializeAuth();
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: false });
    expect(await client.getAccessToken()).toBeNull();
  });

  test('doesn’t undo a sign-out that happens during a slow restore', async () => {
    await login('buyer');
    restartApp();
    // Each reply takes 60 ms and the sign-out starts after 30 ms, while the restore is still
    // waiting. The restore's result is then dropped, but it still sets `authInitialized`, because
    // no later restore has started.
    devServer.faults.set({ delayMs: 60 });
    const restoring = store().initializeAuth();
    await wait(30);
    await Promise.all([restoring, store().logout()]);
    expect(store()).toMatchObject({ authInitialized: true, isAuthenticated: false, isLoading: false });
  });

  test('passes the request for a dealer account on to a newer restore', async () => {
    await store().signup('upgrade@velostra.test', 'long-enough-1', 'Jo Ward');
    const { url } = devServer.outbox.latest('upgrade@velostra.test')?.link ?? { url: '' };
    // Opens the confirmation link as a browser would, but without following the redirect to the
    // app.
    await fetch(url, { redirect: 'manual' });
    await store().login('upgrade@velostra.test', 'long-enough-1');
    expect(store().accountRole).toBe('buyer');
    // The first call stores "DEALER" in `requestedRole` before the second one starts. The second
    // passes no role, so it keeps the stored one, and the overtaken first call doesn't clear it.
    await Promise.all([store().initializeAuth('DEALER'), store().initializeAuth()]);
    expect(store().accountRole).toBe('dealer');
  });
});

describe('a signed-in user', () => {
  test.each([
    { offline: true },
    { failPaths: '/users/me', status: 503 },
    { failPaths: '/users/me', status: 429 },
  ])('stays signed in if the profile can’t be reloaded: %j', async (fault) => {
    await login('buyer');
    devServer.faults.set(fault);
    // The error isn't that of an ended session and a user is signed in, so `initializeAuth` leaves
    // the user in place and only marks a restore as due.
    await store().initializeAuth();
    expect(store()).toMatchObject({ isAuthenticated: true, isLoading: false });
  });

  test('is signed out once when the server has ended the session, and returns to the open tab after signing in', async () => {
    await login('buyer');
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
    jest
      .spyOn(navigationRef, 'getCurrentRoute')
      .mockReturnValue({ key: 'k', name: 'Saved', params: { a: 1 } });
    await endSessionAtServer();
    const replies = await Promise.allSettled([apiClient('/users/me'), apiClient('/users/me')]);
    expect(replies.map((reply) => reply.status === 'rejected' && reply.reason.message)).toEqual([
      'AUTH_REDIRECT',
      'AUTH_REDIRECT',
    ]);
    // The failed requests have started a forced sign-out without waiting for it. This call joins
    // the one in progress, or returns at once if it has finished.
    await store().forceLogout();
    expect(store().isAuthenticated).toBe(false);

    await login('buyer');
    expect(store().consumePostLoginRedirect()).toEqual({
      name: 'Tabs',
      params: { screen: 'Saved', params: { a: 1 } },
    });
    expect(store().consumePostLoginRedirect()).toBeNull();
  });

  test('doesn’t see the screen or the data of the previous user, whose session had ended', async () => {
    await login('buyer');
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: 'k', name: 'ChatScreen' });
    await store().forceLogout();
    expect(store().postLoginRedirect).toEqual({ name: 'ChatScreen', params: undefined });
    // Registered after `forceLogout`, which clears the stores with `false`. The single recorded
    // call therefore comes from the sign-in of a different user.
    const clearStore = jest.fn(async () => {});
    registerSessionStore(clearStore);
    await login('seller');
    expect(store().postLoginRedirect).toBeNull();
    expect(clearStore.mock.calls).toEqual([[true]]);
  });

  test('stays signed in when an outdated restore finishes last', async () => {
    await login('buyer');
    await store().forceLogout();
    // Creates a session without telling the store, so both restores below start signed out.
    // `forceLogout` starts no grace period that would block them.
    await client.supabase.auth.signInWithPassword({ email: 'seller@velostra.test', password });
    const { fetch } = globalThis;
    let sendResponse = () => {};
    const requestSent = new Promise<void>((resolve) => {
      jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
        const response = await fetch(...request);
        if (!String(request[0]).endsWith('/users/me')) return response;
        // Only the first profile reply is held back. From here on, requests pass through, so the
        // newer restore can finish first.
        jest.mocked(globalThis.fetch).mockImplementation(fetch);
        resolve();
        return new Promise((send) => {
          sendResponse = () => send(response);
        });
      });
    });
    const overtaken = store().initializeAuth();
    await requestSent;
    await store().initializeAuth();
    sendResponse();
    await overtaken;
    expect(store().isAuthenticated).toBe(true);
    // The outdated restore must not delete the session either, because the newer one is using it.
    expect(await client.getAccessToken()).not.toBeNull();
  });

  test('can only complete onboarding with every detail', async () => {
    await login('incomplete');
    expect(store().hasCompletedOnboarding).toBe(false);
    await expect(store().completeOnboarding()).rejects.toThrow(
      'Complete your name, phone, location and postcode',
    );
    // Changes the user in the store only, which is enough because `completeOnboarding` checks that
    // copy.
    store().updateUser({
      firstName: 'Jo',
      lastName: 'Ward',
      phone: '07700',
      location: 'Leeds',
      postcode: 'LS1',
    });
    await store().completeOnboarding();
    expect(store().hasCompletedOnboarding).toBe(true);
  });
});

describe('signing out', () => {
  test('removes the session from the device even offline, and updates the store at once', async () => {
    await login('buyer');
    devServer.faults.set({ offline: true });
    const signingOut = store().logout();
    await wait(10);
    expect(store().isAuthenticated).toBe(false);
    await signingOut;
    expect(await client.getAccessToken()).toBeNull();
  });

  test('removes the session from the device before the server has responded', async () => {
    await login('buyer');
    const token = await client.getAccessToken();
    devServer.faults.set({ delayMs: 60_000 });
    const signingOut = store().logout();
    await wait(10);
    expect(await client.getAccessToken()).toBeNull();

    devServer.faults.set();
    await signingOut;
    // Uses the token saved earlier, because the device no longer has one. A 401 shows that the
    // server's session was ended too, although the stored copy was deleted first.
    const response = await fetch(`${devServer.origin}/users/me`, {
      headers: { Authorization: `Bearer ${token}` },
    });
    expect(response.status).toBe(401);
  });

  test('isn’t undone by a token renewal that finishes later', async () => {
    await login('buyer');
    const delay = jest.spyOn(devServer.faults, 'delay');
    let release = () => {};
    // Holds only the next request, which is the renewal. The requests of the sign-out are answered
    // as usual.
    delay.mockImplementationOnce(() => new Promise((resolve) => (release = resolve)));
    const renewal = client.supabase.auth.refreshSession();
    while (!delay.mock.calls.length) await wait(5);
    await store().logout();
    release();
    await renewal;
    // Leaves time for a late write of the renewed session, which the next check would find.
    await wait(50);
    expect(await client.getAccessToken()).toBeNull();
    restartApp();
    await store().initializeAuth();
    expect(store().isAuthenticated).toBe(false);
  });

  test('isn’t undone by late events of the old session', async () => {
    const stop = store().subscribeToAuthChanges();
    await login('buyer');
    await store().logout();
    await client.supabase.auth.signInWithPassword({ email: 'buyer@velostra.test', password });
    await wait(50);
    expect(store().isAuthenticated).toBe(false);

    const now = Date.now();
    // Moves the clock 1 ms past the 15 seconds of the grace period. The `TOKEN_REFRESHED` event of
    // the renewal below may then restore the session, whereas the earlier `SIGNED_IN` was ignored.
    jest.spyOn(Date, 'now').mockImplementation(() => now + 15_001);
    await client.supabase.auth.refreshSession();
    while (!store().isAuthenticated) await wait(10);
    stop();
  });
});

test('logs failed requests to the API during sign-up, restore and sign-out', async () => {
  const getLoggedMessages = () =>
    [console.error, console.warn].flatMap((log) => jest.mocked(log).mock.calls.map(([text]) => text));
  const faults = { failPaths: '/users/sync|/auth/supabase-session|/auth/logout' };
  devServer.faults.set(faults);
  // With the same faults, sign-up, restore and sign-out only log the failure, whereas `login`
  // rejects. The faults are lifted in between, because the restore needs a signed-in user.
  await store().signup('newcomer@velostra.test', 'long-enough-1', 'Jo Ward');
  expect(getLoggedMessages()).toContain('Backend sync failed:');
  await expect(login('buyer')).rejects.toThrow('The dev server was asked to fail here.');

  devServer.faults.set();
  await login('buyer');
  devServer.faults.set(faults);
  await store().initializeAuth();
  expect(getLoggedMessages()).toContain('Session registration failed:');
  await store().logout();
  expect(getLoggedMessages()).toContain('Server logout failed:');
});

test('turns a redirect to a tab into a target of the main stack', () => {
  store().setPostLoginRedirect({ name: 'Live' as never });
  expect(store().postLoginRedirect).toEqual({ name: 'Tabs', params: { screen: 'Live', params: undefined } });
  store().setPostLoginRedirect({ name: 'Tabs', params: { screen: 'Live' } });
  expect(store().postLoginRedirect).toEqual({ name: 'Tabs', params: { screen: 'Live' } });
});

test('stores only the tokens in the secure storage', async () => {
  await login('buyer');
  // `storageKey` isn't public in the type of `AuthClient`, hence the cast.
  const { storageKey } = client.supabase.auth as unknown as { storageKey: string };
  const storedSecrets = JSON.parse((await secureStorage.getItem(storageKey)) ?? '{}');
  // A password sign-in yields no provider tokens, so only two of the four secret fields exist.
  // Sorting makes the check independent of their order.
  expect(Object.keys(storedSecrets).sort()).toEqual(['access_token', 'refresh_token']);
});
