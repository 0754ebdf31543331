// How a list of 2,000 cars behaves in the browser: npm run measure:listings
import { prepare } from './lib/install.mjs';
import { printMedians, scrollThrough } from './lib/scrolling.mjs';
import { sideBuild } from './lib/sideBuild.mjs';
import { serveFolder } from './lib/staticServer.mjs';

const rounds = 7;

await prepare();
const server = await serveFolder(await sideBuild('listingsApp'));
/**
 * Loaded only once prepare() has finished, since a static import would be resolved before any line
 * of this script runs.
 */
const { launchBrowser } = await import('./lib/browser.mjs');
const browser = await launchBrowser();

async function measure() {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.goto(server.origin);
  // The marks read below must exist by now; without this wait, firstRows could be undefined and
  // reading its startTime would throw.
  await page.waitForFunction(() => performance.getEntriesByName('firstRows').length > 0);
  const times = await page.evaluate(() => {
    const [mapping] = performance.getEntriesByName('mapping');
    const [listing] = performance.getEntriesByName('listing');
    const [firstRows] = performance.getEntriesByName('firstRows');
    return { mapping: mapping.duration, firstRows: firstRows.startTime - listing.startTime };
  });
  const scrolling = await page.evaluate(scrollThrough, '[data-testid="row"]');
  await context.close();
  return { ...times, ...scrolling };
}

const results = [];
// Runs from 0 up to and including rounds, so eight times for seven results: the first is a warm-up
// that shift() drops before the medians are taken.
for (let round = 0; round <= rounds; round++) results.push(await measure());
results.shift();

printMedians(results, [
  ['Mapping 2,000 listings', 'mapping', 1, ' ms'],
  ['From there to the first rows', 'firstRows', 0, ' ms'],
]);

await browser.close();
await server.close();
