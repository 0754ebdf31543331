/*
 * Builds one complete listing from a plan, using a generator seeded by that plan. The photos are
 * chosen first, because their set decides the colour of the vehicle. The value of the vehicle then
 * leads to the price, and the trader decides how it is priced, packaged and described. The plan's
 * `changes` go on top of all this, and the slug is made last.
 */
import type { Trader } from '../../accounts/sampleTraders';
import { pictureSets, pictureUrl } from '../../files/pictures';
import { createSeededRandom, type Random } from '../../kit/random';
import type { ServerState } from '../../kit/serverState';
import { daysAgo } from '../../kit/time';
import { withDamagePhotos } from '../../vehicleRegister/damage';
import type { Model } from '../../vehicleRegister/models';
import { createRandomVehicle } from '../../vehicleRegister/vehicles';
import { type BadgeTier, type Listing, slugOf } from '../records';
import { createRandomDescription, vehicleName } from './descriptions';

const otherColours = ['Silver', 'Grey', 'Black', 'White', 'Blue', 'Red'];

/** Body types without photos use those of another body type. */
const similarBodies: Record<string, string> = {
  CROSSOVER: 'SUV',
  STATION_WAGON: 'ESTATE',
  SPORTS_CAR: 'COUPE',
  MINIVAN: 'MPV',
};

function getPictureSets({ vehicleType, bodyType }: Model) {
  // Cars are matched by body type and all other vehicles by their vehicle type.
  const body = vehicleType === 'CAR' ? bodyType : vehicleType;
  const own = pictureSets.filter((set) => set.bodyType === body);
  return own.length > 0 ? own : pictureSets.filter((set) => set.bodyType === similarBodies[body]);
}

type Plan = {
  model: Model;
  trader: Trader;
  /** Seeds the random values, so that only details that depend on the date differ between starts. */
  seed: number;
  /** Chooses between the photographed vehicles with this body type. */
  photoSet?: number;
  /** Unless this is true, only retail listings with the `vehicleType` CAR show all photos. */
  showsAllPhotos?: boolean;
  /** Number of damage marks. Random if not set. */
  marks?: number;
  days?: number;
  /**
   * Replaces finished values without recalculating those that depend on them. A new `price`, for
   * example, leaves `priceMin` based on the old one.
   */
  changes?: Partial<Listing>;
};

/** Damage marks refer to their photo by its index in `views`. */
function pickPhotos(
  state: ServerState,
  random: Random,
  { model, trader: { closingText }, seed, photoSet = seed, changes, showsAllPhotos }: Plan,
) {
  const sets = getPictureSets(model);
  // With two sets, `photoSet` 5 takes set 1 and starts with its file 2, as 5 % 2 is 1 and floor(5
  // / 2) % 3 is 2. Without any sets the index is NaN, which finds nothing and leads to a listing
  // without photos.
  const set = sets[photoSet % sets.length];
  if (!set) return { color: random.pick(otherColours), images: [], views: [] };
  const isCarOnRetail = model.vehicleType === 'CAR' && changes?.type !== 'AUCTION';
  // Vary the first photo of vehicles that share a set.
  const first = set.files[Math.floor(photoSet / sets.length) % 3] ?? '';
  const others = set.files.filter((file) => file !== first);
  // The number drawn includes the first photo, hence the minus one.
  const shown = [first, ...random.pickSome(others, random.integer(4, 6) - 1)];
  // Private sellers don't always put the best photo first.
  if (closingText === undefined && random.chance(0.3)) shown.push(...shown.splice(0, 1));
  const toUrls = (files: string[]) => files.map((file) => pictureUrl(state, file));
  // The short selection is drawn even when all photos are shown, so auction and retail listings
  // with the same seed use the same number of draws.
  const images = toUrls(showsAllPhotos || isCarOnRetail ? [first, ...others, ...set.extraFiles] : shown);
  // `views` keeps the order of the set, because damage marks point into it, while the order of
  // `images` varies.
  return { color: set.color, images, views: toUrls(set.files) };
}

function pickPackage(random: Random, isDealer: boolean): BadgeTier {
  // Repeated entries act as weights: half of the dealers' listings get STANDARD, and three in five
  // private ones get BASIC.
  return random.pick(
    isDealer
      ? (['BASIC', 'STANDARD', 'STANDARD', 'PREMIUM'] as const)
      : (['BASIC', 'BASIC', 'BASIC', 'STANDARD', 'PREMIUM'] as const),
  );
}

/**
 * A value of 10,000 becomes 10,595 at a dealer, after a 6% markup. A private seller rounds to the
 * nearest 50, so 10,040 becomes 10,050.
 */
const toAskingPrice = (value: number, isDealer: boolean) =>
  isDealer ? Math.round((value * 1.06) / 100) * 100 - 5 : Math.round(value / 50) * 50;

export function createRandomListing(state: ServerState, plan: Plan): Listing {
  const { model, trader, seed, marks, days = 0, changes } = plan;
  const random = createSeededRandom(seed);
  const { town, closingText } = trader;
  const isDealer = closingText !== undefined;
  const { color, images, views } = pickPhotos(state, random, plan);
  const car = createRandomVehicle(random, model, color, marks);
  const price = toAskingPrice(car.value, isDealer);
  // These values are drawn even if `changes` replaces them, so an override does not shift the id
  // or the later draws.
  const badgeTier = pickPackage(random, isDealer);
  const delivers = random.chance(isDealer ? 0.65 : 0.1);
  const id = random.id();
  const { vehicle } = car;
  const listing: Omit<Listing, 'slug'> = {
    ...vehicle,
    damage: withDamagePhotos(vehicle.damage, views),
    id,
    sellerId: trader.id,
    type: 'CLASSIFIED',
    status: 'ACTIVE',
    rejectionReason: null,
    title: vehicleName(vehicle),
    description: createRandomDescription(random, car, trader),
    price,
    priceMin: isDealer ? null : Math.round((price * 0.93) / 50) * 50,
    location: `${town.name}, ${town.county}`,
    postcode: town.postcode,
    latitude: town.latitude,
    longitude: town.longitude,
    images,
    videoUrls: [],
    badgeTier,
    isFeatured: badgeTier === 'PREMIUM' && random.chance(0.75),
    bannerLabel: null,
    isDepartedSale: !isDealer && random.chance(0.04),
    departedRelationship: null,
    notOwnerRelationship: null,
    deliveryAvailable: delivers,
    deliveryMaxMiles: delivers ? random.pick([50, 100, 150, 250]) : null,
    deliveryPricePerMile: delivers ? random.pick([0.9, 1.1, 1.25, 1.5]) : null,
    importedFromUrl: null,
    importedSource: null,
    linkedListingId: null,
    viewCount: Math.round(days * random.integer(3, 16)),
    createdAt: daysAgo(days),
    ...changes,
  };
  // Uses the listing with its `changes` applied, not the random values that they replaced.
  return { ...listing, slug: slugOf(listing) };
}
