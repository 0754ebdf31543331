/*
 * Runs the terms panel against a development server whose faults the test switches on and off. The
 * first test follows one account from guest through a failed load, a failed save and changed terms
 * to a saved acceptance, then gives it another role so that a notice has to be acknowledged too.
 * The table at the end checks the rule for that notice on its own.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail } from '@/dev-server/accounts/records';
import { accountTerms } from '@/dev-server/content/agreements';
import { openUrl } from '@/platform/openUrl';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { needsAccountNotice, type TermsStatus } from './accountTerms';
import { TermsAccountAcceptance } from './TermsAccountAcceptance';

// Records the address instead of opening it, for the check of the privacy link below.
jest.mock('@/platform/openUrl', () => ({ openUrl: jest.fn(async () => {}) }));

let devServer: Awaited<ReturnType<typeof startTestDevServer>>;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const signIn = () => act(() => useAuthStore.getState().login('incomplete@velostra.test', 'velostra'));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const tick = () => fireEvent.press(screen.getByRole('checkbox'));

test('asks once for the terms, and once for the notice when it applies to the account', async () => {
  render(<TermsAccountAcceptance />);
  expect(screen.toJSON()).toBeNull();

  // Set before signing in, because the panel appears and requests the status as soon as there is a
  // user.
  devServer.faults.set({ failPaths: '/legal/terms/status' });
  await signIn();
  await screen.findByText('Unable to load acceptance status. Reopen this page to retry.');
  devServer.faults.set();
  press('Try again');
  await screen.findByText(/^\[Not selected\] I have read and agree/);
  expect(screen.getByRole('button', { name: 'Accept Terms once' })).toBeDisabled();

  tick();
  devServer.faults.set({ failPaths: '/legal/terms/accept' });
  press('Accept Terms once');
  await screen.findByText('Acceptance was not saved. Please try again.');
  // The reload after the failed save brought the same terms, so the checkbox keeps its tick.
  screen.getByText(/^\[Selected\]/);
  devServer.faults.set();
  // The server's terms now differ from those on screen. The next press therefore ends with the new
  // terms and a cleared checkbox, and the user has to tick it again.
  jest.replaceProperty(accountTerms, 'sha256', 'f'.repeat(64));
  press('Accept Terms once');
  await screen.findByText(/^\[Not selected\]/);
  tick();
  press('Accept Terms once');
  await screen.findByText(/^Acceptance saved/);

  // Changed directly in the server's data. Signing out removes the panel, so signing in again
  // loads a fresh status that includes the notice.
  accountByEmail(devServer.state, 'incomplete@velostra.test').role = 'SELLER';
  await act(() => useAuthStore.getState().logout());
  expect(screen.toJSON()).toBeNull();
  await signIn();
  await screen.findByText(
    /^\[Not selected\] I acknowledge the .* My original Terms acceptance remains saved/,
  );
  fireEvent.press(screen.getByRole('link', { name: /privacy notice$/ }));
  expect(openUrl).toHaveBeenLastCalledWith('https://partner.example/privacy');
  tick();
  press('Acknowledge notice once');
  await screen.findByText(/^Acceptance saved/);
});

// A notice needs an answer only if there is one and it has been neither accepted nor withdrawn.
test.each([
  ['none', null, false],
  ['new', { accepted: false, withdrawn: false }, true],
  ['accepted', { accepted: true, withdrawn: false }, false],
  ['withdrawn', { accepted: false, withdrawn: true }, false],
])('decides if a notice needs acknowledgement: %s', (_, accountNotice, isNeeded) => {
  expect(needsAccountNotice({ accountNotice } as TermsStatus)).toBe(isNeeded);
});
