/*
 * Announces one Android version and serves a package for it, so that app updates can be tried out.
 * The package isn't stored: the announcement and the download each build it from the release, and
 * get the same bytes because nothing else goes into it. Publishing replaces the single release in
 * the state, which also ends the old download link.
 */
import { createHash } from 'node:crypto';
import { throwHttpError } from '../kit/httpError';
import { anyone, get, post, Reply, type Router, rawJson } from '../kit/routes';
import { defineStore, type ServerState } from '../kit/serverState';
import { number, optional, text } from '../kit/validation';

type Release = { versionCode: number; versionName: string; sha256?: string };

const APK_BYTES = 400_000;

/** The published Android version. It starts with the app's first version, so that the app finds no update. */
const releaseIn = defineStore((): Release => ({ versionCode: 1, versionName: '1.0.0' }));

/**
 * The link and the check in the download route both use this name, such as
 * "velostra-2.4.1-v57.apk", so they can't drift apart.
 */
const fileName = ({ versionCode, versionName }: Release) => `velostra-${versionName}-v${versionCode}.apk`;

/** Returns an empty ZIP archive, padded to `APK_BYTES`. */
function createApk({ versionCode }: Release): Buffer {
  // The filling depends on the version code, so a new version usually gets another digest. Codes
  // that differ by 256, such as 57 and 313, give the same bytes.
  const file = Buffer.alloc(APK_BYTES, versionCode % 256);
  // The record has 4 + 18 = 22 bytes and must stand at the very end of the file.
  Buffer.from([0x50, 0x4b, 0x05, 0x06, ...Array(18).fill(0)]).copy(file, file.length - 22);
  return file;
}

const digestOf = (release: Release) => createHash('sha256').update(createApk(release)).digest('hex');

/** For tests of app updates. A wrong `sha256` simulates a damaged package. */
export const publishAppVersion = (state: ServerState, release: Release): void => {
  // Clears an earlier `sha256` first, as `Object.assign` would otherwise keep it for a release
  // that brings none.
  Object.assign(releaseIn(state), { sha256: undefined }, release);
};

export const appVersion: Router = {
  routes: [
    get('/api/app-version', anyone, {}, ({ state }) => {
      const release = releaseIn(state);
      // The digest is calculated only if the release has none of its own.
      const { versionCode, versionName, sha256 = digestOf(release) } = release;
      const url = `${state.origin}/downloads/${fileName(release)}`;
      return rawJson({ android: { versionCode, versionName, url, sha256 } });
    }),

    get('/downloads/:file', anyone, {}, ({ state, params }) => {
      const release = releaseIn(state);
      if (params.file !== fileName(release)) throwHttpError(404, 'This version is no longer published.');
      return new Reply(createApk(release), 200, {
        'content-type': 'application/vnd.android.package-archive',
      });
    }),

    post(
      '/dev/app-version',
      anyone,
      {
        versionCode: number({ min: 1, integer: true }),
        versionName: text({ pattern: /^\d+\.\d+\.\d+$/ }),
        sha256: optional(text()),
      },
      ({ state, body }) => publishAppVersion(state, body),
    ),
  ],
};
