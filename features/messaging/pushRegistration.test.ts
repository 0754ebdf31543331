/*
 * Tests push registration together with sign-in and sign-out against a development server, with
 * only the phone's push functions mocked. The tests look at the token in the account's stored
 * preferences to see what reached the server. They share one server, so accounts keep what earlier
 * tests stored, and each test signs out at its end.
 */
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import { samplePassword } from '@/dev-server/accounts/sample';
import type { DevServer } from '@/dev-server/devServer';
import { dismissPushNotifications, requestPushToken } from '@/platform/push';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { registerForPushNotifications } from './pushRegistration';

jest.mock('@/platform/push', () => ({ requestPushToken: jest.fn(), dismissPushNotifications: jest.fn() }));
const requestToken = jest.mocked(requestPushToken);

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const signOut = () => useAuthStore.getState().logout();
type Name = 'buyer' | 'seller';
/**
 * Reads the account from the server's state at each call, so that assertions see the latest token.
 */
const preferences = (name: Name) => accountByEmail(devServer.state, `${name}@velostra.test`).preferences;
async function signIn(name: Name) {
  await useAuthStore.getState().login(`${name}@velostra.test`, samplePassword);
  return useAuthStore.getState().user?.id ?? '';
}

test('registers the phone for the signed-in user, and removes it at sign-out', async () => {
  requestToken.mockResolvedValue('this phone');
  // Forgets earlier calls, so the counts below cover this test alone.
  jest.mocked(dismissPushNotifications).mockClear();
  expect(await registerForPushNotifications(await signIn('buyer'))).toBe('this phone');
  expect(preferences('buyer').expoPushToken).toBe('this phone');
  expect(dismissPushNotifications).not.toHaveBeenCalled();
  await signOut();
  expect(preferences('buyer').expoPushToken).toBeNull();
  expect(dismissPushNotifications).toHaveBeenCalledTimes(1);
});

test('signing out keeps the registration of the user’s other phone', async () => {
  requestToken.mockResolvedValue('this phone');
  await registerForPushNotifications(await signIn('buyer'));
  // Writes straight to the server's record, as if another phone had registered since. Sign-out
  // must then leave the token alone, as it isn't this phone's.
  preferences('buyer').expoPushToken = 'another phone';
  await signOut();
  expect(preferences('buyer').expoPushToken).toBe('another phone');
});

test('ignores a permission that is granted after another user has signed in', async () => {
  // Replaced at once by the promise's `resolve`, since a promise runs its function immediately.
  // The test can then decide when the permission arrives.
  let grantPermission = (_: string) => {};
  requestToken.mockReturnValue(new Promise((resolve) => (grantPermission = resolve)));
  const registration = registerForPushNotifications(await signIn('buyer'));
  // Signs in the seller while the buyer's registration is still waiting for the permission.
  await useAuthStore.getState().login('seller@velostra.test', samplePassword);
  grantPermission('this phone');
  expect(await registration).toBeNull();
  // Undefined rather than null shows that no token was ever written for the seller. An earlier
  // test that registered the seller would break this.
  expect(preferences('seller').expoPushToken).toBeUndefined();
  await signOut();
});

test.each([
  ['refused', null],
  ['impossible', new Error('No project')],
])('a %s registration causes no error, and neither does one that the server rejects', async (_, error) => {
  const userId = await signIn('seller');
  // Without a token there are two outcomes: null if the user refuses, or an error if the phone
  // can't get one. Both must end as null.
  requestToken.mockImplementation(async () => {
    if (error) throw error;
    return null;
  });
  expect(await registerForPushNotifications(userId)).toBeNull();
  requestToken.mockResolvedValue('this phone');
  // The server now refuses to store the token, but the caller still gets it.
  devServer.faults.set({ failPaths: 'PATCH /users/me' });
  expect(await registerForPushNotifications(userId)).toBe('this phone');
  devServer.faults.set();
  await signOut();
});
