// Everything that must hold, from a bare checkout: npm test [-- part of a path ...]
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { prepare } from './lib/install.mjs';
import { root } from './lib/processes.mjs';
import { allWell, checks, stage } from './lib/stages.mjs';

const chosen = process.argv.slice(2);
const report = join(root, `build/unit-tests-${process.pid}.json`);

async function countUnitTests() {
  const result = JSON.parse(await readFile(report, 'utf8').catch(() => 'null'));
  await rm(report, { force: true });
  if (!result) return { passed: 0, failed: 1 };
  return { passed: result.numPassedTests, failed: result.numFailedTests + result.numRuntimeErrorTestSuites };
}

function countJourneys(output) {
  const totals = output.match(/(\d+) passed, (\d+) failed\s*$/);
  return totals ? { passed: Number(totals[1]), failed: Number(totals[2]) } : { passed: 0, failed: 1 };
}

await prepare();
const stages = await Promise.all([
  ...(chosen.length ? [] : checks()),
  stage('Unit tests', 'jest', ['--json', `--outputFile=${report}`, '--passWithNoTests', ...chosen], {
    count: countUnitTests,
  }),
  stage('Browser journeys', 'node', ['--import', 'tsx', 'e2e/run.ts', ...chosen], { count: countJourneys }),
]);

const sum = (of) => stages.reduce((total, one) => total + one[of], 0);
const good = allWell(stages) && sum('failed') === 0 && sum('passed') > 0;
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(good ? 0 : 1);
