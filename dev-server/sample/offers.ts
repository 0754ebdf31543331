/*
 * Makes sample offers in both directions: those that the private seller has received and those
 * that the buyer has made to others. Both start from the classified listings in the world, so
 * accounts and listings must be there first. The offers are returned and not stored here, and the
 * fixed seed repeats the draws as long as the listings stay the same.
 */
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { accountByEmail } from '../records/accounts';
import { listingsIn } from '../records/listings';
import type { Offer } from '../records/offers';
import { randomFrom } from './random';
import { tradersIn } from './traders';

const notes = [
  'I could collect on Saturday with cash or a bank transfer, whichever suits you.',
  'Would you take this, given the two front tyres it will need?',
  null,
  'We have sold ours already, so there is no chain to wait for.',
];

/** Buyers' offers for the private seller's cars, and the buyer's own offers elsewhere. */
export function sampleOffers(world: World): Offer[] {
  const random = randomFrom(5);
  const buyer = accountByEmail(world, 'buyer@velostra.test').id;
  const seller = accountByEmail(world, 'seller@velostra.test').id;
  const { people } = tradersIn(world);
  const retail = [...listingsIn(world).values()].filter(({ type }) => type === 'CLASSIFIED');
  const make = (listingId: string, price: number, given: Pick<Offer, 'buyerId' | 'status'>): Offer => {
    // Takes the percentage and rounds to 50 in one step: 10,000 at 90 percent is 900,000 / 5000 =
    // 180, times 50 = 9,000.
    const amount = Math.round((price * random.whole(88, 95)) / 5000) * 50;
    // A counter-offer asks 97 percent of the price, above the 95 percent that an offer reaches at
    // most. For 10,000 that is 9,700.
    const isCountered = given.status === 'COUNTERED';
    // Whole hours turned into days, so an offer is between 2 hours and two and a half days old.
    const createdAt = daysAgo(random.whole(2, 60) / 24);
    return {
      id: random.id(),
      listingId,
      amount,
      finalAmount: given.status === 'ACCEPTED' ? amount : null,
      sellerCounterAmount: isCountered ? Math.round((price * 0.97) / 50) * 50 : null,
      lastCounteredBy: isCountered ? 'SELLER' : null,
      message: random.pick(notes),
      createdAt,
      updatedAt: createdAt,
      ...given,
    };
  };

  const sellersCars = retail.filter(({ sellerId }) => sellerId === seller);
  const received = sellersCars.flatMap(({ id, price, status }) => {
    // A listing with an accepted offer needs that offer to exist, and it comes from the sample
    // buyer.
    if (status === 'OFFER_ACCEPTED') return [make(id, price, { buyerId: buyer, status: 'ACCEPTED' })];
    if (status !== 'ACTIVE') return [];
    return [make(id, price, { buyerId: random.pick(people).id, status: 'PENDING' })];
  });
  const elsewhere = retail.filter(({ sellerId, status }) => sellerId !== seller && status === 'ACTIVE');
  // The first offer still waits for an answer; the others have been countered by their sellers.
  const made = random
    .some(elsewhere, 3)
    .map(({ id, price }, index) =>
      make(id, price, { buyerId: buyer, status: index === 0 ? 'PENDING' : 'COUNTERED' }),
    );
  return [...received, ...made];
}
