// Who may import from whom. A folder uses its own floor and those below; what one feature offers another stands in
// its folder offered/. Screens are named to the navigators by a lazy require, which doesn't count as an import.
// What isn't beside or below a file is named from the root, so that every import says whose it is.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path/posix';
import { root } from './lib/processes.mjs';

const lower = ['platform', 'assets'];
const allowed = {
  platform: lower,
  ui: [...lower, 'ui', 'core'],
  core: [...lower, 'ui', 'core'],
  data: [...lower, 'ui', 'core', 'data'],
  navigation: [...lower, 'ui', 'core', 'data', 'navigation'],
  features: [...lower, 'ui', 'core', 'data', 'navigation', 'features'],
  app: [...lower, 'ui', 'core', 'data', 'navigation', 'features', 'app'],
  // The local marketplace shares no code with the app.
  'dev-server': ['dev-server'],
};

const known = execFileSync('git', ['ls-files', '-co', '--exclude-standard', '*.ts', '*.tsx'], {
  cwd: root,
  encoding: 'utf8',
}).split('\n');
// Git goes on naming a file that has been moved until that is committed.
const files = known.filter((file) => existsSync(`${root}/${file}`));

function faultIn(file, wanted) {
  const [folder, area] = file.split('/');
  if (wanted.startsWith('../')) {
    if (folder !== 'dev-server') return 'name it from the root, with @/';
    return join(file, '..', wanted).startsWith('dev-server/') ? null : 'the app is none of its business';
  }
  const [, floor, wantedArea, part] = wanted.split('/');
  if (!allowed[folder].includes(floor)) return `${folder}/ can't import from ${floor}/`;
  const isForeign = folder === 'features' && floor === 'features' && area !== wantedArea;
  return isForeign && part !== 'offered' ? `${wantedArea}/ offers only what stands in its offered/` : null;
}

const faults = files
  .filter((file) => allowed[file.split('/')[0]] && !/\.test\.tsx?$/.test(file))
  .flatMap((file) =>
    [
      ...readFileSync(`${root}/${file}`, 'utf8').matchAll(
        /^(?:import|(?:import|export|\}) .*?from) '((?:@|\.\.)\/[^']+)'/gm,
      ),
    ].flatMap(([, wanted]) => {
      const fault = faultIn(file, wanted);
      return fault ? [`${file}: ${wanted}: ${fault}`] : [];
    }),
  );

if (faults.length) console.log(faults.join('\n'));
process.exit(faults.length ? 1 : 0);
