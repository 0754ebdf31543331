// How a list of 2,000 cars behaves in the browser: npm run measure:listings
import { prepare } from './lib/install.mjs';
import { sideBuild } from './lib/sideBuild.mjs';
import { serveFolder } from './lib/staticServer.mjs';

const rounds = 7;

await prepare();
const server = await serveFolder(await sideBuild('listingsApp'));
const { launchBrowser } = await import('./lib/browser.mjs');
const browser = await launchBrowser();

/** Scrolls for two seconds as a quick thumb would, and counts what the browser manages to draw. */
const scrollThrough = () =>
  new Promise((resolve) => {
    const list = document.querySelector('[data-testid="list"]');
    const frames = [];
    let mostRows = 0;
    let emptyFrames = 0;
    const start = performance.now();
    let last = start;
    requestAnimationFrame(function draw(now) {
      frames.push(now - last);
      last = now;
      const rows = [...document.querySelectorAll('[data-testid="row"]')];
      mostRows = Math.max(mostRows, rows.length);
      const isShown = (row) =>
        row.getBoundingClientRect().bottom > 0 && row.getBoundingClientRect().top < innerHeight;
      if (!rows.some(isShown)) emptyFrames++;
      if (now - start > 2000) {
        frames.shift();
        resolve({ frames, mostRows, emptyFrames, scrolled: list.scrollTop });
      } else {
        list.scrollTop += 50;
        requestAnimationFrame(draw);
      }
    });
  });

async function measure() {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.goto(server.origin);
  await page.waitForFunction(() => performance.getEntriesByName('firstRows').length > 0);
  const times = await page.evaluate(() => {
    const [mapping] = performance.getEntriesByName('mapping');
    const [listing] = performance.getEntriesByName('listing');
    const [firstRows] = performance.getEntriesByName('firstRows');
    return { mapping: mapping.duration, firstRows: firstRows.startTime - listing.startTime };
  });
  const { frames, mostRows, emptyFrames, scrolled } = await page.evaluate(scrollThrough);
  await context.close();
  const seconds = frames.reduce((total, frame) => total + frame, 0) / 1000;
  return {
    ...times,
    perSecond: frames.length / seconds,
    slowest: Math.max(...frames),
    mostRows,
    emptyFrames,
    scrolled,
  };
}

const results = [];
for (let round = 0; round <= rounds; round++) results.push(await measure());
results.shift();

const median = (name) => results.map((result) => result[name]).sort((a, b) => a - b)[Math.floor(rounds / 2)];
const lines = [
  ['Mapping 2,000 listings', `${median('mapping').toFixed(1)} ms`],
  ['From there to the first rows', `${median('firstRows').toFixed(0)} ms`],
  ['Frames a second while scrolling', median('perSecond').toFixed(0)],
  ['The slowest frame', `${median('slowest').toFixed(0)} ms`],
  ['Frames without any row', median('emptyFrames')],
  ['Most rows in the document', median('mostRows')],
];
for (const [what, value] of lines) console.log(`${what.padEnd(34)}${value}`);
console.log(`Medians of ${rounds} rounds, each scrolling ${median('scrolled')} points in two seconds.`);

await browser.close();
await server.close();
