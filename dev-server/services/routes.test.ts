/*
 * Tests service jobs through the API of a running development server, from the request to payout,
 * refund or dispute. Each test gets its own server and two clients, a customer and a provider, and
 * builds on helpers that request, quote and pay for a job. Where a test would have to wait or
 * needs a state that is hard to reach, it changes the server's state directly. The next read of
 * the job then brings its status up to date, which is why many tests fetch the job just before
 * they check it.
 */
import { ownedDealership } from '../dealerships/records';
import { type DevServer, startDevServer } from '../devServer';
import { daysAgo, daysAhead } from '../kit/time';
import { confirmPayment, type Payment, paymentsIn } from '../payments/records';
import { accountIdOf, createApiClient, submitCheckout } from '../testClient';
import { getUpToDateJobs } from './jobs';
import { getOrCreateProvider } from './providers';

/**
 * Replaced before each test, so helpers must read these variables when they run and not keep an
 * earlier value.
 */
let devServer: DevServer;
let customer: ReturnType<typeof createApiClient>;
let provider: ReturnType<typeof createApiClient>;
beforeEach(async () => {
  devServer = await startDevServer();
  customer = createApiClient(devServer, 'buyer@velostra.test');
  provider = createApiClient(devServer, 'provider@velostra.test');
});
// Returning the promise makes the test runner wait until the server has closed.
afterEach(() => devServer.close());

/**
 * Complete enough to pass validation. Tests spread it and replace only the part that they are
 * about.
 */
const request = {
  serviceType: 'INSPECTION',
  title: 'Pre-purchase inspection: Ford Focus',
  servicePostcode: 'LS1 1UR',
  serviceAddress: '3 Park Row',
  vehicles: [{ make: 'Ford', model: 'Focus', year: 2019 }],
};

/**
 * Adds both postcodes, since a delivery without either of them is refused.
 */
const delivery = {
  ...request,
  serviceType: 'DELIVERY',
  pickupPostcode: 'LS1 1UR',
  deliveryPostcode: 'LS4 2AZ',
};

/**
 * Notifications come newest first, so a page with one entry is enough. Check it before the next
 * step sends another.
 */
const latestNotificationOf = async (call: typeof customer) =>
  (await call('/notifications?page=1&limit=1')).data[0];

/**
 * The customer requests the job and the business quotes £150.50 for it. Returns the ids and the
 * path that later calls start with.
 */
async function quotedJob(body: object = request, business = provider) {
  const { id } = (await customer('/services/jobs', { body })).data;
  const quote = await business(`/services/jobs/${id}/quote`, {
    method: 'PUT',
    body: { amountPence: 15_050 },
  });
  return { id, quoteId: quote.data.id, path: `/services/jobs/${id}` };
}

/**
 * Accepting returns the address of a checkout. It doesn't charge anything yet.
 */
const accept = (path: string, quoteId: string) =>
  customer(`${path}/quotes/${quoteId}/accept`, { method: 'POST' });

/**
 * Accepts the quote and completes its checkout. Unless a test delays confirmations, the job is
 * paid afterwards.
 */
const pay = async (path: string, quoteId: string) =>
  submitCheckout((await accept(path, quoteId)).data.checkoutUrl, 'paid');

/**
 * Stands in for a confirmation that `confirmPaymentsAfterMs` holds back. It takes the newest
 * pending payment, so call it while the intended one is the last of these.
 */
function confirmLastPayment() {
  const payment = [...paymentsIn(devServer.state).values()].findLast(({ status }) => status === 'PENDING');
  confirmPayment(payment as Payment);
}

/** Backdates the dispute and its notes, so that `decideDispute` no longer waits. */
function passReviewTime(id: string) {
  const job = getUpToDateJobs(devServer.state).get(id);
  // 61 seconds ago, just over a minute.
  const earlier = new Date(Date.now() - 61_000).toISOString();
  // The notes have to be moved back as well as the dispute, because a recent note also delays the
  // decision.
  for (const entry of job?.caseFile ?? []) entry.createdAt = earlier;
  Object.assign(job ?? {}, { disputedAt: earlier });
}

test('a job goes from the request to the payout, and both sides are notified of each step', async () => {
  const { id, quoteId, path } = await quotedJob();
  expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_JOB_AVAILABLE', jobId: id });
  expect(await latestNotificationOf(customer)).toMatchObject({ type: 'SERVICE_QUOTE_RECEIVED', jobId: id });
  // The provider has only quoted so far, so it sees the job as a bidder, without the address or
  // the customer.
  const offered = (await provider(path)).data;
  expect(offered).toMatchObject({ viewerRole: 'bidder', canQuote: true, canWithdrawQuote: true });
  // Checks two fields at once: an address would fail, and without one the customer must be
  // undefined.
  expect(offered.serviceAddress ?? offered.customer).toBeUndefined();

  // Until its quote is accepted and paid, the provider gets a 404 rather than a 403 for steps of
  // the job.
  expect((await provider(`${path}/start`, { method: 'POST' })).status).toBe(404);
  // Customers can't see a provider's phone number before they have paid.
  const { phone } = (await provider('/users/me')).data;
  // Searches the whole response as text, so the number is found wherever it might appear.
  expect(JSON.stringify((await customer(path)).data)).not.toContain(phone);
  await pay(path, quoteId);
  expect((await customer(path)).data.contractor.user).toMatchObject({ phone });
  expect((await provider(path)).data).toMatchObject({
    status: 'PAID',
    viewerRole: 'contractor',
    serviceAddress: '3 Park Row',
    customer: { firstName: 'Hannah' },
    // 9% of £150.50 is 1354.5 pence, rounded up.
    payment: { grossPence: 15_050, platformFeePence: 1355, contractorPence: 13_695 },
  });
  // Paid but not completed, so there is nothing to confirm yet.
  expect((await customer(`${path}/confirm`, { method: 'POST' })).status).toBe(409);
  await provider(`${path}/start`, { method: 'POST' });
  const finish = (body: object) => provider(`${path}/complete`, { body });
  // The outcome alone isn't enough when faults were found, while a pass needs nothing more.
  expect((await finish({ inspectionOutcome: 'FAULTS_FOUND' })).status).toBe(400);
  expect((await finish({ inspectionOutcome: 'PASS' })).status).toBe(200);
  expect(await latestNotificationOf(customer)).toMatchObject({ type: 'SERVICE_JOB_COMPLETED' });
  await customer(`${path}/confirm`, { method: 'POST' });
  expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_PAYOUT_RELEASED' });

  const review = () => customer(`${path}/review`, { body: { rating: 5, comment: 'On time' } });
  // The array is filled in order, so the second review is sent only after the first has been
  // answered.
  expect([(await review()).status, (await review()).status]).toEqual([200, 409]);
  expect((await customer(path)).data).toMatchObject({ status: 'RELEASED', canReview: false });
  // The review must also reach the provider's public profile, where the reviewer appears with a
  // shortened name.
  const published = await customer(`/profiles/${accountIdOf(devServer, 'provider@velostra.test')}/reviews`);
  expect(published.data.data[0]).toMatchObject({ comment: 'On time', reviewer: { displayName: 'Hannah W' } });
});

test("a provider whose quote wasn't chosen sees no private details of the job", async () => {
  const jobs = [...getUpToDateJobs(devServer.state).values()];
  // Needs more than one quote, so that one of them belongs to a provider that wasn't chosen.
  const job = jobs.find(({ status, quotes }) => status === 'IN_PROGRESS' && quotes.length > 1);
  const lostQuote = job?.quotes.find(({ providerId }) => providerId !== job.providerId);
  if (!job || !lostQuote) throw new Error('The sample data have no such job.');
  // Copies the losing quote for the dealer, a business that the test can sign in as, and adds
  // private texts to look for.
  Object.assign(job, {
    quotes: [
      ...job.quotes,
      { ...lostQuote, id: 'lost', providerId: accountIdOf(devServer, 'dealer@velostra.test') },
    ],
    inspectionSummary: 'Leaks oil',
    changeRequest: { kind: 'OTHER', reason: 'I am in hospital until Friday', resolved: false },
  });
  // The losing bidder may still open the job, but only sees what it needed for its quote.
  const { data } = await createApiClient(devServer, 'dealer@velostra.test')(`/services/jobs/${job.id}`);
  expect(data).toMatchObject({ viewerRole: 'bidder', title: job.title, vehicles: [{ make: 'Volvo' }] });
  // Covers the change request, the inspection summary and the location in one search of the
  // response.
  expect(JSON.stringify(data)).not.toMatch(/hospital|Leaks oil|BD17/);
  expect(JSON.stringify((await provider(`/services/jobs/${job.id}`)).data)).toMatch(/hospital.*|BD17/);
});

test("a service can't be paid twice, and counts as paid in time even if the payment is confirmed late", async () => {
  const { id, quoteId, path } = await quotedJob();
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  // Accepting again before paying must lead to the same checkout, not to a second payment.
  expect((await accept(path, quoteId)).data).toEqual({ checkoutUrl });
  // Ten minutes is longer than the test runs, so the payment stays unconfirmed until
  // `confirmLastPayment`.
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await submitCheckout(checkoutUrl, 'paid');
  // Puts the acceptance well past the time allowed for paying. The job must not reopen, because
  // the customer has paid already.
  Object.assign(getUpToDateJobs(devServer.state).get(id) ?? {}, { acceptedAt: daysAgo(1) });
  const paid = { checkoutUrl: `${devServer.origin}${path}?paid=1` };
  // The answer is the same before and after the confirmation: the job's page instead of a
  // checkout.
  expect((await accept(path, quoteId)).data).toEqual(paid);
  confirmLastPayment();
  expect((await accept(path, quoteId)).data).toEqual(paid);
  expect((await customer(path)).data.status).toBe('PAID');
});

test("refunds a payment that arrives after the provider has cancelled, and doesn't use it for another quote", async () => {
  const { quoteId, path } = await quotedJob();
  // Keeps the first payment pending while the provider cancels and makes a new offer.
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await pay(path, quoteId);
  const reason = 'The van has broken down';
  // The payment hasn't been confirmed, so the job simply becomes open again and the same provider
  // can send another quote.
  await provider(`${path}/change-request`, { body: { kind: 'CANNOT_ATTEND', reason } });
  const next = await provider(`${path}/quote`, { method: 'PUT', body: { amountPence: 9000 } });
  await accept(path, next.data.id);
  // The pending payment is the one for the first quote, which no longer belongs to the job.
  confirmLastPayment();
  // The new quote still waits for its own payment, so the late money has not been counted towards
  // it.
  expect((await customer(path)).data).toMatchObject({ status: 'ACCEPTED', payment: { status: 'PENDING' } });
  expect(await latestNotificationOf(customer)).toMatchObject({ title: 'Your payment was refunded' });
  // The history shows pounds: 15,050 pence appear as 150.5.
  expect((await customer('/payments/history')).data[0]).toMatchObject({ type: 'REFUND', amount: 150.5 });
});

test("customers can't pay a suspended provider", async () => {
  const { quoteId, path } = await quotedJob();
  // The checkout is opened before the suspension, to show that an address handed out earlier stops
  // working too.
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  const { capabilities } = getOrCreateProvider(
    devServer.state,
    accountIdOf(devServer, 'provider@velostra.test'),
  );
  // Changes the stored provider directly, as a suspension is not something that the provider's own
  // routes can set.
  for (const capability of capabilities) capability.status = 'SUSPENDED';
  expect(await (await submitCheckout(checkoutUrl, 'paid')).text()).toContain('You have not been charged');
  // The request fails, but it also reopens the job, as the last check of this test shows.
  expect(await accept(path, quoteId)).toMatchObject({
    status: 409,
    message: expect.stringContaining('Choose another quote'),
  });
  expect((await customer(path)).data).toMatchObject({ status: 'OPEN', payment: null });
});

test('a provider who pauses a service keeps the jobs that it has won, and its other quotes are hidden', async () => {
  const dealer = createApiClient(devServer, 'dealer@velostra.test');
  // Two jobs with the same quote: the first is accepted before the pause, the second is still
  // open.
  const [won, open] = [await quotedJob(delivery, dealer), await quotedJob(delivery, dealer)];
  const { checkoutUrl } = (await accept(won.path, won.quoteId)).data;
  const paused = { method: 'PATCH', body: { deliveryServicesEnabled: false } };
  expect((await dealer('/users/dealer-profile', paused)).status).toBe(200);
  // Accepting the won job again still works and leads to the checkout from before the pause.
  expect((await accept(won.path, won.quoteId)).data).toEqual({ checkoutUrl });
  await submitCheckout(checkoutUrl, 'paid');
  expect((await customer(won.path)).data.status).toBe('PAID');

  // The customer no longer sees the paused dealer's quote, and the count leaves it out as well.
  expect((await customer(open.path)).data).toMatchObject({ quotes: [], _count: { quotes: 0 } });
  const feed = await dealer('/services/jobs/feed?limit=20');
  // The feed is empty rather than refused, since the dealer is still approved and has only paused.
  expect(feed).toMatchObject({ status: 200, data: { items: [] } });
});

test("a job is open again if its accepted quote isn't paid in time", async () => {
  const { id, quoteId, path } = await quotedJob();
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  // Changes the stored job, so that the time for paying has run out without a wait.
  Object.assign(getUpToDateJobs(devServer.state).get(id) ?? {}, { acceptedAt: daysAgo(1) });
  // Reading the job is what reopens it. The quote is kept, so the customer can accept it again.
  expect((await customer(path)).data).toMatchObject({ status: 'OPEN', payment: null, _count: { quotes: 1 } });
  // The old checkout must refuse the card, as the job is no longer reserved for this payment.
  const latePayment = await submitCheckout(checkoutUrl, 'paid');
  expect(await latePayment.text()).toContain('You have not been charged');
});

test('a proposed date pauses the job until the other side agrees', async () => {
  const { quoteId, path } = await quotedJob();
  await pay(path, quoteId);
  const requestedFor = daysAhead(4);
  const changeRequest = { kind: 'RESCHEDULE', reason: 'The van is in for repair', requestedFor };
  expect((await provider(`${path}/change-request`, { body: changeRequest })).status).toBe(200);
  // The provider can't start while its own proposal is waiting for an answer.
  expect((await provider(`${path}/start`, { method: 'POST' })).status).toBe(409);
  const agree = (call: typeof customer) => call(`${path}/reschedule/accept`, { method: 'POST' });
  // The side that proposed the date can't agree to it on the other's behalf.
  expect((await agree(provider)).status).toBe(403);
  expect((await agree(customer)).status).toBe(200);
  // The job returns to the status from before the pause, now with the proposed date.
  expect((await customer(path)).data).toMatchObject({ status: 'PAID', requestedFor });
});

test('the other side can reject a proposed date', async () => {
  const { id, quoteId, path } = await quotedJob();
  await pay(path, quoteId);
  const changeRequest = {
    kind: 'RESCHEDULE',
    reason: 'The van is in for repair',
    requestedFor: daysAhead(365),
  };
  await provider(`${path}/change-request`, { body: changeRequest });
  const addCaseNote = (call: typeof customer, note: string) =>
    call(`/services/operations/jobs/${id}/case-note`, { body: { note } });
  // Only the side that proposed the date has spoken so far.
  await addCaseNote(provider, 'No other van is free');
  passReviewTime(id);
  // Passing the review time isn't enough here: a note from the proposing side alone doesn't settle
  // the matter.
  expect((await customer(path)).data.status).toBe('DISPUTED');
  await addCaseNote(customer, 'I need it this week');
  // Needed a second time, because the customer's new note has a fresh timestamp.
  passReviewTime(id);
  // The job goes on as before, and the proposed date is not taken over.
  expect((await customer(path)).data).toMatchObject({
    status: 'PAID',
    requestedFor: null,
    changeRequest: { resolved: true },
  });
});

// Each row holds the stage of the job, the kind of request, and the expected status of the job and
// of its payment. Cancelling refunds a job that hasn't been started but not a finished one, while
// `NOT_COMPLETED` does refund a finished one.
test.each([
  ['paid', 'OTHER', 'PAID', 'PAID'],
  ['paid', 'CANCEL', 'CANCELLED', 'REFUNDED'],
  ['finished', 'CANCEL', 'COMPLETED', 'PAID'],
  ['finished', 'NOT_COMPLETED', 'CANCELLED', 'REFUNDED'],
])(
  'a %s job under review for %s is decided after one side has added evidence',
  async (stage, kind, status, payment) => {
    const { id, quoteId, path } = await quotedJob();
    await pay(path, quoteId);
    if (stage === 'finished') {
      await provider(`${path}/start`, { method: 'POST' });
      await provider(`${path}/complete`, { body: { inspectionOutcome: 'PASS' } });
    }
    // The customer makes the request and the provider answers with evidence, so the evidence comes
    // from the other side.
    await customer(`${path}/change-request`, { body: { kind, reason: 'Nobody answers the phone' } });
    const evidence = new FormData();
    evidence.append('file', new Blob(['letter'], { type: 'application/pdf' }), 'letter.pdf');
    const sent = await provider(`/services/operations/jobs/${id}/evidence`, { body: evidence });
    expect(sent.status).toBe(200);
    // Evidence alone doesn't decide the case. The job stays in dispute, and the money stays where
    // it is.
    expect((await customer(path)).data).toMatchObject({ status: 'DISPUTED', payment: { status: 'PAID' } });

    passReviewTime(id);
    const decided = (await customer(path)).data;
    expect(decided).toMatchObject({
      status,
      payment: { status: payment },
      changeRequest: { resolved: true },
    });
    // The customer must not see what the provider has handed in, not even the file's name.
    expect(JSON.stringify(decided)).not.toMatch(/letter/);
    expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_CASE_DECIDED', jobId: id });
    // The newest entry of the history is a refund only if the decision gave the money back.
    const [last] = (await customer('/payments/history')).data;
    expect(last.type).toBe(payment === 'REFUNDED' ? 'REFUND' : 'SERVICE');
  },
);

test("customers can't accept a quote whose price has changed", async () => {
  const { quoteId, path } = await quotedJob();
  // Sending a quote again replaces the earlier one under a new id, so the old id no longer
  // matches.
  const changed = await provider(`${path}/quote`, { method: 'PUT', body: { amountPence: 50_000 } });
  expect(await accept(path, quoteId)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/no longer available/),
  });
  // The new price can be accepted under its new id, and paying leads back to the job's page.
  expect((await pay(path, changed.data.id)).url).toBe(`${devServer.origin}${path}?paid=1`);
});

// The blank model shows that spaces don't count as a value. The unknown listing fails although the
// registration alone would be enough.
test.each([
  ['only a year', [{ year: 2019 }], 400],
  ['only a make', [{ make: 'Ford', model: ' ' }], 400],
  ['an unknown listing', [{ registration: 'AB12CDE', listingId: 'nope' }], 404],
])('rejects a request for a vehicle with %s', async (_case, vehicles, status) => {
  expect((await customer('/services/jobs', { body: { ...request, vehicles } })).status).toBe(status);
});

test('members of a dealership can see its jobs, but only the customer and the owner can act on them', async () => {
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const mine = (await owner('/services/jobs/my')).data.items;
  const job = mine.find(({ status }: { status: string }) => status === 'COMPLETED');
  const bookkeeper = createApiClient(devServer, 'bookkeeper@velostra.test');
  // The bookkeeper belongs to the dealership and may read the job, but gets a 403 for each action
  // on it.
  expect((await bookkeeper(`/services/jobs/${job.id}`)).data).toMatchObject({ viewerRole: 'customer' });
  expect((await bookkeeper(`/services/jobs/${job.id}/confirm`, { method: 'POST' })).status).toBe(403);
  const change = { kind: 'OTHER', reason: 'Where is it?' };
  expect((await bookkeeper(`/services/jobs/${job.id}/change-request`, { body: change })).status).toBe(403);
  // Someone outside the dealership gets a 404, which doesn't reveal that the job exists.
  expect((await customer(`/services/jobs/${job.id}`)).status).toBe(404);
  // The owner can act on jobs that staff have ordered.
  const customerId = accountIdOf(devServer, 'staff@velostra.test');
  // Makes a staff member the customer, while the account stays that of the dealership's owner.
  Object.assign(getUpToDateJobs(devServer.state).get(job.id) ?? {}, { customerId });
  expect((await owner(`/services/jobs/${job.id}/confirm`, { method: 'POST' })).status).toBe(200);
});

test('a job stays with the account that it was ordered for when the customer joins or leaves a dealership', async () => {
  const dealership = ownedDealership(devServer.state, accountIdOf(devServer, 'dealer@velostra.test'));
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const { quoteId, path } = await quotedJob();
  const membership = {
    id: 'hannah',
    userId: accountIdOf(devServer, 'buyer@velostra.test'),
    role: 'ADMIN',
  } as const;
  // Joins the dealership after the order but before the payment, when the customer already acts
  // for another account.
  dealership?.staff.push(membership);
  await pay(path, quoteId);
  // The job was ordered privately, so neither the job nor its payment shows up for the dealership.
  expect((await owner(path)).status).toBe(404);
  expect((await owner('/payments/history')).data[0].type).not.toBe('SERVICE');

  // Ordered during the membership, so this job belongs to the dealership.
  const { id } = (await customer('/services/jobs', { body: delivery })).data;
  // A dealership can't quote for its own jobs.
  const quote = { method: 'PUT', body: { amountPence: 100 } };
  expect((await owner(`/services/jobs/${id}/quote`, quote)).status).toBe(403);
  // Removes the membership that was added last. The job must remain with the dealership
  // afterwards.
  dealership?.staff.pop();
  expect((await owner(`/services/jobs/${id}`)).data).toMatchObject({ viewerRole: 'customer' });
});

test('the pages of a job list contain each job once', async () => {
  const ids: string[] = [];
  let cursor = '';
  // Runs at least once, as the first page needs no cursor. A page without `nextCursor` ends the
  // loop.
  do {
    const { items, nextCursor } = (await provider(`/services/jobs/assigned?limit=3${cursor}`)).data;
    ids.push(...items.map(({ id }: { id: string }) => id));
    cursor = nextCursor && `&cursor=${nextCursor}`;
  } while (cursor);
  // With three jobs a page, more than three ids prove that a second page was read.
  expect(ids.length).toBeGreaterThan(3);
  expect(new Set(ids).size).toBe(ids.length);
});

test("staff need the owner's permission to quote for jobs", async () => {
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const staff = createApiClient(devServer, 'staff@velostra.test');
  const [job] = (await staff('/services/jobs/feed?limit=20')).data.items;
  const quote = () =>
    staff(`/services/jobs/${job.id}/quote`, { method: 'PUT', body: { amountPence: 20_000 } });
  // Staff can see the job in the feed before they have permission to quote for it.
  expect(job.canQuote).toBe(false);
  expect((await quote()).status).toBe(403);

  const [current] = (await owner('/services/team')).data.permissions;
  // Starts from the stored entry and changes only the given flags, since the route expects the
  // complete set.
  const save = (call: typeof owner, changes: object) =>
    call('/services/team/permissions', { method: 'PUT', body: { ...current, ...changes } });
  // Staff can't give themselves a permission, even by sending a valid entry.
  expect((await save(staff, { canQuote: true })).status).toBe(403);
  await save(owner, { canQuote: true });
  // The new permission applies at once, without another sign-in.
  expect((await staff(`/services/jobs/${job.id}`)).data.canQuote).toBe(true);
  expect((await quote()).status).toBe(200);
  // Without `canView`, staff have no other permissions.
  expect((await save(owner, { canQuote: true, canView: false })).data.canQuote).toBe(false);
  expect((await quote()).status).toBe(403);
});

test("a provider is told why it can't see open jobs", async () => {
  const feed = (email: 'unsigned@velostra.test' | 'dealer@velostra.test') =>
    createApiClient(devServer, email)('/services/jobs/feed?limit=20');
  // The message must name the reason, so it differs from the one for a dealership that isn't
  // verified.
  expect(await feed('unsigned@velostra.test')).toMatchObject({
    status: 403,
    message: expect.stringContaining('no approved services'),
  });
  // Shows that the feed works before the change below, so the later refusal comes from the lost
  // verification.
  expect((await feed('dealer@velostra.test')).status).toBe(200);
  const dealership = ownedDealership(devServer.state, accountIdOf(devServer, 'dealer@velostra.test'));
  Object.assign(dealership?.profile ?? {}, { isVerified: false });
  expect(await feed('dealer@velostra.test')).toMatchObject({
    status: 403,
    message: expect.stringContaining('not verified'),
  });
});
