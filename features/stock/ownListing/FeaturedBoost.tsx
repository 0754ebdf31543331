/*
 * Runs the checkout for a featured boost. `start` requests a checkout URL, which opens the modal,
 * and success, cancel or close sets it back to `null`. The hook holds the state and the component
 * only renders it, so both need the same hook result. `onBoosted` also runs after a failed
 * request, so it should reload the listing and not assume a boost.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { createBoostCheckout } from '@/data/listings/ownListingActions';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { PRICING } from '@/data/pricing';
import { haptics } from '@/platform/haptics';
import { Toast, useToast } from '@/ui/Toast';

/** Pass the result to `FeaturedBoost`, which shows the checkout. */
export function useFeaturedBoost(onBoosted: () => unknown) {
  const navigation = useNavigation();
  const [checkoutUrl, setCheckoutUrl] = useState<string | null>(null);
  const notice = useToast();
  const { busy, isBusy, run } = useAction({ title: 'Error', fallbackMessage: 'Could not initiate boost.' });

  async function start(listingId: string) {
    // True means that the request succeeded. That includes the case where the screen lost the
    // focus and the URL was dropped, and then nothing is reloaded here.
    const isCheckoutOpen = await run(async () => {
      const url = await createBoostCheckout(listingId);
      // Don't open the checkout over another screen.
      if (navigation.isFocused()) setCheckoutUrl(url);
    }, listingId);
    // The request also fails if the listing is already boosted. Reload the listing to show that.
    if (!isCheckoutOpen) void onBoosted();
  }

  return {
    busy,
    isBusy,
    start,
    checkoutUrl,
    closeCheckout: () => setCheckoutUrl(null),
    handleSuccess() {
      setCheckoutUrl(null);
      haptics.success();
      notice.show(`Boosted for ${PRICING.featuredBoost.durationDays} days`, 'success', 3000);
      void onBoosted();
    },
    notice,
  };
}

/**
 * Cancelling and closing both only clear the URL, without calling `onBoosted`.
 */
export const FeaturedBoost = ({ boost }: { boost: ReturnType<typeof useFeaturedBoost> }) => (
  <>
    <StripeCheckoutModal
      title="Featured Boost Checkout"
      url={boost.checkoutUrl}
      onSuccess={boost.handleSuccess}
      onCancel={boost.closeCheckout}
      onClose={boost.closeCheckout}
    />
    <Toast {...boost.notice.toast} onHide={boost.notice.hide} />
  </>
);
