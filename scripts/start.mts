// Runs the dev server, and the app in a browser: npm start
import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { setTimeout as wait } from 'node:timers/promises';
import { roleOf, sampleAccounts, samplePassword } from '@/dev-server/accounts/sample';
import { startDevServer } from '@/dev-server/devServer';
import { findFreePort } from './lib/ports';
import { start } from './lib/processes';
import { isMetroRunning, saveRunningApp } from './lib/runningApp';

/** Requests the page and its script once, so that Metro has built them when the browser opens. */
async function buildPage(url: string): Promise<void> {
  const page = await (await fetch(url)).text();
  // The address stands in an HTML attribute, where `&` is written as `&amp;`. If it stayed
  // escaped, `?platform=web&amp;dev=true` would send a parameter called `amp;dev`. On a page
  // without a matching tag, `script` is undefined and the next line requests nothing.
  const script = page.match(/<script src="([^"]+)"/)?.[1]?.replaceAll('&amp;', '&');
  // `fetch` resolves once the headers are there, so the body is read too: that waits until the
  // script has arrived in full.
  if (script) await (await fetch(new URL(script, url))).arrayBuffer();
}

function openBrowser(url: string): void {
  const hasDesktop =
    process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
  if (!hasDesktop || process.env.CI) return;
  const commands: Partial<Record<NodeJS.Platform, [string, ...string[]]>> = {
    darwin: ['open'],
    win32: ['cmd', '/c', 'start', '""'],
  };
  // On Windows, `start` takes a first argument in quotes as the window title, hence the empty pair
  // before the URL.
  const [command, ...args] = commands[process.platform] ?? ['xdg-open'];
  const browser = spawn(command, [...args, url], { stdio: 'ignore', detached: true });
  // An `error` event without a listener, for example because `xdg-open` isn't installed, would end
  // this script and the servers with it.
  browser.on('error', () => {});
  browser.unref();
}

function findNetworkAddress(): string {
  const addresses = Object.values(networkInterfaces()).flatMap((addresses) => addresses ?? []);
  const url = addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address;
  return url ?? 'the IP address of this computer';
}

console.log('Starting the dev server and the app');
/**
 * Comes before Metro, which gets this server's port through its environment.
 */
const devServer = await startDevServer({ port: await findFreePort(4100), quiet: false, lan: true });
const port = await findFreePort(8081);
const url = `http://localhost:${port}`;

// Metro's output until it is running, then `null`. Only printed if Metro fails to start.
let earlyOutput: string | null = '';
const metro = start('expo', ['start', '--port', String(port)], {
  env: {
    EXPO_OFFLINE: '1',
    // Bundles all screens at once, so that none has to be built when it first opens.
    EXPO_NO_METRO_LAZY: '1',
    EXPO_PUBLIC_MARKETPLACE_PORT: new URL(devServer.origin).port,
    EXPO_PUBLIC_RELEASE: '',
  },
  onOutput(text) {
    if (earlyOutput === null) process.stdout.write(text);
    else earlyOutput += text;
  },
});
// Any end of Metro ends the script with code 1, even if Metro's own code is 0. This is also what
// stops the loop below, which has no time limit, if Metro never gets ready.
metro.once('close', (code) => {
  console.error(`${earlyOutput ?? ''}\nMetro ended with exit code ${code}.`);
  process.exit(1);
});

while (!(await isMetroRunning(url))) await wait(200);
// Has to precede `buildPage`, so that errors Metro prints while bundling are shown at once.
earlyOutput = null;
await buildPage(url).catch(() => {});
await saveRunningApp(url).catch(() => {});
const accounts = sampleAccounts.map(
  (account) => `  ${account.email.padEnd(26)}${roleOf(account).padEnd(19)}${account.purpose}`,
);
console.log(`
Sample accounts, all with the password "${samplePassword}":
${accounts.join('\n')}

Velostra runs at ${url}
Emails that the app sends: ${devServer.origin}/outbox
On a phone in the same network: install a development build once (npx expo run:android, or run:ios),
then enter ${findNetworkAddress()}:${port} as the bundle location in its developer menu.
Press Ctrl-C to stop everything.
`);
openBrowser(url);
