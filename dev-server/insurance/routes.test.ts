/*
 * Checks how a partner answers requests and gets an API key, comparing the API's answers with the
 * stored records. One server serves both tests, and each changes the sample data for good, so a
 * new test can't count on the seeded totals or settings.
 */
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient } from '../testClient';
import { connectionOf, insuranceRequestsIn } from './records';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const createPartnerClient = () => createApiClient(devServer, 'insurance@velostra.test');

test('a request can be answered once, only by its partner, and the totals change', async () => {
  const { data, total } = await createPartnerClient()('/insurance/partner?page=3&limit=20');
  // 45 requests at 20 a page leave 5 for the third page.
  expect([data.length, total]).toEqual([5, 45]);
  const waiting = insuranceRequestsIn(devServer.state).find(({ status }) => status === 'PENDING');
  const respond = (body: object, call = createPartnerClient()) =>
    call(`/insurance/${waiting?.id}/status`, { method: 'PATCH', body });
  const stats = async () => (await createPartnerClient()('/insurance/partner/stats')).data;
  const before = await stats();

  const quote = { status: 'QUOTED', quotedPrice: 612.5, coverageType: 'Comprehensive' };
  // The two refused replies come first because they must leave the request pending, or the valid
  // quote after them would get 409.
  expect((await respond({ ...quote, quotedPrice: 0 })).status).toBe(400);
  expect((await respond(quote, createApiClient(devServer, 'finance@velostra.test'))).status).toBe(403);
  expect((await respond(quote)).data).toMatchObject({ id: waiting?.id, ...quote });
  expect((await respond({ status: 'REJECTED' })).status).toBe(409);
  expect(await stats()).toEqual({
    pending: before.pending - 1,
    approved: before.approved + 1,
    rejected: before.rejected,
    totalValue: before.totalValue + 612.5,
  });
});

test('an API key needs saved settings, is shown once, and is only stored as a hash', async () => {
  const { partnerId = '' } = insuranceRequestsIn(devServer.state)[0] ?? {};
  const connection = connectionOf(devServer.state, partnerId);
  // Clears the seeded settings in the stored connection, because a configured partner would get a
  // key at once.
  Object.assign(connection, { companyName: '', apiKeyHint: null });
  const newKey = () => createPartnerClient()('/insurance/partner/api-key/regenerate', { method: 'POST' });
  expect((await newKey()).status).toBe(409);

  const body = { companyName: 'Harbour Mutual', callbackUrl: null };
  const saved = await createPartnerClient()('/insurance/partner/settings', { method: 'PATCH', body });
  expect(saved.data).toMatchObject({ isConfigured: true, apiKeyHint: null });
  const { apiKey, apiKeyHint } = (await newKey()).data;
  expect((await createPartnerClient()('/insurance/partner/settings')).data.apiKeyHint).toBe(apiKeyHint);
  // The stored hash and the last four characters in the hint may remain, but not the whole key.
  expect(JSON.stringify(connection)).not.toContain(apiKey);
});
