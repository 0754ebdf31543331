/*
 * Runs the service API functions against a local dev server: one test takes an inspection job from
 * request to review, the other changes the settings of a business. The tests switch between
 * customer, provider and dealer by logging in again, since the session is shared through the auth
 * store. In the first test, each step builds on the state that the earlier ones left on the
 * server, so their order matters.
 */
import { apiClient } from '@/core/requests/apiClient';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { submitCheckout } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as lists from './providerJobLists';
import { classifyServiceCheckoutTarget, servicePaymentEvidence } from './serviceRules';
import * as api from './servicesApi';

let devServer: DevServer;

const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('takes an inspection from the request to the review', async () => {
  await login('buyer');
  // `apiClient` returns the reply with its `data` wrapper, so the id is read from there.
  const { data }: { data: { id: string } } = await apiClient('/services/jobs', {
    method: 'POST',
    body: JSON.stringify({
      serviceType: 'INSPECTION',
      title: 'Inspection of a Ford Focus',
      servicePostcode: 'LS1 1UR',
      vehicles: [{ make: 'Ford', model: 'Focus', year: 2019 }],
    }),
  });
  const { id } = data;

  await login('provider');
  // With two jobs per page, the loader has to follow the cursor as soon as the feed holds more
  // than two.
  const open = await lists.loadAllProviderJobs((cursor) => api.getJobFeedPage('INSPECTION', cursor, 2));
  expect(open.items.map((job) => job.id)).toContain(id);
  // After a withdrawal, the same call makes a new quote. The customer must then find the active
  // one at 12,000 pence, not at 9000.
  await api.upsertProviderQuote(id, { amountPence: 9000 });
  await api.withdrawProviderQuote(id);
  await api.upsertProviderQuote(id, { amountPence: 12_000, message: 'On Tuesday' });

  await login('buyer');
  const { quotes } = await api.getCustomerServiceJob(id);
  const quote = quotes?.find(({ status }) => status === 'ACTIVE');
  expect(quote).toMatchObject({ amountPence: 12_000, message: 'On Tuesday' });
  const checkout = await api.acceptCustomerQuote(id, quote?.id ?? '');
  expect(classifyServiceCheckoutTarget(checkout, id)).toBe('STRIPE_CHECKOUT');
  await submitCheckout(checkout ?? '', 'paid');
  // Accepting the quote again after payment must lead to the job's page, not to a second checkout.
  expect(classifyServiceCheckoutTarget(await api.acceptCustomerQuote(id, quote?.id ?? ''), id)).toBe(
    'JOB_RETURN',
  );

  await login('provider');
  await api.startProviderJob(id);
  await api.completeProviderJob(id, { inspectionOutcome: 'PASS', inspectionSummary: 'Sound' });
  const { items } = await api.getAssignedJobsPage(null, 5, 'INSPECTION');
  // The price of 12,000 pence less the fee of 9 %, which is 1080, leaves 10,920 for the provider.
  expect(items.find((job) => job.id === id)).toMatchObject({ contractorAmountPence: 10_920 });

  await login('buyer');
  await api.confirmCustomerServiceJob(id);
  await api.createCustomerServiceReview(id, { rating: 5 });
  const job = await api.getCustomerServiceJob(id);
  expect(job).toMatchObject({ status: 'RELEASED', review: { rating: 5 } });
  expect(servicePaymentEvidence(job.payment, job.agreedAmountPence)).toMatchObject({
    platformFeePence: 1080,
  });
  // With a limit of one, this job has to come first in the customer's list.
  expect((await api.getMyServiceJobsPage(undefined, 1)).items[0]?.id).toBe(id);
});

test('a business sets up its services', async () => {
  await login('dealer');
  expect((await api.getServiceSettings()).platformFeeRate).toBe(0.09);
  await api.updatePartnerServicePreference('deliveryServicesEnabled', false);
  expect((await api.getPartnerProfile()).dealerProfile).toMatchObject({ deliveryServicesEnabled: false });
  const [entry] = (await api.getPartnerTeam())?.permissions ?? [];
  if (!entry) throw new Error('The sample dealership has no staff.');
  // Flipping the current value means that the request changes something, whatever the sample data
  // holds.
  expect(await api.updatePartnerTeamPermissions({ ...entry, canChat: !entry.canChat })).toEqual({
    ...entry,
    canChat: !entry.canChat,
  });
  // The spy only records the requests; they still reach the dev server.
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  expect(await api.createStripeConnectOnboarding()).toMatch(/^http/);
  expect(JSON.parse(`${fetchSpy.mock.lastCall?.[1]?.body}`).returnUrl).toMatch(/^http/);

  await login('provider');
  const { capabilities } = await api.getMyCapabilities();
  const areas = { jobNationwide: false, jobPostcodeAreas: ['LS', 'HG'] };
  expect(await api.updateJobMatching(capabilities[0]?.id ?? '', areas)).toMatchObject(areas);
});
