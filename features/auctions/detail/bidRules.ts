import { formatPounds } from '@/core/formats';
import { getAuctionDamage } from '@/data/listings/damageApi';
import { vehicleFingerprint } from '@/data/listings/vehicleFingerprint';
import type { AuctionFacts, AuctionSource } from './auctionRules';
import type { Viewer } from './useViewer';

/** What the console tells a viewer that they can do with the auction. */
export type ConsoleState =
  | 'cancelled'
  | 'ended'
  | 'scheduled'
  | 'awaitingResult'
  | 'seller'
  | 'signIn'
  | 'checkingAccess'
  | 'retryingAccess'
  | 'viewOnly'
  | 'unverified'
  | 'bidding'
  | 'dealersOnly';

export function getConsoleState({ phase, isSeller, viewer }: AuctionFacts): ConsoleState {
  if (phase !== 'biddingOpen') return phase;
  if (isSeller) return 'seller';
  if (!viewer.actingUserId) return 'signIn';
  if (!viewer.isDealer) return 'dealersOnly';
  if (viewer.isAccessLoading) return 'checkingAccess';
  if (viewer.isAccessRetrying) return 'retryingAccess';
  if (!viewer.mayBid) return 'viewOnly';
  return viewer.isVerified ? 'bidding' : 'unverified';
}

/** What an unverified dealership must do before it can bid. */
export const verificationText = ({ isDealershipOwner }: Viewer): string =>
  isDealershipOwner
    ? 'Verify your dealership to place bids.'
    : 'The dealership owner must complete verification before staff can bid.';

/** Why nobody should commit to the vehicle that they have seen, or null if it's still the same. */
export async function checkForVehicleChange(
  { auction: { id, listing } }: AuctionFacts,
  { damage, fetchLatest }: AuctionSource,
): Promise<string | null> {
  // The bids that were loaded with it, not those that have come since.
  const isVehicleLocked = Boolean(listing?.bids?.length);
  if (isVehicleLocked && !damage.isPreviousData) return null;
  const [{ auction }, latestDamage] = await Promise.all([
    fetchLatest(),
    // Once it can't change any more, a list that still can't be read keeps nobody from bidding.
    damage.data &&
      getAuctionDamage(id).catch((error) => (isVehicleLocked ? damage.data : Promise.reject(error))),
  ]);
  if (vehicleFingerprint(auction.listing, latestDamage) === vehicleFingerprint(listing, damage.data))
    return null;
  void damage.reload();
  return 'The seller has changed this listing. Check it again before you bid or buy.';
}

const QUICK_BID_STEPS = { first: [0, 1, 2, 5], next: [1, 2, 5, 10] };

const roundToPence = (amount: number) => Math.round(amount * 100) / 100;

export interface QuickBid {
  amount: number;
  /** By how much it is more than the highest bid, or than the least first one: "+£250", "+£2.5k". */
  step: string;
  isTooLow: boolean;
}

/** The amounts that stand ready to be chosen. */
export function getQuickBids({ hasBids, highestBid, minimumBid, minIncrement }: AuctionFacts): QuickBid[] {
  const base = hasBids ? highestBid : minimumBid;
  return QUICK_BID_STEPS[hasBids ? 'next' : 'first'].map((steps) => {
    const increase = roundToPence(steps * minIncrement);
    const amount = roundToPence(base + increase);
    const step = increase >= 1000 ? `+£${increase / 1000}k` : `+£${increase}`;
    return { amount, step: steps === 0 ? 'MIN' : step, isTooLow: amount < minimumBid };
  });
}

const MAX_BID = 100_000_000;

/** Why this text can't be bid just now, or null if it can. An unverified dealership is told so in a dialog. */
export function bidError(text: string, facts: AuctionFacts): string | null {
  const { auction, phase, viewer, isSeller, hasBids, minimumBid } = facts;
  if (!viewer.isDealer) return 'Only dealers can place bids in auctions.';
  if (!viewer.mayBid) return 'Your dealership role does not allow auction bidding.';
  if (isSeller) return 'You cannot bid on your own auction.';
  if (auction.status !== 'ACTIVE' || auction.listing?.status !== 'ACTIVE') {
    return 'This auction is not currently accepting bids.';
  }
  if (phase !== 'biddingOpen') return 'This auction has ended and is being finalised.';
  if (!/^\d+(\.\d{1,2})?$/.test(text.trim())) {
    return 'Enter a valid bid amount in pounds (up to two decimal places).';
  }
  const amount = Number(text);
  if (amount <= 0 || amount > MAX_BID) return 'Enter a valid bid amount.';
  if (minimumBid <= 0) return 'This auction does not have valid bidding prices. Refresh and try again.';
  if (amount >= minimumBid) return null;
  const label = hasBids ? 'Minimum next bid is' : 'First offers are accepted from';
  return `${label} ${formatPounds(minimumBid, 'asGiven')}.`;
}
