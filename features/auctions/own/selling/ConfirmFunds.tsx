/*
 * Lets the seller declare that the buyer's payment for the vehicle has arrived. The button runs
 * the confirmation under the auction's id, so its spinner shows only for this auction.
 */
import { formatPounds, numberFrom } from '@/core/formats';
import { type Auction, confirmFundsReceived } from '@/data/auctions/auctionsApi';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import type { AuctionActions } from './useAuctionActions';

export function ConfirmFunds({ auction, actions }: { auction: Auction; actions: AuctionActions }) {
  const { id, winningBidAmount } = auction;

  async function confirmFunds() {
    // An amount of 0 is passed on as null, just like a missing one, so the dialog doesn't ask
    // about a payment of £0.
    const price = formatPounds(numberFrom(winningBidAmount) || null, 'asGiven', 'price');
    const isConfirmed = await confirm({
      title: 'Confirm vehicle payment received',
      message: `Confirm only when the full ${price} has cleared in your account. Velostra does not collect or verify this payment.`,
      action: 'Funds received',
    });
    if (!isConfirmed) return;
    // The server must accept the confirmation first. If this throws, the local auction isn't
    // marked as confirmed.
    await confirmFundsReceived(id);
    // Updates the auction held locally, with the device's time as the confirmation time, so the
    // next step can show without a reload.
    actions.change(id, { sellerFundsConfirmedAt: new Date().toISOString() });
    haptics.success();
  }

  return (
    <>
      <AppText kind="note">
        Arrange inspection first. Confirm funds only once the buyer’s full vehicle payment has cleared
        directly in your account.
      </AppText>
      <Button
        size="sm"
        fullWidth
        label="Confirm Vehicle Funds Received"
        loading={actions.confirming.isBusy(id)}
        onPress={() => actions.confirming.run(confirmFunds, id)}
      />
    </>
  );
}
