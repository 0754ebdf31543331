/*
 * Runs both profile prompts against a development server, checking their order, their validation
 * and what a late response does to the next user. It is one long test because the stages build on
 * each other: finished and dismissed prompts are remembered in a module-level set that stays
 * filled between them.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { clearSessionStores } from '@/core/session/sessionCleanup';
import { accountByEmail } from '@/dev-server/accounts/records';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { LocationPromptSheet } from './LocationPromptSheet';
import { ProfileCompletionPromptSheet } from './ProfileCompletionPromptSheet';

let devServer: Awaited<ReturnType<typeof startTestDevServer>>;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * Both sheets are mounted together, since the test is about which of them opens.
 */
function openSheets() {
  render(
    <>
      <LocationPromptSheet />
      <ProfileCompletionPromptSheet />
    </>,
  );
}

const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
const updateUser = (fields: object) => act(() => useAuthStore.getState().updateUser(fields));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const getFieldValue = (label: string) => screen.getByLabelText(label).props.value;
const save = () => fireEvent.press(screen.getByRole('button', { name: 'SAVE' }));

test('asks for the location first, then for the other details, each only once', async () => {
  openSheets();
  await signIn('buyer');
  expect(screen.queryByText('Complete your profile')).toBeNull();

  // A save that ends after another user has signed in must not change that user or close their sheet.
  updateUser({ postcode: '' });
  // The blank postcode alone opens the sheet, and the stored town isn't filled in.
  expect(getFieldValue('Town or city')).toBe('');
  save();
  screen.getByText('Please fill in both fields.');
  type('Town or city', 'Ripon');
  type('Postcode', 'HG4 1QT');
  // Slows the response down, so that the user can be swapped while the save is still under way.
  devServer.faults.set({ delayMs: 300 });
  save();
  await act(async () => {
    await clearSessionStores();
    const { user } = useAuthStore.getState();
    // The blank postcode keeps the location prompt open for the new user, so a sheet closed by the
    // old save would be noticed.
    useAuthStore.setState({ user: user && { ...user, id: 'another', location: 'Truro', postcode: '' } });
  });
  const buyer = accountByEmail(devServer.state, 'buyer@velostra.test');
  await waitFor(() => expect(buyer.location).toBe('Ripon'));
  // The server holds the new town before the client has handled the response. The pause lets that
  // handling finish, as the checks below would otherwise pass too early.
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(useAuthStore.getState().user?.location).toBe('Truro');
  expect(getFieldValue('Town or city')).toBe('');
  devServer.faults.set();

  await signIn('seller');
  // Leaves the location, name and phone incomplete at once: the location sheet has to come first
  // and the other one has to wait.
  updateUser({ location: null, lastName: ' ', phone: null });
  type('Town or city', 'Stirling');
  type('Postcode', 'nowhere');
  save();
  await screen.findByText('Enter a valid UK postcode.');
  expect(getFieldValue('Town or city')).toBe('Stirling');
  type('Postcode', 'FK8 2ET');
  fireEvent(screen.getByLabelText('Postcode'), 'submitEditing');

  await screen.findByText(/^Add your name and a contact number/);
  // The stored half of the name is filled in, so just the last name has to be typed.
  expect(getFieldValue('First name')).toBe('Callum');
  save();
  screen.getByText('Please enter both your first and last name.');
  type('Last name', 'Fraser');
  save();
  screen.getByText('Please enter a phone number.');
  fireEvent.press(screen.getByRole('button', { name: 'Not now' }));
  expect(screen.queryByText('Complete your profile')).toBeNull();

  await signIn('buyer');
  updateUser({ firstName: null });
  updateUser({ postcode: null });
  // Both prompts were dealt with earlier in this run, so the buyer's new gaps open neither of
  // them.
  expect(screen.queryByText('Complete your profile')).toBeNull();
});
