/*
 * Holds the state and actions behind a page of offers, for either side of a sale. The list reloads
 * on notification events and when the app returns to the foreground, and an answer also updates it
 * directly. Accepting, declining and withdrawing share one `useAction`, and each asks for
 * confirmation before it sends a request. The two sheets each keep a record of their own, for a
 * counter and for a cancellation.
 */
import { use } from 'react';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { Offer, OfferSide } from '@/data/offers/offer';
import { withdrawOffer } from '@/data/offers/offerApi';
import { useOpenVehicle } from '@/features/vehicle/shared/useOpenVehicle';
import { useListingChat } from '@/navigation/useListingChat';
import { confirm } from '@/platform/dialog';
import { haptics } from '@/platform/haptics';
import { useRecordSheet } from '@/ui/useSheet';
import { respondToOffer } from './respondToOffer';
import { getResponseConfirmation, getResponseToast } from './responseTexts';

const vehicleMessages = {
  notFound: 'This listing is no longer available.',
  title: 'Could not load vehicle',
  fallbackMessage: 'Please try again.',
};

/**
 * Derived from the hook, so components that receive the result as a prop follow its shape without
 * a second definition.
 */
export type Negotiations = ReturnType<typeof useNegotiations>;

/** Loads the offers of a buyer or seller, and returns them with the actions for each. */
export function useNegotiations(side: OfferSide, load: () => Promise<Offer[]>, isToastHidden = false) {
  const { showToast } = use(GlobalToastContext);
  const list = useLoad(load);
  const { reload, updateOptimistically } = list;
  useNotificationEvent(reload);
  useOnAppForeground(reload);
  const responding = useAction({ title: 'Action Failed', fallbackMessage: 'Something went wrong.', reload });
  const chat = useListingChat(side === 'SELLER' ? 'Buyer' : 'Seller');
  const vehicle = useOpenVehicle(vehicleMessages);
  const counterSheet = useRecordSheet<Offer>();
  const cancellationSheet = useRecordSheet<Offer>();

  /** Updates the list before it reloads. Some responses lack the listing, the buyer and the seller. */
  const updateOffer = (offer: Offer) =>
    void updateOptimistically((offers) =>
      offers.map((previous) =>
        previous.id === offer.id
          ? {
              ...offer,
              listing: offer.listing ?? previous.listing,
              buyer: offer.buyer ?? previous.buyer,
              sellerId: offer.sellerId ?? previous.sellerId,
            }
          : previous,
      ),
    );

  return {
    list,
    updateOffer,
    counterSheet,
    cancellationSheet,
    isBusy: responding.isBusy,
    isOpeningChat: chat.isOpening,
    openVehicle: vehicle.open,

    async respond(offer: Offer, status: 'ACCEPTED' | 'REJECTED') {
      // Cancelling ends here, before anything is sent or marked as busy.
      if (!(await confirm(getResponseConfirmation(side, offer, status)))) return;
      // `offer` is still the one from the question, even if the list has reloaded meanwhile.
      // `respondToOffer` compares it with the current offers, so a price that changed while the
      // dialog was open leads to an error and not to an answer. `updateOffer` is reached only
      // after success.
      const isDone = await responding.run(
        async () => updateOffer(await respondToOffer(side, offer, { status })),
        offer.id,
      );
      // After a failure there is neither a vibration nor a toast for success.
      if (!isDone) return;
      if (status === 'ACCEPTED') haptics.success();
      else haptics.medium();
      // There may be nothing to show even when toasts aren't hidden, since a seller who declines
      // gets `null`.
      const toast = isToastHidden ? null : getResponseToast(side, offer, status);
      if (toast) showToast(toast, 'success', 5000);
    },

    async withdraw(offer: Offer) {
      const isConfirmed = await confirm({
        title: 'Withdraw Offer',
        message: `Withdraw your offer of ${formatPounds(offer.amount, 'always')}?`,
        action: 'Withdraw',
        destructive: true,
      });
      // The order of the two conditions matters: `withdrawOffer` is called only once the user has
      // confirmed. Either a cancelled dialog or a failed request skips the feedback below.
      if (!isConfirmed || !(await responding.run(() => withdrawOffer(offer.id), offer.id))) return;
      haptics.medium();
      showToast('Offer withdrawn.', 'success');
    },

    // The chat is opened with the other person, so a seller needs the buyer's ID and a buyer the
    // seller's.
    openChat: ({ id, listingId, buyerId, sellerId }: Offer) =>
      chat.open(side === 'SELLER' ? buyerId : sellerId, listingId, id),
  };
}
