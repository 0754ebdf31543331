import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { createSeededRandom } from '../kit/random';
import { roundToFifty } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { type Listing, listingsIn } from '../listings/records';
import { newOffer, type Offer, offersIn, type Side } from './records';

type Who = 'buyer' | 'seller' | 'dealer';

type Row = {
  /** Left out for somebody else. */
  seller?: Who;
  buyer?: Who;
  /** Which of the seller's cars. */
  car?: number;
  /** Who has named the price on the table, and how often seller and buyer have countered so far. */
  last?: Side;
  counters?: [seller: number, buyer: number];
  hoursLeft?: number;
  status?: Offer['status'];
};

const rows: Row[] = [
  { seller: 'seller', car: 0, last: 'BUYER', counters: [1, 1], hoursLeft: 37 },
  { seller: 'seller', car: 0 },
  { seller: 'seller', car: 1, last: 'SELLER', counters: [1, 0], hoursLeft: 30 },
  { seller: 'seller', car: 2, last: 'BUYER', counters: [5, 4], hoursLeft: 20 },
  { seller: 'dealer', car: 5, last: 'SELLER', counters: [2, 1], hoursLeft: 40 },
  { seller: 'dealer', car: 6, last: 'BUYER', counters: [5, 5], hoursLeft: 11 },
  { seller: 'dealer', car: 7, status: 'REJECTED' },
  { buyer: 'dealer' },
  { buyer: 'dealer', last: 'SELLER', counters: [1, 0], hoursLeft: 47.5 },
  { buyer: 'dealer', last: 'SELLER', counters: [2, 1], hoursLeft: 0.67 },
  { buyer: 'dealer', last: 'SELLER', counters: [5, 5], hoursLeft: 22 },
  { buyer: 'dealer', last: 'BUYER', counters: [1, 1], hoursLeft: 44 },
  { buyer: 'dealer', status: 'REJECTED' },
  { buyer: 'dealer', status: 'WITHDRAWN' },
  { buyer: 'dealer', last: 'SELLER', counters: [1, 0], status: 'CANCELLED', hoursLeft: -30 },
  { buyer: 'buyer', last: 'BUYER', counters: [1, 1], hoursLeft: 29 },
  { buyer: 'buyer', last: 'SELLER', counters: [5, 5], hoursLeft: 16 },
];

/** Both sides come towards each other, a little at each step. */
function termsOf({ price }: Listing, { last, counters: [seller, buyer] = [0, 0], hoursLeft, status }: Row) {
  return {
    amount: roundToFifty(price * 0.84),
    status: status ?? (last ? 'COUNTERED' : 'PENDING'),
    sellerCounterAmount: seller ? roundToFifty(price * (0.99 - seller * 0.008)) : null,
    buyerCounterAmount: buyer ? roundToFifty(price * (0.86 + buyer * 0.01)) : null,
    counterAttemptsSeller: seller,
    counterAttemptsBuyer: buyer,
    lastCounteredBy: last ?? null,
    counterExpiresAt: hoursLeft === undefined ? null : daysAhead(hoursLeft / 24),
  };
}

/** Negotiations that have come further, so that the pages of both sides show every state. */
export function seedNegotiations(state: ServerState): void {
  const random = createSeededRandom(61);
  const { people, dealers } = tradersIn(state);
  const idOf = (who: Who) => accountByEmail(state, `${who}@velostra.test`).id;
  const offers = offersIn(state);
  const stock = [...listingsIn(state).values()].filter(
    ({ type, status, price }) => type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0,
  );
  const traders = new Set([...people, ...dealers].map(({ id }) => id));
  const elsewhere = stock.filter(
    ({ id, sellerId }) => traders.has(sellerId) && !offers.some(({ listingId }) => listingId === id),
  );

  for (const row of rows) {
    const { seller, buyer, car = 0 } = row;
    const listing = seller ? stock.filter(({ sellerId }) => sellerId === idOf(seller))[car] : elsewhere.pop();
    if (!listing) continue;
    const createdAt = daysAgo(random.whole(30, 140) / 24);
    // Nobody has two offers for one vehicle.
    const hasOffered = (id: string) =>
      offers.some(({ listingId, buyerId }) => listingId === listing.id && buyerId === id);
    offers.push(
      newOffer({
        id: random.id(),
        listingId: listing.id,
        buyerId: buyer ? idOf(buyer) : random.pick(people.filter(({ id }) => !hasOffered(id))).id,
        createdAt,
        updatedAt: row.last || row.status ? daysAgo(random.whole(1, 28) / 24) : createdAt,
        ...termsOf(listing, row),
      }),
    );
  }

  // One of the cars that are promised already is promised to the dealership.
  const promised = offers.find(
    ({ status, listingId }) =>
      status === 'ACCEPTED' && traders.has(listingsIn(state).get(listingId)?.sellerId ?? ''),
  );
  if (promised) promised.buyerId = idOf('dealer');
  offers.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}
