import { formatPounds } from '@/core/formats';
import { getAuctionDamage } from '@/data/listings/damageApi';
import { vehicleFingerprint } from '@/data/listings/vehicleFingerprint';
import type { AuctionSource, AuctionState } from './auctionRules';
import type { Viewer } from './useViewer';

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

export function getConsoleState({ phase, isSeller, viewer }: AuctionState): ConsoleState {
  if (phase !== 'biddingOpen') return phase;
  if (isSeller) return 'seller';
  if (!viewer.actingUserId) return 'signIn';
  if (!viewer.isDealer) return 'dealersOnly';
  if (viewer.isAccessLoading) return 'checkingAccess';
  if (viewer.isAccessRetrying) return 'retryingAccess';
  if (!viewer.mayBid) return 'viewOnly';
  return viewer.isVerified ? 'bidding' : 'unverified';
}

export const verificationText = ({ isDealershipOwner }: Viewer): string =>
  isDealershipOwner
    ? 'Verify your dealership to place bids.'
    : 'The dealership owner must complete verification before staff can bid.';

/** Returns an error message if the `vehicleFingerprint` has changed since the page loaded the vehicle, or `null`. */
export async function checkForVehicleChange(
  { auction: { id, listing } }: AuctionState,
  { damage, fetchLatest }: AuctionSource,
): Promise<string | null> {
  // While there are bids, the seller can't change what `vehicleFingerprint` covers. Don't use `bidRows` here: it also
  // contains bids that arrived after the listing was loaded, and the seller may have changed the vehicle in between.
  const isVehicleLocked = Boolean(listing?.bids?.length);
  if (isVehicleLocked && !damage.isPreviousData) return null;
  const [{ auction }, latestDamage] = await Promise.all([
    fetchLatest(),
    // If the vehicle is locked, users can still bid when its damage records can't be loaded.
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
  /** The label of the increase, for example "+£250" or "+£2.5k". "MIN" is the minimum for the first bid. */
  step: string;
  isTooLow: boolean;
}

export function getQuickBids({ hasBids, highestBid, minimumBid, minIncrement }: AuctionState): QuickBid[] {
  const base = hasBids ? highestBid : minimumBid;
  return QUICK_BID_STEPS[hasBids ? 'next' : 'first'].map((steps) => {
    const increase = roundToPence(steps * minIncrement);
    const amount = roundToPence(base + increase);
    const step = increase >= 1000 ? `+£${increase / 1000}k` : `+£${increase}`;
    return { amount, step: steps === 0 ? 'MIN' : step, isTooLow: amount < minimumBid };
  });
}

const MAX_BID = 100_000_000;

/**
 * Returns why the typed bid can't be placed, or `null`. Doesn't check whether the dealership is verified: `useBidding`
 * does that.
 */
export function bidError(text: string, state: AuctionState): string | null {
  const { auction, phase, viewer, isSeller, hasBids, minimumBid } = state;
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
