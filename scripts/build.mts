// Builds the app for Android, iOS and browsers, and checks the generated native projects: npm run build
import { rm } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { relative } from 'node:path';
import { bundleSize } from './lib/bundleSize';
import { nativeProjects } from './lib/nativeProjects';
import { run } from './lib/processes';
import { allWell, stage } from './lib/stages';
import { webBuild } from './lib/webBuild';

const workers = String(Math.max(2, Math.ceil(availableParallelism() / 3)));

async function exportFor(platform: string): Promise<string> {
  const folder = `dist/${platform}`;
  await rm(folder, { recursive: true, force: true });
  await run('expo', ['export', '--platform', platform, '--output-dir', folder, '--max-workers', workers], {
    env: { CI: '1', EXPO_OFFLINE: '1' },
  });
  return folder;
}

const sizes: string[] = [];
const buildStage = (title: string, platform: string, build: () => Promise<string>) =>
  stage(title, async () => {
    const folder = await build();
    sizes.push(`${title}: ${await bundleSize(folder, platform)}, in ${relative('.', folder)}`);
  });

const stages = await Promise.all([
  buildStage('Android', 'android', () => exportFor('android')),
  buildStage('iOS', 'ios', () => exportFor('ios')),
  buildStage('Browser', 'web', webBuild),
  stage('Native projects', nativeProjects),
]);
if (!allWell(stages)) process.exit(1);
console.log(sizes.join('\n'));
