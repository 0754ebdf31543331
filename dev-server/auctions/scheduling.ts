/*
 * Turns a seller's terms into a stored auction. `scheduleAuction` has `validateTerms` check them
 * before it changes anything, so refused terms leave the state as it was.
 * `scheduleApprovedAuction` later sets both times of an auction again from the clock. Both get
 * them from `toAuctionTimes`, so the end stays `AUCTION_DURATION_MS` after the start.
 */
import { randomUUID } from 'node:crypto';
import { formatPounds } from '../kit/formatPounds';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { iso } from '../kit/time';
import { nullable, number, optional, text, type ValidValues } from '../kit/validation';
import type { Listing } from '../listings/records';
import { declineProvisionalOffer, provisionalOffer } from './decisions';
import { type Auction, auctionOf, auctionsIn, newAuction } from './records';
import { AUCTION_DURATION_MS, openingBid } from './rules';

const amount = number({ min: 1 });

export const auctionTermFields = {
  startTime: text({ min: 10, max: 40 }),
  reservePrice: amount,
  startingBid: amount,
  minIncrement: amount,
  buyItNowPrice: optional(nullable(amount)),
};

const toAuctionTimes = (start: number) => ({
  startTime: iso(start),
  endTime: iso(start + AUCTION_DURATION_MS),
});

type Terms = ValidValues<typeof auctionTermFields>;

export function validateTerms({ price }: Listing, { buyItNowPrice = null, ...terms }: Terms) {
  const start = Date.parse(terms.startTime);
  const highestStart = openingBid(price);
  // The field rules only limit the length of the text, so one that isn't a date gets this far and
  // parses to NaN.
  if (Number.isNaN(start)) throwHttpError(400, 'Choose a valid auction start time.');
  if (highestStart <= 0) {
    throwHttpError(409, 'This vehicle needs a valid Estimated Market Value before it can be auctioned.');
  }
  if (terms.startingBid > highestStart) {
    throwHttpError(400, `The starting bid can be at most ${formatPounds(highestStart)}.`);
  }
  // With a reserve of 9000, a price of 9000 passes and 8999 is refused. Null means that there is
  // no such price.
  if (buyItNowPrice && buyItNowPrice < terms.reservePrice) {
    throwHttpError(400, 'The Buy It Now price must be equal to or higher than the reserve price.');
  }
  // The times come after `terms`, so that the `iso` form replaces the start time as it was typed.
  return { ...terms, ...toAuctionTimes(start), buyItNowPrice };
}

/** If an auction is already scheduled, its terms are replaced. */
export function scheduleAuction(
  state: ServerState,
  listing: Listing,
  terms: Terms,
  latestAuction = auctionOf(state, listing.id),
): Auction {
  const validTerms = validateTerms(listing, terms);
  // Changes the stored object itself, so its id stays the same and no second auction is added.
  if (latestAuction?.status === 'SCHEDULED') return Object.assign(latestAuction, validTerms);
  // If the seller could still accept a bid from an earlier auction, decline that bid.
  for (const one of [latestAuction, auctionOf(state, listing.linkedListingId ?? '')]) {
    // Covers the linked listing too, as the open offer may come from its auction.
    if (one && provisionalOffer(state, one)) declineProvisionalOffer(state, one);
  }
  const auction = newAuction({ ...validTerms, id: randomUUID(), listingId: listing.id });
  auctionsIn(state).set(auction.id, auction);
  return auction;
}

/** The auction starts now, or at its planned time if that is later. */
export const scheduleApprovedAuction = (auction: Auction) =>
  Object.assign(auction, toAuctionTimes(Math.max(Date.now(), Date.parse(auction.startTime))));
