// Bundles the app for Android, iOS and browsers, and checks the generated native projects: npm run build
import { rm } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { relative } from 'node:path';
import { buildForWeb } from './lib/buildForWeb';
import { describeBundleSize } from './lib/bundleSize';
import { checkNativeProjects } from './lib/checkNativeProjects';
import { run } from './lib/processes';
import { reportFailedSteps, runStep } from './lib/steps';

/**
 * The builds run side by side, so an export gets a third of the cores, rounded up, but at least 2
 * workers: 16 cores give 6, and 4 give 2.
 */
const workers = String(Math.max(2, Math.ceil(availableParallelism() / 3)));

async function exportFor(platform: string): Promise<string> {
  const folder = `dist/${platform}`;
  await rm(folder, { recursive: true, force: true });
  await run('expo', ['export', '--platform', platform, '--output-dir', folder, '--max-workers', workers], {
    env: { CI: '1', EXPO_OFFLINE: '1' },
  });
  return folder;
}

/**
 * Filled as the builds finish, so the order of the lines can vary.
 */
const sizes: string[] = [];
/**
 * Measures the folder that `build` returns within the same step, so that an error there reaches
 * `runStep` like a failed build.
 */
const runBuildStep = (title: string, platform: string, build: () => Promise<string>) =>
  runStep(title, async () => {
    const folder = await build();
    sizes.push(`${title}: ${await describeBundleSize(folder, platform)}, in ${relative('.', folder)}`);
  });

const steps = await Promise.all([
  runBuildStep('Android', 'android', () => exportFor('android')),
  runBuildStep('iOS', 'ios', () => exportFor('ios')),
  runBuildStep('Browser', 'web', buildForWeb),
  runStep('Native projects', checkNativeProjects),
]);
// The sizes appear only if no step failed. Setting `exitCode` lets Node.js finish its pending
// output.
if (reportFailedSteps(steps)) console.log(sizes.join('\n'));
else process.exitCode = 1;
