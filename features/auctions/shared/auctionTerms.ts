/*
 * Defines the terms of a new auction as they are typed, checks them and turns them into a request.
 * A rule returns null for a valid value, or else the message to show. The rules have to run first,
 * since `toNewAuction` replaces what it can't read with a fallback and reports nothing. Rules and
 * request both take the opening bid from `getAuctionOpeningBid`, so they can't disagree about it.
 */
import { formatPounds, parseAmount } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import type { NewAuction } from '@/data/listings/listingsApi';

const MINUTE = 60_000;
const DEFAULT_INCREMENT = 100;

/** Amounts are stored as typed. */
export interface AuctionTerms {
  startTime: Date | null;
  reservePrice: string;
  startingBid: string;
  minIncrement: string;
  buyItNowPrice: string;
}

/**
 * Starting five minutes ahead leaves four minutes to fill in the form before the default breaks
 * the one-minute rule below.
 */
export const getDefaultAuctionTerms = (now = serverNow()): AuctionTerms => ({
  startTime: new Date(now + 5 * MINUTE),
  reservePrice: '',
  startingBid: '',
  minIncrement: String(DEFAULT_INCREMENT),
  buyItNowPrice: '',
});

export interface AuctionTermsOptions {
  /** The asking price or market value, or 0 if it's unknown. */
  askingPrice: number;
  /** Whether the seller chooses the starting bid. Otherwise, it is 70% of `askingPrice`. */
  hasCustomStartingBid: boolean;
}

type Terms = Pick<AuctionTerms, 'reservePrice'>;

const isPrice = (input: string) => (parseAmount(input) ?? 0) > 0;
const BELOW_RESERVE = 'Buy It Now price must be equal to or higher than the reserve price.';

const reserveError = (input: string) => (isPrice(input) ? null : 'Enter a valid reserve price.');
const marketValueError = (askingPrice: number) =>
  getAuctionOpeningBid(askingPrice) > 0
    ? null
    : 'This vehicle needs a valid Estimated Market Value before it can be auctioned.';

function startingBidError(input: string, { reservePrice }: Terms, askingPrice: number): string | null {
  const bid = parseAmount(input) ?? 0;
  if (bid <= 0) return 'Enter a valid starting bid.';
  // If the reserve can't be read, the bid is compared with itself and passes, so only the
  // reserve's own rule complains. A bid equal to the reserve is valid.
  if (bid > (parseAmount(reservePrice) ?? bid)) return 'Starting bid must be ≤ reserve price.';
  // An unknown asking price gives 0, which means no maximum. For £11,050 it is £7,735: a bid of
  // 7735 passes, and 7736 doesn't.
  const max = getAuctionOpeningBid(askingPrice);
  return max > 0 && bid > max
    ? `Starting bid must be at least 30% below the asking price of ${formatPounds(askingPrice, 'asGiven')} (max ${formatPounds(max, 'asGiven')}).`
    : null;
}

export const getAuctionTermsRules = ({ askingPrice, hasCustomStartingBid }: AuctionTermsOptions) => ({
  startTime: (start: Date | null) =>
    start && start.getTime() >= serverNow() + MINUTE
      ? null
      : 'Start time must be at least 1 minute in the future.',
  reservePrice: reserveError,
  startingBid: (input: string, terms: Terms) =>
    hasCustomStartingBid ? startingBidError(input, terms, askingPrice) : marketValueError(askingPrice),
  // A blank increment is valid, as `toNewAuction` then sends the default.
  minIncrement: (input: string) =>
    input.trim() && parseAmount(input) === null ? 'Enter a valid minimum increment.' : null,
  buyItNowPrice(input: string, { reservePrice }: Terms) {
    const price = parseAmount(input);
    // With a custom starting bid, 0 means no Buy It Now price, like a blank field. Otherwise, 0
    // goes on to the error below.
    if (!input.trim() || (hasCustomStartingBid && price === 0)) return null;
    if (!price) return 'Enter a valid Buy It Now price above £0, or leave it blank.';
    return price < (parseAmount(reservePrice) ?? 0) ? BELOW_RESERVE : null;
  },
});

/** Call this only with valid terms. */
export function toNewAuction(
  terms: AuctionTerms,
  { askingPrice, hasCustomStartingBid }: AuctionTermsOptions,
): NewAuction {
  // Null or 0 leaves the key out of the request, as spreading either adds nothing. The increment
  // uses `||` instead of `??`, so that 0 becomes 100 as well.
  const buyItNowPrice = parseAmount(terms.buyItNowPrice);
  return {
    startTime: (terms.startTime ?? new Date()).toISOString(),
    reservePrice: parseAmount(terms.reservePrice) ?? 0,
    startingBid: hasCustomStartingBid
      ? (parseAmount(terms.startingBid) ?? 0)
      : getAuctionOpeningBid(askingPrice),
    minIncrement: parseAmount(terms.minIncrement) || DEFAULT_INCREMENT,
    ...(buyItNowPrice && { buyItNowPrice }),
  };
}

/** The validation rules of `EditTerms`. */
export const getPlannedAuctionRules = (askingPrice: number, buyItNowPrice: number | null) => ({
  // The order decides which message is shown: an unreadable reserve first, then a missing market
  // value, then the comparison. With Buy It Now at 11,500, a reserve of 12,000 fails and 11,500
  // passes.
  reservePrice(input: string) {
    const error = reserveError(input) ?? marketValueError(askingPrice);
    return error ?? (buyItNowPrice && (parseAmount(input) ?? 0) > buyItNowPrice ? BELOW_RESERVE : null);
  },
  // Unlike in a new auction, a blank increment or 0 is an error here.
  minIncrement: (input: string) => (isPrice(input) ? null : 'Enter a valid minimum increment.'),
});
