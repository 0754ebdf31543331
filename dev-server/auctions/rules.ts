import { toPence } from '../kit/amounts';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

export const AUCTION_RUNS_MS = 24 * HOUR_MS;
/** A bid this close to the end moves the end by as much. */
export const LATE_BID_MS = 3 * MINUTE_MS;
export const BID_CANCEL_MS = 24 * HOUR_MS;
export const BUY_IT_NOW_ANSWER_MS = 24 * HOUR_MS;
/** How long a highest bid below the reserve stands as an offer. */
export const PROVISIONAL_MS = 72 * HOUR_MS;
export const BUYER_FEE_MS = 72 * HOUR_MS;
export const BUYER_FEE = 125;

const OPENING_BID_SHARE = 0.7;
const FIRST_OFFER_SHARE = 0.7;

export const openingBid = (marketValue: number) => toPence(marketValue * OPENING_BID_SHARE);

type Prices = { startingBid: number; reservePrice: number; minIncrement: number };

/** The least that the next bid must offer. */
export function minimumBid({ startingBid, reservePrice, minIncrement }: Prices, highest?: number): number {
  return highest === undefined
    ? toPence(Math.min(startingBid, reservePrice) * FIRST_OFFER_SHARE)
    : toPence(highest + minIncrement);
}

export const asPounds = (amount: number) =>
  `£${amount.toLocaleString('en-GB', { maximumFractionDigits: 2 })}`;
