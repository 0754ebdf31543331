/*
 * Fills the market that the server starts with and returns its listings and auctions, each in a
 * map by id. Two lists are matched by index: vehicles, ordered so that body types are spread out,
 * and places, which say who sells, in what state and whether by auction. Places without a plan get
 * a trader and a status when their turn comes. One generator with a fixed seed makes these
 * choices, so their order matters.
 */
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import type { Auction } from '../records/auctions';
import type { Listing, ListingStatus } from '../records/listings';
import { alsoOffer } from '../records/newListing';
import { type AuctionPlan, auctionPlans, makeAuction } from './auctions';
import { makeListing } from './listings';
import { type Model, models } from './models';
import { type Random, randomFrom } from './random';
import { sampleTraders, type Trader, tradersIn } from './traders';

/**
 * Must be no smaller than the number of planned places, because a negative array length throws a
 * RangeError.
 */
const VEHICLES = 150;

/**
 * One listing is made for each entry, so repeats are counts: 9 for the seller and 18 for the
 * dealer.
 */
const stock: Record<'seller' | 'dealer', ListingStatus[]> = {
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
    ...Array<ListingStatus>(12).fill('ACTIVE'),
    ...(['OFFER_ACCEPTED', 'SOLD', 'SOLD', 'DRAFT', 'PENDING_REVIEW', 'REJECTED'] as const),
  ],
};
/**
 * Weights for places without a plan: 17 of 19 entries are ACTIVE.
 */
const usualStatuses: ListingStatus[] = [...Array<ListingStatus>(17).fill('ACTIVE'), 'OFFER_ACCEPTED', 'SOLD'];
const rejectionReason = 'The photos show another number plate than the one you entered. Please check both.';

type Place = { trader?: Trader; changes?: Partial<Listing>; auction?: AuctionPlan };

/** Vehicles in an order in which the bodies take turns. `look` counts those with the same body. */
function mixed(random: Random, chosen: Model[]): { model: Model; look: number }[] {
  const bodies = new Map<string, Model[]>();
  for (const model of random.shuffled(chosen)) {
    bodies.set(model.bodyType, [...(bodies.get(model.bodyType) ?? []), model]);
  }
  // Spreads each body evenly between 0 and 1 before sorting. Two vans with a draw of 50 each get
  // (0 + 0.5) / 2 = 0.25 and (1 + 0.5) / 2 = 0.75, so other bodies can fall between them.
  return [...bodies.values()]
    .flatMap((same) =>
      same.map((model, look) => ({ model, look, place: (look + random.whole(0, 99) / 100) / same.length })),
    )
    .sort((a, b) => a.place - b.place);
}

/** Specialists get what they deal in; anything else may stand anywhere. */
function traderFor(random: Random, model: Model, { dealers, people }: ReturnType<typeof tradersIn>): Trader {
  const isWorkhorse = model.bodyType === 'VAN' || model.bodyType === 'PICKUP_TRUCK';
  // A van or pickup goes by its body even if it is electric; other bodies go by their fuel.
  const specialist = dealers.find(({ deals }) => deals === (isWorkhorse ? 'VANS' : model.fuelType));
  if (specialist && random.chance(0.7)) return specialist;
  return random.pick(random.chance(0.55) ? dealers.filter(({ deals }) => !deals) : people);
}

/** The leader first. They outbid each other in turn. */
function biddersOf(
  random: Random,
  { leader, seller }: AuctionPlan,
  ownDealer: Trader,
  dealers: Trader[],
): string[] {
  const bidders = random.some(dealers, 3).map(({ id }) => id);
  if (leader === 'dealer') return [ownDealer.id, ...bidders.slice(1)];
  // The known dealer doesn't bid on an auction of their own. Elsewhere they come second, behind
  // the leader.
  return seller === 'dealer' ? bidders : [bidders[0] as string, ownDealer.id, ...bidders.slice(1)];
}

/** Everything that is on offer at the start. */
export function sampleMarket(world: World) {
  const random = randomFrom(1);
  const known = sampleTraders(world);
  const others = tradersIn(world);
  const listings = new Map<string, Listing>();
  const auctions = new Map<string, Auction>();
  const vehicles = mixed(random, [...models, ...random.some(models, VEHICLES - models.length)]);
  const planned: Place[] = [
    ...auctionPlans.map((auction) => ({
      auction,
      trader: auction.seller === 'others' ? random.pick(others.people) : known[auction.seller],
      changes: { type: 'AUCTION', badgeTier: 'FREE', isFeatured: false, bannerLabel: null } as const,
    })),
    ...(['seller', 'dealer'] as const).flatMap((name) =>
      stock[name].map((status) => ({
        trader: known[name],
        changes: { status, rejectionReason: status === 'REJECTED' ? rejectionReason : null },
      })),
    ),
  ];
  const places = random.shuffled([...planned, ...Array<Place>(VEHICLES - planned.length).fill({})]);

  vehicles.forEach(({ model, look }, turn) => {
    // The defaults are drawn only when the place lacks the value. An auction's changes carry no
    // status, so its listing stays ACTIVE.
    const {
      auction: plan,
      trader = traderFor(random, model, others),
      changes = { status: random.pick(usualStatuses) },
    } = places[turn] ?? {};
    // Later turns are older: turn 0 gives 0.15 days and turn 149 gives 44.85.
    const listing = makeListing(world, { model, trader, turn, look, days: (turn + 0.5) * 0.3, changes });
    listings.set(listing.id, listing);
    if (!plan) return;
    const auction = makeAuction(random, listing, plan, biddersOf(random, plan, known.dealer, others.dealers));
    auctions.set(auction.id, auction);
    // While the dealer's auction is live, the same vehicle also stands as a classified listing
    // under an id of its own.
    if (plan.seller === 'dealer' && plan.stage === 'live') {
      const changes = { type: 'CLASSIFIED', badgeTier: 'STANDARD', createdAt: daysAgo(1) } as const;
      const retail = alsoOffer(listing, changes, random.id());
      listings.set(retail.id, retail);
    }
  });

  return { listings, auctions };
}
