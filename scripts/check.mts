// Types, lint and imports between layers, in a few seconds: npm run check
import { allWell, checks } from './lib/stages';

process.exit(allWell(await Promise.all(checks())) ? 0 : 1);
