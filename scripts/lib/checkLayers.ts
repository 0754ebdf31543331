import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path/posix';

const lowestLayer = ['platform', 'assets'];
const allowedImports: Record<string, string[]> = {
  platform: lowestLayer,
  ui: [...lowestLayer, 'ui', 'core'],
  core: [...lowestLayer, 'ui', 'core'],
  data: [...lowestLayer, 'ui', 'core', 'data'],
  navigation: [...lowestLayer, 'ui', 'core', 'data', 'navigation'],
  features: [...lowestLayer, 'ui', 'core', 'data', 'navigation', 'features'],
  app: [...lowestLayer, 'ui', 'core', 'data', 'navigation', 'features', 'app'],
  'dev-server': ['dev-server'],
};

/** These files load the screens, so they may import from `features/`. */
const screenLoaders = ['navigation/areas.ts', 'navigation/tabs/tabItems.ts'];

/** Returns why `file` may not import `specifier`, or null if it may. */
function findImportError(file: string, specifier: string): string | null {
  const [folder = '', area] = file.split('/');
  if (specifier.startsWith('../')) {
    if (folder !== 'dev-server') return 'import it from the root, with @/';
    return join(file, '..', specifier).startsWith('dev-server/')
      ? null
      : 'dev-server/ shares no code with the app';
  }
  const [, importedFolder = '', importedArea, part] = specifier.split('/');
  if (!allowedImports[folder]?.includes(importedFolder) && !screenLoaders.includes(file))
    return `${folder}/ can't import from ${importedFolder}/`;
  const isOtherArea = folder === 'features' && importedFolder === 'features' && area !== importedArea;
  return isOtherArea && part !== 'shared' ? `other areas may only import from ${importedArea}/shared/` : null;
}

/** Throws an error that lists forbidden imports, such as those from a higher layer. Ignores test files. */
export async function checkLayers(): Promise<void> {
  const files = execFileSync('git', ['ls-files', '-co', '--exclude-standard', '*.ts', '*.tsx'], {
    encoding: 'utf8',
  })
    .split('\n')
    // Git lists a deleted file until the deletion is staged.
    .filter(
      (file) => allowedImports[file.split('/')[0] ?? ''] && !/\.test\.tsx?$/.test(file) && existsSync(file),
    );
  const errors = files.flatMap((file) => {
    const imports = readFileSync(file, 'utf8').matchAll(
      /(?:^(?:import|(?:import|export|\}) .*?from) |\b(?:import|require)\()'((?:@|\.\.)\/[^']+)'/gm,
    );
    return [...imports].flatMap(([, specifier = '']) => {
      const error = findImportError(file, specifier);
      return error ? [`${file}: ${specifier}: ${error}`] : [];
    });
  });
  if (errors.length) throw new Error(errors.join('\n'));
}
