import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { constants } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('../..', import.meta.url));

/** Installed where the machine's own is too old; npm's scripts find it first, but the very first one began without it. */
export const newerNode = join(root, 'node_modules/.bin/node');

const onWindows = process.platform === 'win32';
const tools = {
  biome: '@biomejs/biome/bin/biome',
  expo: 'expo/bin/cli',
  jest: 'jest/bin/jest.js',
  playwright: '@playwright/test/cli.js',
  tsc: 'typescript/bin/tsc',
};
const running = new Set();

/** Ends the command with words for the person who gave it. */
export function giveUp(message) {
  console.error(message);
  process.exit(1);
}

/**
 * Starts one of the project's tools, `node`, or `npm`. Each gets a process group of its own, so that `stop`
 * ends its children too. Whatever still runs ends with this process.
 */
export function start(name, args, { env, cwd = root, onOutput } = {}) {
  const [file, before] =
    name === 'npm'
      ? ['npm', []]
      : [
          existsSync(newerNode) ? newerNode : process.execPath,
          tools[name] ? [join(root, 'node_modules', tools[name])] : [],
        ];
  const child = spawn(file, [...before, ...args], {
    cwd,
    detached: !onWindows,
    shell: onWindows && name === 'npm',
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }), ...env },
  });
  running.add(child);
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8');
    stream.on('data', (text) => onOutput?.(text));
  }
  child.ended = new Promise((resolve) => {
    child.once('error', (error) => {
      onOutput?.(error.message);
      resolve(1);
    });
    child.once('close', (code, signal) => resolve(code ?? 128 + constants.signals[signal]));
  }).finally(() => running.delete(child));
  return child;
}

/** Runs a tool to its end, or until the time limit, and gives back its exit code and all that it wrote. */
export async function run(name, args, { timeLimit, ...options } = {}) {
  let output = '';
  let isLate = false;
  const child = start(name, args, {
    ...options,
    onOutput(text) {
      output += text;
      options.onOutput?.(text);
    },
  });
  const timer =
    timeLimit &&
    setTimeout(() => {
      isLate = true;
      stop(child);
    }, timeLimit);
  const code = await child.ended;
  clearTimeout(timer);
  return { code, output, isLate };
}

function signal(child, name) {
  try {
    if (onWindows) spawn('taskkill', ['/pid', String(child.pid), '/t', '/f'], { stdio: 'ignore' });
    else process.kill(-child.pid, name);
  } catch {
    // It has ended in the meantime.
  }
}

export async function stop(child) {
  child.stopped = true;
  signal(child, 'SIGTERM');
  const patience = setTimeout(() => signal(child, 'SIGKILL'), 3000);
  await child.ended;
  clearTimeout(patience);
}

export async function stopAll() {
  await Promise.all([...running].map(stop));
}

process.on('exit', () => {
  for (const child of running) signal(child, 'SIGTERM');
});

for (const name of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.once(name, async () => {
    await stopAll();
    process.exit(128 + constants.signals[name]);
  });
}
