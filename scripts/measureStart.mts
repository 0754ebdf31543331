// Measures how long the first screen takes, compared with a minimal app: npm run measure:start
import { startDevServer } from '@/dev-server/devServer';
import { openApp } from '@/e2e/openApp';
import { launchBrowser } from './lib/browser';
import { buildForWeb } from './lib/buildForWeb';
import { buildTestApp } from './lib/buildTestApp';
import { describeBundleSize } from './lib/bundleSize';
import { serveFolder } from './lib/staticServer';

const rounds = 15;

/** These functions run in the page. Each returns the time of its moment, or a falsy value before it. */
const moments = {
  'can be used': () => performance.getEntriesByName('velostra:usable')[0]?.startTime,
  'first picture': () => {
    // A picture that failed to load is also complete, hence the check of naturalWidth. It must be
    // more than 200 CSS pixels wide, which passes over icons, and overlap the height of the window
    // at least partly.
    const isSeen = (image: HTMLImageElement) => {
      const { width, top, bottom } = image.getBoundingClientRect();
      return image.complete && image.naturalWidth > 0 && width > 200 && bottom > 0 && top < innerHeight;
    };
    return [...document.images].some(isSeen) && performance.now();
  },
  'first car for sale': (origin: string) => {
    // Counts only pictures served from the given origin, that of the dev server, so the app's own
    // images don't end the wait. Unlike isSeen, it doesn't ask where on the page the picture is.
    const isPhoto = ({ src, complete, naturalWidth }: HTMLImageElement) =>
      src.startsWith(origin) && complete && naturalWidth > 0;
    return [...document.images].some(isPhoto) && performance.now();
  },
};
/**
 * Taken from the keys above, so a new moment can be used in waitsFor at once and a misspelt one
 * fails the type check.
 */
type Moment = keyof typeof moments;

async function prepareApp(name: string, folder: string, waitsFor: Moment[]) {
  return {
    name,
    waitsFor,
    server: await serveFolder(folder),
    size: await describeBundleSize(folder, 'web'),
    times: [] as Partial<Record<Moment, number>>[],
  };
}
type MeasuredApp = Awaited<ReturnType<typeof prepareApp>>;

const app = await prepareApp('Velostra', await buildForWeb(), [
  'can be used',
  'first picture',
  'first car for sale',
]);
const emptyApp = await prepareApp('Empty app', await buildTestApp('emptyApp'), ['can be used']);
const apps = [app, emptyApp];
const devServer = await startDevServer();
const browser = await launchBrowser();

/** Opens the app with an empty cache. Returns the milliseconds from the start of the page load to each moment. */
async function measure({ server, waitsFor }: MeasuredApp): Promise<Partial<Record<Moment, number>>> {
  const { page, context } = await openApp(browser, server.origin, devServer);
  // The waits have to run together: two of the moments are stamped with performance.now() when
  // their check succeeds, so a check that starts late would report a late time.
  const times = waitsFor.map(async (name) => {
    const time = await page.waitForFunction(moments[name], devServer.origin);
    return [name, await time.jsonValue()];
  });
  const measured = Object.fromEntries(await Promise.all(times));
  await context.close();
  return measured;
}

// The first round only warms up.
for (const app of apps) await measure(app);
for (let round = 0; round < rounds; round++) {
  // Measures the apps alternately, not in two blocks, so that changes in the machine's load fall
  // on both.
  for (const app of apps) app.times.push(await measure(app));
}

function getMedian({ times }: MeasuredApp, name: Moment): number {
  // Works on a copy made by map(), so the recorded rounds keep their order. A moment missing from
  // a round counts as 0 and would pull the median down.
  const sorted = times.map((time) => time[name] ?? 0).sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}

/**
 * The divisor for every ratio in the last column: 900 ms beside an empty app at 600 ms prints
 * 1.50.
 */
const empty = getMedian(emptyApp, 'can be used');
for (const app of apps) {
  console.log(`${app.name}: ${app.size}`);
  for (const name of app.waitsFor) {
    const time = getMedian(app, name);
    console.log(`  ${name.padEnd(20)}${time.toFixed(0).padStart(5)} ms   ${(time / empty).toFixed(2)}`);
  }
}
console.log(`The last column compares with the empty app. All times are medians of ${rounds} rounds.`);

await browser.close();
await devServer.close();
for (const { server } of apps) await server.close();
