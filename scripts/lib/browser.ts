import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from '@playwright/test';
import { exitWithError } from './processes';

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findBrowserOnPath(): string | undefined {
  const path: string = process.env.PATH ?? '';
  const files = path.split(delimiter).flatMap((folder) => browserNames.map((name) => join(folder, name)));
  return files.find((file) => {
    try {
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

function tryCommand(command: string, ...args: string[]): string | null {
  try {
    return execFileSync(command, args, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] });
  } catch {
    return null;
  }
}

/** `@sparticuz/chromium` needs the library NSS, which slim Linux images leave out. */
function installNss(): void {
  const isInstalled = () => tryCommand('/sbin/ldconfig', '-p')?.includes('libnss3.so');
  if (isInstalled()) return;
  if (process.getuid?.() === 0) {
    console.log('Installing libnss3, which the browser for tests needs');
    tryCommand('apt-get', 'update', '-qq');
    tryCommand('apt-get', 'install', '-y', '-qq', 'libnss3');
    if (isInstalled()) return;
  }
  exitWithError(`The browser for tests needs the library libnss3. Install it (Debian and Ubuntu: sudo apt-get install libnss3),
or install Chromium, or set VELOSTRA_BROWSER to the path of a browser.`);
}

/** Downloads Playwright's own browser, unless an earlier run has. */
function installPlaywrightBrowser(): void {
  const cli = resolve('node_modules/playwright/cli.js');
  if (tryCommand(process.execPath, cli, 'install', 'chromium') !== null) return;
  exitWithError(
    'The browser for tests could not be downloaded. Install Chromium, or set VELOSTRA_BROWSER to the path of a browser.',
  );
}

/** Arguments of `@sparticuz/chromium` that switch off checks which a user's browser makes. */
const unwantedArgs = ['--disable-web-security', '--allow-running-insecure-content'];

/**
 * Returns the launch options for the browser at the path in VELOSTRA_BROWSER. Without this variable, uses a browser on
 * the PATH, or installs one.
 */
export async function findOrInstallBrowser(): Promise<LaunchOptions> {
  const installed = process.env.VELOSTRA_BROWSER ?? findBrowserOnPath();
  if (installed) return { executablePath: installed };
  if (process.platform !== 'linux' || process.arch !== 'x64') {
    installPlaywrightBrowser();
    return {};
  }
  installNss();
  const { default: packaged } = await import('@sparticuz/chromium');
  return {
    executablePath: await packaged.executablePath(),
    args: packaged.args.filter((arg) => !unwantedArgs.includes(arg)),
  };
}

export const launchBrowser = async (): Promise<Browser> => chromium.launch(await findOrInstallBrowser());
