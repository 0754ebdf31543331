// The Android, iOS and browser builds in dist/, and the generated Android project: npm run build
import { copyFile, mkdir, rm, symlink } from 'node:fs/promises';
import os from 'node:os';
import { join } from 'node:path';
import { bundleSize } from './lib/bundleSize.mjs';
import { prepare } from './lib/install.mjs';
import { root } from './lib/processes.mjs';
import { allWell, stage } from './lib/stages.mjs';

const platforms = { android: 'Android', ios: 'iOS', web: 'Browser' };
const env = { CI: '1' };

async function exportFor(platform) {
  const folder = join(root, 'dist', platform);
  await rm(folder, { recursive: true, force: true });
  const workers = Math.max(2, Math.ceil(os.availableParallelism() / 3));
  return stage(
    platforms[platform],
    'expo',
    ['export', '--platform', platform, '--output-dir', folder, '--max-workers', String(workers)],
    { env },
  );
}

/** The generated project shows whether the native settings hold. It is made apart, since making it edits package.json. */
async function androidProject() {
  const folder = join(root, 'build/native');
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  for (const file of ['app.config.ts', 'package.json']) await copyFile(join(root, file), join(folder, file));
  await symlink(join(root, 'assets'), join(folder, 'assets'), 'junction');
  return stage('Android project', 'expo', ['prebuild', folder, '--platform', 'android', '--no-install'], {
    env,
  });
}

await prepare();
const stages = await Promise.all([...Object.keys(platforms).map(exportFor), androidProject()]);
if (!allWell(stages)) process.exit(1);
for (const [platform, name] of Object.entries(platforms)) {
  console.log(`${name} bundle: ${await bundleSize(join(root, 'dist', platform), platform)}`);
}
