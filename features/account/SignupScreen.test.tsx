import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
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

jest.mock('@/platform/openAddress');

const app = startApp();

const choose = (name: RegExp) => fireEvent.press(screen.getByRole('radio', { name }));
const agree = () => fireEvent.press(screen.getByRole('checkbox'));

function fillForm(email: string) {
  type('FULL NAME', '  Nora  Jane Field ');
  type('EMAIL ADDRESS', `${email} `);
  type('PASSWORD', 'eight888');
  type('CONFIRM PASSWORD', 'eight888');
  agree();
}

test('an incomplete form says what is wrong and sends nothing', async () => {
  await app.open('Signup');
  fillForm('nora@example.co.uk');
  expect(button('CONTINUE')).toBeEnabled();
  type('CONFIRM PASSWORD', 'eight889');
  screen.getByText('Passwords do not match');
  expect(button('CONTINUE')).toBeDisabled();
  pressEnter('CONFIRM PASSWORD');
  await act(async () => {});
  expect(app.marketplace.outbox.latest('nora@example.co.uk')).toBeUndefined();
});

test('the terms open beside the form, which keeps what was typed', async () => {
  await app.open('Signup');
  fillForm('nora@example.co.uk');
  follow('Terms');
  expect(currentRoute()).toBe('Terms');
  await act(async () => app.goBack());
  expect(field('FULL NAME').props.value).toBe('  Nora  Jane Field ');
  expect(screen.getByRole('checkbox')).toBeChecked();
});

test('a refused address is told, and another one leads to the gate, which sends the e-mail once a minute', async () => {
  await app.open('Signup');
  choose(/^Partner Account/);
  screen.getByText(/^Complete business\/KYC verification/);
  fillForm('nora@example');
  press('CONTINUE');
  await screen.findByText(/^Unable to validate email address/);

  type('EMAIL ADDRESS', 'nora@example.co.uk');
  pressEnter('CONFIRM PASSWORD');
  pressEnter('CONFIRM PASSWORD');
  await waitFor(() => expect(currentRoute()).toBe('VerifyEmail'));
  expect(app.useAuthStore.getState()).toMatchObject({
    accountRole: 'dealer',
    user: { email: 'nora@example.co.uk', firstName: 'Nora', lastName: 'Jane Field' },
  });

  app.marketplace.faults.set({ failPaths: '/auth/send-verification' });
  press('Resend verification email');
  await waitFor(() => expect(button('Resend verification email')).toBeEnabled());
  app.marketplace.faults.set();
  const before = app.marketplace.outbox.mails.length;
  press('Resend verification email');
  expect(await screen.findByText('Resend in 60s')).toBeTruthy();
  expect(app.marketplace.outbox.mails).toHaveLength(before + 1);
  expect(button('Resend in 60s')).toBeDisabled();

  press("I've verified — continue");
  await screen.findByText(/^Email not verified yet/);
  press('Back to sign in');
  await waitFor(() => expect(currentRoute()).toBe('Login'));
});

test('the chosen type of account goes along with an outside sign-up', async () => {
  await app.open('Signup');
  choose(/^Partner Account/);
  press('Continue with Google');
  await waitFor(() => expect(openReturningPage).toHaveBeenCalled());
  const { searchParams } = new URL(jest.mocked(openReturningPage).mock.lastCall?.[0] ?? '');
  expect(searchParams.get('redirect_to')).toBe('velostra://auth/callback?role=DEALER');
});
