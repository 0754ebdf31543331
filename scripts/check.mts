// Types, lint and imports between layers, in a few seconds: npm run check
import { reportFailedSteps, runChecks } from './lib/steps';

process.exit(reportFailedSteps(await Promise.all(runChecks())) ? 0 : 1);
