import { useNavigation } from '@react-navigation/native';
import { useAction } from '@/core/loading/useAction';
import { createInspectionFromAuction } from '@/data/services/servicesApi';
import { openListingChat } from '@/navigation/openListingChat';
import type { AuctionFacts } from './auctionRules';
import { toPurchaseFlowParams } from './winnerRoutes';

export interface WinnerActions {
  payBuyerFee: () => void;
  messageSeller: () => Promise<unknown>;
  openingSellerChat: boolean;
  arrangeInspection: () => Promise<unknown>;
  arrangingInspection: boolean;
}

export function useWinnerActions(getLatest: () => AuctionFacts | undefined): WinnerActions {
  const navigation = useNavigation();
  const chatting = useAction();
  const inspecting = useAction({
    title: 'Could not arrange inspection',
    fallbackMessage: 'Please try again from My Service Jobs.',
  });

  return {
    payBuyerFee() {
      const facts = getLatest();
      if (facts) navigation.navigate('PurchaseFlow', toPurchaseFlowParams(facts.auction));
    },
    messageSeller: () =>
      chatting.run(async () => {
        const { listing, listingId } = getLatest()?.auction ?? {};
        if (!listing?.sellerId || !listingId) return;
        await openListingChat(listing.sellerId, listingId).catch(() => {
          if (navigation.isFocused()) navigation.navigate('Messages');
        });
      }),
    openingSellerChat: chatting.busy,
    arrangeInspection: () =>
      inspecting.run(async () => {
        const facts = getLatest();
        if (!facts) return;
        const job = await createInspectionFromAuction({ auctionId: facts.auction.id });
        if (navigation.isFocused()) navigation.navigate('CustomerServiceJobDetail', { jobId: job.id });
      }),
    arrangingInspection: inspecting.busy,
  };
}
