// Checks, unit tests and browser journeys: npm test [-- part of a path …]
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { run } from './lib/processes';
import { reportFailedSteps, runChecks, runStep, type StepResult } from './lib/steps';

const pathFilters = process.argv.slice(2);
/** Contains the test reports and the traces of failed journeys. Each run has its own, as several may run at once. */
const folder = await mkdtemp(join(tmpdir(), 'velostra-tests-'));
const unitReport = join(folder, 'unit-tests.json');
const journeyReport = join(folder, 'journeys.json');

/** Returns null if the test runner ended without a report. */
const readReport = async (file: string) => JSON.parse(await readFile(file, 'utf8').catch(() => 'null'));

async function countUnitTests() {
  const result = await readReport(unitReport);
  if (!result) return { passed: 0, failed: 1 };
  return { passed: result.numPassedTests, failed: result.numFailedTests + result.numRuntimeErrorTestSuites };
}

async function countJourneys() {
  const result = await readReport(journeyReport);
  if (!result) return { passed: 0, failed: 1 };
  // `errors` are those outside of tests, such as a failed build.
  return { passed: result.stats.expected, failed: result.stats.unexpected + result.errors.length };
}

/** Whether the arguments match a journey. Also true if a journey can't be loaded: the run then shows why. */
async function hasJourneys(): Promise<boolean> {
  const list = ['test', '--list', '--pass-with-no-tests', ...pathFilters];
  return run('playwright', list).then(
    (output) => !output.includes('Total: 0 tests'),
    () => true,
  );
}

async function runJourneys(): Promise<StepResult[]> {
  if (pathFilters.length && !(await hasJourneys())) return [];
  const env = { PLAYWRIGHT_JSON_OUTPUT_FILE: journeyReport };
  const args = ['test', '--reporter=list,json', `--output=${join(folder, 'journeys')}`, ...pathFilters];
  const work = () => run('playwright', args, { env });
  return [await runStep('Browser journeys', work, countJourneys)];
}

const runUnitTests = () =>
  run('jest', ['--json', `--outputFile=${unitReport}`, '--passWithNoTests', ...pathFilters], {
    env: { TEST_WAIT_TIMEOUT: '40000' },
  });

const [journeys, ...others] = await Promise.all([
  runJourneys(),
  runStep('Unit tests', runUnitTests, countUnitTests),
  ...(pathFilters.length ? [] : runChecks()),
]);
const steps = [...journeys, ...others];

const passed = steps.reduce((total, one) => total + one.passed, 0);
const failed = steps.reduce((total, one) => total + one.failed, 0);
const hasPassed = reportFailedSteps(steps) && failed === 0 && passed > 0;
console.log(`${passed} passed, ${failed} failed`);
if (hasPassed) await rm(folder, { recursive: true });
else process.exitCode = 1;
