import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** Opens the received offers, where the seller records the sale to the accepted buyer. */
export const openAcceptedOffer = (listingId: string) =>
  navigateToTarget({
    name: useAuthStore.getState().accountRole === 'dealer' ? 'DealerOffers' : 'SellerOffers',
    params: { focusListingId: listingId },
  });
