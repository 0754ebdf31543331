/*
 * Sends reports to a dev server shared by the tests here, then checks what it recorded.
 */
import { problemReportsIn, usageIn } from '@/dev-server/analytics/records';
import type { DevServer } from '@/dev-server/devServer';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { reportFirstOpenOnce, submitProblemReport } from './telemetry';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('reports the first opening once, with the id from the first try', async () => {
  const { installIds } = usageIn(devServer.state);
  devServer.faults.set({ failPaths: '/analytics/event' });
  // The failed request is swallowed, but the id was stored before it, so the next try can reuse
  // it.
  await reportFirstOpenOnce();
  const installId = await storage.getItem('velostra.installId');
  devServer.faults.set();
  await reportFirstOpenOnce();
  expect([...installIds]).toEqual([installId]);

  // Clear the ids first, because the server would ignore a repeated one.
  installIds.clear();
  // The successful try stored the first-open marker, so this call returns before sending anything.
  await reportFirstOpenOnce();
  expect([...installIds]).toEqual([]);
});

test('sends an email address only if there is one', async () => {
  const submit = async (contactEmail: string) => {
    await submitProblemReport({ category: 'payments', message: 'It failed twice', contactEmail });
    // The second submission expects its own report here, so the newest must come first.
    return problemReportsIn(devServer.state)[0]?.payload;
  };
  // Spaces are trimmed to an empty string, which `submitProblemReport` replaces with undefined.
  expect(await submit('  ')).not.toHaveProperty('contactEmail');
  expect(await submit(' a@b.uk ')).toMatchObject({
    contactEmail: 'a@b.uk',
    appVersion: '1.0.0',
    platform: 'android',
  });
});
