import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, mkdtemp, readdir, readFile, rename, rm, stat } from 'node:fs/promises';
import { resolve } from 'node:path';
import { run } from './processes';

const builds = resolve('build/web');
const sources = [
  'app',
  'assets',
  'core',
  'data',
  'features',
  'navigation',
  'platform',
  'public',
  'ui',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'tsconfig.json',
];

async function listFiles(path: string): Promise<string[]> {
  const info = await stat(path).catch(() => null);
  if (!info?.isDirectory()) return info ? [path] : [];
  const names = (await readdir(path)).sort();
  return (await Promise.all(names.map((name) => listFiles(`${path}/${name}`)))).flat();
}

async function hashSources(): Promise<string> {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const files = (await Promise.all(sources.map(listFiles)))
    .flat()
    .filter((file) => !/\.test\.tsx?$/.test(file));
  const hash = createHash('sha256').update(JSON.stringify(settings.sort()));
  for (const file of files) hash.update(`\0${file}\0`).update(await readFile(file));
  return hash.digest('hex').slice(0, 16);
}

async function removeOldBuilds(): Promise<void> {
  const anHourAgo = Date.now() - 3_600_000;
  for (const name of await readdir(builds)) {
    const { mtimeMs } = await stat(`${builds}/${name}`).catch(() => ({ mtimeMs: Date.now() }));
    if (mtimeMs < anHourAgo) await rm(`${builds}/${name}`, { recursive: true, force: true });
  }
}

/**
 * Returns the folder of a browser build that uses the dev server. Reuses an earlier build of the same sources and
 * settings. Throws an error with Expo's output if the build fails.
 */
export async function buildForWeb(): Promise<string> {
  const folder = `${builds}/${await hashSources()}`;
  if (existsSync(folder)) return folder;

  await mkdir(builds, { recursive: true });
  await removeOldBuilds();
  const unfinished = await mkdtemp(`${builds}/unfinished-`);
  try {
    await run('expo', ['export', '--platform', 'web', '--output-dir', unfinished], {
      env: { CI: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_RELEASE: '' },
    });
    // Another command may have finished the same build in the meantime. Both are equal, so keep that one.
    await rename(unfinished, folder).catch((error) => {
      if (!existsSync(folder)) throw error;
    });
  } finally {
    await rm(unfinished, { recursive: true, force: true });
  }
  return folder;
}
