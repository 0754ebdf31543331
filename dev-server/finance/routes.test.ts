/*
 * Checks over HTTP who is offered finance and how an enquiry is accepted, with state read or
 * changed directly where the API has no route for it. Both tests share one server, so a preference
 * set in the first still holds in the second: the seller ends with finance off, while the dealer
 * has it on again and can be used for the enquiry.
 */
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { accountIdOf, createApiClient } from '../testClient';
import { financeProviderIn } from './records';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);

/**
 * By default asks for what isFinanceOffered needs apart from the opt-out, so that a missing offer
 * in these tests can only come from the preference.
 */
function findActiveListingId(name: string, type = 'CLASSIFIED') {
  const sellerId = accountIdOf(devServer, `${name}@velostra.test`);
  const listing = [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === sellerId && one.type === type && one.status === 'ACTIVE' && one.price > 0,
  );
  if (!listing) throw new Error(`${name} has no such listing.`);
  return listing.id;
}

const getReferral = async (listingId: string) =>
  (await createApiClient(devServer)(`/finance/referrals/listing/${listingId}`)).data;

test('Retail listings offer finance until the seller or their staff turn it off', async () => {
  const setPreference = (name: string, enabled: boolean) =>
    as(name)('/finance/referrals/preference', { method: 'PATCH', body: { enabled } });
  expect((await getReferral(findActiveListingId('seller'))).enabled).toBe(true);
  expect((await setPreference('seller', false)).data).toEqual({ enabled: false });
  expect((await as('seller')('/finance/referrals/preference')).data).toEqual({ enabled: false });
  expect(await getReferral(findActiveListingId('seller'))).not.toHaveProperty('provider');

  expect((await getReferral(findActiveListingId('dealer'))).enabled).toBe(true);
  await setPreference('staff', false);
  expect((await getReferral(findActiveListingId('dealer'))).enabled).toBe(false);
  await setPreference('dealer', true);
  expect((await getReferral(findActiveListingId('dealer'))).enabled).toBe(true);
});

test('an enquiry is sent once, only to the current provider, and only from the app', async () => {
  const listingId = findActiveListingId('dealer');
  const { provider } = await getReferral(listingId);
  const enquiry = {
    listingId,
    providerId: provider.id,
    providerVersion: provider.version,
    fullName: 'Ann Marie Smith',
    email: 'ann@example.test',
    phone: '07700 900 111',
    consent: true,
    requestId: '5f3a0c1e-9f6b-4c57-8f2e-0d6c1b7a9e42',
  };
  const send = (headers?: Record<string, string>) =>
    createApiClient(devServer)('/finance/referrals', { body: enquiry, headers });
  const fromApp = { 'x-csrf-token': 'velostra-finance' };
  // The request id isn't used up here, because the header is checked before the id is recorded.
  // The same id therefore still sends a mail below.
  expect((await send()).status).toBe(403);

  const sent = devServer.outbox.mails.length;
  expect((await send(fromApp)).data.redirectUrl).toBe(provider.applicationUrl);
  await send(fromApp);
  expect(devServer.outbox.mails.length).toBe(sent + 1);
  expect((await fetch(provider.applicationUrl)).status).toBe(200);

  // Raises the stored version from 3 to 4 while the enquiry still carries 3. The request id is
  // already known, but the version is compared first, so even a retry gets 409.
  financeProviderIn(devServer.state).version += 1;
  expect((await send(fromApp)).status).toBe(409);
});
