/*
 * Follows a forgotten password from the request for a link to signing in with the new one.
 * `askForLink` must run before `openResetLink`, which takes the newest e-mail from the
 * marketplace's outbox and hands its link to the app. The later tests disturb the last step: a
 * lost answer, a late answer, and leaving without a new password. They check that the session of
 * the link neither lingers nor harms another session.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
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

const app = startApp();

/** Follows the link of the newest reset e-mail, as the device would hand it to the app. */
async function openResetLink() {
  const {
    handleSignInLink,
  }: typeof import('@/core/session/signInLinks') = require('@/core/session/signInLinks');
  const address = app.marketplace.outbox.latest('seller@velostra.test')?.link?.address ?? '';
  // The redirect is not followed, because its `location` header is the address that the device
  // would give to the app.
  const reply = await fetch(address, { redirect: 'manual' });
  await act(() => handleSignInLink(reply.headers.get('location') ?? ''));
  await waitFor(() => expect(currentRoute()).toBe('ResetPassword'));
}

async function askForLink() {
  await app.open('ForgotPassword');
  // The spaces around the address must be gone in the confirmation, where it is looked up without
  // them.
  type('EMAIL', ' seller@velostra.test ');
  pressEnter('EMAIL');
  await screen.findByText('Check your inbox');
  screen.getByText('seller@velostra.test');
}

function choosePassword(password: string) {
  type('NEW PASSWORD', password);
  type('CONFIRM PASSWORD', password);
}

test('a failed request for the link is told under the field until something is typed', async () => {
  await app.open('ForgotPassword');
  type('EMAIL', '  ');
  expect(button('SEND RESET LINK')).toBeDisabled();
  type('EMAIL', 'seller@velostra.test');
  app.marketplace.faults.set({ failPaths: '/recover', status: 429 });
  press('SEND RESET LINK');
  const message = await screen.findByRole('alert');
  expect(message).toHaveTextContent(/\w/);
  // One changed character is enough to remove the message, even though no new request was made.
  type('EMAIL', 'seller@velostra.tes');
  expect(screen.queryByRole('alert')).toBeNull();
});

test('sets the new password and ends at the sign-in screen, where it works', async () => {
  await askForLink();
  await openResetLink();
  // This is the password the account already has, so it is refused, and the fields keep what was
  // typed.
  choosePassword('velostra');
  press('SET NEW PASSWORD');
  await screen.findByText(/should be different/);
  expect(field('NEW PASSWORD').props.value).toBe('velostra');

  choosePassword('brand-new-one');
  pressEnter('CONFIRM PASSWORD');
  await screen.findByText('Password updated!');
  await waitFor(() => expect(currentRoute()).toBe('Login'));
  // Signing in by hand proves that the marketplace took the new password, not just that the app
  // said so.
  type('EMAIL', 'seller@velostra.test');
  type('PASSWORD', 'brand-new-one');
  press('SIGN IN');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
});

test('a new password whose first answer got lost is taken as set', async () => {
  await askForLink();
  await openResetLink();
  choosePassword('lost-on-the-way');
  const { fetch } = globalThis;
  const quiet = jest.spyOn(console, 'error').mockImplementation();
  // Every request reaches the marketplace and then fails for the app, so the password is changed
  // while the form reports a failure.
  const losing = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    await fetch(...request);
    throw new TypeError('Network request failed');
  });
  press('SET NEW PASSWORD');
  await screen.findByText(/can’t be reached/);
  // The real `fetch` must be back before the second press, or that answer would be lost too.
  losing.mockRestore();
  quiet.mockRestore();
  // Sends the same password again. By now it is the current one, which was a refusal in the test
  // above, but after a lost answer it has to count as success.
  press('SET NEW PASSWORD');
  await screen.findByText('Password updated!');
});

test('a new password that is saved late leaves whoever has signed in meanwhile alone', async () => {
  await askForLink();
  await openResetLink();
  choosePassword('another-new-one');
  // Holds the answer back long enough to leave the form and sign in as someone else before it
  // arrives.
  app.marketplace.faults.set({ delayMs: 300 });
  press('SET NEW PASSWORD');
  follow('Back to sign in');
  await waitFor(() => expect(currentRoute()).toBe('Login'));
  await act(() => app.useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  app.marketplace.faults.set();
  // Waits longer than the 300 ms delay, so the late answer has arrived before the session is
  // checked.
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(app.useAuthStore.getState().isAuthenticated).toBe(true);
});

test('leaving the form without a new password ends the session of the link', async () => {
  await askForLink();
  await openResetLink();
  follow('Back to sign in');
  await waitFor(() => expect(currentRoute()).toBe('Login'));
  const { getAccessToken }: typeof import('@/core/session/authClient') = require('@/core/session/authClient');
  // Asked repeatedly, since the session may end a little after the sign-in screen appears.
  await waitFor(async () => expect(await getAccessToken()).toBeNull());
  expect(app.useAuthStore.getState().isRecovering).toBe(false);
});
