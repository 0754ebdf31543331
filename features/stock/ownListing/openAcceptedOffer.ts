import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** Opens the received offers, where the sale is recorded with the buyer and the price of the accepted offer. */
export const openAcceptedOffer = (listingId: string) =>
  navigateToTarget({
    name: useAuthStore.getState().accountRole === 'dealer' ? 'DealerOffers' : 'SellerOffers',
    params: { focusListingId: listingId },
  });
