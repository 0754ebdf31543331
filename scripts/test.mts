// Checks, unit tests and browser journeys: npm test [-- part of a path …]
import { readFile, rm } from 'node:fs/promises';
import { resolve } from 'node:path';
import { run } from './lib/processes';
import { reportFailedSteps, runChecks, runStep, type StepResult } from './lib/steps';

const pathFilters = process.argv.slice(2);
const unitReport = resolve(`build/unit-tests-${process.pid}.json`);
const journeyReport = resolve(`build/journeys-${process.pid}.json`);

/** Reads and removes the JSON report of a test runner. Returns null if the runner ended without one. */
async function takeReport(file: string) {
  const report = JSON.parse(await readFile(file, 'utf8').catch(() => 'null'));
  await rm(file, { force: true });
  return report;
}

async function countUnitTests() {
  const result = await takeReport(unitReport);
  if (!result) return { passed: 0, failed: 1 };
  return { passed: result.numPassedTests, failed: result.numFailedTests + result.numRuntimeErrorTestSuites };
}

async function countJourneys() {
  const result = await takeReport(journeyReport);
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
  const work = () => run('playwright', ['test', '--reporter=list,json', ...pathFilters], { env });
  return [await runStep('Browser journeys', work, countJourneys)];
}

const runUnitTests = () =>
  run('jest', ['--json', `--outputFile=${unitReport}`, '--passWithNoTests', ...pathFilters]);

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
process.exit(hasPassed ? 0 : 1);
