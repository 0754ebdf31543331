// Runs on a machine where nothing is installed yet: plain Node.js only, and syntax that an old one still reads.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { giveUp, root, run } from './processes.mjs';

const needed = [20, 19];

function refuseOldNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major > needed[0] || (major === needed[0] && minor >= needed[1])) return;
  giveUp(`Velostra needs Node.js ${needed.join('.')} or newer; this is ${process.versions.node}.`);
}

function packagesIn(lockFile) {
  return JSON.parse(readFileSync(join(root, lockFile), 'utf8')).packages;
}

/** Whether node_modules holds what the lock file names. Optional packages may be for another system. */
function isInstalled() {
  if (!existsSync(join(root, 'node_modules/.package-lock.json'))) return false;
  if (!existsSync(join(root, 'package-lock.json'))) return true;
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  );
}

/** Refuses a too old Node.js, and installs the packages that are missing. */
export async function prepare() {
  refuseOldNode();
  if (isInstalled()) return;
  const command = existsSync(join(root, 'package-lock.json')) ? 'ci' : 'install';
  console.log('Installing packages; this takes a minute or two the first time');
  const { code, output } = await run('npm', [command, '--no-audit', '--no-fund', '--loglevel=error']);
  if (code === 0) return;
  const isOffline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH/.test(output);
  const advice = isOffline ? 'Check the connection to the internet, then give the same command again.' : '';
  giveUp(`${output}\nThe packages could not be installed (npm ${command} failed). ${advice}`.trim());
}
