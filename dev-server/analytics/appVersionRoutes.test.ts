/*
 * Publishes a new app version on a development server, then checks its announcement, its download
 * and the end of the old link.
 */
import { createHash } from 'node:crypto';
import { type DevServer, startDevServer } from '../devServer';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const digestOf = (content: Uint8Array) => createHash('sha256').update(content).digest('hex');

test('the published app package has the announced version and digest', async () => {
  const newest = async () => (await (await fetch(`${devServer.origin}/api/app-version`)).json()).android;
  const old = await newest();
  await createApiClient(devServer)('/dev/app-version', { body: { versionCode: 57, versionName: '2.4.1' } });
  const release = await newest();
  expect(release).toMatchObject({ versionCode: 57, versionName: '2.4.1' });
  expect(release.url).toMatch(/\/downloads\/[\w-]+-2\.4\.1-v57\.apk$/);
  const file = await fetch(release.url);
  expect(Number(file.headers.get('content-length'))).toBeGreaterThan(0);
  // Hashes the bytes that were downloaded, so the announced digest is compared with the real file.
  expect(digestOf(new Uint8Array(await file.arrayBuffer()))).toBe(release.sha256);
  // This link was built for the earlier version, and only the current file name is served.
  expect((await fetch(old.url)).status).toBe(404);
});
