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
import { hasSale, isPlannedOrLive, pounds } from './sellingRules';

/** A retail listing that is to stand beside an auction, as far as it's settled already. */
export interface RetailListingDraft {
  auction: Auction;
  price?: string;
  tier?: string;
}

/** Asks again where a dealer has asked to buy outright since the question, and would lose by its answer. */
async function closeIfConfirmed(
  { id, buyItNowPendingBuyerId, buyItNowPrice }: Auction,
  runClosing: (close: () => Promise<void>) => Promise<boolean>,
): Promise<boolean> {
  const request = buyItNowPendingBuyerId ? buyItNowRequestWarning(pounds(buyItNowPrice)) : '';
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

/** What a seller does with the auctions of this list. The page shows `AuctionSheets` with it. */
export function useAuctionActions(list: UseLoadResult<Auction[]>, permissions: DealershipPermissions) {
  const menu = useRecordSheet<Auction>();
  const results = useRecordSheet<Auction>();
  /** About the listing that is to be auctioned, or nothing where the seller chooses one. */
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

  // Staff can't set up the account of the dealership's owner.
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
        // The list shows it before anybody is told.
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
    /** Nobody knows yet to where the seller's bonuses go. */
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
    /** Closes the form of this auction. Another one's stays. */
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
