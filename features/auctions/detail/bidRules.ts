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
  | 'uncheckedAccess'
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
  if (viewer.isAccessUnchecked) return 'uncheckedAccess';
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
  const isFixed = Boolean(listing?.bids?.length);
  if (isFixed && !damage.isPreviousData) return null;
  const [{ auction }, marks] = await Promise.all([
    fetchLatest(),
    // Once it can't change any more, a list that still can't be read keeps nobody from bidding.
    damage.data && getAuctionDamage(id).catch((error) => (isFixed ? damage.data : Promise.reject(error))),
  ]);
  if (vehicleFingerprint(auction.listing, marks) === vehicleFingerprint(listing, damage.data)) return null;
  void damage.reload();
  return 'The seller has changed this vehicle. Look at it again before you bid.';
}

const STEPS = { first: [0, 1, 2, 5], next: [1, 2, 5, 10] };

const inPence = (amount: number) => Math.round(amount * 100) / 100;

export interface QuickBid {
  amount: number;
  /** By how much it is more than the highest bid, or than the least first one: "+£250", "+£2.5k". */
  step: string;
  isTooLow: boolean;
}

/** The amounts that stand ready to be chosen. */
export function getQuickBids({ hasBids, highestBid, minimumBid, minIncrement }: AuctionFacts): QuickBid[] {
  const base = hasBids ? highestBid : minimumBid;
  return STEPS[hasBids ? 'next' : 'first'].map((steps) => {
    const more = inPence(steps * minIncrement);
    const amount = inPence(base + more);
    const step = more >= 1000 ? `+£${more / 1000}k` : `+£${more}`;
    return { amount, step: steps === 0 ? 'MIN' : step, isTooLow: amount < minimumBid };
  });
}

const HIGHEST_AMOUNT = 100_000_000;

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
  if (amount <= 0 || amount > HIGHEST_AMOUNT) return 'Enter a valid bid amount.';
  if (minimumBid <= 0) return 'This auction does not have valid bidding prices. Refresh and try again.';
  if (amount >= minimumBid) return null;
  const rule = hasBids ? 'Minimum next bid is' : 'First offers are accepted from';
  return `${rule} ${formatPounds(minimumBid, 'asGiven')}.`;
}
