// Everything that must hold, from a bare checkout: npm test [-- part of a path ...]
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { prepare } from './lib/install.mjs';
import { root, run } from './lib/processes.mjs';
import { allWell, checks, stage } from './lib/stages.mjs';

const chosen = process.argv.slice(2);
const unitReport = join(root, `build/unit-tests-${process.pid}.json`);
const journeyReport = join(root, `build/journeys-${process.pid}.json`);

/** Reads and removes the JSON report of a test runner. Returns null if the runner ended without one. */
async function takeReport(file) {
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

/** Whether the arguments match a journey. If a journey can't be loaded, this is also true: the run then shows why. */
async function hasJourneys() {
  const { code, output } = await run('playwright', ['test', '--list', '--pass-with-no-tests', ...chosen]);
  return code !== 0 || !output.includes('Total: 0 tests');
}

async function runJourneys() {
  if (chosen.length && !(await hasJourneys())) return [];
  const journeys = await stage(
    'Browser journeys',
    'playwright',
    ['test', '--reporter=list,json', ...chosen],
    {
      count: countJourneys,
      env: { PLAYWRIGHT_JSON_OUTPUT_FILE: journeyReport },
    },
  );
  return [journeys];
}

await prepare();
const stages = await Promise.all([
  ...(chosen.length ? [] : checks()),
  stage('Unit tests', 'jest', ['--json', `--outputFile=${unitReport}`, '--passWithNoTests', ...chosen], {
    count: countUnitTests,
  }),
  runJourneys(),
]).then((results) => results.flat());

const sum = (of) => stages.reduce((total, one) => total + one[of], 0);
const good = allWell(stages) && sum('failed') === 0 && sum('passed') > 0;
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(good ? 0 : 1);
