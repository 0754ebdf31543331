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

const VEHICLES = 150;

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
    ...Array<ListingStatus>(17).fill('ACTIVE'),
    ...(['OFFER_ACCEPTED', 'SOLD', 'SOLD', 'DRAFT', 'PENDING_REVIEW', 'REJECTED'] as const),
  ],
};
const usualStatuses: ListingStatus[] = [...Array<ListingStatus>(17).fill('ACTIVE'), 'OFFER_ACCEPTED', 'SOLD'];
const rejectionReason =
  'The mileage that you entered is lower than at the last MOT test. Please correct it, or say in the description when the instrument was replaced.';

const delivered = { deliveryAvailable: true, deliveryMaxMiles: 250, deliveryPricePerMile: 1.1 };

type Place = { trader?: Trader; changes?: Partial<Listing>; auction?: AuctionPlan };

/** Vehicles in an order in which the bodies take turns. `look` counts those with the same body. */
function mixed(random: Random, chosen: Model[]): { model: Model; look: number }[] {
  const bodies = new Map<string, Model[]>();
  for (const model of random.shuffled(chosen)) {
    bodies.set(model.bodyType, [...(bodies.get(model.bodyType) ?? []), model]);
  }
  return [...bodies.values()]
    .flatMap((same) =>
      same.map((model, look) => ({ model, look, place: (look + random.whole(0, 99) / 100) / same.length })),
    )
    .sort((a, b) => a.place - b.place);
}

/** Specialists get what they deal in; anything else may stand anywhere. */
function traderFor(random: Random, model: Model, { dealers, people }: ReturnType<typeof tradersIn>): Trader {
  const isWorkhorse = model.bodyType === 'VAN' || model.bodyType === 'PICKUP_TRUCK';
  const specialist = dealers.find(({ deals }) => deals === (isWorkhorse ? 'VANS' : model.fuelType));
  if (specialist && random.chance(0.7)) return specialist;
  return random.pick(random.chance(0.55) ? dealers.filter(({ deals }) => !deals) : people);
}

type Bidders = { dealer: string; rival: string; strangers: string[] };

/** The leader first. They outbid each other in turn. */
function biddersOf({ leader, seller }: AuctionPlan, { dealer, rival, strangers }: Bidders): string[] {
  const [first = rival, ...more] = strangers;
  if (leader === 'dealer') return [dealer, rival, ...more];
  const others = seller === 'dealer' ? more : [dealer, ...more];
  return [leader === 'rival' ? rival : first, ...others];
}

/** Some sellers try both ways at once: the auction, and a fixed price on Retail. */
const isOfferedTwice = ({ seller, stage }: AuctionPlan, turn: number) =>
  (seller === 'dealer' && stage === 'live') ||
  (seller === 'seller' && stage === 'buyItNowAsked') ||
  (seller === 'others' && (stage === 'live' || stage === 'upcoming') && turn % 3 === 0);

const ribbons = [
  ...['Special Offer', 'Limited Time Offer', "Manager's Special", 'Below Market Value', 'Weekend Deal'],
  ...['5% Discount', '10% Discount', '15% Discount', 'Save £500', 'Save £1,000'],
];

/** Each ribbon that the marketplace offers hangs on one of these vehicles. */
function promote(stock: Listing[]): void {
  const shown = stock.filter(({ type, status }) => type === 'CLASSIFIED' && status === 'ACTIVE');
  ribbons.forEach((ribbon, index) => {
    const listing = shown[Math.floor((index * shown.length) / ribbons.length)];
    if (listing) listing.bannerLabel = ribbon;
  });
}

/** Everything that is on offer at the start, and its auctions, as each tells how the other stands. */
export function seedListings(state: ServerState): void {
  const random = createSeededRandom(1);
  const known = getSampleAccountTraders(state);
  const others = tradersIn(state);
  const rival = accountByEmail(state, 'rival@velostra.test').id;
  const listings = listingsIn(state);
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
        changes: {
          status,
          rejectionReason: status === 'REJECTED' ? rejectionReason : null,
          // Once they have agreed, the buyer can ask for delivery.
          ...(status === 'OFFER_ACCEPTED' && delivered),
        },
      })),
    ),
  ];
  const places = random.shuffled([...planned, ...Array<Place>(VEHICLES - planned.length).fill({})]);

  vehicles.forEach(({ model, look }, turn) => {
    const {
      auction: plan,
      trader = traderFor(random, model, others),
      changes = { status: random.pick(usualStatuses) },
    } = places[turn] ?? {};
    // Whose bids stay below the reserve may change to Retail.
    const showsAll = plan?.stage === 'provisional';
    const listing = createRandomListing(state, {
      model,
      trader,
      turn,
      look,
      showsAll,
      days: (turn + 0.5) * 0.3,
      changes,
    });
    listings.set(listing.id, listing);
    if (!plan) return;
    const strangers = random.some(others.dealers, 3).map(({ id }) => id);
    const bidders = biddersOf(plan, { dealer: known.dealer.id, rival, strangers });
    const hold = (from: Random, held: AuctionPlan) => {
      const auction = createRandomAuction(from, listing, held, bidders);
      auctionsIn(state).set(auction.id, auction);
    };
    // One is put up for the second time, as the first time nobody had bid enough.
    if (plan.seller === 'seller' && plan.leader === 'dealer' && plan.stage === 'live') {
      hold(createSeededRandom(turn + 1000), { ...plan, stage: 'expired', ends: -200, bids: 4, reached: 0.8 });
    }
    hold(random, plan);
    if (isOfferedTwice(plan, turn)) {
      const changes = { type: 'CLASSIFIED', badgeTier: 'STANDARD', createdAt: daysAgo(1) } as const;
      const retail = createLinkedListing(listing, changes, createSeededRandom(-turn).id());
      listings.set(retail.id, retail);
    }
  });
  for (const listing of createSpecialListings(state)) listings.set(listing.id, listing);
  promote([...listings.values()].filter(({ sellerId }) => others.dealers.some(({ id }) => id === sellerId)));

  for (const { id, type, status, badgeTier } of listings.values()) {
    if (type === 'CLASSIFIED' && status !== 'DRAFT') paidPackagesIn(state).set(id, badgeTier);
  }
}
