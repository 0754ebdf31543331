import { type Trader, tradersIn } from '../../accounts/sampleTraders';
import type { ServerState } from '../../kit/serverState';
import { findTownByName } from '../../postcodes/towns';
import { type Model, modelsFrom, rareModels } from '../../vehicleRegister/models';
import type { Listing } from '../records';
import { bikesAndLorries } from './bikesAndLorries';
import { leisureVehicles } from './leisureVehicles';
import { createRandomListing } from './listings';
import { unusualCars } from './unusualCars';

/** Higher than the listings' seeds in `seedListings`. Listings with the same seed could get the same id. */
const FIRST_SEED = 1000;

/** Replaces random values that may not fit the vehicle, its price or its description. */
const plainFields: Partial<Listing> = {
  badgeTier: 'BASIC',
  isFeatured: false,
  priceMin: null,
  writeOffCategory: 'NONE',
  isImported: false,
  isDepartedSale: false,
  mechanicalIssues: null,
  electricalIssues: null,
  hasOutstandingFinance: false,
};

const hasName =
  (name: string) =>
  ({ make, model, variant }: Model) =>
    [make, model, variant].filter(Boolean).join(', ') === name;

const addFraming = (images: string[], framing: string[]) =>
  images.map((image, index) => (framing[index] ? `${image}#vl-photo=${framing[index]}` : image));

/**
 * Creates listings that differ from the random ones of `seedListings`, such as those of caravans and
 * motorcycles.
 */
export function createSpecialListings(state: ServerState): Listing[] {
  const { dealers, people } = tradersIn(state);
  return [...leisureVehicles, ...bikesAndLorries, ...unusualCars].map((special, index) => {
    const { body = '', model: row, town, price, text, photoSet, marks = 0, framing = [], fields } = special;
    const model = rareModels.find(hasName(row)) ?? modelsFrom({ [body]: row })[0];
    if (!model?.newPrice) throw new Error(`No model can be read from "${row}"`);
    const unknownSeller: Trader = { id: '', town: findTownByName(town) };
    const trader = [...dealers, ...people].find((trader) => trader.town.name === town) ?? unknownSeller;
    const listing = createRandomListing(state, {
      model,
      trader,
      seed: FIRST_SEED + index,
      photoSet: photoSet ?? index,
      marks,
      days: 0.4 + ((index * 3.7) % 29),
      changes: { ...plainFields, price, ...(text && { description: text.trim() }), ...fields },
    });
    return { ...listing, images: addFraming(listing.images, framing) };
  });
}
