// Checks types, lint and the imports between layers: npm run check
import { reportFailedSteps, runChecks } from './lib/steps';

if (!reportFailedSteps(await Promise.all(runChecks()))) process.exitCode = 1;
