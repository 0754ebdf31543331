/*
 * Runs the journeys whose paths match the command line's patterns, several at a time, and prints a
 * result for each. The journeys share one browser and one server for the built app, but each gets
 * a marketplace of its own, so they can't disturb each other's data. `main` starts a few workers
 * that take names from a common queue; `run` performs one journey and returns its faults, where an
 * empty list means success. A failed journey leaves pictures and a text file in its report folder.
 */
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import type { Browser } from 'playwright-core';
import { startMarketplace } from '@/dev-server/marketplace';
import { launchBrowser } from '@/scripts/lib/browser.mjs';
import { serveFolder } from '@/scripts/lib/staticServer.mjs';
import { webBuild } from '@/scripts/lib/webBuild.mjs';
import type { Journey } from './journey';
import { openApp } from './stage';
import type { Visitor } from './visitor';

const reports = join(__dirname, '../build/journeys');
/** Long enough for a busy machine: only a journey that hangs gets there. */
const timeLimit = 180_000;

/**
 * Rejects if the journey takes too long, but can't stop it: the journey's code goes on until its
 * pages are closed. Clearing the timer matters, because a pending one would keep the process alive
 * for up to three minutes after the last journey.
 */
async function withinTime(journey: Promise<void>): Promise<void> {
  let timer: NodeJS.Timeout | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`Not done after ${timeLimit / 1000} seconds`)), timeLimit);
  });
  await Promise.race([journey, tooLate]).finally(() => clearTimeout(timer));
}

/** Gives back what went wrong, line by line. */
async function run(name: string, browser: Browser, appOrigin: string): Promise<string[]> {
  const marketplace = await startMarketplace();
  const visitors: Visitor[] = [];
  const expected: RegExp[] = [];
  const stage: Journey = {
    marketplace,
    // Remembers each opened visitor, because `run` later needs them to collect errors, take
    // pictures and close their contexts.
    async open(opening) {
      const visitor = await openApp(browser, appOrigin, marketplace, opening);
      visitors.push(visitor);
      return visitor;
    },
    expectError: (pattern) => expected.push(pattern),
  };

  const faults: string[] = [];
  try {
    // Loading the journey inside the `try` turns an error in the module itself into a fault of
    // this journey, and the others still run.
    const { default: journey }: { default: (stage: Journey) => Promise<void> } = require(`./${name}.journey`);
    await withinTime(journey(stage));
  } catch (error) {
    faults.push(stripVTControlCharacters((error as Error).stack ?? String(error)));
  }
  for (const visitor of visitors) {
    // Filtering waits until the journey has ended, so a pattern also covers errors that were
    // reported before `expectError` was called.
    const unexpected = visitor.errors.filter((error) => !expected.some((pattern) => pattern.test(error)));
    faults.push(...unexpected.map((error) => `Reported by the app of ${visitor.name}: ${error}`));
  }
  const report = join(reports, name);
  // Removed even after a success, so that no report of an earlier failure stays behind.
  await rm(report, { recursive: true, force: true });
  if (faults.length) {
    await mkdir(report, { recursive: true });
    for (const [index, visitor] of visitors.entries()) {
      // The number keeps visitors with the same name apart: two guests give `1-guest.png` and
      // `2-guest.png`.
      const path = join(report, `${index + 1}-${visitor.name}.png`);
      // A page that hangs or has crashed may not allow a picture. That must not hide the faults
      // found so far, so the picture is just left out.
      const taken = await visitor.page.screenshot({ path, timeout: 5000 }).catch(() => null);
      if (taken) faults.push(`Picture: ${path}`);
    }
    await writeFile(join(report, 'faults.txt'), faults.join('\n'));
  }
  await Promise.all(visitors.map(({ context }) => context.close()));
  await marketplace.close();
  return faults;
}

/** The journeys whose path one of the patterns matches, or all. */
async function chosenJourneys(patterns: string[]): Promise<string[]> {
  // Patterns are tested against `e2e/` plus the file name, so both `search` and
  // `e2e/search.journey.ts` select the search journey. Sorting makes the starting order the same
  // on each machine.
  const files = (await readdir(__dirname)).filter((file) => file.endsWith('.journey.ts')).sort();
  return files
    .filter((file) => !patterns.length || patterns.some((pattern) => new RegExp(pattern).test(`e2e/${file}`)))
    .map((file) => file.replace('.journey.ts', ''));
}

async function main() {
  const waiting = await chosenJourneys(process.argv.slice(2));
  const chosen = waiting.length;
  if (!chosen) return console.log('0 passed, 0 failed');

  const app = await serveFolder(await webBuild());
  const browser = await launchBrowser({
    // The packaged browser comes with these; a person's browser would refuse what they let pass.
    ignoreDefaultArgs: ['--disable-web-security', '--allow-running-insecure-content'],
  });

  let failed = 0;
  const running = new Set<string>();
  // A handler replaces Node's default exit, so the first SIGTERM only prints which journeys are
  // still running. The handler is then gone, and a second signal ends the process.
  process.once('SIGTERM', () => console.log(`Still running: ${[...running].join(', ')}`));
  // One worker: takes the next name, runs it, and calls itself until the queue is empty. `shift`
  // runs without interruption, so no two workers get the same name.
  async function runNext(): Promise<void> {
    const name = waiting.shift();
    if (!name) return;
    const began = performance.now();
    running.add(name);
    const faults = await run(name, browser, app.origin);
    running.delete(name);
    const seconds = ((performance.now() - began) / 1000).toFixed(1);
    console.log([`${faults.length ? 'FAILED' : 'ok'}  ${name}  ${seconds} s`, ...faults].join('\n'));
    if (faults.length) failed++;
    return runNext();
  }
  // At least two workers, otherwise half the available cores: 1 core gives 2 and 16 give 8.
  // `Array.from` drops a fraction, so 5 cores give 2.
  await Promise.all(Array.from({ length: Math.max(2, availableParallelism() / 2) }, runNext));

  await browser.close();
  await app.close();
  console.log(`${chosen - failed} passed, ${failed} failed`);
  if (failed) process.exitCode = 1;
}

main().catch((error) => {
  console.error(error);
  // Exits at once, because a browser or server that is still open would keep the process alive.
  process.exit(1);
});
