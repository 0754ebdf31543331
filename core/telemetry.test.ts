import { problemReportsIn, usageIn } from '@/dev-server/analytics/records';
import type { DevServer } from '@/dev-server/devServer';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { useAuthStore } from './session/authStore';
import { getProblemReports, reportFirstOpenOnce, submitProblemReport } from './telemetry';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('reports the first opening once, with the id from the first try', async () => {
  const { installIds } = usageIn(devServer.state);
  devServer.faults.set({ failPaths: '/analytics/event' });
  await reportFirstOpenOnce();
  const installId = await storage.getItem('velostra.installId');
  devServer.faults.set();
  await reportFirstOpenOnce();
  expect([...installIds]).toEqual([installId]);

  // Clear the ids first, because the server would ignore a repeated one.
  installIds.clear();
  await reportFirstOpenOnce();
  expect([...installIds]).toEqual([]);
});

test('sends an email address only if there is one', async () => {
  const submit = async (contactEmail: string) => {
    await submitProblemReport({ category: 'payments', message: 'It failed twice', contactEmail });
    return problemReportsIn(devServer.state)[0]?.payload;
  };
  expect(await submit('  ')).not.toHaveProperty('contactEmail');
  expect(await submit(' a@b.uk ')).toMatchObject({
    contactEmail: 'a@b.uk',
    appVersion: '1.0.0',
    platform: 'android',
  });
});

test('loads all problem reports, or those with one status', async () => {
  await useAuthStore.getState().login('admin@velostra.test', 'velostra');
  const all = problemReportsIn(devServer.state);
  const open = all.filter(({ payload }) => payload.status === 'new');
  expect(open.length).toBeLessThan(all.length);
  expect(await getProblemReports('all')).toMatchObject({ total: all.length });
  expect(await getProblemReports()).toMatchObject({ total: open.length });
  expect(await getProblemReports('all', 2)).toMatchObject({ reports: [] });
});
