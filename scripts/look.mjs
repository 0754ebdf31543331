// A picture of one screen: npm run look -- --as buyer --route Settings --theme dark --text 1.5 --out settings.png
import { mkdir } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { prepare } from './lib/install.mjs';
import { giveUp } from './lib/processes.mjs';
import { runningApp } from './lib/runningApp.mjs';
import { serveFolder } from './lib/staticServer.mjs';
import { load } from './lib/typescript.mjs';
import { webBuild } from './lib/webBuild.mjs';

const { values } = parseArgs({
  options: {
    /** A sample account; a guest without it. */
    as: { type: 'string' },
    /** A screen by its name in the route table, and its parameters as JSON. */
    route: { type: 'string' },
    params: { type: 'string' },
    path: { type: 'string' },
    theme: { type: 'string' },
    /** How much larger than usual the person's text is. */
    text: { type: 'string', default: '1' },
    /** Controls to press before the picture is taken, one after the other. */
    press: { type: 'string', multiple: true, default: [] },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    out: { type: 'string', default: 'build/look.png' },
  },
});

/** Enlarges each text as a phone would do it, up to the most that it allows. */
function enlargeText(factor) {
  // Looks for a text's limit by climbing React's internal tree from the element, through at most
  // eight nodes. The nearest limit wins: with a factor of 1.5 and a limit of 1.2, the text grows
  // by 1.2.
  const mostFor = (element) => {
    let part = element[Object.keys(element).find((key) => key.startsWith('__reactFiber$'))];
    for (let steps = 0; part && steps < 8; steps++, part = part.return) {
      const most = part.memoizedProps?.maxFontSizeMultiplier;
      if (most) return most;
    }
    // Without a limit nearby, the text takes the full factor.
    return factor;
  };
  // Picks fields and elements that hold text directly; mere containers are left alone.
  const texts = [...document.querySelectorAll('#root *, [role=dialog] *')].filter(
    (element) =>
      /^(INPUT|TEXTAREA)$/.test(element.tagName) ||
      [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE),
  );
  // All sizes are read before the first is changed. Font sizes are inherited, so otherwise a text
  // inside a 16 px parent could be read at 24 px after a factor of 1.5, and end up at 36 px.
  const sizes = texts.map((element) => {
    const { fontSize, lineHeight } = getComputedStyle(element);
    const scale = Math.min(factor, mostFor(element));
    return [element, Number.parseFloat(fontSize) * scale, Number.parseFloat(lineHeight) * scale];
  });
  for (const [element, size, line] of sizes) {
    element.style.fontSize = `${size}px`;
    // A line height of "normal" parses to NaN and is left to the browser.
    if (line) element.style.lineHeight = `${line}px`;
  }
}

/**
 * An option that was not given passes, since `--as` and `--route` are both optional.
 */
function mustBeOneOf(choices, option) {
  const value = values[option];
  if (value && !choices.includes(value)) giveUp(`--${option} takes one of: ${choices.join(', ')}`);
}

await prepare();
const { sampleAccounts } = await load('dev-server/accounts/sample.ts');
// An account is chosen by the part of its email before the @.
mustBeOneOf(
  sampleAccounts.map(({ email }) => email.split('@')[0]),
  'as',
);
mustBeOneOf(Object.keys((await load('navigation/mainRoutes.ts')).MAIN_ROUTES), 'route');
const { startMarketplace } = await load('dev-server/marketplace.ts');
const { openApp } = await load('e2e/stage.ts');
const { launchBrowser } = await import('./lib/browser.mjs');

/**
 * An app that is already running is used as it is. Only without one is a build made and served,
 * and `app` stays null otherwise.
 */
const running = await runningApp();
const app = running ? null : await serveFolder(await webBuild());
const marketplace = await startMarketplace();
const browser = await launchBrowser();
const visitor = await openApp(browser, running ?? app.origin, marketplace, {
  as: values.as,
  path: values.path,
  theme: values.theme,
  size: { width: Number(values.width), height: Number(values.height) },
  pixelRatio: 2,
});
const { page } = visitor;
// Applies to each wait below that sets no timeout of its own.
page.setDefaultTimeout(60_000);

/** Whether nothing in sight is still on its way. */
const isComplete = () =>
  [...document.querySelectorAll('[aria-label="Loading"]')].every((part) => !part.checkVisibility());

/**
 * Both waits swallow their timeouts, so a screen that never comes to rest still gets its picture,
 * after about 35 seconds at most. The last half second leaves time for what neither wait can see,
 * such as animations.
 */
async function settle() {
  await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => {});
  await page.waitForFunction(isComplete, undefined, { timeout: 30_000 }).catch(() => {});
  await page.waitForTimeout(500);
}

// The app must have recorded this entry before `window.velostra` is used below.
await page.waitForFunction(() => performance.getEntriesByName('velostra:usable').length > 0);
await settle();
if (values.text !== '1') await page.evaluate((scale) => window.velostra.setFontScale(scale), +values.text);
if (values.route) {
  // Missing parameters become "null", then null, and finally undefined, so `navigate` receives no
  // parameters at all.
  await page.evaluate(
    ([name, params]) => window.velostra.navigate(name, params),
    [values.route, JSON.parse(values.params ?? 'null') ?? undefined],
  );
  await settle();
}
// Each press waits for the screen to settle, because the next control may appear only as a result
// of it.
for (const name of values.press) {
  await visitor.press(name);
  await settle();
}
// Comes after the last press, because it writes sizes onto the elements present now; texts that
// appear later would keep their usual size.
if (values.text !== '1') await page.evaluate(enlargeText, Number(values.text));

const out = resolve(values.out);
await mkdir(dirname(out), { recursive: true });
await page.screenshot({ path: out });
for (const error of visitor.errors) console.log(`Reported by the app: ${error}`);
console.log(out);
await browser.close();
await marketplace.close();
// Null when the app was already running, which is then left running.
await app?.close();
