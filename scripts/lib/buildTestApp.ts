import { resolve } from 'node:path';
import { run } from './processes';

/** Builds the app in `scripts/<name>/` for browsers, and returns the build's folder. */
export async function buildTestApp(name: string): Promise<string> {
  const folder = resolve('build', name);
  await run('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    cwd: resolve('scripts', name),
    env: { CI: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_RELEASE: '' },
  });
  return folder;
}
