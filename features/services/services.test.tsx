/*
 * Runs the service job screens in the whole app against a dev server, from the customer's and the
 * provider's side. Most tests sign in through the store, open a screen through `navigationRef` and
 * act on it, while API clients or direct edits of server records play the other party. This makes
 * the screen outdated on purpose, to show that it refuses to act on old prices, dates or
 * permissions. Results are checked on the screen and in the server's records.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { emitNotificationEvent } from '@/data/notifications/notificationEvents';
import { daysAhead } from '@/dev-server/kit/time';
import { listingsIn } from '@/dev-server/listings/records';
import { getUpToDateJobs } from '@/dev-server/services/jobs';
import type { ServiceJob } from '@/dev-server/services/records';
import { accountIdOf, createApiClient, submitCheckout as pay } from '@/dev-server/testClient';
import { pickDocument } from '@/platform/documentPicker';
import { openUrl } from '@/platform/openUrl';
import { type DialogConfig, showDialog } from '@/platform/showDialog';
import { getStorageKeys, storage } from '@/platform/storage';
import { button, getCurrentRouteName, press, setUpApp, type } from '@/scripts/jest/openApp';

// Dialogs, opened links and picked documents are mocked, so that a test can choose the answer and
// inspect the calls.
jest.mock('@/platform/showDialog');
jest.mock('@/platform/openUrl');
jest.mock('@/platform/documentPicker');
// The web version replaces the native file code; the evidence test below gives it a `data:` URI as
// the picked file.
jest.mock('@/platform/localFile', () => jest.requireActual('@/platform/localFile.web'));

const app = setUpApp();

// The reset also drops recorded calls and unused one-time answers, so tests can count dialogs from
// zero.
beforeEach(() => {
  // Picks the last option of a dialog, which is the confirming one in these tests. A test that
  // wants to decline must queue its own answer.
  const chooseLast = async ({ options }: DialogConfig<unknown>) => options.at(-1)?.value;
  jest.mocked(showDialog).mockReset().mockImplementation(chooseLast);
});

/**
 * Signing in changes a store that mounted screens read, hence the `act`.
 */
const signIn = (name: string) =>
  act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));

/** A sample job in which this user is the customer, or has quoted as a provider. */
function sampleJob(name: string, status: string, matches = (_: ServiceJob) => true): ServiceJob {
  // The job found is the server's own record, not a copy. Tests set its `status` to simulate a
  // change elsewhere, and later read the outcome from the same object.
  const userId = accountIdOf(app.devServer, `${name}@velostra.test`);
  const job = [...getUpToDateJobs(app.devServer.state).values()].find(
    (one) =>
      one.status === status &&
      (one.accountId === userId || one.quotes.some(({ providerId }) => providerId === userId)) &&
      matches(one),
  );
  // Fails here with a clear message if the sample data change, instead of later on a missing
  // button.
  if (!job) throw new Error(`${name} has no such job.`);
  return job;
}

const openForm = (purchase?: { listingId: string }) =>
  act(async () => navigationRef.navigate('CreateServiceJob', { serviceType: 'DELIVERY', purchase }));

test('a customer requests transport, and only pays the price that was on the screen', async () => {
  const car = [...listingsIn(app.devServer.state).values()].find(({ status }) => status === 'ACTIVE');
  const purchase = { listingId: car?.id ?? '' };
  await app.open('Login');
  await signIn('buyer');
  await openForm(purchase);

  await screen.findByText('Request vehicle transport');
  type('Registration (or make and model)', 'AB12 CDE');
  type('Collection postcode *', 'LS1 1UR');
  // The draft is restored when the user leaves the form and comes back.
  await act(async () => app.goBack());
  await openForm(purchase);
  await screen.findByDisplayValue('AB12 CDE');
  // The delivery postcode is still empty, so this press must lead to the postcode dialog and send
  // nothing.
  press('Request quotes');
  await waitFor(() =>
    expect(showDialog).toHaveBeenCalledWith(expect.objectContaining({ title: 'Check postcode' })),
  );
  type('Delivery postcode *', 'HG1 2AE');
  // The real function is kept first, because the mock passes other requests on to it. Calling
  // `globalThis.fetch` inside the mock would call the mock again.
  const { fetch } = globalThis;
  // Only the request that creates a job fails; loading and other requests still work.
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (init?.method === 'POST' && `${url}`.endsWith('/services/jobs'))
      throw new Error('Network request failed');
    return fetch(url, init);
  });
  press('Request quotes');
  // After a lost connection the app can't know whether the job was created, so the message must
  // not claim that nothing was sent.
  const mayHaveArrived = {
    title: 'Connection problem',
    message: expect.stringMatching(/may have gone through/),
  };
  await waitFor(() => expect(showDialog).toHaveBeenCalledWith(expect.objectContaining(mayHaveArrived)));
  fetchSpy.mockRestore();

  // The draft is kept until the request has been sent.
  await act(async () => app.goBack());
  await openForm(purchase);
  await screen.findByDisplayValue('HG1 2AE');
  // The long delay keeps the request running while the test tries to edit the form and leaves it.
  app.devServer.faults.set({ delayMs: 60_000 });
  press('Request quotes');
  type('Delivery postcode *', 'M1 1AE');
  // The form that is sending ignores edits: it still shows HG1 2AE after M1 1AE was typed.
  screen.getByDisplayValue('HG1 2AE');
  await act(async () => navigationRef.navigate('Notifications'));
  // Removes the delay, so that the waiting request can finish while Notifications covers the form.
  app.devServer.faults.set();
  // The job's screen takes its place in the navigation state underneath Notifications, so it can't
  // be found on the screen until the test goes back.
  await waitFor(() =>
    expect(JSON.stringify(navigationRef.getRootState())).toContain('CustomerServiceJobDetail'),
  );
  await act(async () => app.goBack());
  await screen.findByText('No quotes yet.');

  const customer = createApiClient(app.devServer, 'buyer@velostra.test');
  const { jobId } = (navigationRef.getCurrentRoute()?.params ?? {}) as { jobId?: string };
  // Read from the server, to prove that the submitted values and the linked listing arrived,
  // without the postcode that was typed during sending.
  expect((await customer(`/services/jobs/${jobId}`)).data).toMatchObject({
    title: 'Delivery: AB12 CDE — LS1 1UR to HG1 2AE',
    vehicles: [purchase],
  });
  // A second call for the same provider replaces the price: 15,000 pence (£150.00) becomes 50,000
  // pence (£500.00) below.
  const quote = (name: string, amountPence: number) => {
    const provider = createApiClient(app.devServer, `${name}@velostra.test`);
    return provider(`/services/jobs/${jobId}/quote`, { method: 'PUT', body: { amountPence } });
  };
  await quote('dealer', 20_000);
  await quote('provider', 15_000);
  press('Refresh request');
  await screen.findByText('£150.00');
  // The price rises behind the screen, which still shows £150.00 when the button is pressed.
  await quote('provider', 50_000);
  press('CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics');
  await screen.findByText('This quote is no longer available. Refresh to compare current offers.');
  await screen.findByText('£500.00');
  // The refused choice must not have opened a checkout at either price.
  expect(openUrl).not.toHaveBeenCalled();

  // Now £500.00 is on the screen, so the same press is accepted.
  press('CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics');
  await screen.findByText('PAYMENT REQUIRED');
  screen.getByText('Okafor Vehicle Logistics');
  press('Changes, support and progress');
  screen.getByRole('radio', { name: 'Selected: Request cancellation' });
  // The mocked `openUrl` received the checkout address; paying there directly replaces the visit
  // to the browser.
  await pay(jest.mocked(openUrl).mock.lastCall?.[0] ?? '', 'paid');
  press('Refresh request');
  await screen.findByText('YOUR PROVIDER');
  expect(screen.queryByText(/^Secure checkout opened/)).toBeNull();

  // Cancellation was only selected by default, so the selection changes with the status.
  screen.getByRole('radio', { name: 'Selected: Report a problem' });
  fireEvent.press(screen.getByRole('radio', { name: 'The work was not completed' }));
  type('Explain the request', 'The seller is away until Friday');
  // Closes the section and opens it again. A reason that the user picked must survive this, unlike
  // the default selection above.
  press('Changes, support and progress');
  press('Changes, support and progress');
  screen.getByRole('radio', { name: 'Selected: The work was not completed' });
  press('Submit request');
  await screen.findByText(/^The seller is away until Friday \(awaiting review\)/);
  screen.getByText('This job is frozen while Velostra reviews the dispute.');
});

test('a form that is open twice shows the same draft, and keeps changes that are made while it is being sent', async () => {
  // Notifications goes in between, so that a second form is opened on top of the first.
  const openAgain = async () => {
    await act(async () => navigationRef.navigate('Notifications'));
    await openForm();
  };
  // Leaves the upper screen and then Notifications, which uncovers the first form.
  const goBackTwice = async () => {
    await act(async () => app.goBack());
    await act(async () => app.goBack());
  };
  await app.open('Login');
  await signIn('buyer');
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
  // The upper form sent the draft and gave way to the job, so the lower form must be emptied too.
  // Otherwise the same job could easily be requested twice.
  await waitFor(() => expect(screen.queryByDisplayValue('HG1 2AE')).toBeNull());

  type('Registration (or make and model)', 'EF34 GHI');
  type('Collection postcode *', 'LS1 1UR');
  type('Delivery postcode *', 'M1 1AE');
  app.devServer.faults.set({ delayMs: 60_000 });
  press('Request quotes');
  // This time the lower form is sending while an upper one shows the same draft.
  await openAgain();
  await screen.findByDisplayValue('M1 1AE');
  app.devServer.faults.set();
  await waitFor(() =>
    expect(JSON.stringify(navigationRef.getRootState())).toContain('CustomerServiceJobDetail'),
  );
  await goBackTwice();
  // The form that sent the request was replaced by the job although it was covered at the time.
  await screen.findByText('No quotes yet.');

  await openForm();
  type('Registration (or make and model)', 'JK56 LMN');
  type('Collection postcode *', 'LS1 1UR');
  type('Delivery postcode *', 'B1 1BB');
  const { fetch } = globalThis;
  // A promise that the test resolves itself holds back just the creation of the job. Other
  // requests stay fast, and the moment of the answer is exact.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (init?.method === 'POST' && `${url}`.endsWith('/services/jobs')) await released;
    return fetch(url, init);
  });
  press('Request quotes');
  await openAgain();
  await screen.findByDisplayValue('B1 1BB');
  // Typed in the upper form while the lower one is still sending the registration JK56 LMN.
  type('Registration (or make and model)', 'OP78 QRS');
  await goBackTwice();
  await screen.findByDisplayValue('OP78 QRS');
  // The answer arrives after the edit. Success normally clears the draft, but here it holds newer
  // text that was never sent.
  release();
  await screen.findByText('No quotes yet.');
  fetchSpy.mockRestore();
  await openForm();
  // A newly opened form starts with the edited draft, so the edit was kept in more than the old
  // screen.
  await screen.findByDisplayValue('OP78 QRS');

  // Another browser tab has replaced the stored draft.
  await act(async () => navigationRef.navigate('Notifications'));
  // Written straight to storage, so the open form isn't told about the change.
  for (const key of await getStorageKeys()) if (key.includes('job-draft')) await storage.setItem(key, '{}');
  await act(async () => app.goBack());
  // The open form keeps its own text when it is shown again and doesn't take over the emptied
  // draft.
  screen.getByDisplayValue('OP78 QRS');
});

test('keeps an unfinished review during a dispute', async () => {
  // The job must not have a review yet, or there would be no form to fill in.
  const job = sampleJob('buyer', 'RELEASED', ({ review }) => !review);
  await app.open('Login');
  await signIn('buyer');
  await act(async () => navigationRef.navigate('CustomerServiceJobDetail', { jobId: job.id }));
  await screen.findByText('Review your provider');
  press('Rate 2 stars');
  type('Service review comment', 'Came a day late');
  press('Raise a service dispute');
  await screen.findByText(/^This job is frozen/);
  expect(screen.queryByText('Review your provider')).toBeNull();

  // Ends the dispute on the server only; the screen learns of it through the refresh.
  job.status = 'RELEASED';
  press('Refresh request');
  await screen.findByDisplayValue('Came a day late');
  press('SUBMIT VERIFIED REVIEW');
  await waitFor(() => expect(job.review).toMatchObject({ rating: 2, comment: 'Came a day late' }));
});

test('never copies a private note for Velostra into a request to the other party', async () => {
  const job = sampleJob('provider', 'PAID');
  // Moves the job to a status on the server, refreshes, and returns the text of the field with
  // this label. The label differs by status, so finding it also proves that the new status is on
  // the screen.
  const valueAfter = async (status: ServiceJob['status'], label: string) => {
    job.status = status;
    // A press on a disabled button does nothing, so an earlier refresh has to finish first.
    await waitFor(() => expect(button('Refresh job')).toBeEnabled());
    press('Refresh job');
    return (await screen.findByLabelText(label)).props.value;
  };
  await app.open('Login');
  await signIn('provider');
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate('ProviderJobDetail', { jobId: job.id }));
  fireEvent.press(await screen.findByRole('button', { name: 'Changes, support and progress' }));
  screen.getByText('The customer will see this too.');
  type('Explain the request', 'The M5 is closed');

  // When a dispute begins, the text of the unsent request is kept as a note for Velostra.
  expect(await valueAfter('DISPUTED', 'Information for Velostra')).toBe('The M5 is closed');
  const letter = { uri: 'data:application/pdf;base64,QQ==', name: 'letter.pdf', type: 'application/pdf' };
  jest.mocked(pickDocument).mockResolvedValue(letter);
  // Typed before the upload, to show that uploading a file neither sends nor clears the note.
  type('Information for Velostra', 'The customer threatened me');
  press('Upload private image or PDF evidence');
  await screen.findByText('Saved.');

  // The private note is replaced by the original request text when the dispute ends, and comes
  // back with the next dispute.
  expect(await valueAfter('PAID', 'Explain the request')).toBe('The M5 is closed');
  expect(await valueAfter('DISPUTED', 'Information for Velostra')).toBe('The customer threatened me');
  press('Send case note');
  // `toMatchObject` also compares the length of an array, so there must be exactly two entries:
  // the uploaded file under its name, then the note without a file.
  await waitFor(() =>
    expect(job.caseFile).toMatchObject([
      { from: 'provider', note: 'letter.pdf', filePath: expect.any(String) },
      { from: 'provider', note: 'The customer threatened me', filePath: null },
    ]),
  );
});

/**
 * Used with `arrayContaining`, so one withdrawn quote is enough and quotes of other providers may
 * stay as they are.
 */
const withdrawn = expect.objectContaining({ status: 'WITHDRAWN' });

// Each row names the user, the job's status at the start, the button, and the part of the record
// that must change.
test.each([
  ['buyer', 'OPEN', 'Cancel service request', { status: 'CANCELLED' }],
  ['buyer', 'OPEN', 'CHOOSE & CONTINUE TO PAYMENT: Okafor Vehicle Logistics', { status: 'ACCEPTED' }],
  ['buyer', 'COMPLETED', 'CONFIRM COMPLETION', { status: 'RELEASED', payment: { status: 'RELEASED' } }],
  ['buyer', 'COMPLETED', 'Raise a service dispute', { status: 'DISPUTED' }],
  ['dealer', 'DISPUTED', 'Agree to the new date', { status: 'PAID' }],
  ['provider', 'OPEN', 'WITHDRAW QUOTE', { quotes: expect.arrayContaining([withdrawn]) }],
  ['provider', 'PAID', 'START JOB', { status: 'IN_PROGRESS' }],
  ['provider', 'IN_PROGRESS', 'MARK COMPLETE', { status: 'COMPLETED' }],
])('%s, %s job: "%s" only changes the job after confirmation', async (name, status, label, outcome) => {
  // The dealer row acts as a customer, so it takes the customer's route like the buyer rows.
  const isProvider = name === 'provider';
  // An inspection can't be completed without its outcome.
  const job = sampleJob(name, status, ({ serviceType }) => !isProvider || serviceType === 'DELIVERY');
  await app.open('Login');
  await signIn(name);
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  const route = isProvider ? 'ProviderJobDetail' : 'CustomerServiceJobDetail';
  await act(async () => navigationRef.navigate(route, { jobId: job.id }));
  await screen.findByRole('button', { name: label });

  // Applies to the first dialog only. The second press gets the confirming answer from
  // `beforeEach`.
  jest.mocked(showDialog).mockResolvedValueOnce(false);
  await act(async () => press(label));
  expect(showDialog).toHaveBeenCalledTimes(1);
  // An enabled button shows that no request is running.
  await waitFor(() => expect(screen.getByRole('button', { name: /^Refresh/ })).toBeEnabled());
  // Also shows that the job didn't match the outcome from the start, which would make the final
  // check meaningless.
  expect(job).not.toMatchObject(outcome);

  press(label);
  await waitFor(() => expect(job).toMatchObject(outcome));
});

test('keeps an inspection report during a change of date, and removes outdated notices and errors', async () => {
  // Both clients work beside the screen: the second one changes the signed-in provider's quote
  // without the app knowing.
  const customer = createApiClient(app.devServer, 'buyer@velostra.test');
  const provider = createApiClient(app.devServer, 'provider@velostra.test');
  const vehicles = [{ make: 'Ford', model: 'Focus' }];
  const body = { serviceType: 'INSPECTION', title: 'Inspection', servicePostcode: 'LS1 1UR', vehicles };
  const { id: jobId } = (await customer('/services/jobs', { body })).data;
  const path = `/services/jobs/${jobId}`;
  const quote = (amountPence: number) => provider(`${path}/quote`, { method: 'PUT', body: { amountPence } });
  await quote(10_000);

  await app.open('Login');
  await signIn('provider');
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate('ProviderJobDetail', { jobId }));
  await screen.findByDisplayValue('100.00');
  // Sending a new message must not restore an old price.
  await quote(15_000);
  type('Quote message', 'On Tuesday');
  // The screen still holds £100.00 while the server has £150.00. The update is refused and the
  // field takes the newer price.
  press('UPDATE QUOTE');
  await screen.findByText(/^Your quote has changed since/);
  await screen.findByDisplayValue('150.00');
  type('Fixed price for whole service job in GBP', '160');
  press('UPDATE QUOTE');
  await screen.findByText('Quote updated.');

  // Splits off the id, which is needed to accept the quote, and keeps the rest to check the price
  // and message.
  const [{ id: quoteId, ...sent }] = (await customer(path)).data.quotes;
  expect(sent).toMatchObject({ amountPence: 16_000, message: 'On Tuesday' });
  const { data } = await customer(`${path}/quotes/${quoteId}/accept`, { method: 'POST' });
  // The customer has just accepted the quote, but the screen still offers the update, so this
  // press produces the error that must disappear later.
  press('UPDATE QUOTE');
  await screen.findByText('This job is no longer open for quoting.');
  await pay(data.checkoutUrl, 'paid');
  // "Refresh job" would clear the error itself.
  act(emitNotificationEvent);
  await screen.findByText('START JOB');
  // The first amount shown is £145.60: the £160.00 quote less £14.40, which is 9%.
  expect(screen.getAllByText(/^£/)[0]).toHaveTextContent('£145.60');
  await waitFor(() => expect(screen.queryByText('This job is no longer open for quoting.')).toBeNull());
  press('START JOB');
  await screen.findByText('Job marked as started.');
  fireEvent.press(screen.getByRole('radio', { name: 'Faults found at inspection' }));
  type('Inspection summary · required', 'Oil leak at the timing cover');

  const change = { kind: 'RESCHEDULE', reason: 'The keys are away', requestedFor: daysAhead(3) };
  await customer(`${path}/change-request`, { body: change });
  press('Refresh job');
  await screen.findByText('Agree to the new date');
  // The screen doesn't show the customer's new date yet, so the first press must not accept it.
  Object.assign(getUpToDateJobs(app.devServer.state).get(jobId)?.changeRequest ?? {}, {
    requestedFor: daysAhead(9),
  });
  // The screen shows a date in three days while the server now has nine, so this press must be
  // refused.
  press('Agree to the new date');
  await screen.findByText(/^The proposed date has changed/);
  await waitFor(() => expect(button('Agree to the new date')).toBeEnabled());
  press('Agree to the new date');
  // The form was gone while the date was being agreed, but the unsent report returns with it.
  await screen.findByDisplayValue('Oil leak at the timing cover');
  // The notice about starting the job is outdated after the change of date.
  expect(screen.queryByText('Job marked as started.')).toBeNull();
  await waitFor(() => expect(button('MARK COMPLETE')).toBeEnabled());
  press('MARK COMPLETE');
  await waitFor(() =>
    expect(getUpToDateJobs(app.devServer.state).get(jobId)).toMatchObject({
      status: 'COMPLETED',
      inspectionOutcome: 'FAULTS_FOUND',
      inspectionSummary: 'Oil leak at the timing cover',
    }),
  );
});

test('hides the customer’s details if the provider may no longer see the job', async () => {
  const owner = createApiClient(app.devServer, 'dealer@velostra.test');
  const { data: team } = await owner('/services/team');
  const staffPermissions = team.permissions.find(
    ({ email }: { email: string }) => email === 'staff@velostra.test',
  );
  // Sends the complete permissions back with just `canView` replaced, so the member's other rights
  // stay the same.
  const allow = (canView: boolean) =>
    owner('/services/team/permissions', { method: 'PUT', body: { ...staffPermissions, canView } });
  const { items } = (await owner('/services/jobs/assigned')).data;
  const { id: jobId } = items.find(({ status }: { status: string }) => status === 'PAID');

  await app.open('Login');
  await signIn('staff');
  await waitFor(() => expect(getCurrentRouteName()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate('ProviderJobDetail', { jobId }));
  await screen.findByText('MESSAGE CUSTOMER');
  await allow(false);
  press('Refresh job');
  await screen.findByText('This service job could not be found.');
  // The details were loaded before the permission ended. An error message alone isn't enough; the
  // old data must go as well.
  expect(screen.queryByText('MESSAGE CUSTOMER')).toBeNull();
  // Restoring the permission brings the job back with a refresh, without signing in again.
  await allow(true);
  press('Refresh job');
  await screen.findByText('MESSAGE CUSTOMER');
});
