// How long the first screen takes, beside an empty app made with the same libraries: npm run measure:start
import { bundleSize } from './lib/bundleSize.mjs';
import { prepare } from './lib/install.mjs';
import { sideBuild } from './lib/sideBuild.mjs';
import { serveFolder } from './lib/staticServer.mjs';
import { load } from './lib/typescript.mjs';
import { webBuild } from './lib/webBuild.mjs';

const rounds = 15;

function median(numbers) {
  return numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];
}

await prepare();
const { startMarketplace } = await load('dev-server/marketplace.ts');
const { openApp } = await load('e2e/stage.ts');
const { launchBrowser } = await import('./lib/browser.mjs');

const apps = [];
for (const [name, build] of [
  ['Velostra', webBuild],
  ['Empty app', () => sideBuild('emptyApp')],
]) {
  const folder = await build();
  apps.push({ name, size: await bundleSize(folder, 'web'), server: await serveFolder(folder), times: [] });
}
const marketplace = await startMarketplace();
const browser = await launchBrowser();

/** Milliseconds from the first request until the app says that it can be used; each time with an empty cache. */
async function timeToUsable({ server }) {
  const { page, context } = await openApp(browser, server.origin, marketplace);
  const mark = await page.waitForFunction(
    () => performance.getEntriesByName('velostra:usable')[0]?.startTime,
  );
  const time = await mark.jsonValue();
  await context.close();
  return time;
}

for (const app of apps) await timeToUsable(app);
for (let round = 0; round < rounds; round++) {
  for (const app of apps) app.times.push(await timeToUsable(app));
}

const [own, empty] = apps.map(({ times }) => median(times));
for (const [index, { name, size }] of apps.entries()) {
  console.log(`${name.padEnd(12)}${[own, empty][index].toFixed(0).padStart(5)} ms   ${size}`);
}
console.log(
  `Velostra takes ${(own / empty).toFixed(2)} times as long as the empty app (medians of ${rounds} rounds).`,
);

await browser.close();
await marketplace.close();
for (const { server } of apps) await server.close();
