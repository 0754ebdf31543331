/*
 * Runs whole dealer screens against a development server that keeps its records in memory. The
 * tests sign in through the real session store, press buttons and fill in fields, and then read
 * the server's `state` to see what has arrived there. Only the device is replaced: navigation,
 * dialogs, file pickers and image decoding. One server serves all tests, so `afterEach` has to log
 * out and reset it, or records would leak into the next test.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { ChatProvider } from '@/data/chat/ChatProvider';
import { accountByEmail } from '@/dev-server/accounts/records';
import { getOrCreateKyc } from '@/dev-server/dealerships/kyc';
import { type Dealership, ownedDealership } from '@/dev-server/dealerships/records';
import { getPendingInvites, membersOf } from '@/dev-server/dealerships/staff';
import type { DevServer } from '@/dev-server/devServer';
import { notificationsOf, notify } from '@/dev-server/notifications/records';
import { getOrCreateProvider } from '@/dev-server/services/providers';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { confirm } from '@/platform/dialog';
import { pickDocument } from '@/platform/documentPicker';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { DealerKYCScreen } from './DealerKYCScreen';
import { DealerOnboardingScreen } from './DealerOnboardingScreen';
import { DealerProfileScreen } from './DealerProfileScreen';
import { DealerTeamScreen } from './DealerTeamScreen';

/**
 * One object for all renders, so effects that depend on `navigation` don't run again. Jest moves
 * `jest.mock` calls above the other code and lets their factories refer only to outside variables
 * whose names begin with `mock`.
 */
const mockNavigation = {
  navigate: jest.fn(),
  dispatch: jest.fn(),
  goBack: jest.fn(),
  canGoBack: () => true,
  isFocused: () => true,
  getState: () => ({ type: 'stack' }),
};
// Keeps the real library apart from the hooks that need a navigator around the screen. The empty
// route means that screens open without parameters.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => mockNavigation,
  usePreventRemove: () => {},
  useRoute: () => ({}),
}));
// Each test queues the user's answers with `mockResolvedValueOnce` before it presses the button
// that asks.
jest.mock('@/platform/dialog');
jest.mock('@/platform/documentPicker');
jest.mock('@/platform/photoPicker', () => ({ pickPhotos: async () => ['a photo from the library'] }));
const mockJpeg = 'data:image/jpeg;base64,/9j/';
// Ignores its input and gives the same JPEG for every picture, so the made-up photos in these
// tests needn't contain image data.
jest.mock('@/platform/imageFile', () => ({
  decodeImage: async () => ({ saveJpeg: async () => mockJpeg, release() {} }),
}));
jest.mock('@/platform/localFile', () => jest.requireActual('@/platform/localFile.web'));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
// `mockReset` also drops queued answers that a test hasn't used. Logging out changes the session
// store, which mounted screens may listen to, hence `act`.
afterEach(async () => {
  jest.mocked(confirm).mockReset();
  await act(() => useAuthStore.getState().logout());
  devServer.reset();
});
afterAll(() => devServer.close());

const getUserId = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);
/**
 * Returns the server's own record and not a copy: tests change its `role` to set up a case, and
 * read it to see the result.
 */
const getAccount = (name: string) => accountByEmail(devServer.state, `${name}@velostra.test`);
const signIn = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');
/**
 * Waits until the button exists, so it can directly follow a step that loads something. `type`
 * doesn't wait, so a test must first make sure that the form is there.
 */
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test.each([
  ['a verified dealership', 'dealer'],
  ['a dealership without verification', 'newdealer'],
])('the owner of %s gets the dealer role back', async (_, name) => {
  // Changed before signing in, so that the session starts as a buyer who nevertheless owns a
  // dealership.
  getAccount(name).role = 'BUYER';
  await signIn(name);
  render(<DealerOnboardingScreen />);
  await waitFor(() => expect(getAccount(name).role).toBe('DEALER'));
});

test('a provider becomes a dealer after confirming it, with the company’s details', async () => {
  await signIn('provider');
  render(<DealerOnboardingScreen />);
  await screen.findByLabelText('COMPANY / TRADING NAME');
  type('COMPANY / TRADING NAME', 'Harbour Street Cars Ltd');
  type('COMPANIES HOUSE REG', 'SC402118');

  // First the user declines. Nothing may be saved then, which the next lines check through the
  // API, as a client would see it.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await press('CONTINUE');
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));
  const { data } = await createApiClient(devServer, 'provider@velostra.test')('/users/me');
  expect(data).toMatchObject({ role: 'CONTRACTOR', dealerProfile: null });

  // The second attempt types nothing again, so it also shows that the form has kept its text after
  // the refusal.
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await press('CONTINUE');
  await waitFor(() => expect(getAccount('provider').role).toBe('DEALER'));
  // Waits separately from the role, as the profile needn't be stored at the same moment.
  await waitFor(() =>
    expect(ownedDealership(devServer.state, getUserId('provider'))).toMatchObject({
      profile: { companyName: 'Harbour Street Cars Ltd', registrationNumber: 'SC402118' },
    }),
  );
});

test('a company submits its verification with photos as JPEG and a PDF', async () => {
  await signIn('newdealer');
  render(<DealerKYCScreen />);
  // Maps the server's name of each field to its label and the text to enter. The same table fills
  // in the form and builds the expected record, so a new field needs one entry here.
  const texts = {
    companyHouseName: ['COMPANY HOUSE NAME *', 'Pritchard Cars Ltd'],
    companyRegistrationNumber: ['REGISTRATION NUMBER *', '09418263'],
    vatNumber: ['VAT NUMBER *', 'GB284607135'],
    businessRegisteredAddress: ['REGISTERED ADDRESS *', '88 Neath Road, Swansea SA1 2JQ'],
    businessWebsite: ['WEBSITE *', 'https://pritchard.example'],
    representativeName: ['FULL NAME *', 'Owen Pritchard'],
    representativePosition: ['JOB TITLE *', 'Managing Director'],
    personOfSignificantControl: ['PERSON OF SIGNIFICANT CONTROL *', 'Gwen Pritchard'],
    directorName: ['DIRECTOR NAME *', 'Rhys Pritchard'],
  };
  await screen.findByLabelText('COMPANY HOUSE NAME *');
  // Each entry has both a label and a text, so the empty defaults are never used.
  for (const [label = '', text = ''] of Object.values(texts)) type(label, text);

  // Larger than the limit for documents, but photos are compressed before the upload.
  const photo = { uri: 'certificate', name: 'vat.heic', type: 'image/heic', size: 14 * 1024 * 1024 };
  jest.mocked(pickDocument).mockResolvedValueOnce(photo);
  await press('Upload VAT Certificate');
  // The label changes from "Upload" to "Replace" once the file has been accepted. Waiting for it
  // keeps the first pick apart from the next one.
  await screen.findByRole('button', { name: 'Replace VAT Certificate' });
  const pdf = { uri: 'data:application/pdf;base64,JVBERi0xLjc=', name: 'a.pdf', type: 'application/pdf' };
  jest.mocked(pickDocument).mockResolvedValueOnce(pdf);
  await press('Upload Company Registration Certificate');
  // Needs no queued document, because this picture comes from the mocked photo library.
  await press('Upload Director ID / Passport Photo');
  await screen.findByRole('button', { name: 'Replace Company Registration Certificate' });
  await screen.findByRole('button', { name: 'Replace Director ID / Passport Photo' });

  await press('SUBMIT & PAY £1 FEE');
  // The same record is read again on every try of `waitFor`, so this relies on the server changing
  // it in place.
  const kyc = getOrCreateKyc(devServer.state, getUserId('newdealer'));
  await waitFor(() => expect(kyc.status).toBe('PENDING'));
  // The HEIC photo and the one from the library must arrive as `.jpg`, while the PDF keeps its
  // format. The test enters neither the business type nor the VAT registration; both are what the
  // form starts with.
  expect(kyc).toMatchObject({
    businessType: 'PRIVATE_LIMITED',
    vatRegistered: true,
    texts: Object.fromEntries(Object.entries(texts).map(([name, [, text]]) => [name, text])),
    documents: {
      vatProof: expect.stringMatching(/\.jpg$/),
      companyRegistrationProof: expect.stringMatching(/\.pdf$/),
      directorIdProof: expect.stringMatching(/\.jpg$/),
    },
  });
});

test('an owner invites and removes colleagues, applies for a service and gives permissions', async () => {
  const { state } = devServer;
  const provider = getOrCreateProvider(state, getUserId('dealer'));
  // Starts without any services, so that the application below is the only entry in the list.
  provider.capabilities = [];
  await signIn('dealer');
  render(<DealerTeamScreen />);
  // Reads the team anew at each call, so it can be used before and after a removal.
  const members = () =>
    membersOf(state, ownedDealership(state, getUserId('dealer')) as Dealership).map(({ user }) => user.email);

  // Declines the removal. Whether Tom is still in the team is checked only near the end, after
  // several other requests, so a removal that arrives late would be noticed too.
  jest.mocked(confirm).mockResolvedValueOnce(false);
  await press('Remove Tom Ackroyd from team');
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));

  await press('Invite team member');
  type('EMAIL ADDRESS *', 'sam@example.com');
  // Must not send the invitation before a role is chosen.
  fireEvent(screen.getByLabelText('EMAIL ADDRESS *'), 'submitEditing');
  // The radio button shows `Finance`, but the server must receive `FINANCE_MANAGER`.
  fireEvent.press(screen.getByRole('radio', { name: 'Finance' }));
  await press('SEND INVITE');
  await waitFor(() =>
    expect(getPendingInvites(state, getUserId('dealer'))).toContainEqual(
      expect.objectContaining({ email: 'sam@example.com', role: 'FINANCE_MANAGER' }),
    ),
  );

  await press('Apply for approval: Vehicle Inspection');
  await waitFor(() =>
    expect(provider.capabilities).toMatchObject([{ serviceType: 'INSPECTION', status: 'PENDING' }]),
  );

  await press('sam@example.com');
  // Switches on three permissions. The expected record below lists every flag, so a switch that
  // changed the wrong one, or more than one, would fail the test.
  for (const permission of ['Vehicle Inspection', 'View jobs', 'Can bid / quote']) {
    fireEvent(screen.getByRole('switch', { name: `${permission}: sam@example.com` }), 'valueChange', true);
  }
  await press('Save access for sam@example.com');
  await waitFor(() =>
    expect(provider.team).toContainEqual({
      email: 'sam@example.com',
      deliveryEnabled: false,
      inspectionEnabled: true,
      canView: true,
      canChat: false,
      canQuote: true,
      canManage: false,
      canComplete: false,
    }),
  );

  // The earlier refusal has left the colleague in the team; this time the removal is confirmed.
  expect(members()).toContain('staff@velostra.test');
  jest.mocked(confirm).mockResolvedValueOnce(true);
  await press('Remove Tom Ackroyd from team');
  await waitFor(() => expect(members()).not.toContain('staff@velostra.test'));
});

test('dismissing a dashboard notice is saved on the server', async () => {
  // Created before signing in, so that the first load of the dashboard already contains it.
  notify(devServer.state, getUserId('dealer'), {
    type: 'AUCTION_ENDED_NO_SALE',
    title: 'Your auction has ended',
    message: 'The Volvo V60 was not sold.',
  });
  // Takes the notification just created and keeps the server's record, whose `isRead` must change
  // after "Not now".
  const [unsold] = notificationsOf(devServer.state, getUserId('dealer'));
  await signIn('dealer');
  render(<DealerProfileScreen />, { wrapper: ChatProvider });
  await press('Not now');
  await waitFor(() => expect(unsold).toMatchObject({ isRead: true }));
  // This button belongs to a different notice, whose dismissal is stored in the account's
  // preferences and not as a read notification.
  await press('Dismiss dealership services notice');
  await waitFor(() =>
    expect(getAccount('dealer').preferences).toHaveProperty('dealerServicesNoticeV1.version', 2),
  );
});
