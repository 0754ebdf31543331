/*
 * Fills the state with a first set of sample offers on classified listings that have a price. It
 * combines offers received by the sample seller and dealer, accepted offers for listings already
 * marked OFFER_ACCEPTED, and the sample buyer's own offers in several statuses. The accounts,
 * sample traders and listings must be in the state before this runs, since offers are derived from
 * them.
 */
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { createSeededRandom } from '../kit/random';
import { roundToFifty } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { type Listing, listingsIn } from '../listings/records';
import { newOffer, type Offer, offersIn } from './records';

const notes = [
  'I could collect on Saturday with cash or a bank transfer, whichever suits you.',
  'Would you take this, given the two front tyres it will need?',
  null,
  'We have sold ours already, so there is no chain to wait for.',
];

export function seedOffers(state: ServerState): void {
  // The fixed seed makes each run draw the same sequence. Adding or moving a draw changes the
  // values drawn after it.
  const random = createSeededRandom(5);
  const [buyer, seller, dealer] = (
    ['buyer@velostra.test', 'seller@velostra.test', 'dealer@velostra.test'] as const
  ).map((email) => accountByEmail(state, email).id);
  const retail = [...listingsIn(state).values()].filter(
    ({ type, price }) => type === 'CLASSIFIED' && price > 0,
  );
  const pickBuyerId = () => random.pick(tradersIn(state).people).id;

  const createSampleOffer = (
    { id: listingId, price }: Listing,
    buyerId = pickBuyerId(),
    values: Partial<Offer> = {},
  ) => {
    // Between 88% and 95% of the price: at 10,000 and a draw of 90, the offer is 9,000.
    const amount = roundToFifty((price * random.integer(88, 95)) / 100);
    // The draw is in hours and daysAgo takes days, so 36 becomes 1.5 days.
    const createdAt = daysAgo(random.integer(2, 60) / 24);
    const isAccepted = values.status === 'ACCEPTED';
    // Any counter implies that the seller has countered once, even when the buyer countered last.
    // Otherwise this is undefined, and spreading it adds nothing.
    const countered = values.lastCounteredBy && {
      status: 'COUNTERED' as const,
      sellerCounterAmount: roundToFifty(price * 0.97),
      counterAttemptsSeller: 1,
      counterExpiresAt: daysAhead(1.4),
    };
    // The given values are spread last, so they override the defaults and the derived counter
    // fields.
    return newOffer({
      id: random.id(),
      listingId,
      buyerId,
      amount,
      createdAt,
      message: random.pick(notes),
      ...countered,
      ...(isAccepted && { finalAmount: amount }),
      ...values,
    });
  };

  const getActiveListings = (owner: string | undefined) =>
    retail.filter(({ sellerId, status }) => sellerId === owner && status === 'ACTIVE');
  // Leave out vehicles that are also at auction: while dealers are bidding, offers can't be accepted.
  const [counteredListing, ...otherListings] = getActiveListings(dealer)
    .filter(({ linkedListingId }) => !linkedListingId)
    .slice(0, 4);
  // The buyer's counter of 95% stays below the seller's 97%, as the respond route requires: 9,500
  // against 9,700 for a price of 10,000.
  const received = [
    ...getActiveListings(seller).map((listing) => createSampleOffer(listing)),
    ...otherListings.map((listing) => createSampleOffer(listing)),
    ...(counteredListing
      ? [
          createSampleOffer(counteredListing, pickBuyerId(), {
            lastCounteredBy: 'BUYER',
            buyerCounterAmount: roundToFifty(counteredListing.price * 0.95),
            counterAttemptsBuyer: 1,
          }),
        ]
      : []),
  ];
  // Passing undefined as the buyer triggers the parameter's default, a random sample trader.
  const agreed = retail
    .filter(({ status }) => status === 'OFFER_ACCEPTED')
    .map((listing) =>
      createSampleOffer(listing, listing.sellerId === seller ? buyer : undefined, { status: 'ACCEPTED' }),
    );

  const stateValues: Partial<Offer>[] = [
    { status: 'PENDING' },
    { lastCounteredBy: 'SELLER' },
    { lastCounteredBy: 'SELLER' },
    { status: 'REJECTED' },
    { status: 'WITHDRAWN' },
  ];
  const otherSellersListings = retail.filter(
    ({ sellerId, status }) => sellerId && sellerId !== seller && sellerId !== dealer && status === 'ACTIVE',
  );
  // Listings and states are paired by position, so each picked listing shows one state.
  const made = random
    .pickSome(otherSellersListings, stateValues.length)
    .map((listing, index) => createSampleOffer(listing, buyer, stateValues[index]));

  const all = [...received, ...agreed, ...made];
  offersIn(state).push(...all.sort((a, b) => b.createdAt.localeCompare(a.createdAt)));
}
