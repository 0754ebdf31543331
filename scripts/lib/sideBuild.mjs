import { join } from 'node:path';
import { giveUp, root, run } from './processes.mjs';

/** Exports one of the small apps that stand in scripts/ for the browser, and gives the folder. */
export async function sideBuild(name) {
  const folder = join(root, 'build', name);
  const { code, output } = await run('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    cwd: join(root, 'scripts', name),
    env: { CI: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_RELEASE: '' },
  });
  if (code) giveUp(`${output}\nThe browser build of ${name} failed.`);
  return folder;
}
