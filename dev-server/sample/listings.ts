/*
 * Builds one sample listing from a plan of model, trader and turn. The turn seeds a generator of
 * its own, and the photographs are chosen first because the colour they show goes into the
 * vehicle. Price, package, delivery and id follow from the same generator, so a draw that is
 * added, removed or moved changes what later draws give.
 */
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import type { BadgeTier, Listing } from '../records/listings';
import { slugOf } from '../records/newListing';
import { describe, nameOf } from './descriptions';
import type { Model } from './models';
import { pictureAddress, pictureSets } from './pictures';
import { type Random, randomFrom } from './random';
import type { Trader } from './traders';
import { makeVehicle } from './vehicles';

const otherColours = ['Silver', 'Grey', 'Black', 'White', 'Blue', 'Red'];

/** Photographs of a vehicle with this body, and the colour that they show. */
function photographs(world: World, random: Random, bodyType: string, look: number, isDealer: boolean) {
  const sets = pictureSets.filter((set) => set.bodyType === bodyType);
  // The modulo wraps round, so with 3 sets a look of 4 takes index 1. Without a set for this body
  // the index is NaN, and the listing gets a random colour and no pictures.
  const set = sets[look % sets.length];
  if (!set) return { color: random.pick(otherColours), images: [] };
  const [first = '', ...others] = set.files;
  // The first file counts towards the total, hence the minus one: a draw of 5 adds 4 others.
  const shown = [first, ...random.some(others, random.whole(4, 6) - 1)];
  // Private people don't always begin with the best view.
  if (!isDealer && random.chance(0.3)) shown.push(...shown.splice(0, 1));
  return { color: set.color, images: shown.map((file) => pictureAddress(world, file)) };
}

/**
 * Repeated entries are weights: STANDARD fills two of a dealer's four places, BASIC three of a
 * private seller's five.
 */
function packageOf(random: Random, isDealer: boolean): BadgeTier {
  return random.pick(
    isDealer
      ? (['BASIC', 'STANDARD', 'STANDARD', 'PREMIUM'] as const)
      : (['BASIC', 'BASIC', 'BASIC', 'STANDARD', 'PREMIUM'] as const),
  );
}

/**
 * A dealer's price ends in 95, as a worth of 10,000 becomes 10,600 and then 10,595. A private one
 * is a multiple of 50, so 10,020 becomes 10,000.
 */
const asking = (worth: number, isDealer: boolean) =>
  isDealer ? Math.round((worth * 1.06) / 100) * 100 - 5 : Math.round(worth / 50) * 50;

type Plan = {
  model: Model;
  trader: Trader;
  /** The same turn gives the same vehicle at each start. */
  turn: number;
  /** Which of the photographed vehicles with this body it looks like. */
  look?: number;
  days?: number;
  changes?: Partial<Listing>;
};

/** One vehicle on offer. */
export function makeListing(
  world: World,
  { model, trader, turn, look = turn, days = 0, changes }: Plan,
): Listing {
  const random = randomFrom(turn);
  const { town, pledge } = trader;
  const isDealer = pledge !== undefined;
  const { color, images } = photographs(world, random, model.bodyType, look, isDealer);
  const car = makeVehicle(random, model, color);
  const price = asking(car.worth, isDealer);
  const badgeTier = packageOf(random, isDealer);
  const delivers = random.chance(isDealer ? 0.65 : 0.1);
  const id = random.id();
  const { vehicle } = car;
  // The changes come last and win, but slug, title and lowest price are worked out without them
  // and don't follow. A private asking price of 10,000 gives a lowest price of 9,300.
  return {
    ...vehicle,
    id,
    slug: slugOf({ ...vehicle, id }),
    sellerId: trader.id,
    type: 'CLASSIFIED',
    status: 'ACTIVE',
    rejectionReason: null,
    title: nameOf(vehicle),
    description: describe(random, car, trader),
    price,
    priceMin: isDealer ? null : Math.round((price * 0.93) / 50) * 50,
    location: `${town.name}, ${town.county}`,
    postcode: town.postcode,
    latitude: town.latitude,
    longitude: town.longitude,
    images,
    videoUrls: [],
    badgeTier,
    isFeatured: badgeTier === 'PREMIUM' && random.chance(0.5),
    bannerLabel:
      isDealer && random.chance(0.15) ? random.pick(['JUST ARRIVED', 'PRICE DROP', 'ONE OWNER']) : null,
    isDepartedSale: !isDealer && random.chance(0.04),
    deliveryAvailable: delivers,
    deliveryMaxMiles: delivers ? random.pick([50, 100, 150, 250]) : null,
    deliveryPricePerMile: delivers ? random.pick([0.9, 1.1, 1.25, 1.5]) : null,
    importedFromUrl: null,
    importedSource: null,
    linkedListingId: null,
    viewCount: Math.round(days * random.whole(3, 16)),
    createdAt: daysAgo(days),
    ...changes,
  };
}
