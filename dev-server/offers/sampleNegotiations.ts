/*
 * Turns a fixed table of negotiations into offers and adds them to those already in the state.
 * Rows with a named seller use that seller's stock by index, and the others each take a listing
 * that has no offers yet. Run it after the accounts, traders, listings and first sample offers
 * exist: it avoids listings that already have offers, and its last step reassigns an accepted
 * offer, which no row here creates.
 */
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { createSeededRandom } from '../kit/random';
import { roundToFifty } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { type Listing, listingsIn } from '../listings/records';
import { newOffer, type Offer, offersIn, type Side } from './records';

type SampleUser = 'buyer' | 'seller' | 'dealer';

type Row = {
  /** Without `seller` or `buyer`, another sample trader takes that side. */
  seller?: SampleUser;
  buyer?: SampleUser;
  /**
   * Position in the named seller's active stock, 0 by default. It has no effect without `seller`.
   * Rows that share an index put several offers on one vehicle.
   */
  carIndex?: number;
  lastCounteredBy?: Side;
  /**
   * How many counters each side has made, not amounts. getOfferValues derives the prices from
   * these counts.
   */
  counters?: [seller: number, buyer: number];
  /**
   * Time until the counter expires. A negative number puts the expiry in the past, as for the
   * cancelled row.
   */
  hoursLeft?: number;
  /**
   * Overrides the status that otherwise follows from `lastCounteredBy`.
   */
  status?: Offer['status'];
};

const rows: Row[] = [
  { seller: 'seller', carIndex: 0, lastCounteredBy: 'BUYER', counters: [1, 1], hoursLeft: 37 },
  { seller: 'seller', carIndex: 0 },
  { seller: 'seller', carIndex: 1, lastCounteredBy: 'SELLER', counters: [1, 0], hoursLeft: 30 },
  { seller: 'seller', carIndex: 2, lastCounteredBy: 'BUYER', counters: [5, 4], hoursLeft: 20 },
  { seller: 'dealer', carIndex: 5, lastCounteredBy: 'SELLER', counters: [2, 1], hoursLeft: 40 },
  { seller: 'dealer', carIndex: 6, lastCounteredBy: 'BUYER', counters: [5, 5], hoursLeft: 11 },
  { seller: 'dealer', carIndex: 7, status: 'REJECTED' },
  { buyer: 'dealer' },
  { buyer: 'dealer', lastCounteredBy: 'SELLER', counters: [1, 0], hoursLeft: 47.5 },
  { buyer: 'dealer', lastCounteredBy: 'SELLER', counters: [2, 1], hoursLeft: 0.67 },
  { buyer: 'dealer', lastCounteredBy: 'SELLER', counters: [5, 5], hoursLeft: 22 },
  { buyer: 'dealer', lastCounteredBy: 'BUYER', counters: [1, 1], hoursLeft: 44 },
  { buyer: 'dealer', status: 'REJECTED' },
  { buyer: 'dealer', status: 'WITHDRAWN' },
  { buyer: 'dealer', lastCounteredBy: 'SELLER', counters: [1, 0], status: 'CANCELLED', hoursLeft: -30 },
  { buyer: 'buyer', lastCounteredBy: 'BUYER', counters: [1, 1], hoursLeft: 29 },
  { buyer: 'buyer', lastCounteredBy: 'SELLER', counters: [5, 5], hoursLeft: 16 },
];

/**
 * Each counter moves the two sides closer. For a price of 10,000 and counters [2, 1], before
 * rounding, the seller asks 9,740 and the buyer offers 8,700. At [5, 5] these are 9,500 and 9,100,
 * so five counters each never make the prices cross. A side with no counters gets null.
 */
function getOfferValues(
  { price }: Listing,
  { lastCounteredBy, counters: [seller, buyer] = [0, 0], hoursLeft, status }: Row,
) {
  return {
    amount: roundToFifty(price * 0.84),
    status: status ?? (lastCounteredBy ? 'COUNTERED' : 'PENDING'),
    sellerCounterAmount: seller ? roundToFifty(price * (0.99 - seller * 0.008)) : null,
    buyerCounterAmount: buyer ? roundToFifty(price * (0.86 + buyer * 0.01)) : null,
    counterAttemptsSeller: seller,
    counterAttemptsBuyer: buyer,
    lastCounteredBy: lastCounteredBy ?? null,
    counterExpiresAt: hoursLeft === undefined ? null : daysAhead(hoursLeft / 24),
  };
}

/** Adds offers at more stages, with up to five counter-offers from each side. */
export function seedNegotiations(state: ServerState): void {
  const random = createSeededRandom(61);
  const { people, dealers } = tradersIn(state);
  const idOf = (user: SampleUser) => accountByEmail(state, `${user}@velostra.test`).id;
  const offers = offersIn(state);
  const stock = [...listingsIn(state).values()].filter(
    ({ type, status, price }) => type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0,
  );
  const traders = new Set([...people, ...dealers].map(({ id }) => id));
  // Collected once, before the loop adds offers. Each row without a seller pops its own listing,
  // so no two of those rows share one.
  const otherListings = stock.filter(
    ({ id, sellerId }) => traders.has(sellerId) && !offers.some(({ listingId }) => listingId === id),
  );

  for (const row of rows) {
    const { seller, buyer, carIndex = 0 } = row;
    const listing = seller
      ? stock.filter(({ sellerId }) => sellerId === idOf(seller))[carIndex]
      : otherListings.pop();
    // Skips the row when the seller has too few vehicles for the index, or when no unused listing
    // is left.
    if (!listing) continue;
    const createdAt = daysAgo(random.integer(30, 140) / 24);
    // A buyer can't have two open offers for one vehicle.
    const hasOffered = (id: string) =>
      offers.some(({ listingId, buyerId }) => listingId === listing.id && buyerId === id);
    // An offer is created at least 30 hours ago and changed at most 28 hours ago, so the update is
    // always the later time. A row that is still pending was never changed and repeats its
    // creation time. Random buyers are drawn from people without an offer on this listing,
    // including offers added by earlier rows.
    offers.push(
      newOffer({
        id: random.id(),
        listingId: listing.id,
        buyerId: buyer ? idOf(buyer) : random.pick(people.filter(({ id }) => !hasOffered(id))).id,
        createdAt,
        updatedAt: row.lastCounteredBy || row.status ? daysAgo(random.integer(1, 28) / 24) : createdAt,
        ...getOfferValues(listing, row),
      }),
    );
  }

  // Assign one of the accepted offers to the sample dealership.
  const promised = offers.find(
    ({ status, listingId }) =>
      status === 'ACCEPTED' && traders.has(listingsIn(state).get(listingId)?.sellerId ?? ''),
  );
  if (promised) promised.buyerId = idOf('dealer');
  // Sorts the state's own array in place, because the new offers were added at the end regardless
  // of age.
  offers.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
