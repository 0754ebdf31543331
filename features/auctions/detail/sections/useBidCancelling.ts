/*
 * Lets a dealer withdraw a bid after checking permission and phase and asking for confirmation.
 * The API call runs inside a `useAction` run, which gets the error text and the reload.
 */
import { useAction } from '@/core/loading/useAction';
import { cancelBid } from '@/data/auctions/auctionsApi';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';

/** Takes back a dealer's own bid. */
export function useBidCancelling({ look, reload }: LiveAuction) {
  const cancelling = useAction({
    title: 'Failed',
    failure: 'Could not cancel bid. Please try again.',
    after: reload,
  });

  async function cancelOwnBid(bidId: string) {
    // Read when the button is pressed, not at render, so the checks see the current phase. Absent
    // facts count as no permission.
    const facts = look();
    if (!facts?.viewer.canBid) {
      return alert({
        title: 'View-only access',
        message: 'Your dealership role does not allow auction bidding.',
      });
    }
    if (facts.phase !== 'biddingOpen') {
      return alert({
        title: 'Auction ended',
        message: 'Bids can no longer be cancelled while the result is being finalised.',
      });
    }
    // The question is part of the run, so declining ends it without calling the API. The haptic
    // follows the awaited call, so a failed cancellation gives none.
    await cancelling.run(async () => {
      const isMeant = await confirm({
        title: 'Cancel your bid?',
        message: 'Your bid will be removed. The auction continues with the previous highest bid.',
        cancel: 'Keep Bid',
        action: 'Cancel Bid',
        destructive: true,
      });
      if (!isMeant) return;
      await cancelBid(bidId);
      haptics.light();
    }, bidId);
  }

  return { cancelOwnBid, isCancelling: cancelling.isBusy };
}
