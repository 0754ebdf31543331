import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { plainPlate } from './plates';
import { registerIn } from './records';

/** The sample vehicles as they truly are, whatever their sellers write about them later. */
export function plantRegister(world: World): void {
  for (const listing of listingsIn(world).values()) {
    registerIn(world).set(plainPlate(listing.vrm), { ...listing });
  }
}
