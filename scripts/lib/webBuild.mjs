/*
 * Exports the app for the browser once per state of its sources and returns the folder that holds
 * the result. A digest over the source files and the public settings names that folder, so an
 * existing name means that the build can be reused. Otherwise old builds are removed, the export
 * goes into a temporary folder, and a rename publishes it only when it is complete.
 */
import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, mkdtemp, readdir, readFile, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { preloadHome } from './preloadHome.mjs';
import { giveUp, root, run } from './processes.mjs';

const builds = join(root, 'build/web');
const sources = [
  'app',
  'assets',
  'core',
  'data',
  'features',
  'navigation',
  'platform',
  'public',
  'scripts/lib/browserFiles.cjs',
  'ui',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'tsconfig.json',
];

/**
 * A missing path yields no files and a plain file yields itself. Sorting the names keeps the
 * digest independent of the order in which the file system lists them.
 */
async function filesUnder(path) {
  const info = await stat(join(root, path)).catch(() => null);
  if (!info?.isDirectory()) return info ? [path] : [];
  const names = (await readdir(join(root, path))).sort();
  return (await Promise.all(names.map((name) => filesUnder(`${path}/${name}`)))).flat();
}

async function digestOfSources(settings) {
  const files = (await Promise.all(sources.map(filesUnder)))
    .flat()
    .filter((file) => !/\.test\.tsx?$/.test(file));
  const hash = createHash('sha256').update(JSON.stringify(settings));
  // The name goes in with the content, set off by NUL characters, so renaming a file changes the
  // digest too.
  for (const file of files) hash.update(`\0${file}\0`).update(await readFile(join(root, file)));
  return hash.digest('hex').slice(0, 16);
}

async function removeOldBuilds() {
  const anHourAgo = Date.now() - 3_600_000;
  for (const name of await readdir(builds)) {
    // An entry that vanishes during the scan counts as just modified and is therefore skipped.
    const { mtimeMs } = await stat(join(builds, name)).catch(() => ({ mtimeMs: Date.now() }));
    if (mtimeMs < anHourAgo) await rm(join(builds, name), { recursive: true, force: true });
  }
}

/** The folder of the browser build for development, exported anew only when the sources have changed. */
export async function webBuild() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  // Sorted, because the order of the environment variables must not change the folder's name.
  const folder = join(builds, await digestOfSources(settings.sort()));
  if (existsSync(folder)) return folder;

  await mkdir(builds, { recursive: true });
  await removeOldBuilds();
  const unfinished = await mkdtemp(join(builds, 'unfinished-'));
  const { code, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', unfinished], {
    env: { CI: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_RELEASE: '' },
  });
  if (code !== 0) {
    await rm(unfinished, { recursive: true, force: true });
    giveUp(`${output}\nThe browser build failed.`);
  }
  await preloadHome(unfinished);
  // Another run may have made the same build meanwhile: either will do.
  await rename(unfinished, folder).catch(() => rm(unfinished, { recursive: true, force: true }));
  return folder;
}
