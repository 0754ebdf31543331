// Finds the browser in which the journeys, the measurements and the pictures run.
import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath() {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {}
    }
  }
}

/** The packaged browser links against NSS, which slim Linux images leave out. */
function installNss() {
  const libraries = execFileSync('ldconfig', ['-p'], { encoding: 'utf8' });
  if (libraries.includes('libnss3.so')) return;
  if (process.getuid?.() !== 0) {
    throw new Error('The browser for tests needs the library libnss3: sudo apt-get install libnss3');
  }
  console.log('Installing libnss3, which the browser for tests needs');
  execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
  execFileSync('apt-get', ['install', '-y', '-qq', 'libnss3'], { stdio: ['ignore', 'ignore', 'inherit'] });
}

/** Starts the browser named by VELOSTRA_BROWSER, else one on the PATH, else the packaged one. */
export async function launchBrowser(options = {}) {
  const own = process.env.VELOSTRA_BROWSER ?? onPath();
  if (own) return chromium.launch({ executablePath: own, ...options });
  const { default: packaged } = await import('@sparticuz/chromium');
  if (process.platform === 'linux') installNss();
  return chromium.launch({
    executablePath: await packaged.executablePath(),
    args: packaged.args.filter((arg) => arg !== '--single-process'),
    ...options,
  });
}
