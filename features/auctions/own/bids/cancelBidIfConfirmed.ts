/*
 * Asks the user before withdrawing a bid, and resolves normally even if they decide to keep it.
 */
import { cancelBid } from '@/data/auctions/auctionsApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';

export async function cancelBidIfConfirmed(bidId: string): Promise<void> {
  const isConfirmed = await confirm({
    title: 'Cancel your bid?',
    message:
      'Your bid will be removed. The auction continues with the previous highest bid. Earlier lower bids you placed may remain active.',
    cancel: 'Keep Bid',
    action: 'Cancel Bid',
    destructive: true,
  });
  if (!isConfirmed) return;
  // A failure rejects to the caller, so the vibration confirms only a completed cancellation.
  await cancelBid(bidId);
  haptics.light();
}
