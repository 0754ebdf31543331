// How the live list behaves in the browser with 200 running auctions, and what a bid on one of them draws again:
// node scripts/measureAuctions.mjs
import { prepare } from './lib/install.mjs';
import { printMedians, scrollThrough } from './lib/scrolling.mjs';
import { serveFolder } from './lib/staticServer.mjs';
import { load } from './lib/typescript.mjs';
import { webBuild } from './lib/webBuild.mjs';

/**
 * Counts the rounds that enter the medians; one more runs first and is dropped.
 */
const rounds = 7;
const count = 200;
const clock = '[role="timer"]';

await prepare();
const server = await serveFolder(await webBuild());
const { startMarketplace } = await load('dev-server/marketplace.ts');
const { openApp } = await load('e2e/stage.ts');
const { launchBrowser } = await import('./lib/browser.mjs');
const marketplace = await startMarketplace();
const browser = await launchBrowser();

/** The sample auctions over and over, each time under other ids. Somebody outbids the first of them. */
function multiply(auctions, hasNewBid) {
  return Array.from({ length: count }, (_, place) => {
    // A deep copy, because the same sample recurs and its ids and bids are changed. With three
    // samples, place 4 copies the second one and adds "-4" to its ids.
    const auction = structuredClone(auctions[place % auctions.length]);
    auction.id += `-${place}`;
    auction.listing.id += `-${place}`;
    if (hasNewBid && place === 0) auction.listing.bids[0].amount += 500;
    return auction;
  });
}

/** Remembers how the cards near the screen were drawn, apart from their clocks. */
function rememberCards(clock) {
  // React keeps an element's current props under this key. A different object there later means
  // that the element was drawn again.
  const drawn = (element) => element[Object.keys(element).find((key) => key.startsWith('__reactProps$'))];
  window.cards = [...document.querySelectorAll(clock)].map((timer) => {
    let card = timer;
    // Climbs from the clock to the nearest ancestor with a picture, which is taken as the card.
    while (!card.querySelector('img')) card = card.parentElement;
    // Clocks are left out because their ticking would make each card look redrawn.
    const parts = [card, ...card.querySelectorAll('*')].filter((part) => !part.closest(clock));
    return parts.map((part) => [part, drawn(part)]);
  });
  // Compares props by identity and counts a card once, however many of its parts have changed.
  window.countRedrawn = () =>
    window.cards.filter((parts) => parts.some(([part, props]) => drawn(part) !== props)).length;
}

async function measure() {
  const visitor = await openApp(browser, server.origin, marketplace, { as: 'dealer' });
  const { page, context } = visitor;
  let loads = 0;
  // Passes the real reply on with its list multiplied. The first load has the original bids and
  // later ones the higher bid, so pressing Refresh brings in exactly one changed auction.
  await page.route('**/auctions/active', async (route) => {
    const response = await route.fetch();
    const reply = await response.json();
    loads += 1;
    await route.fulfill({ response, json: { ...reply, data: multiply(reply.data, loads > 1) } });
  });
  await visitor.press('Auctions');
  await page.waitForSelector(clock);
  await page.waitForTimeout(1500);

  // The function runs in the page and cannot see this module's constants, so the selector is
  // passed in. It must run before Refresh to have something to compare with.
  await page.evaluate(rememberCards, clock);
  await visitor.press('Refresh');
  await page.waitForTimeout(2500);
  const redrawn = await page.evaluate(() => window.countRedrawn());
  // Counts the cards remembered before the refresh, the total that `redrawn` refers to.
  const near = await page.evaluate(() => window.cards.length);
  const scrolling = await page.evaluate(scrollThrough, '[aria-label="Vehicle photos"]');
  // Each round opens the app anew, so neither the routes nor the remembered cards carry over.
  await context.close();
  return { redrawn, near, ...scrolling };
}

const results = [];
// Runs eight times, from 0 to 7; the first result is then removed because it includes the warm-up,
// which leaves seven.
for (let round = 0; round <= rounds; round++) results.push(await measure());
results.shift();
printMedians(results, [
  ['Cards near the screen', 'near'],
  ['Of these drawn again after a bid', 'redrawn'],
]);

await browser.close();
await marketplace.close();
await server.close();
