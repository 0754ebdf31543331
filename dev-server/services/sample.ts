/*
 * Puts sample data into the server state, providers first, because the jobs look them up.
 */
import type { ServerState } from '../kit/serverState';
import { seedServiceJobs } from './sampleJobs';
import { seedProviders } from './sampleProviders';

export function seedServices(state: ServerState): void {
  seedProviders(state);
  seedServiceJobs(state);
}
