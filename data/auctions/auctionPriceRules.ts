const AUCTION_OPENING_BID_RATIO = 0.7;
const AUCTION_RESERVE_GUIDE_LOW_RATIO = 0.9;
const AUCTION_RESERVE_GUIDE_HIGH_RATIO = 1;
const AUCTION_FIRST_OFFER_RATIO = 0.7;

const isPositive = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

const applyRatio = (value: number, ratio: number) => Math.round(value * ratio * 100) / 100;

/** The opening bid suggested for a vehicle of this market value. */
export const getAuctionOpeningBid = (marketValue: number): number =>
  isPositive(marketValue) ? applyRatio(marketValue, AUCTION_OPENING_BID_RATIO) : 0;

export const getAuctionReserveGuide = (marketValue: number): { low: number; high: number } =>
  isPositive(marketValue)
    ? {
        low: applyRatio(marketValue, AUCTION_RESERVE_GUIDE_LOW_RATIO),
        high: applyRatio(marketValue, AUCTION_RESERVE_GUIDE_HIGH_RATIO),
      }
    : { low: 0, high: 0 };

/** Whether a reserve will keep bidders away: it may, or it nearly certainly will. */
export function getReserveRisk(reserve: number | null, marketValue: number): 'some' | 'high' | null {
  if (reserve === null || marketValue <= 0 || reserve <= getAuctionReserveGuide(marketValue).high)
    return null;
  return reserve >= marketValue ? 'high' : 'some';
}

/** The least that a first bid may offer. */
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

/** The least that the next bid may be; 0 where the auction's figures allow none. */
export function getMinimumAuctionBid(options: MinimumBidOptions): number {
  const { startingBid, reservePrice, minIncrement, highestActiveBid } = options;
  if (highestActiveBid == null) return getAuctionFirstOfferFloor(startingBid, reservePrice);
  if (!isPositive(highestActiveBid) || !isPositive(minIncrement)) return 0;
  return Math.round((highestActiveBid + minIncrement) * 100) / 100;
}
