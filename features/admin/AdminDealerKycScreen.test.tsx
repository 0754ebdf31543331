/*
 * Runs the KYC screen against a marketplace from the dev server and checks both what the admin is
 * told and what the server has stored. Both tests share one marketplace and one sign-in, and
 * refuseWebsite takes them through the same steps. Each test uses a company of its own, because a
 * submitted decision stays in the shared world.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import { type DealerKyc, kycIn } from '@/dev-server/dealerships/kyc';
import type { Marketplace } from '@/dev-server/marketplace';
import { alert, confirm } from '@/platform/dialog';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { AdminDealerKycScreen } from './AdminDealerKycScreen';

// The screen is rendered without a navigation container, so the two hooks that would need one get
// fixed answers; the rest of the module stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useNavigation: () => ({ getState: () => ({ type: 'stack' }) }),
}));
// Lets the tests answer confirm and look at the calls of alert.
jest.mock('@/platform/dialog');

let market: Marketplace;

beforeAll(async () => {
  market = await connectToMarketplace();
  await useAuthStore.getState().login('admin@velostra.test', 'velostra');
});
afterAll(() => market.close());

/**
 * Gives the server's own record, not a copy: a test can change it as the dealer would and later
 * read the outcome from it. The cast assumes that the company exists.
 */
const applicationOf = (company: string) =>
  [...kycIn(market.world).values()].find(({ texts }) => texts.companyHouseName === company) as DealerKyc;

/** Refuses the website of an application, and gives what the marketplace has of it. */
async function refuseWebsite(company: string, meanwhile?: (kyc: DealerKyc) => void): Promise<DealerKyc> {
  jest.mocked(confirm).mockResolvedValue(true);
  const kyc = applicationOf(company);
  render(<AdminDealerKycScreen />);
  fireEvent.press(await screen.findByRole('button', { name: company }));
  fireEvent.press(screen.getByRole('radio', { name: 'Reject Corporate Website URL' }));
  fireEvent.changeText(screen.getByLabelText('What is wrong with Corporate Website URL'), 'Not yours.');
  // Runs after the admin has seen the values and before they are submitted, which is the moment a
  // dealer's change has to be noticed.
  meanwhile?.(kyc);
  fireEvent.press(screen.getByRole('button', { name: 'Submit KYC Decision' }));
  // Success and failure both end in an alert, so this waits for either outcome.
  await waitFor(() => expect(alert).toHaveBeenCalled());
  return kyc;
}

// Without this, the alert of the first test would satisfy the wait in the second before anything
// had happened.
beforeEach(() => jest.mocked(alert).mockClear());

test('a refused field reaches the application with its reason', async () => {
  const { status, documentStatuses } = await refuseWebsite('Marsh Lane Motors Ltd');
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({ title: 'Submitted' }));
  expect(status).toBe('REJECTED');
  expect(documentStatuses.businessWebsite).toEqual({ status: 'REJECTED', note: 'Not yours.' });
  // Nobody touched this field in the form: a field left alone is submitted as approved.
  expect(documentStatuses.directorName?.status).toBe('APPROVED');
});

test('nothing is decided about an application that the dealer has changed meanwhile', async () => {
  const { status, documentStatuses } = await refuseWebsite('Tyne Quay Cars Ltd', ({ texts }) => {
    texts.businessWebsite = 'www.tynequay.example';
  });
  expect(alert).toHaveBeenCalledWith({
    title: 'Could not submit review',
    message: expect.stringMatching(/^This has changed/),
  });
  // The empty object shows that the untouched fields weren't saved either.
  expect([status, documentStatuses]).toEqual(['PENDING', {}]);
  // What is new is decided anew.
  await screen.findByText(/^The dealer has changed this .*: Corporate Website URL\./);
  // The refusal was meant for the old address, so the new one starts again as approved.
  expect(screen.getByRole('radio', { name: 'Approve Corporate Website URL' })).toBeChecked();
});
