// Measures scrolling in a list of 200 live auctions, and how many cards render again after a new bid:
// npm run measure:auctions
import { startDevServer } from '@/dev-server/devServer';
import { openApp } from '@/e2e/openApp';
import { launchBrowser } from './lib/browser';
import { buildForWeb } from './lib/buildForWeb';
import { measureScrolling, printMedians } from './lib/scrolling';
import { serveFolder } from './lib/staticServer';

const rounds = 7;
const count = 200;
const countdowns = '[role="timer"]';

type Auction = { id: string; listing: { id: string; bids: { amount: number }[] } };
type Cards = { count: number; countRendered(): number };

const server = await serveFolder(await buildForWeb());
const devServer = await startDevServer();
const browser = await launchBrowser();

/** Repeats the sample auctions with other ids, up to `count`. `hasNewBid` raises the highest bid on the first one. */
function multiply(auctions: Auction[], hasNewBid: boolean): Auction[] {
  return Array.from({ length: count }, (_, index) => {
    const auction = structuredClone(auctions[index % auctions.length]) as Auction;
    auction.id += `-${index}`;
    auction.listing.id += `-${index}`;
    const [highest] = auction.listing.bids;
    if (hasNewBid && index === 0 && highest) highest.amount += 500;
    return auction;
  });
}

/** Runs in the page: remembers the React props of each card near the screen, apart from those of its countdown. */
function rememberCards(countdowns: string): Cards {
  const getProps = (element: Element) => {
    const key = Object.keys(element).find((name) => name.startsWith('__reactProps$')) ?? '';
    return (element as unknown as Record<string, unknown>)[key];
  };
  const cards = [...document.querySelectorAll(countdowns)].map((countdown) => {
    let card = countdown;
    while (!card.querySelector('img')) card = card.parentElement as Element;
    const parts = [card, ...card.querySelectorAll('*')].filter((part) => !part.closest(countdowns));
    return parts.map((part) => ({ part, props: getProps(part) }));
  });
  return {
    count: cards.length,
    countRendered: () =>
      cards.filter((parts) => parts.some(({ part, props }) => getProps(part) !== props)).length,
  };
}

async function measure() {
  const visitor = await openApp(browser, server.origin, devServer, { as: 'dealer' });
  const { page, context } = visitor;
  let loads = 0;
  await page.route('**/auctions/active', async (route) => {
    const response = await route.fetch();
    const reply = await response.json();
    loads += 1;
    await route.fulfill({ response, json: { ...reply, data: multiply(reply.data, loads > 1) } });
  });
  await visitor.press('Auctions');
  await page.waitForSelector(countdowns);
  await page.waitForTimeout(1500);

  const cards = await page.evaluateHandle(rememberCards, countdowns);
  await visitor.press('Refresh');
  await page.waitForTimeout(2500);
  const rendered = await cards.evaluate((all) => all.countRendered());
  const near = await cards.evaluate((all) => all.count);
  const scrolling = await page.evaluate(measureScrolling, '[aria-label="Vehicle photos"]');
  await context.close();
  return { rendered, near, ...scrolling };
}

// The first round only warms up.
await measure();
const results = [];
for (let round = 0; round < rounds; round++) results.push(await measure());
printMedians(results, [
  ['Cards near the screen', 'near'],
  ['Of these rendered again after a bid', 'rendered'],
]);

await browser.close();
await devServer.close();
await server.close();
