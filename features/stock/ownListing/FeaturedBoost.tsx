import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { createBoostCheckout } from '@/data/listings/ownListingActions';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { PRICING } from '@/data/pricing';
import { haptics } from '@/platform/haptics';
import { Toast, useToast } from '@/ui/Toast';

/** Sells Featured Boosts for own listings. The page shows a `FeaturedBoost` with it. */
export function useFeaturedBoost(onBoosted: () => unknown) {
  const navigation = useNavigation();
  const [checkoutUrl, setCheckoutUrl] = useState<string | null>(null);
  const notice = useToast();
  const { busy, isBusy, run } = useAction({ title: 'Error', fallbackMessage: 'Could not initiate boost.' });

  async function start(listingId: string) {
    const isCheckoutOpen = await run(async () => {
      const url = await createBoostCheckout(listingId);
      // Not over whatever the person has gone to meanwhile.
      if (navigation.isFocused()) setCheckoutUrl(url);
    }, listingId);
    // It may be boosted already: a payment takes a while to be confirmed.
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

/** The checkout of a boost, and the notice that it's paid. */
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
