// Finds the browser in which the journeys, the measurements and the pictures run.
import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';
import { giveUp, root } from './processes.mjs';

/** Arguments of the packaged browser that let pass what a user's browser refuses. */
const unwantedArgs = ['--disable-web-security', '--allow-running-insecure-content'];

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

/** Runs a command and gives what it wrote, or null when it fails. */
function attempt(command, ...args) {
  try {
    return execFileSync(command, args, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] });
  } catch {
    return null;
  }
}

/** The packaged browser links against NSS, which slim Linux images leave out. */
function installNss() {
  const isThere = () => attempt('ldconfig', '-p')?.includes('libnss3.so');
  if (isThere()) return;
  if (process.getuid?.() === 0) {
    console.log('Installing libnss3, which the browser for tests needs');
    attempt('apt-get', 'update', '-qq');
    attempt('apt-get', 'install', '-y', '-qq', 'libnss3');
    if (isThere()) return;
  }
  giveUp(`The browser for tests needs the library libnss3. Install it (Debian and Ubuntu: sudo apt-get install libnss3),
or install Chromium, or name a browser in VELOSTRA_BROWSER.`);
}

/** Elsewhere than on such a Linux, Playwright fetches its own browser; at once when it has done so before. */
function installPlaywrights() {
  const cli = join(root, 'node_modules/@playwright/test/cli.js');
  if (attempt(process.execPath, cli, 'install', 'chromium') !== null) return;
  giveUp('No browser for tests could be fetched. Install Chromium, or name a browser in VELOSTRA_BROWSER.');
}

/**
 * Returns the launch options for the browser named by VELOSTRA_BROWSER, else for one on the PATH, else for one that it
 * installs.
 */
export async function installBrowser() {
  const own = process.env.VELOSTRA_BROWSER ?? onPath();
  if (own) return { executablePath: own };
  if (process.platform !== 'linux' || process.arch !== 'x64') {
    installPlaywrights();
    return {};
  }
  installNss();
  const { default: packaged } = await import('@sparticuz/chromium');
  return {
    executablePath: await packaged.executablePath(),
    args: packaged.args.filter((arg) => !unwantedArgs.includes(arg)),
  };
}

export async function launchBrowser() {
  return chromium.launch(await installBrowser());
}
