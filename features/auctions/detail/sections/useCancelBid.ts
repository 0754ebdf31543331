/*
 * Checks the latest auction state, then hands a dealer's bid to `cancelBidIfConfirmed` within a
 * `useAction` run. Refusals are shown as dialogs and never start the run.
 */
import { useAction } from '@/core/loading/useAction';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { cancelBidIfConfirmed } from '@/features/auctions/own/bids/cancelBidIfConfirmed';
import { alert } from '@/platform/dialog';

export function useCancelBid({ getLatest, reload }: LiveAuction) {
  const cancelling = useAction({
    title: 'Failed',
    fallbackMessage: 'Could not cancel bid. Please try again.',
    reload,
  });

  async function cancelOwnBid(bidId: string) {
    // Fetched at the time of the press because bidding may have closed since the last render.
    // Without a state, the view-only dialog appears.
    const state = getLatest();
    if (!state?.viewer.mayBid) {
      return alert({
        title: 'View-only access',
        message: 'Your dealership role does not allow auction bidding.',
      });
    }
    if (state.phase !== 'biddingOpen') {
      return alert({
        title: 'Auction ended',
        message: 'Bids can no longer be cancelled while the result is being finalised.',
      });
    }
    await cancelling.run(() => cancelBidIfConfirmed(bidId), bidId);
  }

  return { cancelOwnBid, isCancelling: cancelling.isBusy };
}
