/*
 * Generates stock for two sample dealers from seed numbers, where the seed selects the model and
 * the age of each listing. Both accounts must exist before `seedDealerStock` runs, because their
 * ids become the seller ids.
 */
import { accountByEmail } from '../accounts/records';
import { getSampleAccountTraders, type Trader } from '../accounts/sampleTraders';
import type { ServerState } from '../kit/serverState';
import { findTownByName } from '../postcodes/towns';
import { models } from '../vehicleRegister/models';
import { paidPackagesIn } from './packages';
import { type Listing, type ListingStatus, listingsIn } from './records';
import { createRandomListing } from './sample/listings';

/**
 * Also the length of the age cycle below: seed 6000 gives 0 days, seed 6119 gives 119 / 4 = 29.75
 * days, and seed 5000 gives 80 / 4 = 20 days.
 */
const DRAFTS = 120;

/** Adds a withdrawn listing to the sample dealership, and many drafts and withdrawn listings to its rival. */
export function seedDealerStock(state: ServerState): void {
  const rival: Trader = {
    id: accountByEmail(state, 'rival@velostra.test').id,
    town: findTownByName('Sheffield'),
    closingText: 'Every car is prepared in our own workshop and comes with a fresh MOT.',
  };
  const addListing = (trader: Trader, seed: number, status: ListingStatus) => {
    const model = models[seed % models.length] as (typeof models)[0];
    const changes: Partial<Listing> = { status, badgeTier: 'BASIC', isFeatured: false };
    const listing = createRandomListing(state, {
      model,
      trader,
      seed,
      days: (seed % DRAFTS) / 4,
      changes,
    });
    listingsIn(state).set(listing.id, listing);
    // A withdrawn listing was live before, so its fee is paid.
    if (status === 'WITHDRAWN') paidPackagesIn(state).set(listing.id, 'BASIC');
  };
  addListing(getSampleAccountTraders(state).dealer, 5000, 'WITHDRAWN');
  // Every eighth seed is withdrawn, which makes 15 withdrawn listings and 105 drafts.
  for (let seed = 6000; seed < 6000 + DRAFTS; seed += 1) {
    addListing(rival, seed, seed % 8 === 0 ? 'WITHDRAWN' : 'DRAFT');
  }
}
