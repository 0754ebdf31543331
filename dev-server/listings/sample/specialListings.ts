import { type Trader, tradersIn } from '../../accounts/sampleTraders';
import type { ServerState } from '../../kit/serverState';
import { findTownByName } from '../../postcodes/towns';
import { type Model, modelsFrom, rareModels } from '../../vehicleRegister/models';
import type { Listing } from '../records';
import { bikesAndLorries } from './bikesAndLorries';
import { leisureVehicles } from './leisureVehicles';
import { createRandomListing } from './listings';
import { unusualCars } from './unusualCars';

/** Turns behind those of the ordinary stock. */
const FIRST_TURN = 1000;

/** Nothing that a roll of the dice could add to a vehicle whose story is told. */
const plain: Partial<Listing> = {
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

const isCalled =
  (name: string) =>
  ({ make, model, variant }: Model) =>
    [make, model, variant].filter(Boolean).join(', ') === name;

const frame = (images: string[], framing: string[]) =>
  images.map((image, index) => (framing[index] ? `${image}#vl-photo=${framing[index]}` : image));

/** What ordinary stock lacks: leisure vehicles, motorcycles, lorries, imports, and adverts with odd gaps. */
export function createSpecialListings(state: ServerState): Listing[] {
  const { dealers, people } = tradersIn(state);
  return [...leisureVehicles, ...bikesAndLorries, ...unusualCars].map((special, index) => {
    const { body = '', model: row, town, price, text, look, marks = 0, framing = [], given } = special;
    const model = rareModels.find(isCalled(row)) ?? modelsFrom({ [body]: row })[0];
    if (!model?.newPrice) throw new Error(`No model can be read from "${row}"`);
    const stranger: Trader = { id: '', town: findTownByName(town) };
    const trader = [...dealers, ...people].find((known) => known.town.name === town) ?? stranger;
    const listing = createRandomListing(state, {
      model,
      trader,
      turn: FIRST_TURN + index,
      look: look ?? index,
      marks,
      days: 0.4 + ((index * 3.7) % 29),
      changes: { ...plain, price, ...(text && { description: text.trim() }), ...given },
    });
    return { ...listing, images: frame(listing.images, framing) };
  });
}
