/*
 * Checks how an Android release is found, judged and installed, using a local development server
 * and a simulated phone with build 56. A published record passes through `checkForUpdateStatus`,
 * which reports failures as a status, and then goes to `downloadAndInstall`, which rejects on
 * failure. The phone must be mocked before the settings and the update module are loaded. Each
 * test starts with a reset server and no recorded installer calls, but changed settings persist,
 * so whoever changes them has to restore them.
 */
import { publishAppVersion } from '@/dev-server/analytics/appVersionRoutes';
import type { DevServer } from '@/dev-server/devServer';
import { getCachedFiles, installer, mockAndroidPhone } from '@/scripts/jest/androidPhone';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

mockAndroidPhone({ build: 56 });
const { settings }: typeof import('@/core/settings') = require('@/core/settings');
const {
  checkForUpdateStatus,
  downloadAndInstall,
  isTrustedAndroidUpdate,
}: typeof import('./androidUpdate') = require('./androidUpdate');

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
beforeEach(() => {
  devServer.reset();
  installer.mockClear();
});
afterAll(() => devServer.close());

/**
 * One above the installed build, the smallest step that counts as newer.
 */
const newer = { versionCode: 57, versionName: '2.4.1' };

/**
 * Narrows the result to an available update for the installation tests. Any other status fails the
 * test at once, with the whole result in the message.
 */
async function findUpdate() {
  const result = await checkForUpdateStatus();
  if (result.status !== 'available') throw new Error(`The check found ${JSON.stringify(result)}`);
  return result.update;
}

describe('a release record', () => {
  // This address has no `www`, but the website's address set below does. The unchanged good record
  // therefore also shows that the two hosts count as the same site.
  const folder = 'https://velostra.example/downloads';
  const good = { ...newer, url: `${folder}/app-2.4.1-v57.apk`, sha256: 'aB'.repeat(32) };
  let local: string;
  beforeAll(() => {
    // Keep the local address to restore it afterwards, since the later groups use the same
    // `settings` object.
    local = settings.WEBSITE_BASE_URL;
    settings.WEBSITE_BASE_URL = 'https://www.velostra.example';
  });
  afterAll(() => {
    settings.WEBSITE_BASE_URL = local;
  });

  // Each change is merged into the good record. The file name may pad the build number with a
  // zero, as in v057, and its prefix may contain capitals, digits, underscores and dots, as in
  // App_1.x.
  test.each([
    {},
    { url: `${folder}/app-2.4.1-v057.apk` },
    { url: 'https://www.velostra.example/downloads/App_1.x-2.4.1-v57.apk' },
  ])('is trusted with %j', (change) => {
    expect(isTrustedAndroidUpdate({ ...good, ...change })).toBe(true);
  });

  // For the codes 0 and 2 ** 31 and the odd version names, the URL changes too, so that a mismatch
  // between record and file name can't be the cause. 2 ** 31 is one more than the largest signed
  // 32-bit integer. The other URLs each break one rule, such as scheme, host, port, folder or
  // version. 'app-12.4.1' contains the right version 2.4.1, but a match mustn't begin in the
  // middle of a number.
  test.each([
    { versionCode: 0, url: `${folder}/app-2.4.1-v0.apk` },
    { versionCode: 2 ** 31, url: `${folder}/app-2.4.1-v${2 ** 31}.apk` },
    { versionCode: 12.5 },
    { versionCode: '57' },
    { versionName: '2.4', url: `${folder}/app-2.4-v57.apk` },
    { versionName: '2.4.1-beta', url: `${folder}/app-2.4.1-beta-v57.apk` },
    { sha256: undefined },
    { sha256: 'a'.repeat(63) },
    { url: undefined },
    { url: 'http://velostra.example/downloads/app-2.4.1-v57.apk' },
    { url: 'https://velostra.example.org/downloads/app-2.4.1-v57.apk' },
    { url: 'https://cdn.velostra.example/downloads/app-2.4.1-v57.apk' },
    { url: 'https://velostra.example:8443/downloads/app-2.4.1-v57.apk' },
    { url: 'https://velostra.example/Downloads/app-2.4.1-v57.apk' },
    { url: `${folder}/beta/app-2.4.1-v57.apk` },
    { url: `${folder}/../app-2.4.1-v57.apk` },
    { url: `${folder}/app-2.4.1-v57.apk?x=1` },
    { url: `${folder}/app-2.4.1-v57.apk#x` },
    { url: `${folder}/app-2.4.2-v57.apk` },
    { url: `${folder}/app-12.4.1-v57.apk` },
    { url: `${folder}/app-2.4.1-v58.apk` },
    { url: `${folder}/-2.4.1-v57.apk` },
  ])('is rejected with %j', (change) => {
    expect(isTrustedAndroidUpdate({ ...good, ...change })).toBe(false);
  });
});

describe('a check', () => {
  test('finds only releases newer than the installed one', async () => {
    // The same build as the installed one isn't an update.
    publishAppVersion(devServer.state, { versionCode: 56, versionName: '2.4.0' });
    expect(await checkForUpdateStatus()).toEqual({ status: 'up-to-date', versionCode: 56 });
    publishAppVersion(devServer.state, newer);
    expect(await findUpdate()).toMatchObject(newer);
  });

  // The two failures need different messages, because only the second should send users to check
  // their connection.
  test.each([
    [
      'is missing',
      { failPaths: 'app-version', status: 404 },
      'Could not contact Velostra updates. Please try again.',
    ],
    [
      'can’t be reached',
      { offline: true },
      'Could not check for updates. Check your connection and try again.',
    ],
  ])('reports an error when the release record %s', async (_, fault, message) => {
    devServer.faults.set(fault);
    expect(await checkForUpdateStatus()).toEqual({ status: 'error', message });
  });

  test('rejects a release without a complete SHA-256 hash', async () => {
    // A SHA-256 hash has 64 hexadecimal digits, so this one is a digit short. The check itself
    // refuses the record, before a download can begin.
    publishAppVersion(devServer.state, { ...newer, sha256: 'a'.repeat(63) });
    expect(await checkForUpdateStatus()).toEqual({
      status: 'error',
      message: 'The latest Android release details could not be verified.',
    });
  });
});

describe('an installation', () => {
  test('opens the installer for the published file', async () => {
    publishAppVersion(devServer.state, newer);
    const progress: number[] = [];
    await downloadAndInstall(await findUpdate(), (fraction) => progress.push(fraction));
    // The values are fractions of the whole, and 1 may be reported more than once, so a callback
    // must cope with repeats.
    expect(progress).toEqual([0.25, 1, 1]);
    expect(installer.mock.calls).toEqual([
      [
        'android.intent.action.VIEW',
        {
          data: 'content:cache/Velostra-update-57.apk',
          type: 'application/vnd.android.package-archive',
          flags: 1,
        },
      ],
    ]);
  });

  test('deletes a damaged file', async () => {
    // The hash is well formed, so the check still offers the release. The mismatch shows only once
    // the file has been downloaded.
    publishAppVersion(devServer.state, { ...newer, sha256: 'a'.repeat(64) });
    await expect(downloadAndInstall(await findUpdate(), () => {})).rejects.toThrow(
      'This update is not a newer approved Velostra Android release.',
    );
    // Both lists must be empty: the file is gone, and the installer never started.
    expect([getCachedFiles(), installer.mock.calls]).toEqual([[], []]);
  });

  test('fails for a release that is older or no longer published', async () => {
    publishAppVersion(devServer.state, newer);
    const update = await findUpdate();
    // Code, name and URL change together, so the record agrees with itself and fails because build
    // 55 is older than the installed 56.
    const old = { versionCode: 55, versionName: '2.3.9', url: update.url.replace('2.4.1-v57', '2.3.9-v55') };
    await expect(downloadAndInstall({ ...update, ...old }, () => {})).rejects.toThrow('not a newer approved');
    // Build 58 replaces 57 on the server, so the update found earlier can no longer be downloaded.
    publishAppVersion(devServer.state, { versionCode: 58, versionName: '2.4.2' });
    await expect(downloadAndInstall(update, () => {})).rejects.toThrow(
      'The download did not finish. Please try again.',
    );
    expect(installer).not.toHaveBeenCalled();
  });
});

test('never checks for updates in a build with another application id', async () => {
  settings.ANDROID_APPLICATION_ID = 'uk.velostra.store';
  // With the server offline, a check that tried to contact it would return an error instead of
  // 'unsupported'.
  devServer.faults.set({ offline: true });
  expect(await checkForUpdateStatus()).toEqual({ status: 'unsupported' });
  // Restored here because `beforeEach` doesn't reset the settings.
  settings.ANDROID_APPLICATION_ID = 'uk.velostra.app';
});
