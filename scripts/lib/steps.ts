import { checkLayers } from './checkLayers';
import { run } from './processes';

type TestCount = { passed: number; failed: number };

/**
 * Runs one step of a command. Prints its outcome and duration, and the error message if it fails. `countTests` is also
 * called after a failure.
 */
export async function runStep(
  title: string,
  work: () => Promise<unknown>,
  countTests?: () => Promise<TestCount>,
) {
  const startedAt = performance.now();
  const error = await work().then(
    () => null,
    (reason: Error) => reason,
  );
  const tests = await countTests?.();
  const outcome = error ? 'FAILED' : tests ? `${tests.passed} passed` : 'ok';
  const seconds = ((performance.now() - startedAt) / 1000).toFixed(0);
  console.log(`${title.padEnd(20)}${outcome.padEnd(14)}${seconds} s`);
  if (error) console.log(`\n${error.message}\n`);
  return { title, ok: !error, passed: 0, failed: 0, ...tests };
}

export type StepResult = Awaited<ReturnType<typeof runStep>>;

export const runChecks = (): Promise<StepResult>[] => [
  runStep('Types', () => run('tsc', ['--noEmit'])),
  runStep('Lint', () => run('biome', ['check', '--error-on-warnings'])),
  runStep('Layers', checkLayers),
];

/** Returns whether all steps have succeeded, and prints the titles of those that failed. */
export function reportFailedSteps(steps: StepResult[]): boolean {
  const failed = steps.filter(({ ok }) => !ok).map(({ title }) => title);
  if (failed.length) console.log(`Failed: ${failed.join(', ')}`);
  return failed.length === 0;
}
