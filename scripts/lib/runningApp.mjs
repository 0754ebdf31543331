import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { root } from './processes.mjs';

const note = join(root, 'build/running.json');

/** Leaves word for the other commands where `npm start` has opened the app. */
export async function noteRunningApp(address) {
  await mkdir(dirname(note), { recursive: true });
  await writeFile(note, JSON.stringify({ address }));
}

/** Whether a bundler answers at this address. */
export async function isServing(address) {
  const answer = await fetch(`${address}/status`).catch(() => null);
  return answer?.ok === true && (await answer.text()).includes('packager-status:running');
}

/** The address at which `npm start` has the app open, or null. */
export async function runningApp() {
  const { address } = JSON.parse(await readFile(note, 'utf8').catch(() => '{}'));
  return address && (await isServing(address)) ? address : null;
}
