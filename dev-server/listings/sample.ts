/*
 * Fills the server state with repeatable sample listings, their auctions and their paid packages.
 * `seedListings` pairs a list of vehicles with a shuffled list of plans, and a vehicle without a
 * plan gets a random trader and status. Vehicles planned for auction also get bidders, and some
 * get an earlier auction or a linked retail copy. One seeded generator makes the shared choices in
 * a fixed order, so an added or moved draw changes what comes after it. Banner labels and packages
 * come last because they read the finished map of listings.
 */
import { accountByEmail } from '../accounts/records';
import { getSampleAccountTraders, type Trader, tradersIn } from '../accounts/sampleTraders';
import { auctionsIn } from '../auctions/records';
import { type AuctionPlan, auctionPlans, createRandomAuction } from '../auctions/sample';
import { createSeededRandom, type Random } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { type Model, models } from '../vehicleRegister/models';
import { paidPackagesIn } from './packages';
import { createLinkedListing, type Listing, type ListingStatus, listingsIn } from './records';
import { createRandomListing } from './sample/listings';
import { createSpecialListings } from './sample/specialListings';

/**
 * Must not be less than the number of planned listings, since `Array` throws a RangeError for a
 * negative length.
 */
const VEHICLES = 150;

/**
 * One listing is made for each entry, so the seller account gets 9 and the dealer account 23,
 * besides their auctions.
 */
const statusesByTrader: Record<'seller' | 'dealer', ListingStatus[]> = {
  seller: [
    'ACTIVE',
    'ACTIVE',
    'ACTIVE',
    'OFFER_ACCEPTED',
    'SOLD',
    'DRAFT',
    'PENDING_REVIEW',
    'REJECTED',
    'WITHDRAWN',
  ],
  dealer: [
    ...Array<ListingStatus>(17).fill('ACTIVE'),
    ...(['OFFER_ACCEPTED', 'SOLD', 'SOLD', 'DRAFT', 'PENDING_REVIEW', 'REJECTED'] as const),
  ],
};
/**
 * An even pick gives ACTIVE in 17 of 19 cases, or about 89%.
 */
const usualStatuses: ListingStatus[] = [...Array<ListingStatus>(17).fill('ACTIVE'), 'OFFER_ACCEPTED', 'SOLD'];
const rejectionReason =
  'The mileage that you entered is lower than at the last MOT test. Please correct it, or say in the description when the instrument was replaced.';

const deliveryFields = { deliveryAvailable: true, deliveryMaxMiles: 250, deliveryPricePerMile: 1.1 };

/**
 * All parts are optional. An empty plan leaves the trader and the status to chance, and `auction`
 * is what makes `seedListings` create an auction.
 */
type ListingPlan = { trader?: Trader; changes?: Partial<Listing>; auction?: AuctionPlan };

/** Spreads each body type evenly over the list. `photoSet` numbers the vehicles of each body type. */
function alternateBodies(random: Random, chosen: Model[]): { model: Model; photoSet: number }[] {
  // Shuffling before grouping decides which model gets which `photoSet` within its body type.
  const bodies = new Map<string, Model[]>();
  for (const model of random.shuffled(chosen)) {
    bodies.set(model.bodyType, [...(bodies.get(model.bodyType) ?? []), model]);
  }
  // The nth of m vehicles gets a key from n/m up to just below (n+1)/m. Of four vans, the second
  // lands between 0.25 and 0.5, and of two pickups, the second lands between 0.5 and 1. Sorting by
  // the key therefore mixes the body types but keeps `photoSet` ascending within each.
  return [...bodies.values()]
    .flatMap((models) =>
      models.map((model, photoSet) => ({
        model,
        photoSet,
        sortKey: (photoSet + random.integer(0, 99) / 100) / models.length,
      })),
    )
    .sort((a, b) => a.sortKey - b.sortKey);
}

/** Prefers dealers who specialise in vans and pickups, or in electric cars. */
function pickTrader(random: Random, model: Model, { dealers, people }: ReturnType<typeof tradersIn>): Trader {
  const isWorkhorse = model.bodyType === 'VAN' || model.bodyType === 'PICKUP_TRUCK';
  // An electric van looks for a van specialist, as the body type is checked before the fuel.
  const specialist = dealers.find(({ speciality }) => speciality === (isWorkhorse ? 'VANS' : model.fuelType));
  if (specialist && random.chance(0.7)) return specialist;
  // Specialists are left out here, so they only get vehicles that match their speciality. Where
  // there is a specialist, 30% of vehicles reach this line: about 16% go to general dealers and
  // 14% to private sellers.
  return random.pick(random.chance(0.55) ? dealers.filter(({ speciality }) => !speciality) : people);
}

type Bidders = { dealer: string; rival: string; strangers: string[] };

/** Returns the bidders of the auction, the highest first. */
function getBidders({ highestBidder, seller }: AuctionPlan, { dealer, rival, strangers }: Bidders): string[] {
  // With strangers a, b and c and a private seller, a winning rival gives rival, dealer, b, c, and
  // a winning stranger gives a, dealer, b, c. When the dealer account sells, it is left out of
  // `others`, so that it does not bid against itself.
  const [first = rival, ...more] = strangers;
  if (highestBidder === 'dealer') return [dealer, rival, ...more];
  const others = seller === 'dealer' ? more : [dealer, ...more];
  return [highestBidder === 'rival' ? rival : first, ...others];
}

/**
 * `index` is the position in the list of vehicles, not in `auctionPlans`. For the sellers in
 * `others`, position 6 qualifies and position 7 does not.
 */
const isAlsoOnRetail = ({ seller, stage }: AuctionPlan, index: number) =>
  (seller === 'dealer' && stage === 'live') ||
  (seller === 'seller' && stage === 'buyItNowAsked') ||
  (seller === 'others' && (stage === 'live' || stage === 'upcoming') && index % 3 === 0);

const bannerLabels = [
  ...['Special Offer', 'Limited Time Offer', "Manager's Special", 'Below Market Value', 'Weekend Deal'],
  ...['5% Discount', '10% Discount', '15% Discount', 'Save £500', 'Save £1,000'],
];

function addBannerLabels(listings: Listing[]): void {
  const activeListings = listings.filter(({ type, status }) => type === 'CLASSIFIED' && status === 'ACTIVE');
  bannerLabels.forEach((bannerLabel, index) => {
    // Spreads the labels evenly: 35 active listings get them at positions 0, 3, 7, 10 and so on up
    // to 31. With fewer than ten listings, a later label replaces an earlier one, and with none
    // the lookup finds nothing.
    const listing = activeListings[Math.floor((index * activeListings.length) / bannerLabels.length)];
    if (listing) listing.bannerLabel = bannerLabel;
  });
}

/**
 * The sample accounts must be in `state` already, because their traders and the rival's id are
 * looked up first.
 */
export function seedListings(state: ServerState): void {
  const random = createSeededRandom(1);
  const sampleTraders = getSampleAccountTraders(state);
  const others = tradersIn(state);
  const rival = accountByEmail(state, 'rival@velostra.test').id;
  const listings = listingsIn(state);
  // Includes each model once before any repeats, so `VEHICLES` also has to cover the length of
  // `models`.
  const vehicles = alternateBodies(random, [...models, ...random.pickSome(models, VEHICLES - models.length)]);
  const planned: ListingPlan[] = [
    ...auctionPlans.map((auction) => ({
      auction,
      trader: auction.seller === 'others' ? random.pick(others.people) : sampleTraders[auction.seller],
      changes: { type: 'AUCTION', badgeTier: 'FREE', isFeatured: false, bannerLabel: null } as const,
    })),
    ...(['seller', 'dealer'] as const).flatMap((name) =>
      statusesByTrader[name].map((status) => ({
        trader: sampleTraders[name],
        changes: {
          status,
          rejectionReason: status === 'REJECTED' ? rejectionReason : null,
          // Lets the buyer whose offer was accepted request a delivery.
          ...(status === 'OFFER_ACCEPTED' && deliveryFields),
        },
      })),
    ),
  ];
  // The shuffle scatters the planned listings over the ages and body types. The filler entries
  // share one empty object, which is only read.
  const listingPlans = random.shuffled([
    ...planned,
    ...Array<ListingPlan>(VEHICLES - planned.length).fill({}),
  ]);

  vehicles.forEach(({ model, photoSet }, index) => {
    const {
      auction: plan,
      trader = pickTrader(random, model, others),
      changes = { status: random.pick(usualStatuses) },
    } = listingPlans[index] ?? {};
    // If an auction ends below the reserve, the seller can list the vehicle on Retail instead. The app's form
    // for this needs at least ten photos.
    const showsAllPhotos = plan?.stage === 'provisional';
    // The listing draws from its own generator, seeded with `index`, and leaves `random` alone.
    // Ages run from 0.15 days for the first vehicle to 44.85 days for the last.
    const listing = createRandomListing(state, {
      model,
      trader,
      seed: index,
      photoSet,
      showsAllPhotos,
      days: (index + 0.5) * 0.3,
      changes,
    });
    listings.set(listing.id, listing);
    if (!plan) return;
    const strangers = random.pickSome(others.dealers, 3).map(({ id }) => id);
    const bidders = getBidders(plan, { dealer: sampleTraders.dealer.id, rival, strangers });
    const addAuction = (auctionRandom: Random, auctionPlan: AuctionPlan) => {
      const auction = createRandomAuction(auctionRandom, listing, auctionPlan, bidders);
      auctionsIn(state).set(auction.id, auction);
    };
    // Give this vehicle an earlier auction, which ended below the reserve.
    if (plan.seller === 'seller' && plan.highestBidder === 'dealer' && plan.stage === 'live') {
      // Its own generator keeps this extra auction from shifting the later draws of `random`. The
      // other values come from `plan`, and -200 hours is a little over eight days ago.
      addAuction(createSeededRandom(index + 1000), {
        ...plan,
        stage: 'expired',
        endsInHours: -200,
        bids: 4,
        reserveShare: 0.8,
      });
    }
    addAuction(random, plan);
    if (isAlsoOnRetail(plan, index)) {
      const changes = { type: 'CLASSIFIED', badgeTier: 'STANDARD', createdAt: daysAgo(1) } as const;
      // The id comes from a separate generator too, so a retail copy does not change the vehicles
      // after it.
      const retail = createLinkedListing(listing, changes, createSeededRandom(-index).id());
      listings.set(retail.id, retail);
    }
  });
  for (const listing of createSpecialListings(state)) listings.set(listing.id, listing);
  // Looks at the whole map, so the special listings must be in it by now. The labels are written
  // onto the stored objects themselves, and only for sellers among `others.dealers`.
  addBannerLabels(
    [...listings.values()].filter(({ sellerId }) => others.dealers.some(({ id }) => id === sellerId)),
  );

  // Runs after all listings are stored, so retail copies and special listings get a package as
  // well. Auctions and drafts get none.
  for (const { id, type, status, badgeTier } of listings.values()) {
    if (type === 'CLASSIFIED' && status !== 'DRAFT') paidPackagesIn(state).set(id, badgeTier);
  }
}
