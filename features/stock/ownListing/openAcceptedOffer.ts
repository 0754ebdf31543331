import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** An accepted offer has the buyer and the price, so its sale is recorded there. */
export const openAcceptedOffer = (listingId: string) =>
  navigateToTarget({
    name: useAuthStore.getState().accountRole === 'dealer' ? 'DealerOffers' : 'SellerOffers',
    params: { focusListingId: listingId },
  });
