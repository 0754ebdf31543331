/*
 * Gives the winner of an auction three follow-up steps: paying the buyer fee, messaging the seller
 * and arranging an inspection. Each reads the latest auction state when pressed and does nothing
 * if there is none. The two that wait for a request run in their own `useAction` and navigate
 * afterwards only if this page is still focused.
 */
import { useNavigation } from '@react-navigation/native';
import { useAction } from '@/core/loading/useAction';
import { createInspectionFromAuction } from '@/data/services/servicesApi';
import { openListingChat } from '@/navigation/openChat';
import type { AuctionState } from './auctionRules';
import { toPurchaseFlowParams } from './winnerRoutes';

export interface WinnerActions {
  payBuyerFee: () => void;
  messageSeller: () => Promise<unknown>;
  openingSellerChat: boolean;
  arrangeInspection: () => Promise<unknown>;
  arrangingInspection: boolean;
}

export function useWinnerActions(getLatest: () => AuctionState | undefined): WinnerActions {
  const navigation = useNavigation();
  const chatting = useAction();
  const inspecting = useAction({
    title: 'Could not arrange inspection',
    fallbackMessage: 'Please try again from My Service Jobs.',
  });

  return {
    payBuyerFee() {
      const state = getLatest();
      if (state) navigation.navigate('PurchaseFlow', toPurchaseFlowParams(state.auction));
    },
    messageSeller: () =>
      chatting.run(async () => {
        // The empty object lets the destructuring work before an auction has loaded; both values
        // are then undefined.
        const { listing, listingId } = getLatest()?.auction ?? {};
        if (!listing?.sellerId || !listingId) return;
        // If the chat can't be opened, the message list takes its place. The failure is handled
        // here, so the action doesn't see it.
        await openListingChat(listing.sellerId, listingId).catch(() => {
          if (navigation.isFocused()) navigation.navigate('Messages');
        });
      }),
    openingSellerChat: chatting.busy,
    arrangeInspection: () =>
      inspecting.run(async () => {
        const state = getLatest();
        if (!state) return;
        const job = await createInspectionFromAuction({ auctionId: state.auction.id });
        // The job exists by now even if the user has moved on; only the page change is skipped.
        if (navigation.isFocused()) navigation.navigate('CustomerServiceJobDetail', { jobId: job.id });
      }),
    arrangingInspection: inspecting.busy,
  };
}
