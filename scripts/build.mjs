// The Android, iOS and browser builds in dist/, and the generated native projects: npm run build
import { rm } from 'node:fs/promises';
import os from 'node:os';
import { join } from 'node:path';
import { bundleSize } from './lib/bundleSize.mjs';
import { prepare } from './lib/install.mjs';
import { nativeProjects } from './lib/nativeProjects.mjs';
import { preloadHome } from './lib/preloadHome.mjs';
import { root } from './lib/processes.mjs';
import { allWell, stage } from './lib/stages.mjs';

/**
 * The keys serve as Expo's platform names and as folders in dist/, the values as titles in the
 * output.
 */
const platforms = { android: 'Android', ios: 'iOS', web: 'Browser' };
const env = { CI: '1' };

async function exportFor(platform) {
  const folder = join(root, 'dist', platform);
  // Files left from an earlier export would otherwise stay beside the new ones.
  await rm(folder, { recursive: true, force: true });
  // Three exports run at once, so each gets a third of the cores, but at least 2 workers: 8 cores
  // give 3.
  const workers = Math.max(2, Math.ceil(os.availableParallelism() / 3));
  return stage(
    platforms[platform],
    'expo',
    ['export', '--platform', platform, '--output-dir', folder, '--max-workers', String(workers)],
    { env },
  );
}

await prepare();
const stages = await Promise.all([...Object.keys(platforms).map(exportFor), nativeProjects()]);
// Stops before `preloadHome`, which needs a complete browser build in dist/web.
if (!allWell(stages)) process.exit(1);
await preloadHome(join(root, 'dist/web'));
for (const [platform, name] of Object.entries(platforms)) {
  console.log(`${name} bundle: ${await bundleSize(join(root, 'dist', platform), platform)}`);
}
