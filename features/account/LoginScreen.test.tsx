/*
 * Runs the login screen inside the whole app against a local marketplace. The tests type and press
 * as a user would, then read the current route and the session store to see where the attempt led.
 * They cover a password sign-in, a lost connection, an unconfirmed address, browsing as a guest
 * and the outside sign-in.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { openReturningPage } from '@/platform/openAddress';
import {
  button,
  currentRoute,
  field,
  follow,
  press,
  pressEnter,
  startApp,
  type,
} from '@/scripts/jest/openApp';

// Replaces the opening of outside pages with mocks, so the last test can make it fail and read the
// address it was given.
jest.mock('@/platform/openAddress');

const app = startApp();

test('signs in with the trimmed address, and tells of a wrong password without losing what was typed', async () => {
  await app.open('Login');
  expect(button('SIGN IN')).toBeDisabled();
  type('EMAIL', ' buyer@velostra.test ');
  // The trailing space makes this password wrong. The email has spaces too and passes in the
  // second attempt, which shows that the email is trimmed and the password is not.
  type('PASSWORD', 'velostra ');
  press('SIGN IN');
  await screen.findByText('Invalid login credentials');
  expect(field('EMAIL').props.value).toBe(' buyer@velostra.test ');

  type('PASSWORD', 'velostra');
  pressEnter('PASSWORD');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  expect(app.useAuthStore.getState().user?.email).toBe('buyer@velostra.test');
});

test('sends one request at a time, and can be used again after a lost connection', async () => {
  await app.open('Login');
  // The screen reads `login` from the store at the moment of submitting, so a spy placed after the
  // screen has opened is still the one called.
  const login = jest.spyOn(app.useAuthStore.getState(), 'login');
  type('EMAIL', 'buyer@velostra.test');
  type('PASSWORD', 'velostra');
  app.marketplace.faults.set({ offline: true });
  jest.spyOn(console, 'error').mockImplementation();
  // Three attempts by two routes: Enter twice and the button once. The first makes the screen
  // busy, and the others must be dropped.
  pressEnter('PASSWORD');
  pressEnter('PASSWORD');
  press('SIGN IN');
  expect(login).toHaveBeenCalledTimes(1);
  await screen.findByText(/can’t be reached/);
  expect(button('SIGN IN')).toBeEnabled();
});

test('an address that awaits confirmation leads to the gate without a message', async () => {
  await app.open('Login');
  type('EMAIL', 'unconfirmed@velostra.test');
  type('PASSWORD', 'velostra');
  press('SIGN IN');
  await waitFor(() => expect(currentRoute()).toBe('VerifyEmail'));
  screen.getByText(/unconfirmed@velostra.test/);
});

test('browsing on as a guest forgets the page that asked for an account', async () => {
  await app.open('Login');
  act(() => app.useAuthStore.getState().setPostLoginRedirect({ name: 'Settings' }));
  follow('Continue browsing without an account');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  expect(app.useAuthStore.getState().postLoginRedirect).toBeNull();
});

test('starts an outside sign-in that leads back to the app, and tells why it could not', async () => {
  await app.open('Login');
  // Fails the first call, the one for Apple, and leaves the later one for Google to the plain
  // mock.
  const opening = jest.mocked(openReturningPage).mockRejectedValueOnce(new Error(''));
  press('Continue with Apple');
  await screen.findByText('Unable to start Apple sign-in.');
  press('Continue with Google');
  await waitFor(() => expect(opening).toHaveBeenCalledTimes(2));
  const { pathname, searchParams } = new URL(opening.mock.lastCall?.[0] ?? '');
  expect(pathname).toBe('/hosted/auth/v1/authorize');
  expect(searchParams.get('provider')).toBe('google');
  expect(searchParams.get('redirect_to')).toBe('velostra://auth/callback');
  // Starting another attempt has cleared the message of the failed one.
  expect(screen.queryByText('Unable to start Apple sign-in.')).toBeNull();
});
