import { act, screen, waitFor } from '@testing-library/react-native';
import { button, currentRoute, press, startApp } from '@/scripts/jest/openApp';

const app = startApp();

const email = 'unconfirmed@velostra.test';

async function openGate() {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login(email, 'velostra'));
  await waitFor(() => expect(currentRoute()).toBe('VerifyEmail'));
}

test('sends the e-mail again without a session, and pauses only after a success', async () => {
  await openGate();
  app.marketplace.faults.set({ failPaths: 'send-verification' });
  press('Resend verification email');
  await waitFor(() => expect(button('Resend verification email')).toBeEnabled());
  app.marketplace.faults.set();
  const before = app.marketplace.outbox.latest(email);
  press('Resend verification email');
  press('Resend verification email');
  await waitFor(() => expect(button('Resend in 60s')).toBeDisabled());
  expect(app.marketplace.outbox.latest(email)).not.toBe(before);
});

test('goes on by itself once the link has been followed', async () => {
  await openGate();
  press("I've verified — continue");
  await screen.findByText(/^Email not verified yet/);
  press('Resend verification email');
  await screen.findByText('Resend in 60s');

  const {
    handleSignInLink,
  }: typeof import('@/core/session/signInLinks') = require('@/core/session/signInLinks');
  const reply = await fetch(app.marketplace.outbox.latest(email)?.link?.address ?? '', {
    redirect: 'manual',
  });
  await act(() => handleSignInLink(reply.headers.get('location') ?? ''));
  await waitFor(() => expect(currentRoute()).not.toBe('VerifyEmail'));
  expect(app.useAuthStore.getState().user?.email).toBe(email);
});

test('leads back to the sign-in screen, beneath which a guest finds the marketplace', async () => {
  await openGate();
  press('Back to sign in');
  await waitFor(() => expect(currentRoute()).toBe('Login'));
  await act(async () => app.goBack());
  expect(currentRoute()).toBe('Home');
});
