// How long the first screen takes, beside an empty app made with the same libraries: npm run measure:start
import { bundleSize } from './lib/bundleSize.mjs';
import { prepare } from './lib/install.mjs';
import { sideBuild } from './lib/sideBuild.mjs';
import { serveFolder } from './lib/staticServer.mjs';
import { load } from './lib/typescript.mjs';
import { webBuild } from './lib/webBuild.mjs';

const rounds = 15;

function median(numbers) {
  // Sorts the array it is given in place, so callers must pass one whose order doesn't matter. The
  // comparator is needed because sort() otherwise compares numbers as text, with 1000 before 200.
  // Fifteen values give index 7, the middle one.
  return numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];
}

await prepare();
const { startMarketplace } = await load('dev-server/marketplace.ts');
const { openApp } = await load('e2e/stage.ts');
const { launchBrowser } = await import('./lib/browser.mjs');

const apps = [];
// The order counts: the baseline further down is read from apps[1], so the empty app has to stay
// second.
for (const [name, build, waitsFor] of [
  ['Velostra', webBuild, ['can be used', 'first picture', 'first car for sale']],
  ['Empty app', () => sideBuild('emptyApp'), ['can be used']],
]) {
  const folder = await build();
  const server = await serveFolder(folder);
  apps.push({ name, waitsFor, server, size: await bundleSize(folder, 'web'), times: [] });
}
const marketplace = await startMarketplace();
const browser = await launchBrowser();

/** What the person waits for. Each gives the moment at which it is there, once it is. */
const moments = {
  'can be used': () => performance.getEntriesByName('velostra:usable')[0]?.startTime,
  'first picture': () => {
    const isSeen = (image) => {
      const { width, top, bottom } = image.getBoundingClientRect();
      return image.complete && image.naturalWidth > 0 && width > 200 && bottom > 0 && top < innerHeight;
    };
    // Gives false until a picture is seen, which keeps waitForFunction polling. The time is that
    // of the check that succeeded, so it can be slightly later than the picture itself.
    return [...document.images].some(isSeen) && performance.now();
  },
  'first car for sale': (origin) => {
    const isPhoto = ({ src, complete, naturalWidth }) =>
      src.startsWith(origin) && complete && naturalWidth > 0;
    return [...document.images].some(isPhoto) && performance.now();
  },
};

/** Milliseconds from the first request until each of them; every time with an empty cache. */
async function measure({ server, waitsFor }) {
  const { page, context } = await openApp(browser, server.origin, marketplace);
  // map() starts the waits side by side. One after the other, a later check would begin only when
  // the earlier moment had passed, and performance.now() would then give too late a time.
  const times = waitsFor.map(async (name) => {
    const time = await page.waitForFunction(moments[name], marketplace.origin);
    return [name, await time.jsonValue()];
  });
  const measured = Object.fromEntries(await Promise.all(times));
  await context.close();
  return measured;
}

for (const app of apps) await measure(app);
for (let round = 0; round < rounds; round++) {
  // The apps take turns within a round, so a machine that slows down along the way affects both
  // alike.
  for (const app of apps) app.times.push(await measure(app));
}

/**
 * The inner map() makes a new array, which keeps the sorting in median() away from app.times.
 */
const medianOf = ({ times }, name) => median(times.map((time) => time[name]));
const empty = medianOf(apps[1], 'can be used');
for (const app of apps) {
  console.log(`${app.name}: ${app.size}`);
  for (const name of app.waitsFor) {
    const time = medianOf(app, name);
    console.log(`  ${name.padEnd(20)}${time.toFixed(0).padStart(5)} ms   ${(time / empty).toFixed(2)}`);
  }
}
console.log(`The last column: how many times as long as the empty app (medians of ${rounds} rounds).`);

await browser.close();
await marketplace.close();
for (const { server } of apps) await server.close();
