import { roundToPence } from '../kit/rounding';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

export const AUCTION_DURATION_MS = 24 * HOUR_MS;
/** If a bid is placed in the last three minutes, the auction is extended by three minutes. */
export const LATE_BID_EXTENSION_MS = 3 * MINUTE_MS;
export const BID_CANCEL_MS = 24 * HOUR_MS;
export const BUY_IT_NOW_RESPONSE_MS = 24 * HOUR_MS;
/** How long after the auction the seller can still accept a highest bid below the reserve. */
export const PROVISIONAL_OFFER_MS = 72 * HOUR_MS;
export const BUYER_FEE_DUE_MS = 72 * HOUR_MS;
export const BUYER_FEE = 125;

const OPENING_BID_SHARE = 0.7;
const FIRST_OFFER_SHARE = 0.7;

export const openingBid = (marketValue: number) => roundToPence(marketValue * OPENING_BID_SHARE);

type Prices = { startingBid: number; reservePrice: number; minIncrement: number };

export function minimumBid({ startingBid, reservePrice, minIncrement }: Prices, highest?: number): number {
  return highest === undefined
    ? roundToPence(Math.min(startingBid, reservePrice) * FIRST_OFFER_SHARE)
    : roundToPence(highest + minIncrement);
}
