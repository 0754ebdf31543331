import { randomUUID } from 'node:crypto';
import { number, optional, orNull, text, type Values } from '../kit/fields';
import { refuse } from '../kit/refusals';
import { iso } from '../kit/time';
import type { World } from '../kit/world';
import type { Listing } from '../listings/records';
import { declineOffer, provisionalOffer } from './decisions';
import { type Auction, auctionOf, auctionsIn, newAuction } from './records';
import { AUCTION_RUNS_MS, asPounds, openingBid } from './rules';

const amount = number({ min: 1 });

/** What a seller settles before an auction. */
export const auctionTerms = {
  startTime: text({ min: 10, max: 40 }),
  reservePrice: amount,
  startingBid: amount,
  minIncrement: amount,
  buyItNowPrice: optional(orNull(amount)),
};

const from = (start: number) => ({ startTime: iso(start), endTime: iso(start + AUCTION_RUNS_MS) });

type Terms = Values<typeof auctionTerms>;

/** The terms as the auction will have them, if they keep the price rules. */
export function agreeTerms({ price }: Listing, { buyItNowPrice = null, ...terms }: Terms) {
  const start = Date.parse(terms.startTime);
  const highestStart = openingBid(price);
  if (Number.isNaN(start)) refuse(400, 'Choose a valid auction start time.');
  if (highestStart <= 0) {
    refuse(409, 'This vehicle needs a valid Estimated Market Value before it can be auctioned.');
  }
  if (terms.startingBid > highestStart) {
    refuse(400, `The starting bid can be at most ${asPounds(highestStart)}.`);
  }
  if (buyItNowPrice && buyItNowPrice < terms.reservePrice) {
    refuse(400, 'The Buy It Now price must be equal to or higher than the reserve price.');
  }
  return { ...terms, ...from(start), buyItNowPrice };
}

/** Plans the auction of a vehicle that awaits its review. A second attempt changes the plan of the first. */
export function planAuction(
  world: World,
  listing: Listing,
  terms: Terms,
  last = auctionOf(world, listing.id),
): Auction {
  const agreed = agreeTerms(listing, terms);
  if (last?.status === 'SCHEDULED') return Object.assign(last, agreed);
  // Whose bid stood as an offer until now is told that the seller would rather try again.
  for (const one of [last, auctionOf(world, listing.linkedListingId ?? '')]) {
    if (one && provisionalOffer(world, one)) declineOffer(world, one);
  }
  const auction = newAuction({ ...agreed, id: randomUUID(), listingId: listing.id });
  auctionsIn(world).set(auction.id, auction);
  return auction;
}

/** Its 24 hours begin with the approval, or with the planned start if that comes later. */
export const letBegin = (auction: Auction) =>
  Object.assign(auction, from(Math.max(Date.now(), Date.parse(auction.startTime))));
