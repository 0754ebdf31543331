import type { ServerState } from '../kit/serverState';
import { listingsIn } from '../listings/records';
import { normalizeVrm } from './plates';
import { registeredVehiclesIn } from './records';

/** The sample vehicles as they truly are, whatever their sellers write about them later. */
export function seedRegister(state: ServerState): void {
  for (const listing of listingsIn(state).values()) {
    registeredVehiclesIn(state).set(normalizeVrm(listing.vrm), { ...listing });
  }
}
