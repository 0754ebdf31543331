/*
 * Checks problem reports and usage figures as guests, users and administrators meet them. Both
 * tests share one server that already has sample data, so they compare with figures read
 * beforehand instead of fixed numbers.
 */
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

test("administrators can read and resolve a guest's problem report", async () => {
  const report = {
    category: 'payments',
    message: 'The card form closed twice before I could pay.',
    platform: 'android',
    appVersion: '1.0.0',
    device: 'Pixel 8',
  };
  await createApiClient(devServer)('/analytics/problem-report', { body: report });
  const admin = createApiClient(devServer, 'admin@velostra.test');
  const open = async () => (await admin('/analytics/problem-reports?page=1&limit=30&status=open')).reports;
  // The new report must come first. The others are exactly what has to remain open once it is
  // resolved.
  const [newest, ...others] = await open();
  expect(newest).toMatchObject({ user: null, payload: { ...report, status: 'new' } });
  await admin(`/analytics/problem-reports/${newest.id}/status`, {
    method: 'PATCH',
    body: { status: 'resolved' },
  });
  expect(await open()).toEqual(others);
  expect((await admin('/analytics/app-stats')).problemReports.open).toBe(others.length);
});

test('a visitor counts as online for two minutes, and an installation only once', async () => {
  const guest = createApiClient(devServer);
  const buyer = createApiClient(devServer, 'buyer@velostra.test');
  const admin = createApiClient(devServer, 'admin@velostra.test');
  const beat = (visitorId: string) => ({ body: { visitorId, surface: 'app', platform: 'android' } });
  const { total, web, app } = await admin('/analytics/online');
  expect(total).toBe(web.total + app.total);
  await guest('/analytics/heartbeat', beat('one'));
  await buyer('/analytics/heartbeat', beat('two'));
  // The same account with another visitor id: it adds a visitor, but no further signed-in user.
  await buyer('/analytics/heartbeat', beat('the same person, started again'));
  // Three visitor ids make three visitors, of whom the guest isn't signed in and the other two are
  // one buyer. This relies on the buyer not being among the sample visitors.
  expect(await admin('/analytics/online')).toMatchObject({
    total: total + 3,
    app: { android: app.android + 3, signedIn: app.signedIn + 1 },
  });

  const installs = async () => (await admin('/analytics/app-stats')).installs.androidApp;
  const before = await installs();
  const event = { type: 'app_first_open', payload: { platform: 'android', installId: 'i', appVersion: '1' } };
  await guest('/analytics/event', { body: event });
  await guest('/analytics/event', { body: event });
  expect(await installs()).toBe(before + 1);

  // Moves the clock to one second past the two minutes. The argument is evaluated while the spy
  // still calls the real clock. The sample visitors never expire, so the total returns to its
  // first value.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 121_000);
  expect((await admin('/analytics/online')).total).toBe(total);
  jest.restoreAllMocks();
});
