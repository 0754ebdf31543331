/*
 * Tests what is sent for a new dealership, and that a setup cut short by a sign-out can't write to
 * the next user's account. The first part calls `toNewDealerProfile` directly. The second runs
 * against a development server shared by the file, and holds back one reply to control the order
 * of events.
 */
import { waitFor } from '@testing-library/react-native';
import { elevateAccount } from '@/core/session/accountApi';
import { useAuthStore } from '@/core/session/authStore';
import { ownedDealership } from '@/dev-server/dealerships/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import type { NewDealership } from './dealerProfile';
import * as dealerProfile from './dealerProfile';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * The stray spaces are deliberate: they show that text is trimmed, and that a VAT number of one
 * space counts as empty.
 */
const business: NewDealership = {
  businessType: 'PRIVATE_LIMITED',
  companyName: ' Harbour Street Cars Ltd ',
  registrationNumber: 'SC402118 ',
  vatNumber: ' ',
  businessAddress: '',
  phone: '01947 496 012',
  description: '',
  financeOffered: true,
  warrantyOffered: false,
  deliveryServicesEnabled: true,
  inspectionServicesEnabled: false,
};

test.each<[string, Partial<NewDealership>, object]>([
  [
    'a company',
    {},
    { companyName: 'Harbour Street Cars Ltd', registrationNumber: 'SC402118', warrantyDetails: null },
  ],
  [
    'a sole trader, without company numbers',
    { businessType: 'SOLE_PROPRIETORSHIP', vatNumber: 'GB1', warrantyOffered: true },
    { companyName: 'Harbour Street Cars Ltd', warrantyDetails: '', warrantyOffered: true },
  ],
])('creates the profile of %s', (_, changes, sent) => {
  // `sent` is spread last, so a case can override the shared values, as the sole trader does with
  // `warrantyOffered`. `toEqual` also fails on extra fields, which proves that the sole trader's
  // "GB1" and registration number are left out.
  expect(dealerProfile.toNewDealerProfile({ ...business, ...changes })).toEqual({
    phone: '01947 496 012',
    description: '',
    financeOffered: true,
    warrantyOffered: false,
    deliveryServicesEnabled: true,
    inspectionServicesEnabled: false,
    ...sent,
  });
});

test('a sign-out during the setup leaves the next user’s dealership unchanged', async () => {
  const { login, logout } = useAuthStore.getState();
  await login('buyer@velostra.test', 'velostra');

  // Kept before the spy replaces `fetch`, or the mock would call itself.
  const originalFetch = fetch;
  const releaseReplies: (() => void)[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const response = await originalFetch(url, options);
    if (String(url).endsWith('/users/elevate'))
      await new Promise<void>((resolve) => releaseReplies.push(resolve));
    return response;
  });
  const saving = elevateAccount('DEALER').then(() => dealerProfile.saveNewDealership(business));
  // The expectation is attached before the reply is released, so the rejection is already handled
  // when it happens.
  const outcome = expect(saving).rejects.toThrow('AUTH_REDIRECT');
  // The server has now handled the role change, but the app hasn't seen the reply. The sign-out
  // must fall in this gap.
  await waitFor(() => expect(releaseReplies).toHaveLength(1));
  await logout();
  await login('dealer@velostra.test', 'velostra');
  // The old setup resumes while the second dealer is signed in. Had it carried on, the save would
  // have used that dealer's session.
  releaseReplies[0]?.();
  await outcome;
  expect(
    ownedDealership(devServer.state, accountIdOf(devServer, 'dealer@velostra.test'))?.profile,
  ).toMatchObject({
    companyName: 'Aireside Motor Company Ltd',
  });
});
