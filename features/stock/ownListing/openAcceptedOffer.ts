import { navigateToTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';

/** Where a sale is recorded whose buyer and price an accepted offer has settled. */
export const openAcceptedOffer = (listingId: string) =>
  navigateToTarget({
    name: useAuthStore.getState().accountRole === 'dealer' ? 'DealerOffers' : 'SellerOffers',
    params: { focusListingId: listingId },
  });
