// Opens a browser page that reads this folder's modules and three.js, without a server.
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { launchBrowser } from '../lib/browser.mjs';

const here = dirname(fileURLToPath(import.meta.url));
const origin = 'http://studio.invalid';

/**
 * Resolving three gives an entry file inside its build folder, so two steps up reach the package
 * root that openStudio serves from. createRequire only needs a place to start looking: the
 * index.js joined to THREE_FOLDER need not exist.
 */
function threeFolder() {
  const base = process.env.THREE_FOLDER ? join(process.env.THREE_FOLDER, 'index.js') : import.meta.url;
  try {
    return dirname(dirname(createRequire(base).resolve('three')));
  } catch {
    throw new Error('three.js is missing: npm install three, or name its project folder in THREE_FOLDER');
  }
}

export async function openStudio(width = 1200, height = 800) {
  const three = threeFolder();
  const browser = await launchBrowser();
  const page = await browser.newPage();
  page.on('console', (message) => console.log(message.text()));
  page.on('pageerror', (error) => console.error(error));
  const html = `<script type="importmap">{"imports":{
    "three":"/three/build/three.module.js","three/addons/":"/three/examples/jsm/"}}</script>
    <script type="module">import * as all from '/page.mjs'; window.studio = all; window.ready = true;</script>`;
  // Requests to this origin are answered here and do not reach the network, so the route must be
  // in place before goto.
  await page.route(`${origin}/**`, async (route) => {
    const path = normalize(new URL(route.request().url()).pathname);
    if (path === '/') return route.fulfill({ contentType: 'text/html', body: html });
    // /three/build/three.module.js loses its first seven characters and is read as
    // build/three.module.js in the package; other paths are read from this folder.
    const file = path.startsWith('/three/') ? join(three, path.slice(7)) : join(here, path);
    try {
      return await route.fulfill({ contentType: 'text/javascript', body: await readFile(file) });
    } catch {
      return route.fulfill({ status: 404, body: '' });
    }
  });
  await page.goto(`${origin}/`);
  // ready is set after the module's imports have run, so studio.load can be called from here on.
  await page.waitForFunction('window.ready', undefined, { timeout: 60_000 });
  await page.evaluate((size) => window.studio.load(...size), [width, height]);
  return { browser, page };
}
