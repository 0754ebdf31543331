import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { type UseLoadResult, useLoad } from '@/core/loading/useLoad';
import { type Auction, cancelAuction, closeAuction, getAuction } from '@/data/auctions/auctionsApi';
import { getSellerAuctionStage } from '@/data/auctions/sellerAuctionStage';
import { buyItNowRequestWarning } from '@/features/auctions/detail/sellerConfirmations';
import type { DealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { alert, confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { useRecordSheet } from '@/ui/useSheet';
import { hasPayoutMethod } from './payoutMethod';
import { formatPoundsOrDash, hasSale, isPlannedOrLive } from './sellingRules';

/** The initial values of `AlsoRetailSheet`. */
export interface RetailListingDraft {
  auction: Auction;
  price?: string;
  tier?: string;
}

/** Asks again if there is a Buy It Now request that the confirmation didn't mention: closing would end the request. */
async function closeIfConfirmed(
  { id, buyItNowPendingBuyerId, buyItNowPrice }: Auction,
  runClosing: (close: () => Promise<void>) => Promise<boolean>,
): Promise<boolean> {
  const request = buyItNowPendingBuyerId ? buyItNowRequestWarning(formatPoundsOrDash(buyItNowPrice)) : '';
  const isConfirmed = await confirm({
    title: 'Close Bids',
    message: `Close this auction now? Bidding will end immediately and a winner will be determined if the reserve has been met. This cannot be undone.${request}`,
    action: 'Close Bids',
    destructive: true,
  });
  let changedAuction: Auction | undefined;
  const isClosed =
    isConfirmed &&
    (await runClosing(async () => {
      const latest = await getAuction(id);
      if (latest.buyItNowPendingBuyerId && !buyItNowPendingBuyerId) changedAuction = latest;
      else await closeAuction(id);
    }));
  return changedAuction ? closeIfConfirmed(changedAuction, runClosing) : isClosed;
}

/** Pass the result to `AuctionSheets`, which renders the menus and sheets that these actions open. */
export function useAuctionActions(list: UseLoadResult<Auction[]>, permissions: DealershipPermissions) {
  const menu = useRecordSheet<Auction>();
  const results = useRecordSheet<Auction>();
  /** Its record is the id of the listing to auction, or empty if the seller chooses one. */
  const creation = useRecordSheet<string>();
  const retail = useRecordSheet<RetailListingDraft>();
  const digest = useRecordSheet<Auction>();
  const cancellation = useRecordSheet<Auction>();
  const [editedId, setEditedId] = useState<string>();
  const closing = useAction({
    title: 'Error',
    fallbackMessage: 'Failed to close auction.',
    reload: list.reload,
  });
  const cancelling = useAction({
    title: 'Failed',
    fallbackMessage: 'Could not cancel auction. Please try again.',
    reload: list.reload,
  });

  const retryOptions = { fallbackMessage: 'Please try again.', reload: list.reload };
  const uploading = useAction({ title: 'Upload failed', ...retryOptions });
  const confirming = useAction({ title: 'Confirmation failed', ...retryOptions });

  // Staff can't set up the owner's payout method, so only check it for other users.
  const isAwaitingBonus = list.data?.some(
    (auction) => hasSale(auction) && getSellerAuctionStage(auction) !== 'BONUS_PAID',
  );
  const payoutMethod = useLoad(hasPayoutMethod, {
    enabled: !permissions.isStaff && isAwaitingBonus === true,
  });

  async function closeBids(auction: Auction) {
    const isClosed = await closeIfConfirmed(auction, (close) =>
      closing.run(async () => {
        await close();
        // Reload before the alert, so that the list behind it already shows the result.
        await list.reload();
      }, auction.id),
    );
    if (!isClosed) return;
    haptics.success();
    void alert({
      title: 'Auction Closed',
      message: 'Bidding has ended — a winner was determined if the reserve was met.',
    });
  }

  async function confirmCancelAuction({ id }: Auction) {
    const isConfirmed = await confirm({
      title: 'Cancel Auction',
      message: 'Cancel this auction? Bidders will be notified.',
      cancel: 'Keep Auction',
      action: 'Cancel Auction',
      destructive: true,
    });
    if (!isConfirmed || !(await cancelling.run(() => cancelAuction(id), id))) return;
    haptics.medium();
    void list.updateOptimistically((all) => all.filter((auction) => auction.id !== id));
  }

  return {
    permissions,
    /** Whether the seller has no payout method. Only checked while a sale's bonus is unpaid, and never for staff. */
    isPayoutMissing: payoutMethod.data === false,
    auctions: list.data ?? [],
    reload: list.reload,
    change: (id: string, changes: Partial<Auction>) =>
      void list.updateOptimistically((all) =>
        all.map((auction) => (auction.id === id ? { ...auction, ...changes } : auction)),
      ),

    canManage: (auction: Auction) => permissions.mayManageInventory && isPlannedOrLive(auction),
    isBusy: (id: string) => closing.isBusy(id) || cancelling.isBusy(id),
    menu,
    closeBids,
    confirmCancelAuction,
    editedId,
    openEditForm: ({ id }: Auction) => setEditedId(id),
    /** Does nothing if the form of another auction is open. */
    closeEditForm: ({ id }: Auction) => setEditedId((open) => (open === id ? undefined : open)),
    uploading,
    confirming,

    results,
    cancellation,
    retail,
    digest,
    creation,
    openCreateModal: (listingId = '') => {
      if (permissions.mayManageInventory) creation.open(listingId);
    },
  };
}

export type AuctionActions = ReturnType<typeof useAuctionActions>;
