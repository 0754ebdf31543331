// Takes a picture of one screen: npm run look -- --as buyer --route Settings --theme dark --text 1.5 --out settings.png
import { mkdir } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { sampleAccounts } from '@/dev-server/accounts/sample';
import { startDevServer } from '@/dev-server/devServer';
import { type OpenAppOptions, openApp } from '@/e2e/openApp';
import { MAIN_ROUTES } from '@/navigation/mainRoutes';
import { launchBrowser } from './lib/browser';
import { buildForWeb } from './lib/buildForWeb';
import { exitWithError } from './lib/processes';
import { findRunningApp } from './lib/runningApp';
import { serveFolder } from './lib/staticServer';

/**
 * Types the object through which the callbacks passed to `page.evaluate` steer the app from inside
 * the page.
 */
declare global {
  interface Window {
    /** Set by `platform/developerConsole.web.ts`. */
    velostra: { navigate(name: string, params?: object): void; setFontScale(scale: number): void };
  }
}

/**
 * `as const` keeps each type as a literal such as 'string', from which `parseArgs` derives the
 * types of the values. The keys also supply the list of options in the error message.
 */
const options = {
  /** A sample account: "buyer" for buyer@velostra.test. Without it, the user is a guest. */
  as: { type: 'string' },
  /** A screen's name in the route table, and its params as JSON. For a tab: --route Tabs --params '{"screen":"Saved"}' */
  route: { type: 'string' },
  params: { type: 'string' },
  path: { type: 'string' },
  theme: { type: 'string' },
  /** The system's font scale. */
  text: { type: 'string', default: '1' },
  /** Controls to press, one after the other, before the picture is taken. */
  press: { type: 'string', multiple: true, default: [] as string[] },
  width: { type: 'string', default: '390' },
  height: { type: 'string', default: '844' },
  out: { type: 'string', default: 'build/look.png' },
} as const;

/**
 * `parseArgs` throws on an unknown option or a missing value; its message is then shown together
 * with all valid names.
 */
function readOptions() {
  try {
    return parseArgs({ options }).values;
  } catch (error) {
    const names = Object.keys(options).map((name) => `--${name}`);
    return exitWithError(`${(error as Error).message}\nOptions: ${names.join(', ')}`);
  }
}
const values = readOptions();

/** Runs in the page: enlarges texts by `factor`, but only up to their `maxFontSizeMultiplier`. */
function enlargeText(factor: number) {
  // Only the two fields of React's internal nodes that the climb below reads.
  type Fiber = { return: Fiber | null; memoizedProps?: { maxFontSizeMultiplier?: number } };
  // Climbs at most eight nodes, starting at the element's own, and takes the first limit it meets.
  // An element without a React key gives no node, so the loop is skipped and the full factor
  // applies.
  const getMaxScale = (element: HTMLElement) => {
    const key = Object.keys(element).find((name) => name.startsWith('__reactFiber$')) ?? '';
    let fiber: Fiber | null | undefined = (element as unknown as Record<string, Fiber>)[key];
    for (let steps = 0; fiber && steps < 8; steps++, fiber = fiber.return) {
      const max = fiber.memoizedProps?.maxFontSizeMultiplier;
      if (max) return max;
    }
    return factor;
  };
  const texts = [...document.querySelectorAll<HTMLElement>('#root *, [role=dialog] *')].filter(
    (element) =>
      /^(INPUT|TEXTAREA)$/.test(element.tagName) ||
      [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE),
  );
  // Measures every text before any is changed. Since font sizes are inherited, enlarging a 16 px
  // parent to 24 px first would let its child be read at 24 px and enlarged a second time, to 36
  // px.
  const sizes = texts.map((element) => {
    const { fontSize, lineHeight } = getComputedStyle(element);
    const scale = Math.min(factor, getMaxScale(element));
    return {
      element,
      size: Number.parseFloat(fontSize) * scale,
      line: Number.parseFloat(lineHeight) * scale,
    };
  });
  for (const { element, size, line } of sizes) {
    element.style.fontSize = `${size}px`;
    // A line height of "normal" parses to NaN, which is skipped here.
    if (line) element.style.lineHeight = `${line}px`;
  }
}

/**
 * Lets a missing option through. It runs before the build and the browser are started, so a
 * mistyped value is reported early.
 */
function requireOneOf(choices: string[], option: 'as' | 'route' | 'theme'): void {
  const value = values[option];
  if (value && !choices.includes(value)) exitWithError(`--${option} must be one of: ${choices.join(', ')}`);
}

requireOneOf(
  sampleAccounts.map(({ email }) => email.split('@')[0] ?? ''),
  'as',
);
requireOneOf(Object.keys(MAIN_ROUTES), 'route');
requireOneOf(['light', 'dark', 'system'], 'theme');

/**
 * Reuses an app that is already running; otherwise `app` is the server for a fresh or reused build
 * and supplies the origin below.
 */
const running = await findRunningApp();
const app = running ? null : await serveFolder(await buildForWeb());
const devServer = await startDevServer();
const browser = await launchBrowser();
/**
 * The casts narrow plain strings to the types that `openApp` expects; `as` and `theme` were
 * checked above.
 */
const visitor = await openApp(browser, running ?? app?.origin ?? '', devServer, {
  as: values.as as OpenAppOptions['as'],
  path: values.path,
  theme: values.theme as OpenAppOptions['theme'],
  size: { width: Number(values.width), height: Number(values.height) },
  pixelRatio: 2,
});
const { page } = visitor;
// The default for waits without their own timeout, such as the one for the usable app.
page.setDefaultTimeout(60_000);

/** Waits until no loading indicator is visible and all pictures in view have loaded, for at most 30 seconds. */
async function settle(): Promise<void> {
  // Runs in the page, so it can use only what it defines itself and the page's globals.
  const isLoaded = () => {
    // Any overlap with the window counts. At a height of 844, a picture whose top is at 900 is out
    // of view and does not hold up the wait, which matters for pictures that load only when
    // scrolled to.
    const isInView = (element: Element) => {
      const { top, bottom } = element.getBoundingClientRect();
      return element.checkVisibility() && bottom > 0 && top < innerHeight;
    };
    return (
      [...document.querySelectorAll('[aria-label="Loading"]')].every((part) => !part.checkVisibility()) &&
      [...document.images].every((image) => image.complete || !isInView(image))
    );
  };
  // A timeout is ignored on purpose: the picture is then taken of whatever the screen shows.
  await page.waitForFunction(isLoaded, undefined, { timeout: 30_000 }).catch(() => {});
  await page.waitForTimeout(500);
}

/**
 * Compared as a number, so that "1.0" also counts as the usual size.
 */
const fontScale = Number(values.text);
// Must come before the first use of `window.velostra`, which the app has to set first.
await page.waitForFunction(() => performance.getEntriesByName('velostra:usable').length > 0);
await settle();
// Tells the app about the scale first, so that its layout can respond; the texts themselves are
// enlarged only at the end.
if (fontScale !== 1) await page.evaluate((scale) => window.velostra.setFontScale(scale), fontScale);
if (values.route) {
  const params = values.params ? JSON.parse(values.params) : undefined;
  await page.evaluate(([name, params]) => window.velostra.navigate(name, params), [values.route, params]);
  await settle();
}
// Settles after each press, since one control may bring up the next.
for (const name of values.press) {
  await visitor.press(name);
  await settle();
}
// Has to follow all navigation and presses: the sizes are set on existing elements, and any
// rendered afterwards would lack them.
if (fontScale !== 1) await page.evaluate(enlargeText, fontScale);

const out = resolve(values.out);
await mkdir(dirname(out), { recursive: true });
await page.screenshot({ path: out });
for (const error of visitor.errors) console.log(`The app reported an error: ${error}`);
console.log(out);
await browser.close();
await devServer.close();
// Closes only a server started here; an app found running stays up.
await app?.close();
