import { mkdir, readFile, writeFile } from 'node:fs/promises';

const file = 'build/running.json';

/** Saves the URL at which `npm start` serves the app, so that `npm run look` needs no build of its own. */
export async function saveRunningApp(url: string): Promise<void> {
  await mkdir('build', { recursive: true });
  await writeFile(file, JSON.stringify({ url }));
}

export async function isMetroRunning(url: string): Promise<boolean> {
  const response = await fetch(`${url}/status`).catch(() => null);
  return response?.ok === true && (await response.text()).includes('packager-status:running');
}

/** Returns the URL at which `npm start` serves the app, or null if it isn't running. */
export async function findRunningApp(): Promise<string | null> {
  const { url } = JSON.parse(await readFile(file, 'utf8').catch(() => '{}'));
  return url && (await isMetroRunning(url)) ? url : null;
}
