// Components and hooks that the React Compiler gives up on: they would draw themselves and all they hold again at each
// key press. Prints why, and where.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';
import { transformSync } from '@babel/core';
import { root } from './lib/processes.mjs';

/** What the compiler says of a file, apart from what it leaves alone on purpose. */
function faultsIn(file) {
  // The logger fills this list while `transformSync` runs, so it is complete when that returns.
  const faults = [];
  const logger = {
    logEvent(_, event) {
      if (event.kind !== 'CompileError' && event.kind !== 'PipelineError') return;
      const place = event.detail?.primaryLocation?.() ?? event.detail?.loc ?? event.fnLoc;
      const reason = event.detail?.reason ?? event.detail?.options?.reason ?? event.data;
      faults.push(`${file}:${place?.start?.line ?? 1}: ${reason}`);
    },
  };
  // With the threshold 'none', the compiler skips a function it can't handle instead of throwing,
  // so one run can report several. Only the log matters, so no code is generated.
  transformSync(readFileSync(`${root}/${file}`, 'utf8'), {
    filename: `${root}/${file}`,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: ['typescript', 'jsx'] },
    plugins: [['babel-plugin-react-compiler', { logger, panicThreshold: 'none' }]],
  });
  return faults;
}

// The file is also its own worker: the main thread shares out the files, and each worker checks
// its share in the other branch.
if (isMainThread) {
  const folders = ['app', 'core', 'data', 'features', 'navigation', 'platform', 'ui'];
  const known = execFileSync('git', ['ls-files', '-co', '--exclude-standard', ...folders], {
    cwd: root,
    encoding: 'utf8',
  });
  // Keeps components and hooks: platform/useAppFonts.ts counts, platform/showDialog.ts doesn't.
  // Git still lists a deleted file until that is staged, hence `existsSync`.
  const files = known
    .split('\n')
    .filter((file) => /(\.tsx|\/use[A-Z]\w*\.ts)$/.test(file) && !/\.test\.tsx?$/.test(file))
    .filter((file) => existsSync(`${root}/${file}`));
  const count = Math.min(4, availableParallelism());
  // Deals the files out in turn: with 3 workers, the first gets files 0, 3, 6 and so on.
  const shares = Array.from({ length: count }, (_, turn) =>
    files.filter((_, place) => place % count === turn),
  );
  const faults = await Promise.all(
    shares.map(
      (share) =>
        new Promise((resolve, reject) =>
          new Worker(new URL(import.meta.url), { workerData: share })
            .once('message', resolve)
            .once('error', reject),
        ),
    ),
  );
  if (faults.flat().length) console.log(faults.flat().join('\n'));
  process.exit(faults.flat().length ? 1 : 0);
} else {
  // Sends a single message, even for an empty share, because the main thread waits for one from
  // each worker.
  parentPort.postMessage(workerData.flatMap(faultsIn));
}
