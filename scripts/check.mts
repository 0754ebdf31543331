// Checks types, lint and the imports between layers: npm run check
import { reportFailedSteps, runChecks } from './lib/steps';

process.exit(reportFailedSteps(await Promise.all(runChecks())) ? 0 : 1);
