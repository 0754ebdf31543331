/*
 * Renders the customers screen against a test dev server and checks both what is shown and what
 * the server stored. One server and one login serve the tests, so records changed by one test stay
 * changed for the next. Some tests play the part of a colleague by editing a server record
 * directly, then look at how the screen reacts. Navigation and dialogs are mocked, since the
 * screen is rendered without a navigator and the test has to choose a dialog's answer.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import type { DevServer } from '@/dev-server/devServer';
import { type Lead, leadsIn } from '@/dev-server/leads/records';
import { accountIdOf } from '@/dev-server/testClient';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { useAuthStore } from '@/core/session/authStore';
import { getTomorrowMorning } from './customers/leadRules';
import { DealerLeadsScreen } from './DealerLeadsScreen';

/**
 * The `mock` prefix lets the hoisted `jest.mock` factory below refer to this variable. It is read
 * when `useNavigation` is called, by which time it has been set.
 */
const mockNavigation = { navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  usePreventRemove: () => {},
}));
// Replaces the dialog functions with mocks, so `confirm` and `alert` open nothing and their calls
// can be inspected.
jest.mock('@/platform/dialog');

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
  // The login comes second because it needs the running server.
  await useAuthStore.getState().login('staff@velostra.test', 'velostra');
});
afterAll(() => devServer.close());

/**
 * Waits for the button to appear, so a press can directly follow a step that loads or opens
 * something.
 */
const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));
/**
 * Returns the server's own record and not a copy, so a test can change it and later see what the
 * app saved. The cast hides that an unknown name gives undefined.
 */
const findLead = (name: string) =>
  [...leadsIn(devServer.state).values()].find(({ buyerName }) => buyerName === name) as Lead;

test('keeps unsaved notes after a reload, a colleague’s change and a cancelled "Go back"', async () => {
  render(<DealerLeadsScreen />);
  await press('Open customer Angela Crossley');
  const lead = findLead('Angela Crossley');
  const notes = await screen.findByLabelText('NOTES');
  fireEvent.changeText(notes, 'Rings back at five.');

  // Changes the record on the server while the text typed above is still unsaved.
  lead.notes = 'Offered her £2,000 for the Fiesta.';
  // Calls the refresh handler directly, inside `act` so that the resulting state updates are
  // applied before the next check.
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await screen.findByText('Offered her £2,000 for the Fiesta.');
  // The colleague's text is on screen by now, yet the field must still hold the user's.
  expect(notes.props.value).toBe('Rings back at five.');

  // Declines once, so the details must stay open; otherwise the next step would find no save
  // button.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await press('Go back');
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));
  await press('Save Notes');
  await waitFor(() => expect(lead.notes).toBe('Rings back at five.'));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save Notes' })).toBeNull());
  await press('Go back');
  await waitFor(() => expect(screen.queryByLabelText('NOTES')).toBeNull());
  // Still the one call from before the save: with nothing unsaved, going back asks no question.
  expect(confirm).toHaveBeenCalledTimes(1);
});

test('shows a colleague’s new notes before they are overwritten', async () => {
  render(<DealerLeadsScreen />);
  await press('Open customer Angela Crossley');
  const lead = findLead('Angela Crossley');
  fireEvent.changeText(await screen.findByLabelText('NOTES'), 'Rang, no answer.');
  // Changed without a refresh, so the app learns of it only on trying to save.
  lead.notes = 'Deposit of £500 taken in cash.';
  await press('Save Notes');
  await screen.findByText('Deposit of £500 taken in cash.');
  expect(alert).toHaveBeenCalledWith(
    expect.objectContaining({ message: expect.stringMatching(/^A colleague has changed these notes/) }),
  );
  // The first save must not have written anything. The second, made with the colleague's notes in
  // view, goes through.
  expect(lead.notes).toBe('Deposit of £500 taken in cash.');
  await press('Save Notes');
  await waitFor(() => expect(lead.notes).toBe('Rang, no answer.'));
});

test('adds a walk-in customer and moves them to another stage', async () => {
  render(<DealerLeadsScreen />);
  await press('Add Customer');
  // The name is still empty, so this shows the form's error and creates nothing.
  await press('Create Lead');
  await screen.findByText('Enter the prospective buyer’s name.');
  // The spaces around the name must be trimmed, as the lookups below use the bare name.
  fireEvent.changeText(screen.getByLabelText('NAME *'), ' Ada Quince ');
  await press('Create Lead');
  await press('Change pipeline stage for Ada Quince');
  fireEvent.press(await screen.findByRole('radio', { name: 'Negotiating' }));
  await waitFor(() =>
    expect(findLead('Ada Quince')).toMatchObject({ source: 'walk_in', status: 'NEGOTIATING' }),
  );
  // The board shows one stage at a time, so the moved customer leaves the stage that is still
  // open.
  await waitFor(() => expect(screen.queryByText('Ada Quince')).toBeNull());
});

test('saves a reminder and an assignment', async () => {
  render(<DealerLeadsScreen />);
  // Waits for the customers to load, because the hint lookup further down doesn't wait.
  await screen.findByRole('button', { name: 'Open customer Angela Crossley' });
  const lead = findLead('Angela Crossley');
  const [followUpButton] = screen.getAllByHintText('Angela Crossley');
  // Uses the helper from the app's own rules, so the test doesn't repeat how the time is worked
  // out.
  const tomorrow = getTomorrowMorning();
  fireEvent.press(followUpButton as ReactTestInstance);
  await waitFor(() => expect(lead.nextFollowUpAt).toBe(tomorrow));

  await press('Open customer Angela Crossley');
  fireEvent.press(await screen.findByRole('radio', { name: 'Tom Ackroyd' }));
  // This is the login from `beforeAll`, so the customer ends up assigned to the signed-in user.
  await waitFor(() => expect(lead.assignedToId).toBe(accountIdOf(devServer, 'staff@velostra.test')));
});
