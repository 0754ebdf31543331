import { type ChildProcess, spawn } from 'node:child_process';
import { resolve } from 'node:path';

const onWindows = process.platform === 'win32';

/** The scripts of the tools. The commands in `node_modules/.bin` would need a shell on Windows. */
const tools = {
  biome: '@biomejs/biome/bin/biome',
  expo: 'expo/bin/cli',
  jest: 'jest/bin/jest.js',
  playwright: '@playwright/test/cli.js',
  tsc: 'typescript/bin/tsc',
};

export type Tool = keyof typeof tools;

type Options = {
  env?: Record<string, string>;
  cwd?: string;
  onOutput?(text: string): void;
};

const running = new Set<ChildProcess>();

/** Ends the command with a message for the developer. */
export function exitWithError(message: string): never {
  console.error(message);
  process.exit(1);
}

export function start(tool: Tool, args: string[], { env, cwd, onOutput }: Options = {}): ChildProcess {
  const child = spawn(process.execPath, [resolve('node_modules', tools[tool]), ...args], {
    cwd,
    // A process group of its own, so that `stop` also ends the tool's workers.
    detached: !onWindows,
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }), ...env },
  });
  running.add(child);
  child.once('close', () => running.delete(child));
  for (const stream of [child.stdout, child.stderr])
    stream?.setEncoding('utf8').on('data', onOutput ?? (() => {}));
  return child;
}

function stop({ pid }: ChildProcess): void {
  if (pid === undefined) return;
  try {
    if (onWindows) spawn('taskkill', ['/pid', String(pid), '/t', '/f'], { stdio: 'ignore' });
    else process.kill(-pid, 'SIGTERM');
  } catch {
    // The process has already ended.
  }
}

/** Long enough for a slow machine with empty caches: only a tool that hangs takes longer. */
const TIME_LIMIT_MINUTES = 20;

/** Runs a tool and returns its output. Throws an error with this output if the tool fails or hangs. */
export async function run(tool: Tool, args: string[], options?: Omit<Options, 'onOutput'>): Promise<string> {
  let output = '';
  const child = start(tool, args, {
    ...options,
    onOutput(text) {
      output += text;
    },
  });
  const timer = setTimeout(() => {
    output += `\nStopped after ${TIME_LIMIT_MINUTES} minutes.`;
    stop(child);
  }, TIME_LIMIT_MINUTES * 60_000);
  const code = await new Promise((done) => child.once('close', done));
  clearTimeout(timer);
  if (code !== 0) throw new Error(output.trim() || `${tool} ended with exit code ${code}.`);
  return output;
}

process.on('exit', () => {
  for (const child of running) stop(child);
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => process.exit(1));
