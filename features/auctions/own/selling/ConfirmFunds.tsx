import { formatPounds, numberFrom } from '@/core/formats';
import { type Auction, confirmFundsReceived } from '@/data/auctions/auctionsApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';
import type { AuctionDesk } from './useAuctionDesk';

/** The seller says that the buyer's money is there. */
export function ConfirmFunds({ auction, desk }: { auction: Auction; desk: AuctionDesk }) {
  const { id, winningBidAmount } = auction;

  async function confirmFunds() {
    const price = formatPounds(numberFrom(winningBidAmount) || null, 'asGiven', 'price');
    const isMeant = await confirm({
      title: 'Confirm vehicle payment received',
      message: `Confirm only when the full ${price} has cleared in your account. Velostra does not collect or verify this payment.`,
      action: 'Funds received',
    });
    if (!isMeant) return;
    await confirmFundsReceived(id);
    desk.change(id, { sellerFundsConfirmedAt: new Date().toISOString() });
    haptics.success();
  }

  return (
    <>
      <Words kind="note">
        Arrange inspection first. Confirm funds only once the buyer’s full vehicle payment has cleared
        directly in your account.
      </Words>
      <Button
        size="sm"
        fullWidth
        label="Confirm Vehicle Funds Received"
        loading={desk.confirming.isBusy(id)}
        onPress={() => desk.confirming.run(confirmFunds, id)}
      />
    </>
  );
}
