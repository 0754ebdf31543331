/*
 * Tests the partner dashboard by operating it as a user would, against a running dev server, and
 * then checking the server's records. Navigation, scrolling, dialogs and the document picker are
 * replaced, while requests and login are real. One server serves all tests and keeps its state, so
 * what a test changes for an account is still there when a later test uses that account.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { accountsIn } from '@/dev-server/accounts/records';
import { ownedDealership } from '@/dev-server/dealerships/records';
import type { DevServer } from '@/dev-server/devServer';
import { now } from '@/dev-server/kit/time';
import { getOrCreateProvider } from '@/dev-server/services/providers';
import { getOrCreateVerification } from '@/dev-server/services/verification';
import { accountIdOf } from '@/dev-server/testClient';
import { confirm } from '@/platform/dialog';
import { pickDocument } from '@/platform/documentPicker';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { PartnerDashboardScreen } from './PartnerDashboardScreen';

const mockNavigation = { navigate: jest.fn(), isFocused: () => true, getState: () => ({ type: 'tab' }) };
/**
 * Filled by `openDashboard` before rendering. The mocked `useRoute` returns this same object each
 * time, so changing `params` is enough to simulate a link.
 */
const mockRoute: { params?: object } = {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  useRoute: () => mockRoute,
}));
/**
 * Shared by all anchors, so a test can check which section the page tried to scroll to.
 */
const mockReveal = jest.fn();
// Tests have no layout, so there is no position to scroll to.
jest.mock('@/ui/scrollAnchors', () => ({
  createScrollAnchors: () => ({ page: () => {}, row: () => () => {}, reveal: mockReveal }),
}));
jest.mock('@/platform/dialog');
jest.mock('@/platform/documentPicker');
// Uses the real web version of the module instead of an automatic mock, so picked files are still
// processed.
jest.mock('@/platform/localFile', () => jest.requireActual('@/platform/localFile.web'));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * Waits until the button exists, so a press can directly follow a step that loads or opens
 * something. The async `act` also lets promises and state updates that the press sets off settle
 * before the test goes on.
 */
async function press(name: string) {
  const button = await screen.findByRole('button', { name });
  await act(async () => void fireEvent.press(button));
}
const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);

const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

/**
 * Logs in, sets the route's params and renders, in this order, because the screen reads both on
 * its first render. Returns a function that finds the account's record for a service.
 */
async function openDashboard(name: string, params?: object) {
  await login(name);
  mockRoute.params = params;
  render(<PartnerDashboardScreen />);
  const provider = getOrCreateProvider(devServer.state, accountIdOf(devServer, `${name}@velostra.test`));
  // Searches on each call rather than once, so it also finds a service that was applied for after
  // the dashboard opened. It throws if there is none, which gives a clearer failure than a later
  // check on `undefined`.
  return (service: string) => {
    const capability = provider.capabilities.find(({ serviceType }) => serviceType === service);
    if (!capability) throw new Error(`${name} hasn’t applied for this.`);
    return capability;
  };
}

// The trading name is typed first and saved last. In between, an upload and a return to the app
// give the screen reasons to refresh, and none of them may discard the unsaved text.
test('keeps a declaration that is being typed while a certificate is uploaded, and saves both', async () => {
  const getCapability = await openDashboard('unsigned');
  await press('Business & Payments');
  await type('Declaration trading name', 'Bell Recovery');

  // Holds the recorded calls of the mocked `addEventListener`, from which the listeners registered
  // by the app can be read and called.
  const listen = jest.mocked(AppState.addEventListener).mock;
  jest.mocked(pickDocument).mockImplementation(async () => {
    // Opening a system picker sends the app to the background, and closing it makes the app active
    // again. Notifying the `change` listeners imitates that return before the file is handed over.
    for (const [event, notify] of listen.calls) if (event === 'change') notify('active');
    return {
      uri: 'data:application/pdf;base64,JVBERi0xLjQ=',
      name: 'policy.pdf',
      type: 'application/pdf',
      size: 8,
    };
  });
  await press('Documents & Insurance');
  await press('Upload Motor Trade Insurance');
  await type('Expiry date', '2099-12-31');
  await press('Choose PDF or image (max 10 MB)');
  await screen.findByText('policy.pdf');
  await press('Upload for review');
  await screen.findByText(/^Insurance certificate uploaded for review/);
  await press('Submit updated Motor Trade Insurance');
  // Starting another upload must remove the success message of the last one, or it would seem to
  // refer to the new document.
  expect(screen.queryByText(/^Insurance certificate uploaded for review/)).toBeNull();

  await type('Declaration address', '1 High Street');
  await type('Declaration phone', '01392 496 118');
  fireEvent(await screen.findByLabelText('Business registered'), 'valueChange', true);
  // All the fields are filled in by now, so it is the missing acceptance alone that keeps the
  // button disabled. The next step switches it on.
  expect(screen.getByRole('button', { name: 'Save declaration' })).toBeDisabled();
  fireEvent(await screen.findByLabelText('Accept service declaration'), 'valueChange', true);
  await press('Save declaration');
  await screen.findByText('Declaration saved to this existing service application.');
  // "Bell Recovery" was typed before the upload, so finding it here proves that the text survived.
  // The array must have exactly two entries: the new certificate comes first, and `{}` accepts any
  // older one.
  expect(getOrCreateVerification(devServer.state, getCapability('DELIVERY'))).toMatchObject({
    declaration: { businessName: 'Bell Recovery', phone: '01392 496 118' },
    attachments: [{ evidenceType: 'MOTOR_TRADE_INSURANCE', evidenceStatus: 'PENDING' }, {}],
  });
});

test('deletes a pending document after confirmation', async () => {
  const getCapability = await openDashboard('provider');
  const verification = getOrCreateVerification(devServer.state, getCapability('DELIVERY'));
  const [pending, reviewed] = verification.attachments;
  // Changes the server's own record, so the first document counts as pending and can be deleted.
  // The second keeps its status and must remain throughout.
  Object.assign(pending ?? {}, { evidenceStatus: 'PENDING', createdAt: now() });
  await press('Documents & Insurance');
  await press('Show document history (2)');
  // The first attempt is declined in the dialog, so both documents must still be there afterwards.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await press('Delete pending document');
  // An enabled button shows that no request is running.
  await waitFor(() => expect(screen.getByRole('button', { name: /Motor Trade Insurance$/ })).toBeEnabled());
  expect(verification.attachments).toEqual([pending, reviewed]);

  // The second attempt is confirmed. Only the pending document may disappear.
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await press('Delete pending document');
  await screen.findByText('Pending evidence removed.');
  expect(verification.attachments).toEqual([reviewed]);
});

test('a private user creates a partner account, and changes its business details and services', async () => {
  const id = accountIdOf(devServer, 'buyer@velostra.test');
  // A function, because the dealership doesn't exist until the test creates it and its profile
  // changes afterwards.
  const profile = () => ownedDealership(devServer.state, id)?.profile;
  await openDashboard('buyer');
  await press('Create Partner Account');
  await waitFor(() => expect(accountsIn(devServer.state).get(id)?.role).toBe('DEALER'));

  // Opens the dashboard a second time with a new login, so the rest of the test starts from what
  // the server stored and not from what the first screen remembered.
  screen.unmount();
  await openDashboard('buyer');
  await type('Business or trading name', 'Whitlock Cars');
  await press('Save Partner business');
  await waitFor(() => expect(profile()?.companyName).toBe('Whitlock Cars'));
  await press('Business & Payments');
  await type('Business phone', '01423 496 118');
  await press('Save business details');
  await screen.findByText('Business details saved.');
  expect(profile()).toMatchObject({ phone: '01423 496 118' });

  // No save button follows, so the switch itself must store the change. Vehicle delivery has to
  // stay enabled, which shows that the request doesn't reset the other service.
  fireEvent(await screen.findByLabelText('Offer vehicle inspection'), 'valueChange', false);
  await waitFor(() =>
    expect(profile()).toMatchObject({ inspectionServicesEnabled: false, deliveryServicesEnabled: true }),
  );
});

// Applying again must set the record back to `PENDING` and lead straight on to the declaration,
// without the user having to open the business section.
test('a rejected dealership applies again, and the next section opens', async () => {
  const getCapability = await openDashboard('rival');
  await press('Reapply: Collection, delivery & recovery');
  await screen.findByLabelText('Declaration trading name');
  expect(mockReveal).toHaveBeenCalledWith('business');
  expect(screen.getByText('Continue setup')).toBeTruthy();
  expect(getCapability('DELIVERY').status).toBe('PENDING');
});

test('applying for inspections opens a contractor’s declaration', async () => {
  // Removes the services that the account has applied for, including the one used by the first
  // test, so the dashboard offers inspections as a first application.
  getOrCreateProvider(devServer.state, accountIdOf(devServer, 'unsigned@velostra.test')).capabilities = [];
  await openDashboard('unsigned');
  await press('Apply for service: Vehicle inspection');
  await screen.findByLabelText('Declaration trading name');
  await press('Job Preferences');
  await screen.findByText(/^Inspection work matches/);
});

// The link names both the section and the service, so the form has to be open without pressing a
// section's button.
test('a link opens the working areas of a service, which rejects invalid areas', async () => {
  const provider = getOrCreateProvider(devServer.state, accountIdOf(devServer, 'provider@velostra.test'));
  const inspection = provider.capabilities.find(({ serviceType }) => serviceType === 'INSPECTION');
  await openDashboard('provider', { openSection: 'preferences', capabilityId: inspection?.id });
  // A postcode area consists of letters only, such as LS. "ls1" includes a district number and
  // must be refused, whereas "ls, b" is split at the comma and stored in capitals as LS and B.
  await type('UK postcode areas', 'ls1');
  await press('Save job preferences');
  await screen.findByText(/^Choose nationwide or enter/);
  await type('UK postcode areas', 'ls, b');
  await press('Save job preferences');
  await screen.findByText(/^Working areas saved/);
  expect(inspection?.jobPostcodeAreas).toEqual(['LS', 'B']);
  // The switch is an alternative to listing areas; it is saved with the same button.
  fireEvent(screen.getByLabelText('Available nationwide'), 'valueChange', true);
  await press('Save job preferences');
  await waitFor(() => expect(inspection?.jobNationwide).toBe(true));
});

// Without its account data the screen can't know whether the user is a partner already. It must
// show the error and not invite them to create a second account.
test('offers no partner account if the account couldn’t be loaded', async () => {
  await login('provider');
  // Set after the login, so that the fault affects only the screen's requests. `openDashboard`
  // isn't used because it would log in and render in one go.
  devServer.faults.set({ failPaths: '/users/me' });
  render(<PartnerDashboardScreen />);
  await screen.findByText('The dev server was asked to fail here.');
  expect(screen.queryByText(/Partner Account$/)).toBeNull();
  // With the fault cleared, trying again must bring up the full dashboard without a new render.
  devServer.faults.set();
  await press('Try again');
  await screen.findByText('Job Preferences');
});
