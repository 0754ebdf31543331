import type { ServerState } from '../kit/serverState';
import { listingsIn } from '../listings/records';
import { normalizeVrm } from './plates';
import { registeredVehiclesIn } from './records';

/** Copies the vehicles, so that the register keeps the original data when sellers edit their listings. */
export function seedRegister(state: ServerState): void {
  for (const listing of listingsIn(state).values()) {
    registeredVehiclesIn(state).set(normalizeVrm(listing.vrm), { ...listing });
  }
}
