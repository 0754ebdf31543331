import { formatPounds, readAmount } from '@/core/formats';
import { serverNow } from '@/core/requests/serverClock';
import { getAuctionOpeningBid } from '@/data/auctions/auctionPriceRules';
import type { AuctionSchedule } from '@/data/listings/listingsApi';

const MINUTE = 60_000;
const USUAL_INCREMENT = 100;

/** What a seller settles for an auction, as it stands in the form. */
export interface AuctionTerms {
  startTime: Date | null;
  reservePrice: string;
  startingBid: string;
  minIncrement: string;
  buyItNowPrice: string;
}

export const newAuctionTerms = (now = serverNow()): AuctionTerms => ({
  startTime: new Date(now + 5 * MINUTE),
  reservePrice: '',
  startingBid: '',
  minIncrement: String(USUAL_INCREMENT),
  buyItNowPrice: '',
});

export interface AuctionTermsOptions {
  /** What the vehicle is worth, or is on sale for; 0 where that isn't known. */
  askingPrice: number;
  /** The seller names the first bid, up to 70% of the asking price. Otherwise it is just that. */
  isBidTyped: boolean;
}

type Terms = Pick<AuctionTerms, 'reservePrice'>;

const isPrice = (typed: string) => (readAmount(typed) ?? 0) > 0;
const BELOW_RESERVE = 'Buy It Now price must be equal to or higher than the reserve price.';

const reserveFault = (typed: string) => (isPrice(typed) ? null : 'Enter a valid reserve price.');
const valueFault = (askingPrice: number) =>
  getAuctionOpeningBid(askingPrice) > 0
    ? null
    : 'This vehicle needs a valid Estimated Market Value before it can be auctioned.';

function startingBidFault(typed: string, { reservePrice }: Terms, askingPrice: number): string | null {
  const bid = readAmount(typed) ?? 0;
  if (bid <= 0) return 'Enter a valid starting bid.';
  if (bid > (readAmount(reservePrice) ?? bid)) return 'Starting bid must be ≤ reserve price.';
  const most = getAuctionOpeningBid(askingPrice);
  return most > 0 && bid > most
    ? `Starting bid must be at least 30% below the asking price of ${formatPounds(askingPrice, 'asGiven')} (max ${formatPounds(most, 'asGiven')}).`
    : null;
}

/** For `useForm`: what is wrong with each of the terms. */
export const auctionTermsRules = ({ askingPrice, isBidTyped }: AuctionTermsOptions) => ({
  startTime: (start: Date | null) =>
    start && start.getTime() >= serverNow() + MINUTE
      ? null
      : 'Start time must be at least 1 minute in the future.',
  reservePrice: reserveFault,
  startingBid: (typed: string, terms: Terms) =>
    isBidTyped ? startingBidFault(typed, terms, askingPrice) : valueFault(askingPrice),
  minIncrement: (typed: string) =>
    typed.trim() && readAmount(typed) === null ? 'Enter a valid minimum increment.' : null,
  buyItNowPrice(typed: string, { reservePrice }: Terms) {
    const price = readAmount(typed);
    if (!typed.trim() || (isBidTyped && price === 0)) return null;
    if (!price) return 'Enter a valid Buy It Now price above £0, or leave it blank.';
    return price < (readAmount(reservePrice) ?? 0) ? BELOW_RESERVE : null;
  },
});

/** The checked terms as the marketplace takes them. */
export function auctionScheduleOf(
  terms: AuctionTerms,
  { askingPrice, isBidTyped }: AuctionTermsOptions,
): AuctionSchedule {
  const buyItNowPrice = readAmount(terms.buyItNowPrice);
  return {
    startTime: (terms.startTime ?? new Date()).toISOString(),
    reservePrice: readAmount(terms.reservePrice) ?? 0,
    startingBid: isBidTyped ? (readAmount(terms.startingBid) ?? 0) : getAuctionOpeningBid(askingPrice),
    minIncrement: readAmount(terms.minIncrement) || USUAL_INCREMENT,
    ...(buyItNowPrice && { buyItNowPrice }),
  };
}

/** The same for the two terms of a planned auction that can still be changed. */
export const plannedAuctionRules = (askingPrice: number, buyItNowPrice: number | null) => ({
  reservePrice(typed: string) {
    const fault = reserveFault(typed) ?? valueFault(askingPrice);
    return fault ?? (buyItNowPrice && (readAmount(typed) ?? 0) > buyItNowPrice ? BELOW_RESERVE : null);
  },
  minIncrement: (typed: string) => (isPrice(typed) ? null : 'Enter a valid minimum increment.'),
});
