import { numberFrom } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { type Auction, confirmFundsReceived } from '@/data/auctions/auctionsApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';
import { pounds, topBid } from './sellingRules';
import type { AuctionDesk } from './useAuctionDesk';

/** What the buyer should have paid, as far as it's known. */
const priceOf = (auction: Auction): string => {
  const price = numberFrom(auction.winningBidAmount) || numberFrom(topBid(auction)?.amount);
  return price ? pounds(price) : 'price';
};

/** The seller says that the buyer's money is there. */
export function ConfirmFunds({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const { run, busy, error } = useAction({
    failure: 'Confirmation failed. Please try again.',
    after: desk.reload,
  });

  const confirmFunds = () =>
    run(async () => {
      const isMeant = await confirm({
        title: 'Confirm vehicle payment received',
        message: `Confirm only when the full ${priceOf(auction)} has cleared in your account. Velostra does not collect or verify this payment.`,
        action: 'Funds received',
      });
      if (!isMeant) return;
      await confirmFundsReceived(auction.id);
      desk.change(auction.id, { sellerFundsConfirmedAt: new Date().toISOString() });
      haptics.success();
    });

  return (
    <>
      <Words kind="note">
        Arrange inspection first. Confirm funds only once the buyer’s full vehicle payment has cleared
        directly in your account.
      </Words>
      {error ? <Words kind="fault">{error}</Words> : null}
      <Button
        size="sm"
        fullWidth
        label="Confirm Vehicle Funds Received"
        loading={busy}
        onPress={confirmFunds}
      />
    </>
  );
}
