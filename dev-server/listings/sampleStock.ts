import { accountByEmail } from '../accounts/records';
import { sampleTraders, type Trader } from '../accounts/sampleTraders';
import type { World } from '../kit/world';
import { townOf } from '../postcodes/towns';
import { models } from '../vehicleRegister/models';
import { paidIn } from './packages';
import { type Listing, type ListingStatus, listingsIn } from './records';
import { makeListing } from './sample/listings';

const DRAFTS = 120;

/** Vehicles that only their own dealership sees: one taken off the market, and a stock too long to be read through. */
export function plantDealerStock(world: World): void {
  const rival: Trader = {
    id: accountByEmail(world, 'rival@velostra.test').id,
    town: townOf('Sheffield'),
    pledge: 'Every car is prepared in our own workshop and comes with a fresh MOT.',
  };
  const plant = (trader: Trader, turn: number, status: ListingStatus) => {
    const model = models[turn % models.length] as (typeof models)[0];
    const changes: Partial<Listing> = { status, badgeTier: 'BASIC', isFeatured: false };
    const listing = makeListing(world, { model, trader, turn, days: (turn % DRAFTS) / 4, changes });
    listingsIn(world).set(listing.id, listing);
    // It has been on offer before.
    if (status === 'WITHDRAWN') paidIn(world).set(listing.id, 'BASIC');
  };
  plant(sampleTraders(world).dealer, 5000, 'WITHDRAWN');
  for (let turn = 6000; turn < 6000 + DRAFTS; turn += 1) {
    plant(rival, turn, turn % 8 === 0 ? 'WITHDRAWN' : 'DRAFT');
  }
}
