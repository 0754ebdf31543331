/*
 * Runs the admin screens and one API function against a development server that runs within the
 * tests. The tests act through the rendered screens, then read the server's own records to see
 * what was stored. The server and the administrator's session are shared by all tests, so a change
 * made by one test is still there for the next. Dialogs are mocked: the tests answer the
 * confirmations and inspect the alerts.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { accountByEmail, accountsIn } from '@/dev-server/accounts/records';
import { problemReportsIn } from '@/dev-server/analytics/records';
import { auctionsIn, listingOf } from '@/dev-server/auctions/records';
import { type DealerKyc, kycIn } from '@/dev-server/dealerships/kyc';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { saleCancellationsIn } from '@/dev-server/sales/cancellations';
import { alert, confirm } from '@/platform/dialog';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import '@/ui/BottomSheetContent';
import { AdminAppInsightsScreen } from './AdminAppInsightsScreen';
import { AdminDashboardScreen } from './AdminDashboardScreen';
import { AdminDealerKycScreen } from './AdminDealerKycScreen';
import { AdminHandoversScreen } from './AdminHandoversScreen';
import { AdminListingsReviewScreen } from './AdminListingsReviewScreen';
import { getProblemReports } from './insights/insightsApi';

// The screens are rendered without a navigator, so the two hooks that would need one get fixed
// answers. The rest of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({ getState: () => ({ type: 'tab' }) }),
}));
// Turns confirm and alert into mock functions. A test must set the answer of confirm before it
// presses a button that asks for confirmation.
jest.mock('@/platform/dialog');

let devServer: DevServer;

// The server has to run before the login, and the login has to finish before a screen makes its
// first request.
beforeAll(async () => {
  devServer = await startTestDevServer();
  await useAuthStore.getState().login('admin@velostra.test', 'velostra');
});
afterAll(() => devServer.close());

/**
 * The cast hides a failed search from the compiler, so the company must exist in the sample data.
 */
const getApplication = (company: string) =>
  [...kycIn(devServer.state).values()].find(({ texts }) => texts.companyHouseName === company) as DealerKyc;

/** Rejects the website of an application. Returns the dev server's record of the application. */
async function rejectWebsite(company: string, meanwhile?: (kyc: DealerKyc) => void): Promise<DealerKyc> {
  jest.mocked(confirm).mockResolvedValue(true);
  // This is the server's own object, not a copy, so the tests can read the result of the review
  // from it afterwards.
  const kyc = getApplication(company);
  render(<AdminDealerKycScreen />);
  // Waits for the list to load before it opens the application. The steps after it find their
  // controls at once.
  fireEvent.press(await screen.findByRole('button', { name: company }));
  fireEvent.press(screen.getByRole('radio', { name: 'Reject Corporate Website URL' }));
  fireEvent.changeText(screen.getByLabelText('What is wrong with Corporate Website URL'), 'Not yours.');
  // Runs when the form is filled in but not yet sent, so a test can change the record while the
  // screen still holds the older data.
  meanwhile?.(kyc);
  fireEvent.press(screen.getByRole('button', { name: 'Submit KYC Decision' }));
  // An alert ends both a successful and a failed submission, so this wait suits both tests.
  await waitFor(() => expect(alert).toHaveBeenCalled());
  return kyc;
}

// Without this, the alert of an earlier test would end the wait in rejectWebsite before the new
// submission had finished.
beforeEach(() => jest.mocked(alert).mockClear());

test('sends a rejected field with its reason', async () => {
  const { status, documentStatuses } = await rejectWebsite('Marsh Lane Motors Ltd');
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Submitted' }));
  expect(status).toBe('REJECTED');
  expect(documentStatuses.businessWebsite).toEqual({ status: 'REJECTED', note: 'Not yours.' });
  // The test never touched this field, so a field that isn't rejected is sent as approved.
  expect(documentStatuses.directorName?.status).toBe('APPROVED');
});

test('sends no decision if the dealer has changed the application', async () => {
  // Changes the same field that is being rejected, after the screen has loaded its old text.
  const { status, documentStatuses } = await rejectWebsite('Tyne Quay Cars Ltd', ({ texts }) => {
    texts.businessWebsite = 'www.tynequay.example';
  });
  expect(alert).toHaveBeenCalledWith({
    title: 'Could not submit review',
    message: expect.stringMatching(/^This has changed/),
  });
  // The refused review must leave no trace: the application still waits, and no field has a
  // decision.
  expect([status, documentStatuses]).toEqual(['PENDING', {}]);
  // The changed field starts as approved again.
  await screen.findByText(/^The dealer has changed this .*: Corporate Website URL\./);
  expect(screen.getByRole('radio', { name: 'Approve Corporate Website URL' })).toBeChecked();
});

/**
 * Returns the title, by which decide finds the buttons, and the live record, in which the outcome
 * is checked.
 */
const waitingListing = () => {
  const listing = [...listingsIn(devServer.state).values()].find(({ status }) => status === 'PENDING_REVIEW');
  if (!listing) throw new Error('The sample data have no listing that waits for its review.');
  return { title: listing.title, record: listing };
};

const waitingHandover = () => {
  // A sale with a cancellation on record is left out, even if its auction meets the other
  // conditions.
  const contested = saleCancellationsIn(devServer.state).map(({ listingId }) => listingId);
  // The proof must have been submitted, the buyer's fee paid, and the seller's bonus not yet
  // released.
  const auction = [...auctionsIn(devServer.state).values()].find(
    ({ listingId, handoverSubmittedAt, sellerBonusReleased, buyerFeePaid }) =>
      handoverSubmittedAt && !sellerBonusReleased && buyerFeePaid && !contested.includes(listingId),
  );
  if (!auction) throw new Error('The sample data have no handover that can be approved.');
  const { title, sellerId } = listingOf(devServer.state, auction);
  // Marks the seller's payout onboarding as complete, so that the approval can pay them. If the
  // account has no payouts object, the assignment goes to a temporary object and changes nothing.
  Object.assign(accountsIn(devServer.state).get(sellerId)?.payouts ?? {}, { onboardingComplete: true });
  return { title, record: auction };
};

const reason = 'The number plate can’t be read.';

/** Approves or rejects a record, and answers the confirmation. */
async function decide(title: string, decision: 'approve' | 'reject', isConfirmed: boolean) {
  // Clearing the calls lets the wait below count just this decision, since decide runs twice in a
  // test. The answer is valid for one call.
  jest.mocked(confirm).mockClear().mockResolvedValueOnce(isConfirmed);
  // Both buttons of a card have the title of the record as their hint. The approving button comes
  // first.
  const [approve, reject] = await screen.findAllByHintText(title);
  fireEvent.press((decision === 'approve' ? approve : reject) as never);
  // A rejection first needs a reason, and a second button then sends it. An approval asks for
  // confirmation straight away.
  if (decision === 'reject') {
    fireEvent.changeText(screen.getByLabelText(/^(Rejection reason|Why is)/), reason);
    // The buttons on the cards have a hint. The one that sends the rejection has none.
    const sending = screen.getAllByRole('button', { name: /^(Send rejection|Reject Proof)$/ });
    fireEvent.press(sending.find(({ props }) => !props.accessibilityHint) as never);
  }
  await waitFor(() => expect(confirm).toHaveBeenCalledTimes(1));
  // A rejection that wasn't confirmed leaves its form open. Cancelling closes it, so that the next
  // decision starts from the cards.
  if (decision === 'reject' && !isConfirmed) fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
}

// Each row gives the screen, the function that finds a record, the decision, a part of the
// confirmation's text, and the fields that the record must have at the end.
test.each([
  [
    'a listing is rejected with its reason',
    AdminListingsReviewScreen,
    waitingListing,
    'reject',
    'The seller will be notified with your reason',
    { status: 'REJECTED', rejectionReason: reason },
  ],
  [
    'the proof of a handover is rejected with its reason',
    AdminHandoversScreen,
    waitingHandover,
    'reject',
    'No buyer refund or sale cancellation will be made',
    { handoverSubmittedAt: null, handoverRejectionReason: reason, sellerBonusReleased: false },
  ],
  [
    'a handover is approved',
    AdminHandoversScreen,
    waitingHandover,
    'approve',
    'automatically via Stripe',
    { handoverRejectionReason: null, sellerBonusReleased: true },
  ],
] as const)(
  '%s, and the opposite isn’t sent without confirmation',
  async (_, Screen, find, decision, message, outcome) => {
    // The record is chosen and prepared before the screen renders, so the screen loads it in that
    // state.
    const { title, record } = find();
    render(<Screen />);
    // Tries the opposite decision first and declines it. The real decision then has to find the
    // record still waiting, which it wouldn't if the first had been sent.
    await decide(title, decision === 'approve' ? 'reject' : 'approve', false);
    await decide(title, decision, true);
    expect(confirm).toHaveBeenCalledWith(
      expect.objectContaining({ message: expect.stringContaining(message) }),
    );
    // The server changes the record after the confirmation, so the check repeats until the fields
    // match. Fields that aren't listed are ignored.
    await waitFor(() => expect(record).toMatchObject(outcome));
  },
);

test('a problem report can be resolved and reopened', async () => {
  // The test presses the first matching button on the screen, so this report must also be the
  // first one listed there.
  const [report] = problemReportsIn(devServer.state).filter(({ payload }) => payload.status === 'new');
  render(<AdminAppInsightsScreen />);
  const pressFirst = async (name: string) =>
    fireEvent.press((await screen.findAllByRole('button', { name }))[0] as never);
  await pressFirst('Mark resolved');
  await waitFor(() => expect(report?.payload.status).toBe('resolved'));
  // Once resolved, the report is looked for under this filter, where it can be reopened.
  fireEvent.press(screen.getByText('Resolved'));
  await pressFirst('Reopen');
  await waitFor(() => expect(report?.payload.status).toBe('new'));
});

test('saves the selected dashboard cards with the account', async () => {
  render(<AdminDashboardScreen />);
  fireEvent.press(await screen.findByRole('button', { name: 'Customize admin dashboard cards' }));
  // Users was selected and is removed by the press. Messages wasn't, so the press adds it at the
  // end.
  for (const name of ['Users', 'Messages']) {
    fireEvent.press(await screen.findByRole('checkbox', { name }));
  }
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  const administrator = accountByEmail(devServer.state, 'admin@velostra.test');
  // The order counts: the five cards that stay keep their places, and messages follows them.
  const adminDashboardCardIds = ['listings', 'sold', 'auctions', 'bids', 'revenue', 'messages'];
  await waitFor(() => expect(administrator.preferences).toMatchObject({ adminDashboardCardIds }));
});

test('loads all problem reports, or those with one status', async () => {
  const all = problemReportsIn(devServer.state);
  const open = all.filter(({ payload }) => payload.status === 'new');
  // Guards the sample data. If every report were new, both requests would give the same total, and
  // the test couldn't tell them apart.
  expect(open.length).toBeLessThan(all.length);
  expect(await getProblemReports('all')).toMatchObject({ total: all.length });
  // Without an argument, the function asks for new reports.
  expect(await getProblemReports()).toMatchObject({ total: open.length });
  // The sample reports fit on the first page, so the second is empty.
  expect(await getProblemReports('all', 2)).toMatchObject({ reports: [] });
});
