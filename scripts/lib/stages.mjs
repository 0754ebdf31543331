import { run } from './processes.mjs';

/** Long enough for a slow machine on which everything is done for the first time: only what hangs gets there. */
const MINUTES = 20;

/**
 * Runs one tool as a part of a larger command, and tells in a line how it went. What it wrote is shown only when it
 * failed. `count` reads from that how many tests passed and failed.
 */
export async function stage(title, tool, args, { count, env } = {}) {
  const began = performance.now();
  const { code, output, isLate } = await run(tool, args, {
    env: { EXPO_OFFLINE: '1', ...env },
    timeLimit: MINUTES * 60_000,
  });
  const tests = await count?.(output);
  const seconds = `${((performance.now() - began) / 1000).toFixed(0)} s`;
  const outcome = code ? 'FAILED' : tests ? `${tests.passed} passed` : 'ok';
  console.log(`${title.padEnd(20)}${outcome.padEnd(14)}${seconds}`);
  if (code) console.log(`\n${output.trim()}\n`);
  if (isLate) console.log(`${title}: not done after ${MINUTES} minutes, and stopped.\n`);
  return { title, ok: code === 0, output, passed: 0, failed: 0, ...tests };
}

export const checks = () => [
  stage('Types', 'tsc', ['--noEmit']),
  stage('Lint', 'biome', ['check', '--error-on-warnings']),
  stage('Floors', 'node', ['scripts/checkFloors.mjs']),
];

/** Names the parts that failed, if any did. */
export function allWell(stages) {
  const failed = stages.filter(({ ok }) => !ok).map(({ title }) => title);
  if (failed.length) console.log(`Failed: ${failed.join(', ')}`);
  return failed.length === 0;
}
