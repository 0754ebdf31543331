const AUCTION_OPENING_BID_RATIO = 0.7;
const AUCTION_RESERVE_GUIDE_LOW_RATIO = 0.9;
const AUCTION_RESERVE_GUIDE_HIGH_RATIO = 1;
const AUCTION_FIRST_OFFER_RATIO = 0.7;

const isPositive = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

const applyRatio = (value: number, ratio: number) => Math.round(value * ratio * 100) / 100;

export const getAuctionOpeningBid = (marketValue: number): number =>
  isPositive(marketValue) ? applyRatio(marketValue, AUCTION_OPENING_BID_RATIO) : 0;

export const getAuctionReserveGuide = (marketValue: number): { low: number; high: number } =>
  isPositive(marketValue)
    ? {
        low: applyRatio(marketValue, AUCTION_RESERVE_GUIDE_LOW_RATIO),
        high: applyRatio(marketValue, AUCTION_RESERVE_GUIDE_HIGH_RATIO),
      }
    : { low: 0, high: 0 };

/** Returns the risk that the reserve deters bidders. `null` if there is none, or if a price is missing. */
export function getReserveRisk(reserve: number | null, marketValue: number): 'some' | 'high' | null {
  if (reserve === null || marketValue <= 0 || reserve <= getAuctionReserveGuide(marketValue).high)
    return null;
  return reserve >= marketValue ? 'high' : 'some';
}

/** Returns the lowest first bid, or 0 if a price is missing or invalid. */
export const getAuctionFirstOfferFloor = (startingBid: number, reservePrice: number): number =>
  isPositive(startingBid) && isPositive(reservePrice)
    ? applyRatio(Math.min(startingBid, reservePrice), AUCTION_FIRST_OFFER_RATIO)
    : 0;

interface MinimumBidOptions {
  startingBid: number;
  reservePrice: number;
  minIncrement: number;
  highestActiveBid?: number | null;
}

/** Returns the lowest next bid, or 0 if an amount that it depends on is invalid. */
export function getMinimumAuctionBid(options: MinimumBidOptions): number {
  const { startingBid, reservePrice, minIncrement, highestActiveBid } = options;
  if (highestActiveBid == null) return getAuctionFirstOfferFloor(startingBid, reservePrice);
  if (!isPositive(highestActiveBid) || !isPositive(minIncrement)) return 0;
  return Math.round((highestActiveBid + minIncrement) * 100) / 100;
}
