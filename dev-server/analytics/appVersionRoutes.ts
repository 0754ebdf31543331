import { createHash } from 'node:crypto';
import { number, optional, text } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { type Area, anyone, bare, get, post, Reply } from '../kit/routes';
import { keeps, type World } from '../kit/world';

type Release = { versionCode: number; versionName: string; sha256?: string };

const PACKAGE_BYTES = 400_000;

/** The newest published Android package; at first the one that everybody has. */
const releaseIn = keeps((): Release => ({ versionCode: 1, versionName: '1.0.0' }));

const fileName = ({ versionCode, versionName }: Release) => `velostra-${versionName}-v${versionCode}.apk`;

/** An empty archive, long enough for its download to show progress. */
function packageOf({ versionCode }: Release): Buffer {
  const file = Buffer.alloc(PACKAGE_BYTES, versionCode % 256);
  Buffer.from([0x50, 0x4b, 0x05, 0x06, ...Array(18).fill(0)]).copy(file, file.length - 22);
  return file;
}

const digestOf = (release: Release) => createHash('sha256').update(packageOf(release)).digest('hex');

/** Publishes a version, for tests of the app's own update. A wrong digest makes it a damaged package. */
export const publish = (world: World, release: Release): void => {
  Object.assign(releaseIn(world), { sha256: undefined }, release);
};

/** What the website says about the newest app, and the app's package. */
export const appVersion: Area = {
  routes: [
    get('/api/app-version', anyone, {}, ({ world }) => {
      const release = releaseIn(world);
      const { versionCode, versionName, sha256 = digestOf(release) } = release;
      const url = `${world.origin}/downloads/${fileName(release)}`;
      return bare({ android: { versionCode, versionName, url, sha256 } });
    }),

    get('/downloads/:file', anyone, {}, ({ world, params }) => {
      const release = releaseIn(world);
      if (params.file !== fileName(release)) refuse(404, 'This version is not published any more.');
      return new Reply(packageOf(release), 200, {
        'content-type': 'application/vnd.android.package-archive',
      });
    }),

    post(
      '/dev/app-version',
      anyone,
      {
        versionCode: number({ min: 1, whole: true }),
        versionName: text({ matches: /^\d+\.\d+\.\d+$/ }),
        sha256: optional(text()),
      },
      ({ world, body }) => publish(world, body),
    ),
  ],
};
