// The app in a browser, with the local marketplace behind it: npm start
import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { setTimeout as wait } from 'node:timers/promises';
import { prepare } from './lib/install.mjs';
import { freePort } from './lib/ports.mjs';
import { start, stopAll } from './lib/processes.mjs';
import { isServing, noteRunningApp } from './lib/runningApp.mjs';

/** Starts a program that is to run until the end. What it says while it starts is kept back. */
function startService(title, tool, args, env) {
  const service = { words: '', open: false };
  service.process = start(tool, args, {
    env,
    onOutput(text) {
      if (service.open) process.stdout.write(text);
      else service.words += text;
    },
  });
  service.process.ended.then(async (code) => {
    if (service.process.stopped) return;
    if (!service.open) console.error(service.words.trim());
    console.error(`${title} has ended (exit code ${code}), so everything else is stopped too.`);
    await stopAll();
    process.exit(1);
  });
  return service;
}

/** Asks for the app's script once, so that the first page needn't wait for it. The bundler reports what fails. */
async function bundle(address) {
  const page = await (await fetch(address)).text();
  const script = page.match(/<script src="([^"]+)"/)?.[1].replaceAll('&amp;', '&');
  if (script) await (await fetch(new URL(script, address))).arrayBuffer();
}

function openBrowser(address) {
  const hasDesktop =
    process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
  if (!hasDesktop || process.env.CI) return;
  const [command, ...before] = { darwin: ['open'], win32: ['cmd', '/c', 'start', '""'] }[
    process.platform
  ] ?? ['xdg-open'];
  const browser = spawn(command, [...before, address], { stdio: 'ignore', detached: true });
  browser.on('error', () => {});
  browser.unref();
}

function addressInNetwork(port) {
  const address = Object.values(networkInterfaces())
    .flat()
    .find(({ family, internal }) => family === 'IPv4' && !internal)?.address;
  return `${address ?? 'the address of this machine'}:${port}`;
}

await prepare();
console.log('Starting the local marketplace and the app');
const marketplacePort = await freePort(4100);
const port = await freePort(8081);
const address = `http://localhost:${port}`;
const marketplace = startService('The local marketplace', 'node', [
  '--import',
  'tsx',
  'dev-server/main.ts',
  '--port',
  String(marketplacePort),
]);
const bundler = startService('The bundler', 'expo', ['start', '--port', String(port)], {
  EXPO_OFFLINE: '1',
  // The whole app at once: no screen is made only when it is opened.
  EXPO_NO_METRO_LAZY: '1',
  EXPO_PUBLIC_MARKETPLACE_PORT: String(marketplacePort),
  EXPO_PUBLIC_RELEASE: '',
});

const answers = (origin) =>
  fetch(origin).then(
    () => true,
    () => false,
  );
while (!((await isServing(address)) && (await answers(`http://localhost:${marketplacePort}`))))
  await wait(200);
bundler.open = true;
await bundle(address).catch(() => {});
await noteRunningApp(address).catch(() => {});
marketplace.open = true;
console.log(`
${marketplace.words.trim()}

Velostra is open at ${address}
On a phone in the same network: install a development build once (npx expo run:android, or run:ios),
then name ${addressInNetwork(port)} as the bundle location in its developer menu.
Ctrl-C ends everything.
`);
openBrowser(address);
