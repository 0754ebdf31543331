/*
 * Checks where the provider's sign-in page opens: in an auth session on iOS, and through `Linking`
 * on Android. Both are mocked, so the tests only look at the recorded calls and the returned
 * value.
 */
import { openAuthSessionAsync } from 'expo-web-browser';
import { Linking, Platform } from 'react-native';
import { openProviderSignInPage } from './openUrl';

// This also covers the `require` inside `openProviderSignInPage`.
jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: jest.fn() }));
const authSessionMock = jest.mocked(openAuthSessionAsync);
const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
const page = 'https://accounts.example/sign-in';

// Clears the recorded calls but keeps `openURL` mocked.
beforeEach(() => jest.clearAllMocks());
afterAll(() => jest.restoreAllMocks());

test('on iOS, opens the sign-in page within the app and returns the redirect URL', async () => {
  authSessionMock.mockResolvedValueOnce({ type: 'success', url: 'velostra://auth/callback?code=1' });
  expect(await openProviderSignInPage(page)).toBe('velostra://auth/callback?code=1');
  expect(authSessionMock).toHaveBeenCalledWith(page, 'velostra://');
  authSessionMock.mockResolvedValueOnce({ type: 'cancel' } as never);
  expect(await openProviderSignInPage(page)).toBeNull();
  // Plain HTTP is refused before either way of opening a page is tried.
  await expect(openProviderSignInPage('http://accounts.example')).rejects.toThrow();
  expect(open).not.toHaveBeenCalled();
});

test('on Android, opens the sign-in page in the browser', async () => {
  // Stays in force until `restoreAllMocks` runs after the last test. The iOS test sets no platform
  // itself, so it has to come first.
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(await openProviderSignInPage(page)).toBeNull();
  expect(open).toHaveBeenCalledWith(page);
  expect(authSessionMock).not.toHaveBeenCalled();
});
