// Types and lint, in a few seconds: npm run check
import { prepare } from './lib/install.mjs';
import { allWell, checks } from './lib/stages.mjs';

await prepare();
process.exit(allWell(await Promise.all(checks())) ? 0 : 1);
