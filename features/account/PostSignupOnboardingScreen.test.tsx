/*
 * Walks through the wizard after sign-up and compares what is typed with what the development
 * marketplace stores. All tests use the same incomplete account, and `lack` takes further details
 * away from it to make the wizard longer. The heading with the step count shows which steps were
 * chosen: two by default, three with an unconfirmed address, four with a missing name as well.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { accountByEmail } from '@/dev-server/accounts/records';
import { type Login, loginByEmail } from '@/dev-server/signIn/records';
import { button, currentRoute, field, press, pressEnter, startApp, type } from '@/scripts/jest/openApp';

const app = startApp();

const signIn = () => act(() => app.useAuthStore.getState().login('incomplete@velostra.test', 'velostra'));
const tick = (name: string | RegExp) => fireEvent.press(screen.getByRole('checkbox', { name }));
/**
 * Looks the record up on each call, so an expectation sees what has been saved by then.
 */
const account = () => accountByEmail(app.marketplace.world, 'incomplete@velostra.test');

/** Lets the wizard begin anew with a user who lacks this too. */
async function lack(fields: object) {
  // The two changes are separate acts so that the wizard is gone in between. It picks its steps
  // when it mounts, so changing the user alone would leave the old steps. Only the app's copy of
  // the user changes, not the marketplace's record.
  const { user } = app.useAuthStore.getState();
  await act(async () => app.useAuthStore.setState({ isAuthenticated: false }));
  await act(async () =>
    app.useAuthStore.setState({ isAuthenticated: true, user: user && { ...user, ...fields } }),
  );
}

test('leads a new person by the contact details and the terms to the marketplace', async () => {
  await app.open('Login');
  await signIn();
  screen.getByText('STEP 1 OF 2');
  expect(button('CONTINUE')).toBeDisabled();
  type('PHONE NUMBER', '123');
  // Leaving the field is enough to show its error. The town and postcode errors appear once Enter
  // is pressed.
  fireEvent(field('PHONE NUMBER'), 'blur');
  screen.getByText('Please enter a valid UK phone number');
  type('UK POSTCODE', 'hg4');
  pressEnter('UK POSTCODE');
  screen.getByText('Please enter your town or city');
  screen.getByText('Please enter a valid UK postcode');

  type('PHONE NUMBER', ' 07700 900-123 ');
  type('TOWN / CITY', ' Ripon ');
  type('UK POSTCODE', 'hg4 1qt');
  press('CONTINUE');
  screen.getByText('STEP 2 OF 2');
  screen.getByText('Your Personal Account is ready.');
  // A second tick takes the first one back. Estate and the price range are ticked twice and end up
  // off, SUV once and stays on, which is why only SUV is saved below.
  for (const name of ['Estate', 'SUV', 'Estate', '£10–25k', '£10–25k']) tick(name);

  await screen.findByText(/^Version 2026/);
  press('FINISH & GO');
  await screen.findByText(/^Please review and accept the Terms/);
  // The contact step is long done, yet nothing is stored: its details are saved only when the
  // wizard finishes, and that needs the accepted terms.
  expect(account().phone).toBe('');

  tick(/^I have read/);
  press('Accept Terms once');
  await screen.findByText(/^Acceptance saved/);
  // The second press follows without waiting for the first, and the wizard must still end at the
  // marketplace.
  press('FINISH & GO');
  press('FINISH & GO');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  // Outer spaces are gone and the postcode is in capitals, while the dash in the phone number
  // stays.
  expect(account()).toMatchObject({ phone: '07700 900-123', location: 'Ripon', postcode: 'HG4 1QT' });
  expect(account().preferences).toEqual({ bodyTypes: ['SUV'], fuelTypes: [] });
});

test('asks for a missing name first, and keeps what was typed when it can’t be saved', async () => {
  await app.open('Login');
  await signIn();
  // A last name of spaces counts as missing. Name and e-mail steps join the usual two, which makes
  // four.
  await lack({ lastName: '  ', isEmailVerified: false });
  screen.getByText('STEP 1 OF 4');
  press('CONTINUE');
  screen.getByText('Please enter your first and last name.');

  type('LAST NAME', ' Hollis-Grey ');
  expect(screen.queryByText('Please enter your first and last name.')).toBeNull();
  app.marketplace.faults.set({ failPaths: 'PATCH /users/me' });
  press('CONTINUE');
  await screen.findByRole('alert');
  // The field keeps the spaces as typed. They are cut off only in what is saved, as the last line
  // of this test shows.
  expect(field('LAST NAME').props.value).toBe(' Hollis-Grey ');

  app.marketplace.faults.set();
  press('CONTINUE');
  await screen.findByText('STEP 2 OF 4');
  expect(account().lastName).toBe('Hollis-Grey');
});

test('goes on once the address is confirmed, and lets the e-mail be sent again after a pause', async () => {
  await app.open('Login');
  await signIn();
  await lack({ isEmailVerified: false });
  // The request fails, yet the label changes at once and the pause begins all the same.
  app.marketplace.faults.set({ failPaths: 'send-verification' });
  press('Resend email');
  expect(button('Sent!')).toBeDisabled();
  await screen.findByRole('button', { name: /^Resend in \d\ds$/, disabled: true });
  const login = loginByEmail(app.marketplace.world, 'incomplete@velostra.test') as Login;
  const { emailConfirmedAt } = login;
  // `lack` changed only the app's user, so the marketplace must also forget the confirmation for
  // the first check to fail. The old value is put back for the second check.
  login.emailConfirmedAt = null;
  press("I'VE VERIFIED MY EMAIL");
  await screen.findByText(/^We couldn't confirm your email yet/);

  login.emailConfirmedAt = emailConfirmedAt;
  press("I'VE VERIFIED MY EMAIL");
  await screen.findByText('STEP 2 OF 3');
});
