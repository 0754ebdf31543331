import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { daysAhead } from '@/dev-server/kit/time';
import { serviceJobsIn } from '@/dev-server/services/jobs';
import { callerAs, idOf, press as pay } from '@/dev-server/testCaller';
import { type Choice, choose } from '@/platform/choose';
import { pickDocument } from '@/platform/documentPicker';
import { openAddress } from '@/platform/openAddress';
import { storage, storedKeys } from '@/platform/storage';
import { button, currentRoute, press, startApp, type } from '@/scripts/jest/openApp';

jest.mock('@/platform/choose');
jest.mock('@/platform/openAddress');
jest.mock('@/platform/documentPicker');
jest.mock('@/platform/localFile', () => jest.requireActual('@/platform/localFile.web'));

const app = startApp();

const openForm = () =>
  act(async () => navigationRef.navigate('CreateServiceJob', { serviceType: 'DELIVERY' }));

test('a customer asks for a transport, and pays for the quote that was on the screen', async () => {
  jest.mocked(choose).mockImplementation(async ({ options }: Choice<unknown>) => options.at(-1)?.value);
  await app.open('Login');
  await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  await openForm();

  await screen.findByText('Request vehicle transport');
  type('Registration (or make and model)', 'AB12 CDE');
  type('Collection postcode *', 'LS1 1UR');
  // Somebody who looks up the other postcode elsewhere finds the form as it was.
  await act(async () => app.goBack());
  await openForm();
  await screen.findByDisplayValue('AB12 CDE');
  press('Request quotes');
  await waitFor(() =>
    expect(choose).toHaveBeenCalledWith(expect.objectContaining({ title: 'Check postcode' })),
  );
  type('Delivery postcode *', 'HG1 2AE');
  const { fetch } = globalThis;
  const losing = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    if (init?.method === 'POST' && `${address}`.endsWith('/services/jobs'))
      throw new Error('Network request failed');
    return fetch(address, init);
  });
  press('Request quotes');
  const mayHaveArrived = { title: 'No answer', message: expect.stringMatching(/may have gone through/) };
  await waitFor(() => expect(choose).toHaveBeenCalledWith(expect.objectContaining(mayHaveArrived)));
  losing.mockRestore();

  // What was typed stays, until it has been sent.
  await act(async () => app.goBack());
  await openForm();
  await screen.findByDisplayValue('HG1 2AE');
  app.marketplace.faults.set({ delayMs: 60_000 });
  press('Request quotes');
  type('Delivery postcode *', 'M1 1AE');
  screen.getByDisplayValue('HG1 2AE');
  await act(async () => navigationRef.navigate('Notifications'));
  app.marketplace.faults.set();
  await waitFor(() =>
    expect(JSON.stringify(navigationRef.getRootState())).toContain('CustomerServiceJobDetail'),
  );
  await act(async () => app.goBack());
  await screen.findByText('No quotes yet.');

  const customer = callerAs(app.marketplace, 'buyer@velostra.test');
  const { jobId } = (navigationRef.getCurrentRoute()?.params ?? {}) as { jobId?: string };
  expect((await customer(`/services/jobs/${jobId}`)).data.title).toBe(
    'Delivery: AB12 CDE — LS1 1UR to HG1 2AE',
  );
  const provider = callerAs(app.marketplace, 'provider@velostra.test');
  const quote = (amountPence: number) =>
    provider(`/services/jobs/${jobId}/quote`, { method: 'PUT', body: { amountPence } });
  await quote(15_000);
  press('Refresh request');
  await screen.findByText('£150.00');
  await quote(50_000);
  press('CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics');
  await screen.findByText('This quote is no longer available. Refresh to compare current offers.');
  await screen.findByText('£500.00');
  expect(openAddress).not.toHaveBeenCalled();

  press('CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics');
  await screen.findByText('PAYMENT REQUIRED');
  press('Changes, support and progress');
  screen.getByRole('radio', { name: 'Selected: Request cancellation' });
  await pay(jest.mocked(openAddress).mock.lastCall?.[0] ?? '', 'paid');
  press('Refresh request');
  await screen.findByText('YOUR PROVIDER');
  expect(screen.queryByText(/^Secure checkout opened/)).toBeNull();

  // Nobody has chosen to cancel: that was all there was to choose.
  screen.getByRole('radio', { name: 'Selected: Report a problem' });
  fireEvent.press(screen.getByRole('radio', { name: 'The work was not completed' }));
  type('Explain the request', 'The seller is away until Friday');
  press('Changes, support and progress');
  press('Changes, support and progress');
  screen.getByRole('radio', { name: 'Selected: The work was not completed' });
  press('Submit request');
  await screen.findByText(/^The seller is away until Friday \(awaiting review\)/);
  screen.getByText('This job is frozen while Velostra reviews the dispute.');

  const letter = { uri: 'data:application/pdf;base64,QQ==', name: 'letter.pdf', type: 'application/pdf' };
  jest.mocked(pickDocument).mockResolvedValue(letter);
  type('Information for Velostra', 'See the letter');
  press('Upload private image or PDF evidence');
  await screen.findByText('Saved.');
  await waitFor(() => expect(button('Upload private image or PDF evidence')).toBeEnabled());
  // Only what was sent is gone.
  screen.getByDisplayValue('See the letter');
});

test('a form that was opened again shows the same request, and what is written meanwhile is another', async () => {
  const openAgain = async () => {
    await act(async () => navigationRef.navigate('Notifications'));
    await openForm();
  };
  const goBackTwice = async () => {
    await act(async () => app.goBack());
    await act(async () => app.goBack());
  };
  await app.open('Login');
  await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  await openForm();
  await screen.findByText('Request vehicle transport');
  type('Registration (or make and model)', 'AB12 CDE');
  await openAgain();
  await screen.findByDisplayValue('AB12 CDE');
  type('Collection postcode *', 'LS1 1UR');
  type('Delivery postcode *', 'HG1 2AE');
  await goBackTwice();
  await screen.findByDisplayValue('HG1 2AE');

  await openAgain();
  await screen.findByDisplayValue('HG1 2AE');
  press('Request quotes');
  await screen.findByText('No quotes yet.');
  await goBackTwice();
  await waitFor(() => expect(screen.queryByDisplayValue('HG1 2AE')).toBeNull());

  type('Registration (or make and model)', 'EF34 GHI');
  type('Collection postcode *', 'LS1 1UR');
  type('Delivery postcode *', 'M1 1AE');
  app.marketplace.faults.set({ delayMs: 60_000 });
  press('Request quotes');
  await openAgain();
  await screen.findByDisplayValue('M1 1AE');
  app.marketplace.faults.set();
  await waitFor(() =>
    expect(JSON.stringify(navigationRef.getRootState())).toContain('CustomerServiceJobDetail'),
  );
  await goBackTwice();
  await screen.findByText('No quotes yet.');

  await openForm();
  type('Registration (or make and model)', 'JK56 LMN');
  type('Collection postcode *', 'LS1 1UR');
  type('Delivery postcode *', 'B1 1BB');
  const { fetch } = globalThis;
  const { promise: isLetThrough, resolve: letThrough } = Promise.withResolvers<void>();
  const slow = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    if (init?.method === 'POST' && `${address}`.endsWith('/services/jobs')) await isLetThrough;
    return fetch(address, init);
  });
  press('Request quotes');
  await openAgain();
  await screen.findByDisplayValue('B1 1BB');
  type('Registration (or make and model)', 'OP78 QRS');
  await goBackTwice();
  await screen.findByDisplayValue('OP78 QRS');
  letThrough();
  await screen.findByText('No quotes yet.');
  slow.mockRestore();
  await openForm();
  await screen.findByDisplayValue('OP78 QRS');

  // A browser's other tab has a request of its own there.
  await act(async () => navigationRef.navigate('Notifications'));
  for (const key of await storedKeys()) if (key.includes('job-draft')) await storage.setItem(key, '{}');
  await act(async () => app.goBack());
  screen.getByDisplayValue('OP78 QRS');
});

test('a review that is being written outlasts a dispute', async () => {
  const buyerId = idOf(app.marketplace, 'buyer@velostra.test');
  const job = [...serviceJobsIn(app.marketplace.world).values()].find(
    ({ accountId, status, review }) => accountId === buyerId && status === 'RELEASED' && !review,
  );
  await app.open('Login');
  await act(() => useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  await act(async () => navigationRef.navigate('CustomerServiceJobDetail', { jobId: job?.id ?? '' }));
  await screen.findByText('Review your provider');
  press('Rate 2 stars');
  type('Service review comment', 'Came a day late');
  press('Raise a service dispute');
  await screen.findByText(/^This job is frozen/);
  expect(screen.queryByText('Review your provider')).toBeNull();

  Object.assign(job ?? {}, { status: 'RELEASED' });
  press('Refresh request');
  await screen.findByDisplayValue('Came a day late');
  expect(button('SUBMIT VERIFIED REVIEW')).toBeEnabled();
});

test('an inspector’s report outlasts a change of date, and old news doesn’t come back with it', async () => {
  const customer = callerAs(app.marketplace, 'buyer@velostra.test');
  const provider = callerAs(app.marketplace, 'provider@velostra.test');
  const vehicles = [{ make: 'Ford', model: 'Focus' }];
  const asked = { serviceType: 'INSPECTION', title: 'Inspection', servicePostcode: 'LS1 1UR', vehicles };
  const { id: jobId } = (await customer('/services/jobs', { body: asked })).data;
  const path = `/services/jobs/${jobId}`;
  const quote = (amountPence: number) => provider(`${path}/quote`, { method: 'PUT', body: { amountPence } });
  await quote(10_000);

  await app.open('Login');
  await act(() => useAuthStore.getState().login('provider@velostra.test', 'velostra'));
  await waitFor(() => expect(currentRoute()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate('ProviderJobDetail', { jobId }));
  await screen.findByDisplayValue('100.00');
  // A new message brings no old price back.
  await quote(15_000);
  type('Quote message', 'On Tuesday');
  press('UPDATE QUOTE');
  await screen.findByText(/^Your quote has changed meanwhile/);
  await screen.findByDisplayValue('150.00');
  press('UPDATE QUOTE');
  await screen.findByText('Quote updated.');

  const [{ id: quoteId, amountPence }] = (await customer(path)).data.quotes;
  expect(amountPence).toBe(15_000);
  const { data } = await customer(`${path}/quotes/${quoteId}/accept`, { method: 'POST' });
  await pay(data.checkoutUrl, 'paid');
  press('Refresh job');
  await screen.findByText('START JOB');
  press('START JOB');
  await screen.findByText('Job marked as started.');
  fireEvent.press(screen.getByRole('radio', { name: 'Faults found at inspection' }));
  type('Inspection summary · required', 'Oil leak at the timing cover');

  const change = { kind: 'RESCHEDULE', reason: 'The keys are away', requestedFor: daysAhead(3) };
  await customer(`${path}/change-request`, { body: change });
  press('Refresh job');
  await screen.findByText('Agree to the new date');
  // The one on the screen is agreed, and no other.
  Object.assign(serviceJobsIn(app.marketplace.world).get(jobId)?.changeRequest ?? {}, {
    requestedFor: daysAhead(9),
  });
  press('Agree to the new date');
  await screen.findByText(/^The proposed date has changed/);
  await waitFor(() => expect(button('Agree to the new date')).toBeEnabled());
  press('Agree to the new date');
  await screen.findByDisplayValue('Oil leak at the timing cover');
  expect(screen.queryByText('Job marked as started.')).toBeNull();
  await waitFor(() => expect(button('MARK COMPLETE')).toBeEnabled());
});

test('who may no longer see a job keeps nothing of its customer', async () => {
  const owner = callerAs(app.marketplace, 'dealer@velostra.test');
  const { data: team } = await owner('/services/team');
  const own = team.permissions.find(({ email }: { email: string }) => email === 'staff@velostra.test');
  const allow = (canView: boolean) =>
    owner('/services/team/permissions', { method: 'PUT', body: { ...own, canView } });
  const { items } = (await owner('/services/jobs/assigned')).data;
  const { id: jobId } = items.find(({ status }: { status: string }) => status === 'PAID');

  await app.open('Login');
  await act(() => useAuthStore.getState().login('staff@velostra.test', 'velostra'));
  await waitFor(() => expect(currentRoute()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate('ProviderJobDetail', { jobId }));
  await screen.findByText('MESSAGE CUSTOMER');
  await allow(false);
  press('Refresh job');
  await screen.findByText('This service job could not be found.');
  expect(screen.queryByText('MESSAGE CUSTOMER')).toBeNull();
  await allow(true);
  press('Refresh job');
  await screen.findByText('MESSAGE CUSTOMER');
});
