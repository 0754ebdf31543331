import { type UseActionResult, useAction } from '@/core/loading/useAction';
import { acceptBid, closeAuction, declineProvisionalOffer } from '@/data/auctions/auctionsApi';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import type { AuctionSource, AuctionState } from './auctionRules';
import type { BidRow } from './auctionSnapshot';
import {
  getAcceptBlocker,
  getAcceptConfirmation,
  getCloseBlocker,
  getCloseConfirmation,
} from './sellerConfirmations';

export interface SellerActions {
  closeAuctionEarly: () => Promise<unknown>;
  closingAuction: boolean;
  /** Sells to the highest bidder even if the reserve isn't met, during the auction or after it. */
  acceptBid: (bid: BidRow) => Promise<unknown>;
  /** Keyed by the bid's id. */
  accepting: Pick<UseActionResult, 'busy' | 'isBusy'>;
  declineProvisional: () => Promise<unknown>;
  decliningProvisional: boolean;
}

type FetchLatest = AuctionSource['fetchLatest'];

/** Whether there is a Buy It Now request that the confirmation didn't mention. Ending the auction would cancel it. */
const hasNewRequest = (latest: AuctionState, previous: AuctionState) =>
  latest.buyItNowRequest !== null && previous.buyItNowRequest === null;

/** Starts again if `reserveMet` has changed since the seller was asked, or if `hasNewRequest`. */
async function closeIfConfirmed(state: AuctionState | undefined, fetchLatest: FetchLatest): Promise<void> {
  if (!state?.canManageAuction) return;
  const blocker = getCloseBlocker(state);
  if (blocker) return alert(blocker);
  if (!(await confirm(getCloseConfirmation(state)))) return;
  const latest = await fetchLatest();
  if (latest.reserveMet !== state.reserveMet || hasNewRequest(latest, state)) {
    return closeIfConfirmed(latest, fetchLatest);
  }
  await closeAuction(state.auction.id);
  haptics.success();
}

/** Starts again if another bid has become the highest since the seller was asked, or if `hasNewRequest`. */
async function acceptIfConfirmed(
  bid: BidRow,
  state: AuctionState | undefined,
  fetchLatest: FetchLatest,
): Promise<void> {
  if (!state?.canManageAuction) return;
  const blocker = getAcceptBlocker(state);
  if (blocker) return alert(blocker);
  if (!(await confirm(getAcceptConfirmation(state, bid)))) return;
  const latest = await fetchLatest();
  const [highest = bid] = latest.bidRows;
  if (highest.id !== bid.id || hasNewRequest(latest, state)) {
    return acceptIfConfirmed(highest, latest, fetchLatest);
  }
  await acceptBid(state.auction.id, bid.id);
  haptics.success();
}

export function useSellerActions({ getLatest, fetchLatest, reload }: AuctionSource): SellerActions {
  const options = { title: 'Failed', reload };
  const closing = useAction({ ...options, fallbackMessage: 'Could not close auction. Please try again.' });
  const accepting = useAction({ ...options, fallbackMessage: 'Could not accept bid. Please try again.' });
  const declining = useAction({ title: 'Could not decline', fallbackMessage: 'Please try again.', reload });

  return {
    // The confirmation is part of the action, so that a second press doesn't ask twice.
    closeAuctionEarly: () => closing.run(() => closeIfConfirmed(getLatest(), fetchLatest)),
    closingAuction: closing.busy,
    acceptBid: (bid) => accepting.run(() => acceptIfConfirmed(bid, getLatest(), fetchLatest), bid.id),
    accepting,
    declineProvisional: () =>
      declining.run(async () => {
        const state = getLatest();
        const isConfirmed =
          state?.canManageAuction &&
          (await confirm({
            title: 'Decline provisional offer?',
            message: 'The bidder will be notified. No sale or buyer fee will be created.',
            action: 'Decline offer',
            destructive: true,
          }));
        if (isConfirmed) await declineProvisionalOffer(state.auction.id);
      }),
    decliningProvisional: declining.busy,
  };
}
