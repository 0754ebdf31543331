import type { World } from '../kit/world';
import { plantServiceJobs } from './sampleJobs';
import { plantProviders } from './sampleProviders';

export function plantServices(world: World): void {
  plantProviders(world);
  plantServiceJobs(world);
}
