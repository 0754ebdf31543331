import { ownedDealership } from '../dealerships/records';
import { type DevServer, startDevServer } from '../devServer';
import { daysAgo, daysAhead } from '../kit/time';
import { confirmPayment, type Payment, paymentsIn } from '../payments/records';
import { accountIdOf, createApiClient, submitCheckout } from '../testClient';
import { getUpToDateJobs } from './jobs';
import { getOrCreateProvider } from './providers';

let devServer: DevServer;
let customer: ReturnType<typeof createApiClient>;
let provider: ReturnType<typeof createApiClient>;
beforeEach(async () => {
  devServer = await startDevServer();
  customer = createApiClient(devServer, 'buyer@velostra.test');
  provider = createApiClient(devServer, 'provider@velostra.test');
});
afterEach(() => devServer.close());

const request = {
  serviceType: 'INSPECTION',
  title: 'Pre-purchase inspection: Ford Focus',
  servicePostcode: 'LS1 1UR',
  serviceAddress: '3 Park Row',
  vehicles: [{ make: 'Ford', model: 'Focus', year: 2019 }],
};

const delivery = {
  ...request,
  serviceType: 'DELIVERY',
  pickupPostcode: 'LS1 1UR',
  deliveryPostcode: 'LS4 2AZ',
};

const latestNotificationOf = async (call: typeof customer) =>
  (await call('/notifications?page=1&limit=1')).data[0];

/** A new job, with a business's quote on it. */
async function quotedJob(body: object = request, business = provider) {
  const { id } = (await customer('/services/jobs', { body })).data;
  const quote = await business(`/services/jobs/${id}/quote`, {
    method: 'PUT',
    body: { amountPence: 15_050 },
  });
  return { id, quoteId: quote.data.id, path: `/services/jobs/${id}` };
}

const accept = (path: string, quoteId: string) =>
  customer(`${path}/quotes/${quoteId}/accept`, { method: 'POST' });

const pay = async (path: string, quoteId: string) =>
  submitCheckout((await accept(path, quoteId)).data.checkoutUrl, 'paid');

/** The card provider tells that the money has come. */
function confirmLastPayment() {
  const payment = [...paymentsIn(devServer.state).values()].findLast(({ status }) => status === 'PENDING');
  confirmPayment(payment as Payment);
}

/** The team has had time to read what it was told. */
function passReviewTime(id: string) {
  const job = getUpToDateJobs(devServer.state).get(id);
  const earlier = new Date(Date.now() - 61_000).toISOString();
  for (const entry of job?.caseFile ?? []) entry.createdAt = earlier;
  Object.assign(job ?? {}, { disputedAt: earlier });
}

test('a job goes from its request to the payout, and both sides hear of each step', async () => {
  const { id, quoteId, path } = await quotedJob();
  expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_JOB_AVAILABLE', jobId: id });
  expect(await latestNotificationOf(customer)).toMatchObject({ type: 'SERVICE_QUOTE_RECEIVED', jobId: id });
  const offered = (await provider(path)).data;
  expect(offered).toMatchObject({ viewerRole: 'bidder', canQuote: true, canWithdrawQuote: true });
  expect(offered.serviceAddress ?? offered.customer).toBeUndefined();

  expect((await provider(`${path}/start`, { method: 'POST' })).status).toBe(404);
  // Nobody can call a business before they have paid for its work.
  const { phone } = (await provider('/users/me')).data;
  expect(JSON.stringify((await customer(path)).data)).not.toContain(phone);
  await pay(path, quoteId);
  expect((await customer(path)).data.contractor.user).toMatchObject({ phone });
  expect((await provider(path)).data).toMatchObject({
    status: 'PAID',
    viewerRole: 'contractor',
    serviceAddress: '3 Park Row',
    customer: { firstName: 'Hannah' },
    // 9 % of 150.50 is 13.545, taken up to the penny.
    payment: { grossPence: 15_050, platformFeePence: 1355, contractorPence: 13_695 },
  });
  expect((await customer(`${path}/confirm`, { method: 'POST' })).status).toBe(409);
  await provider(`${path}/start`, { method: 'POST' });
  const finish = (body: object) => provider(`${path}/complete`, { body });
  expect((await finish({ inspectionOutcome: 'FAULTS_FOUND' })).status).toBe(400);
  expect((await finish({ inspectionOutcome: 'PASS' })).status).toBe(200);
  expect(await latestNotificationOf(customer)).toMatchObject({ type: 'SERVICE_JOB_COMPLETED' });
  await customer(`${path}/confirm`, { method: 'POST' });
  expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_PAYOUT_RELEASED' });

  const review = () => customer(`${path}/review`, { body: { rating: 5, comment: 'On time' } });
  expect([(await review()).status, (await review()).status]).toEqual([200, 409]);
  expect((await customer(path)).data).toMatchObject({ status: 'RELEASED', canReview: false });
  const published = await customer(`/profiles/${accountIdOf(devServer, 'provider@velostra.test')}/reviews`);
  expect(published.data.data[0]).toMatchObject({ comment: 'On time', reviewer: { displayName: 'Hannah W' } });
});

test('who lost a job learns nothing more of it', async () => {
  const jobs = [...getUpToDateJobs(devServer.state).values()];
  const job = jobs.find(({ status, quotes }) => status === 'IN_PROGRESS' && quotes.length > 1);
  const lostQuote = job?.quotes.find(({ providerId }) => providerId !== job.providerId);
  if (!job || !lostQuote) throw new Error('The sample data have no such job.');
  Object.assign(job, {
    quotes: [
      ...job.quotes,
      { ...lostQuote, id: 'lost', providerId: accountIdOf(devServer, 'dealer@velostra.test') },
    ],
    inspectionSummary: 'Leaks oil',
    changeRequest: { kind: 'OTHER', reason: 'I am in hospital until Friday', resolved: false },
  });
  const { data } = await createApiClient(devServer, 'dealer@velostra.test')(`/services/jobs/${job.id}`);
  expect(data).toMatchObject({ viewerRole: 'bidder', title: job.title, vehicles: [{ make: 'Volvo' }] });
  expect(JSON.stringify(data)).not.toMatch(/hospital|Leaks oil|BD17/);
  expect(JSON.stringify((await provider(`/services/jobs/${job.id}`)).data)).toMatch(/hospital.*|BD17/);
});

test('a service is paid once and in time, however late that is confirmed', async () => {
  const { id, quoteId, path } = await quotedJob();
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  expect((await accept(path, quoteId)).data).toEqual({ checkoutUrl });
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await submitCheckout(checkoutUrl, 'paid');
  Object.assign(getUpToDateJobs(devServer.state).get(id) ?? {}, { acceptedAt: daysAgo(1) });
  const paid = { checkoutUrl: `${devServer.origin}${path}?paid=1` };
  expect((await accept(path, quoteId)).data).toEqual(paid);
  confirmLastPayment();
  expect((await accept(path, quoteId)).data).toEqual(paid);
  expect((await customer(path)).data.status).toBe('PAID');
});

test('money that arrives after the provider has called off goes back, and pays for no other quote', async () => {
  const { quoteId, path } = await quotedJob();
  devServer.faults.set({ confirmPaymentsAfterMs: 600_000 });
  await pay(path, quoteId);
  const reason = 'The van has broken down';
  await provider(`${path}/change-request`, { body: { kind: 'CANNOT_ATTEND', reason } });
  const next = await provider(`${path}/quote`, { method: 'PUT', body: { amountPence: 9000 } });
  await accept(path, next.data.id);
  confirmLastPayment();
  expect((await customer(path)).data).toMatchObject({ status: 'ACCEPTED', payment: { status: 'PENDING' } });
  expect(await latestNotificationOf(customer)).toMatchObject({ title: 'Your payment was refunded' });
  expect((await customer('/payments/history')).data[0]).toMatchObject({ type: 'REFUND', amount: 150.5 });
});

test('nobody pays a provider who may no longer work', async () => {
  const { quoteId, path } = await quotedJob();
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  const { capabilities } = getOrCreateProvider(
    devServer.state,
    accountIdOf(devServer, 'provider@velostra.test'),
  );
  for (const capability of capabilities) capability.status = 'SUSPENDED';
  expect(await (await submitCheckout(checkoutUrl, 'paid')).text()).toContain('You have not been charged');
  expect(await accept(path, quoteId)).toMatchObject({
    status: 409,
    message: expect.stringContaining('Choose another quote'),
  });
  expect((await customer(path)).data).toMatchObject({ status: 'OPEN', payment: null });
});

test('a pause leaves a business the job that it has won, and hides its other quotes', async () => {
  const dealer = createApiClient(devServer, 'dealer@velostra.test');
  const [won, open] = [await quotedJob(delivery, dealer), await quotedJob(delivery, dealer)];
  const { checkoutUrl } = (await accept(won.path, won.quoteId)).data;
  const paused = { method: 'PATCH', body: { deliveryServicesEnabled: false } };
  expect((await dealer('/users/dealer-profile', paused)).status).toBe(200);
  expect((await accept(won.path, won.quoteId)).data).toEqual({ checkoutUrl });
  await submitCheckout(checkoutUrl, 'paid');
  expect((await customer(won.path)).data.status).toBe('PAID');

  expect((await customer(open.path)).data).toMatchObject({ quotes: [], _count: { quotes: 0 } });
  const feed = await dealer('/services/jobs/feed?limit=20');
  expect(feed).toMatchObject({ status: 200, data: { items: [] } });
});

test('a chosen quote that nobody pays for goes back to the others', async () => {
  const { id, quoteId, path } = await quotedJob();
  const { checkoutUrl } = (await accept(path, quoteId)).data;
  Object.assign(getUpToDateJobs(devServer.state).get(id) ?? {}, { acceptedAt: daysAgo(1) });
  expect((await customer(path)).data).toMatchObject({ status: 'OPEN', payment: null, _count: { quotes: 1 } });
  const latePayment = await submitCheckout(checkoutUrl, 'paid');
  expect(await latePayment.text()).toContain('You have not been charged');
});

test('a proposed date freezes the job until the other side agrees', async () => {
  const { quoteId, path } = await quotedJob();
  await pay(path, quoteId);
  const requestedFor = daysAhead(4);
  const changeRequest = { kind: 'RESCHEDULE', reason: 'The van is in for repair', requestedFor };
  expect((await provider(`${path}/change-request`, { body: changeRequest })).status).toBe(200);
  expect((await provider(`${path}/start`, { method: 'POST' })).status).toBe(409);
  const agree = (call: typeof customer) => call(`${path}/reschedule/accept`, { method: 'POST' });
  expect((await agree(provider)).status).toBe(403);
  expect((await agree(customer)).status).toBe(200);
  expect((await customer(path)).data).toMatchObject({ status: 'PAID', requestedFor });
});

test('whoever is asked about a new date can say no', async () => {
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
  await addCaseNote(provider, 'No other van is free');
  passReviewTime(id);
  expect((await customer(path)).data.status).toBe('DISPUTED');
  await addCaseNote(customer, 'I need it this week');
  passReviewTime(id);
  expect((await customer(path)).data).toMatchObject({
    status: 'PAID',
    requestedFor: null,
    changeRequest: { resolved: true },
  });
});

test.each([
  ['paid', 'OTHER', 'PAID', 'PAID'],
  ['paid', 'CANCEL', 'CANCELLED', 'REFUNDED'],
  ['finished', 'CANCEL', 'COMPLETED', 'PAID'],
  ['finished', 'NOT_COMPLETED', 'CANCELLED', 'REFUNDED'],
])(
  'a %s job under review for %s is decided once the team has heard more of it',
  async (stage, kind, status, payment) => {
    const { id, quoteId, path } = await quotedJob();
    await pay(path, quoteId);
    if (stage === 'finished') {
      await provider(`${path}/start`, { method: 'POST' });
      await provider(`${path}/complete`, { body: { inspectionOutcome: 'PASS' } });
    }
    await customer(`${path}/change-request`, { body: { kind, reason: 'Nobody answers the phone' } });
    const evidence = new FormData();
    evidence.append('file', new Blob(['letter'], { type: 'application/pdf' }), 'letter.pdf');
    const sent = await provider(`/services/operations/jobs/${id}/evidence`, { body: evidence });
    expect(sent.status).toBe(200);
    expect((await customer(path)).data).toMatchObject({ status: 'DISPUTED', payment: { status: 'PAID' } });

    passReviewTime(id);
    const decided = (await customer(path)).data;
    expect(decided).toMatchObject({
      status,
      payment: { status: payment },
      changeRequest: { resolved: true },
    });
    expect(JSON.stringify(decided)).not.toMatch(/letter/);
    expect(await latestNotificationOf(provider)).toMatchObject({ type: 'SERVICE_CASE_DECIDED', jobId: id });
    const [last] = (await customer('/payments/history')).data;
    expect(last.type).toBe(payment === 'REFUNDED' ? 'REFUND' : 'SERVICE');
  },
);

test('nobody is bound to a price that has changed since they read it', async () => {
  const { quoteId, path } = await quotedJob();
  const changed = await provider(`${path}/quote`, { method: 'PUT', body: { amountPence: 50_000 } });
  expect(await accept(path, quoteId)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/no longer available/),
  });
  expect((await pay(path, changed.data.id)).url).toBe(`${devServer.origin}${path}?paid=1`);
});

test.each([
  ['no name at all', [{ year: 2019 }], 400],
  ['only a make', [{ make: 'Ford', model: ' ' }], 400],
  ['an advert that nobody knows', [{ registration: 'AB12CDE', listingId: 'nope' }], 404],
])('a request for a vehicle with %s is refused', async (_case, vehicles, status) => {
  expect((await customer('/services/jobs', { body: { ...request, vehicles } })).status).toBe(status);
});

test('people of a dealership follow what it has ordered, and leave it to whoever did', async () => {
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const mine = (await owner('/services/jobs/my')).data.items;
  const job = mine.find(({ status }: { status: string }) => status === 'COMPLETED');
  const bookkeeper = createApiClient(devServer, 'bookkeeper@velostra.test');
  expect((await bookkeeper(`/services/jobs/${job.id}`)).data).toMatchObject({ viewerRole: 'customer' });
  expect((await bookkeeper(`/services/jobs/${job.id}/confirm`, { method: 'POST' })).status).toBe(403);
  const change = { kind: 'OTHER', reason: 'Where is it?' };
  expect((await bookkeeper(`/services/jobs/${job.id}/change-request`, { body: change })).status).toBe(403);
  expect((await customer(`/services/jobs/${job.id}`)).status).toBe(404);
  // The owner answers for what colleagues have ordered.
  const customerId = accountIdOf(devServer, 'staff@velostra.test');
  Object.assign(getUpToDateJobs(devServer.state).get(job.id) ?? {}, { customerId });
  expect((await owner(`/services/jobs/${job.id}/confirm`, { method: 'POST' })).status).toBe(200);
});

test('a service stays with whom it was ordered for, whoever the customer works for later', async () => {
  const dealership = ownedDealership(devServer.state, accountIdOf(devServer, 'dealer@velostra.test'));
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const { quoteId, path } = await quotedJob();
  const membership = {
    id: 'hannah',
    userId: accountIdOf(devServer, 'buyer@velostra.test'),
    role: 'ADMIN',
  } as const;
  dealership?.staff.push(membership);
  await pay(path, quoteId);
  expect((await owner(path)).status).toBe(404);
  expect((await owner('/payments/history')).data[0].type).not.toBe('SERVICE');

  const { id } = (await customer('/services/jobs', { body: delivery })).data;
  // A dealership can't do, and praise, its own jobs.
  const quote = { method: 'PUT', body: { amountPence: 100 } };
  expect((await owner(`/services/jobs/${id}/quote`, quote)).status).toBe(403);
  dealership?.staff.pop();
  expect((await owner(`/services/jobs/${id}`)).data).toMatchObject({ viewerRole: 'customer' });
});

test('the lists come in pages that together hold every job once', async () => {
  const ids: string[] = [];
  let cursor = '';
  do {
    const { items, nextCursor } = (await provider(`/services/jobs/assigned?limit=3${cursor}`)).data;
    ids.push(...items.map(({ id }: { id: string }) => id));
    cursor = nextCursor && `&cursor=${nextCursor}`;
  } while (cursor);
  expect(ids.length).toBeGreaterThan(3);
  expect(new Set(ids).size).toBe(ids.length);
});

test('staff do what the owner of their dealership lets them', async () => {
  const owner = createApiClient(devServer, 'dealer@velostra.test');
  const staff = createApiClient(devServer, 'staff@velostra.test');
  const [job] = (await staff('/services/jobs/feed?limit=20')).data.items;
  const quote = () =>
    staff(`/services/jobs/${job.id}/quote`, { method: 'PUT', body: { amountPence: 20_000 } });
  expect(job.canQuote).toBe(false);
  expect((await quote()).status).toBe(403);

  const [current] = (await owner('/services/team')).data.permissions;
  const save = (call: typeof owner, changes: object) =>
    call('/services/team/permissions', { method: 'PUT', body: { ...current, ...changes } });
  expect((await save(staff, { canQuote: true })).status).toBe(403);
  await save(owner, { canQuote: true });
  expect((await staff(`/services/jobs/${job.id}`)).data.canQuote).toBe(true);
  expect((await quote()).status).toBe(200);
  // Who can't view can't do anything else.
  expect((await save(owner, { canQuote: true, canView: false })).data.canQuote).toBe(false);
  expect((await quote()).status).toBe(403);
});

test('a business hears what it lacks to see open jobs', async () => {
  const feed = (email: 'unsigned@velostra.test' | 'dealer@velostra.test') =>
    createApiClient(devServer, email)('/services/jobs/feed?limit=20');
  expect(await feed('unsigned@velostra.test')).toMatchObject({
    status: 403,
    message: expect.stringContaining('no approved services'),
  });
  expect((await feed('dealer@velostra.test')).status).toBe(200);
  const dealership = ownedDealership(devServer.state, accountIdOf(devServer, 'dealer@velostra.test'));
  Object.assign(dealership?.profile ?? {}, { isVerified: false });
  expect(await feed('dealer@velostra.test')).toMatchObject({
    status: 403,
    message: expect.stringContaining('not verified'),
  });
});
