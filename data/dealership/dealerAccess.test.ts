/*
 * Tests how dealership permissions are loaded, cached and shared between components, and how they
 * follow changes of user and membership. The tests sign in through the real auth store and send
 * requests to one dev server, whose `faults` delay or fail responses. Where a test needs an exact
 * response, it replaces `fetch` instead. The server's accounts are shared by all tests, so a
 * changed account affects the tests that follow.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import type { DevServer } from '@/dev-server/devServer';
import { createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { continueAsDealer } from './continueAsDealer';
import * as dealerAccess from './dealerAccess';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());
// Runs after failed tests too, so that a delay, a frozen clock or a replaced `fetch` can't leak
// into the next test.
afterEach(() => {
  devServer.faults.set();
  jest.restoreAllMocks();
});

const signIn = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
/**
 * Works only after `jest.spyOn(globalThis, 'fetch')`, because the real `fetch` has no `mock`
 * property.
 */
const countRequests = () =>
  jest.mocked(fetch).mock.calls.filter(([url]) => String(url).endsWith('/dealers/access')).length;

test('requests the permissions once in 30 seconds, unless forced or cleared', async () => {
  await signIn('dealer');
  // The spy passes requests on to the server. It starts after the sign-in, so requests made by
  // `login` aren't counted.
  jest.spyOn(globalThis, 'fetch');
  // Stops the clock at the current time, so that the age of the cached permissions is exact.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const { getDealerAccess, clearDealerAccessCache } = dealerAccess;
  const access = await getDealerAccess();
  expect(access).toMatchObject({ isOwner: true, isVerified: true });
  now.mockReturnValue(Date.now() + 29_000);
  expect(await getDealerAccess()).toBe(access);
  expect(countRequests()).toBe(1);
  // Adds to the 29 seconds from before, so the permissions are now exactly 30 seconds old. That
  // already counts as expired.
  now.mockReturnValue(Date.now() + 1_000);
  await getDealerAccess();
  expect(countRequests()).toBe(2);
  await getDealerAccess(true);
  expect(countRequests()).toBe(3);
  clearDealerAccessCache();
  await getDealerAccess();
  expect(countRequests()).toBe(4);
});

test('a request still succeeds if the cache is cleared before its response', async () => {
  await signIn('dealer');
  // Forced, so that a request is really running when the cache is cleared, even if permissions are
  // still cached.
  const request = dealerAccess.getDealerAccess(true);
  dealerAccess.clearDealerAccessCache();
  await expect(request).resolves.toMatchObject({ isOwner: true });
});

test('a late response is discarded after another user has signed in', async () => {
  await signIn('dealer');
  devServer.faults.set({ delayMs: 100 });
  const lateRequest = dealerAccess.getDealerAccess(true);
  // The expectation is attached before the user changes, so that the rejection is handled as soon
  // as it happens.
  const rejection = expect(lateRequest).rejects.toThrow();
  // Only the id and email differ from the dealer's account. Setting the user directly takes no
  // request, so the change comes before the delayed response.
  const staffMember = { ...useAuthStore.getState().user, id: 'somebody-else', email: 'else@velostra.test' };
  useAuthStore.setState({ user: staffMember });
  await rejection;

  devServer.faults.set();
  await signIn('staff');
  // Not forced: if the dealer's late response had been cached for this user, `isOwner` would be
  // true.
  expect(await dealerAccess.getDealerAccess()).toMatchObject({ isOwner: false });
});

test('all components share one request, and a retry updates them all', async () => {
  await signIn('dealer');
  devServer.faults.set({ failPaths: '/dealers/access' });
  jest.spyOn(globalThis, 'fetch');
  const tabs = renderHook(() => dealerAccess.useDealerAccess());
  const page = renderHook(() => dealerAccess.useDealerAccess());
  expect(tabs.result.current).toMatchObject({ loading: true, error: undefined });
  await waitFor(() => expect(tabs.result.current.error).toBeTruthy());
  expect(countRequests()).toBe(1);
  expect(tabs.result.current.hasPermission('MANAGE_TEAM')).toBe(false);

  // This replaces the failing path, so the retry can succeed. The delay leaves time to see the
  // loading state.
  devServer.faults.set({ delayMs: 50 });
  let retry = Promise.resolve();
  // The callback returns nothing, so this `act` ends while the request is still running. The
  // second `act` below waits for the response.
  act(() => {
    retry = page.result.current.refresh(true);
  });
  // The retry was started by `page`, but `tabs` shows it too, and its error is already cleared.
  expect(tabs.result.current).toMatchObject({ loading: true, error: undefined });
  await act(() => retry);
  expect(tabs.result.current).toMatchObject({ loading: false, error: undefined });
  expect(tabs.result.current.hasPermission('MANAGE_TEAM')).toBe(true);
});

test('keeps the permissions if a request fails, but not if access is denied', async () => {
  await signIn('staff');
  const { result } = renderHook(() => dealerAccess.useDealerAccess());
  await waitFor(() => expect(result.current.access).toBeTruthy());
  const respondWith = async (status: number, body: string) => {
    // A response body can be read only once, so each case gets its own `Response`.
    jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { status }));
    await act(() => result.current.refresh(true));
  };
  // An outage, a rate limit and an unreadable body say nothing about the member's rights, so the
  // earlier permissions stay and no error is shown.
  for (const [status, body] of [
    [503, ''],
    [429, '{"message":"Too many requests"}'],
    [200, '<html>'],
  ] as const) {
    await respondWith(status, body);
    expect(result.current).toMatchObject({ access: { isOwner: false }, error: undefined });
  }
  // A 403 is an answer about the member's rights, so the permissions are dropped and the server's
  // message is shown.
  await respondWith(403, '{"message":"You have left."}');
  expect(result.current).toMatchObject({ access: undefined, error: 'You have left.' });
});

test('an owner stays verified if the response has no `isVerified`', async () => {
  await signIn('dealer');
  // `isVerified` is left out on purpose. Its absence must not overwrite the verified status in the
  // auth store.
  const data = { permissions: [], isOwner: true, role: 'OWNER', ownerUserId: 'dealer' };
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify({ success: true, data })));
  await dealerAccess.getDealerAccess(true);
  expect(useAuthStore.getState().user?.isVerified).toBe(true);
});

test('a new team member continues at the dealership, even with a private account type', async () => {
  await signIn('staff');
  // Changes the server's record after the sign-in, so the store only learns of the new role when
  // `continueAsDealer` reloads the account.
  accountByEmail(devServer.state, 'staff@velostra.test').role = 'BUYER';
  await continueAsDealer({ name: 'Tabs', params: { screen: 'DealerHome' } });
  // `continueAsDealer` throws for users who aren't dealer members. The redirect therefore shows
  // that membership counts, although the account role is "buyer".
  expect(useAuthStore.getState()).toMatchObject({
    accountRole: 'buyer',
    postLoginRedirect: { name: 'Tabs', params: { screen: 'DealerHome' } },
  });
  // The next test signs in with the same account on the same server.
  accountByEmail(devServer.state, 'staff@velostra.test').role = 'DEALER';
});

test('a member who is removed from the team has a private account again', async () => {
  await signIn('staff');
  await dealerAccess.getDealerAccess();
  // The owner uses a separate client, so the app itself stays signed in as the staff member.
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const { active } = (await owner('/dealers/staff')).data;
  const { id } = active.find(({ user }: { user: { email: string } }) => user.email === 'staff@velostra.test');
  await owner(`/dealers/staff/${id}`, { method: 'DELETE' });
  // Forced, because the permissions loaded a moment ago would otherwise be returned from the
  // cache.
  await expect(dealerAccess.getDealerAccess(true)).rejects.toThrow();
  // The account role may change only after the rejection, so the test waits for it.
  await waitFor(() => expect(useAuthStore.getState().accountRole).toBe('buyer'));
});
