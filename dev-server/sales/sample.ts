/*
 * Fills the server state with sales in different stages, together with the listings, auctions,
 * offers, jobs and delivery requests they rest on. `seedSales` drives it: it picks template
 * listings, adds hand-made cases, turns won auctions and approved cancellations into sales, gives
 * the remaining sold listings a sale and finally adds a long random history. The helpers share a
 * context with the state, one seeded random source and the templates. Accounts, traders, listings
 * and sale cancellations must be in the state beforehand, since they are looked up and not created
 * here.
 */
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { type Auction, auctionOf, auctionsIn, listingOf, newAuction } from '../auctions/records';
import { AUCTION_DURATION_MS, BUYER_FEE_DUE_MS } from '../auctions/rules';
import { ownedDealership } from '../dealerships/records';
import { deliveryRequestsIn, newDeliveryRequest } from '../deliveries/records';
import { loadPicture } from '../files/pictures';
import { savePrivateFile } from '../files/records';
import { createSeededRandom, type Random } from '../kit/random';
import { roundToFifty } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead, iso } from '../kit/time';
import { type Listing, listingsIn, slugOf } from '../listings/records';
import { newOffer, offersIn } from '../offers/records';
import { jobsIn, newServiceJob } from '../services/records';
import { saleCancellationsIn } from './cancellations';
import { reconciledPurchasesIn, subtitleOf } from './purchases';
import { findCurrentSale, recordSale, type Sale, salesIn } from './records';

const HOUR_MS = 3_600_000;
/**
 * The random history is spread over this many days, starting two days ago.
 */
const HISTORY_DAYS = 420;

/**
 * Takes fractions and negative hours: -0.4 gives a time 24 minutes earlier.
 */
const addHours = (time: string, hours: number) => iso(Date.parse(time) + hours * HOUR_MS);
/** Never returns a time in the future. */
const addHoursUntilNow = (time: string, hours: number) =>
  iso(Math.min(Date.parse(addHours(time, hours)), Date.now() - HOUR_MS / 4));

/**
 * `random` is one shared sequence, so an extra draw anywhere changes the values drawn after it.
 */
type SampleContext = { state: ServerState; random: Random; templates: Listing[] };

/** Must match the format in descriptions, because `createPastListing` replaces the mileage there. */
const formatMileage = (miles: number | null) => (miles ?? 0).toLocaleString('en-GB');

/** Creates a sold listing that resembles one of the `templates`. */
function createPastListing(
  { random, templates }: SampleContext,
  sellerId: string,
  soldAt: string,
  values: Partial<Listing> = {},
) {
  const model = random.pick(templates);
  const id = random.id();
  // Fields not set here keep the value of the model. `values` is spread last, so a caller can
  // override anything, even the id. A mileage of null or 0 stays as it is.
  const listing: Listing = {
    ...model,
    id,
    sellerId,
    garageName: undefined,
    vrm: `${model.vrm.slice(0, 5)}${random.letters('ABCDEFGHJKLMNOPRSTUVWXY', 3)}`,
    price: roundToFifty((model.price * random.integer(88, 112)) / 100),
    mileage: model.mileage && model.mileage + random.integer(-2500, 2500),
    status: 'SOLD',
    isFeatured: false,
    bannerLabel: null,
    linkedListingId: null,
    viewCount: random.integer(60, 900),
    createdAt: addHours(soldAt, -24 * random.integer(5, 75)),
    ...values,
  };
  // Replaces only the first match. If the text did not contain the mileage in this format, the
  // description would go on stating the mileage of the model.
  const description = model.description.replace(formatMileage(model.mileage), formatMileage(listing.mileage));
  // The slug is made again from the finished listing, as the copy would otherwise carry the slug
  // of the model.
  return { ...listing, description, slug: slugOf(listing) };
}

const buyerNames = [
  'Imogen Farrell',
  'Dev Malhotra',
  'Rosie Tate',
  'Ewan Baird',
  'Carys Probert',
  'Leon Achebe',
];
const areaCodes = ['LS', 'LS', 'LS', 'BD', 'BD', 'HG', 'YO', 'WF', 'WF', 'S', 'M', 'HX', 'DN', 'HU', 'NE'];

/**
 * A missing seller or buyer is drawn at random in `addPastSale`.
 */
type PastSale = { sellerId?: string; buyerId?: string; soldAt: string; channel: Sale['channel'] };

/** Adds a sale whose listing no longer exists. */
function addPastSale(context: SampleContext, { sellerId, buyerId, soldAt, channel }: PastSale): Sale {
  const { state, random } = context;
  const { dealers, people } = tradersIn(state);
  const seller = sellerId ?? random.pick([...dealers, ...people]).id;
  const isAuction = channel === 'AUCTION' || channel === 'BUY_IT_NOW';
  // This listing goes to `recordSale` but is not stored among the listings, which is why only the
  // sale remains.
  const listing = createPastListing(context, seller, soldAt, { type: isAuction ? 'AUCTION' : 'CLASSIFIED' });
  // The people who can have recorded a retail sale: the seller and, if the seller owns a
  // dealership, its staff.
  const team = [seller, ...(ownedDealership(state, seller)?.staff.map(({ userId }) => userId) ?? [])];
  // Only a direct sale without a given buyer goes to someone without an account. It then gets a
  // null `buyerId` and perhaps a name and a postcode.
  const hasAccount = buyerId || channel !== 'DIRECT';
  // Auction buyers are drawn from the dealers, other buyers from the private people. The seller is
  // left out so that nobody buys their own car.
  const buyer = buyerId ?? random.pick((isAuction ? dealers : people).filter(({ id }) => id !== seller)).id;
  // A listing at 10,000 with a draw of 90 sells for 9,000. The later steps are capped at 15
  // minutes ago: a sale agreed two days ago with a collection 160 hours later would otherwise be
  // collected in the future.
  return recordSale(state, listing, {
    id: random.id(),
    channel,
    price: roundToFifty((listing.price * random.integer(isAuction ? 84 : 92, isAuction ? 98 : 101)) / 100),
    buyerId: hasAccount ? buyer : null,
    recordedBy: isAuction ? null : random.pick(team),
    agreedAt: soldAt,
    soldAt: addHoursUntilNow(soldAt, isAuction ? random.integer(2, 40) : 0),
    collectedAt: addHoursUntilNow(soldAt, random.integer(20, 160)),
    bonusReleasedAt: isAuction ? addHoursUntilNow(soldAt, random.integer(180, 300)) : null,
    ...(!hasAccount && {
      buyerName: random.chance(0.7) ? random.pick(buyerNames) : null,
      buyerPostcode: random.chance(0.8)
        ? `${random.pick(areaCodes)}${random.integer(1, 19)} ${random.integer(1, 9)}AA`
        : null,
    }),
  });
}

function addAuctionSales(state: ServerState): void {
  for (const auction of auctionsIn(state).values()) {
    const { winnerId: buyerId, winningBidAmount: price, endTime: agreedAt, buyerRefusedAt } = auction;
    // An auction that the buyer refused gets no sale here. If its cancellation is approved,
    // `addCancelledSales` records one.
    if (!buyerId || !price || buyerRefusedAt) continue;
    const listing = listingOf(state, auction);
    const sale = recordSale(state, listing, {
      // Must be unique: another sale with this id would replace this one.
      id: createSeededRandom(10_000 + salesIn(state).size).id(),
      channel: 'AUCTION',
      buyerId,
      price,
      agreedAt,
      soldAt: auction.buyerFeePaid ? addHours(agreedAt, 1.7) : null,
    });
    // What follows applies only after the handover. An earlier sale has no proof and no collection
    // time.
    if (!auction.handoverSubmittedAt) continue;
    const [photo] = listing.images;
    // The first photo of the listing serves as the proof. Its path is written to the auction, not
    // to the sale.
    if (photo) auction.handoverProofPath = savePrivateFile(state, 'handovers', loadPicture(photo));
    // Without a released reward the sale stays uncollected, even though the handover was
    // submitted.
    if (auction.sellerBonusReleased) {
      sale.collectedAt = addHours(auction.handoverSubmittedAt, -3);
      sale.bonusReleasedAt = addHoursUntilNow(auction.handoverSubmittedAt, 30);
    }
  }
}

function addCancelledSales(state: ServerState): void {
  for (const { listingId, buyerId, status, createdAt, resolvedAt } of saleCancellationsIn(state)) {
    const listing = listingsIn(state).get(listingId);
    // Takes the first bid rather than `winningBidAmount`, so that an auction that ended without a
    // winner still yields a price. A listing without an auction or bids gives undefined and is
    // skipped below.
    const price = auctionOf(state, listingId)?.bids[0]?.amount;
    if (status !== 'APPROVED' || !listing || !price) continue;
    // The request fixes the time line: agreed 60 hours before it, sold 30 hours before it and
    // cancelled when it was resolved.
    const agreedAt = addHours(createdAt, -60);
    const soldAt = addHours(createdAt, -30);
    recordSale(state, listing, {
      channel: 'AUCTION',
      buyerId,
      price,
      agreedAt,
      soldAt,
      cancelledAt: resolvedAt,
    });
  }
}

/**
 * Records a sale together with the negotiation that led to it. `listing` must be the stored
 * object, because its status is changed in place.
 */
function addRetailSale(
  state: ServerState,
  listing: Listing,
  buyerId: string,
  daysSinceSale: number,
  daysSinceCollection?: number,
): Sale {
  const agreedAt = daysAgo(daysSinceSale);
  // For a listing at 10,000 the buyer offers 9,100, the seller counters with 9,800, and the
  // buyer's counter of 9,600 is accepted and becomes the sale price.
  const price = roundToFifty(listing.price * 0.96);
  const counter = roundToFifty(listing.price * 0.98);
  offersIn(state).push(
    newOffer({
      id: createSeededRandom(10_000 + offersIn(state).length).id(),
      listingId: listing.id,
      buyerId,
      status: 'ACCEPTED',
      amount: roundToFifty(listing.price * 0.91),
      sellerCounterAmount: counter,
      counterAttemptsSeller: 1,
      buyerCounterAmount: price,
      counterAttemptsBuyer: 1,
      lastCounteredBy: 'BUYER',
      finalAmount: price,
      createdAt: addHours(agreedAt, -70),
      updatedAt: addHours(agreedAt, -44),
    }),
  );
  listing.status = 'SOLD';
  // Compares with undefined, so that 0 days would mean collected today and not uncollected.
  return recordSale(state, listing, {
    channel: 'RETAIL_OFFER',
    buyerId,
    price,
    agreedAt,
    collectedAt: daysSinceCollection === undefined ? null : daysAgo(daysSinceCollection),
  });
}

/**
 * Unlike `addPastSale`, this keeps the listing in the state. The returned object is the stored
 * one, so later changes to it show up there. Callers may pass an undefined seller, which becomes
 * an empty string.
 */
function addSoldListing(
  context: SampleContext,
  sellerId = '',
  soldAt: string,
  values: Partial<Listing> = {},
): Listing {
  const listing = createPastListing(context, sellerId, soldAt, values);
  listingsIn(context.state).set(listing.id, listing);
  return listing;
}

/**
 * `progress` holds the auction fields that differ from a paid auction without a handover.
 */
type WonAuction = { sellerId?: string; winnerId: string; endTime: string; progress: Partial<Auction> };

/**
 * Adds only the listing and the ended auction. The sale itself comes from `addAuctionSales`, which
 * therefore has to run later.
 */
function addWonAuction(context: SampleContext, { sellerId, winnerId, endTime, progress }: WonAuction): void {
  const { state, random } = context;
  const lot = addSoldListing(context, sellerId, endTime, { type: 'AUCTION', badgeTier: 'FREE' });
  // A lot at 10,000 starts at 7,000, has a reserve of 8,800 and is won at 9,000, so the winning
  // bid is 200 above the reserve.
  const amount = roundToFifty(lot.price * 0.9);
  const auction = newAuction({
    id: random.id(),
    listingId: lot.id,
    status: 'ENDED',
    startTime: iso(Date.parse(endTime) - AUCTION_DURATION_MS),
    endTime,
    createdAt: lot.createdAt,
    startingBid: roundToFifty(lot.price * 0.7),
    reservePrice: amount - 200,
    minIncrement: 100,
    bids: [{ id: random.id(), amount, bidderId: winnerId, timestamp: addHours(endTime, -0.4) }],
    winnerId,
    winningBidAmount: amount,
    buyerFeePaid: true,
    buyerFeeDeadlineAt: iso(Date.parse(endTime) + BUYER_FEE_DUE_MS),
    ...progress,
  });
  auctionsIn(state).set(auction.id, auction);
}

/** Purchases of the sample dealership, each at a different step. */
function seedDealerPurchases(context: SampleContext, dealerId: string, staffId: string): void {
  const { state, random } = context;
  const { dealers, people } = tradersIn(state);
  // Agreed two days ago and not collected yet.
  addRetailSale(state, addSoldListing(context, people[3]?.id, daysAgo(2)), dealerId, 2);
  const inspected = addRetailSale(
    state,
    addSoldListing(context, dealers[1]?.id, daysAgo(16)),
    dealerId,
    16,
    12,
  );
  // Adds a note to the collected purchase above. The second one, at 11.8 days, falls about five
  // hours after the collection.
  const note = (
    authorId: string,
    days: number,
    values: Pick<Sale['notes'][0], 'kind' | 'part' | 'description'>,
  ) => inspected.notes.push({ id: random.id(), authorId, createdAt: daysAgo(days), ...values });
  note(dealerId, 12, {
    kind: 'NEW_DAMAGE',
    part: 'Rear bumper',
    description: 'Scuff of about 10 cm below the offside light. It is on none of the photos.',
  });
  note(staffId, 11.8, {
    kind: 'DIFFERS_FROM_ADVERT',
    description: 'One key in the envelope, not two. The seller looks for the second one.',
  });

  const deliveredListing = addSoldListing(context, people[8]?.id, daysAgo(5));
  addRetailSale(state, deliveredListing, dealerId, 5);
  const { vrm: registration, make, model, year, postcode, title } = deliveredListing;
  const job = newServiceJob({
    customerId: dealerId,
    serviceType: 'DELIVERY',
    title: `Deliver ${title}`,
    requestedFor: daysAhead(4),
    pickupPostcode: postcode,
    deliveryPostcode: 'LS4 2AZ',
    vehicles: [
      { id: random.id(), listingId: deliveredListing.id, registration, make, model, year: year ?? undefined },
    ],
    createdAt: daysAgo(1),
  });
  // Links the delivery to the purchase through the listing id in `vehicles`.
  jobsIn(state).set(job.id, job);
  // The seller has changed the listing since the sale.
  deliveredListing.description = 'Sold. Thank you for your interest.';
  deliveredListing.numberOfKeys = 1;

  // The handover is submitted but the reward is not released, so `addAuctionSales` stores a proof
  // and leaves the collection open.
  addWonAuction(context, {
    sellerId: people[11]?.id,
    winnerId: dealerId,
    endTime: daysAgo(7),
    progress: { sellerFundsConfirmedAt: daysAgo(4), handoverSubmittedAt: daysAgo(3) },
  });
}

/** One seller has no payout account, the other's bank has refused the payout. */
function seedStuckRewards(context: SampleContext, sellerId: string, newSellerId: string): void {
  // With too few dealers this is an empty string, and `addAuctionSales` then skips both auctions
  // because they have no winner.
  const winnerId = tradersIn(context.state).dealers[2]?.id ?? '';
  addWonAuction(context, { sellerId: newSellerId, winnerId, endTime: daysAgo(1.5), progress: {} });
  addWonAuction(context, {
    sellerId,
    winnerId,
    endTime: daysAgo(15),
    progress: {
      sellerFundsConfirmedAt: daysAgo(12),
      handoverSubmittedAt: daysAgo(10),
      sellerBonusReleased: true,
      stripePayoutError: 'The bank did not accept this payout. Check the account details.',
    },
  });
}

function seedReconciled(context: SampleContext, buyerId: string): void {
  const { state, random } = context;
  const { people } = tradersIn(state);
  const sellers = ['Peter Lowe', 'Janet Ashby'];
  sellers.forEach((sellerName, index) => {
    // The first purchase was collected 330 days ago, the second 394 days ago.
    const collectedAt = daysAgo(330 + index * 64);
    const listing = createPastListing(context, people[index]?.id ?? '', collectedAt);
    const id = random.id();
    // These purchases stand alone: no sale is recorded and the listing is not stored, so
    // everything to be shown is copied into the entry. The second has no price, which covers the
    // null case.
    reconciledPurchasesIn(state).set(id, {
      id,
      buyerId,
      listingId: listing.id,
      vehicleTitle: listing.title,
      vehicleSubtitle: subtitleOf(listing),
      imageUrl: listing.images[0] ?? null,
      registration: listing.vrm,
      sellerName,
      originalListedAt: listing.createdAt,
      collectedAt: collectedAt.slice(0, 10),
      purchasePrice: index === 0 ? roundToFifty(listing.price * 0.9) : null,
    });
  });
}

export function seedSales(state: ServerState): void {
  // The fixed seed makes the draws repeat on each reset. Dates still move, as they are counted
  // from today.
  const random = createSeededRandom(31);
  // Collected before anything is added, so that no generated listing becomes a template for
  // another. A long enough `vrm` is needed because `createPastListing` keeps its first five
  // characters.
  const templates = [...listingsIn(state).values()].filter(
    ({ type, vehicleType, price, vrm, year, images, sellerId }) =>
      type === 'CLASSIFIED' &&
      vehicleType === 'CAR' &&
      price > 2000 &&
      // Leaves out classic cars, which should appear only once.
      (year ?? 0) > 2012 &&
      vrm.length > 6 &&
      images[0] &&
      sellerId,
  );
  const context = { state, random, templates };
  const [buyer, seller, dealer, staff, rival, newSeller] = (
    ['buyer', 'seller', 'dealer', 'staff', 'rival', 'newseller'] as const
  ).map((name) => accountByEmail(state, `${name}@velostra.test`).id) as [
    string,
    string,
    string,
    string,
    string,
    string,
  ];

  seedDealerPurchases(context, dealer, staff);
  seedReconciled(context, dealer);
  seedStuckRewards(context, seller, newSeller);
  // Must follow the two functions that call `addWonAuction`, and come before the search below,
  // which would otherwise treat these listings as sold without a sale.
  addAuctionSales(state);
  addCancelledSales(state);

  // The listings that were seeded as sold but still have no current sale. Each of them gets one
  // below.
  const sold = [...listingsIn(state).values()].filter(
    ({ id, status, sellerId }) => status === 'SOLD' && sellerId && !findCurrentSale(state, id),
  );
  // Takes the first such listing of each owner. An owner without one adds nothing, so the list may
  // hold two, one or none.
  const bought = [seller, dealer].flatMap((owner) => sold.find(({ sellerId }) => sellerId === owner) ?? []);
  bought.forEach((listing, index) => {
    addRetailSale(state, listing, buyer, index === 0 ? 21 : 1.5, index === 0 ? 18 : undefined);
  });
  // The first purchase is the one that was collected, 18 days ago. Its delivery request dates from
  // 20.5 days ago, between sale and collection.
  const [collectedListing] = bought;
  if (collectedListing) {
    const deliveryAddress = { street: '12 Cold Bath Road', city: 'Harrogate', postcode: 'HG2 0NA' };
    // Comes before the request is built, so that `newDeliveryRequest` receives a listing that
    // offers delivery.
    Object.assign(collectedListing, {
      deliveryAvailable: true,
      deliveryMaxMiles: 250,
      deliveryPricePerMile: 1.1,
    });
    deliveryRequestsIn(state).push(
      newDeliveryRequest(collectedListing, {
        buyerId: buyer,
        deliveryAddress,
        status: 'COMPLETED',
        createdAt: daysAgo(20.5),
      }),
    );
  }
  for (const listing of sold.filter((one) => !bought.includes(one))) {
    const agreedAt = addHoursUntilNow(listing.createdAt, 24 * random.integer(3, 20));
    // A price that rounds to 0 becomes 1,000, so that the sale has an amount.
    const price = roundToFifty(listing.price * 0.97) || 1000;
    recordSale(state, listing, { channel: 'DIRECT', buyerId: null, price, agreedAt });
  }

  // Spreads the sales evenly, with one in each slot of `HISTORY_DAYS / count` days. With 58 sales
  // a slot is about 7.2 days, so the first sale falls 2 to 8.5 days ago. `values` comes last, so a
  // given channel replaces the drawn one.
  const addPastSales = (count: number, values: Partial<PastSale>, auctions = 0.22) => {
    for (let index = 0; index < count; index += 1) {
      const soldAt = daysAgo(2 + ((index + random.integer(0, 90) / 100) * HISTORY_DAYS) / count);
      const retail = random.chance(0.45) ? 'RETAIL_OFFER' : 'DIRECT';
      addPastSale(context, { soldAt, channel: random.chance(auctions) ? 'AUCTION' : retail, ...values });
    }
  };
  addPastSales(58, { sellerId: dealer });
  addPastSales(1, { sellerId: seller, channel: 'AUCTION' });
  addPastSales(3, { sellerId: seller, channel: 'DIRECT' });
  // For this buyer about four in five purchases come from auctions.
  addPastSales(103, { buyerId: rival }, 0.8);
  // The functions above append at the end, so both lists are sorted in place once everything is
  // added, newest first.
  deliveryRequestsIn(state).sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  offersIn(state).sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
