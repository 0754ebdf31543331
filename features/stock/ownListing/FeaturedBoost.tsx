import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { boostListing } from '@/data/listings/ownListingActions';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { PRICING } from '@/data/pricing';
import { haptics } from '@/platform/haptics';
import { Toast, useToast } from '@/ui/Toast';

/** Sells Featured Boosts for own listings. The page shows a `FeaturedBoost` with it. */
export function useFeaturedBoost(onBoosted: () => unknown) {
  const [checkoutUrl, setCheckoutUrl] = useState<string | null>(null);
  const notice = useToast();
  const { busy, isBusy, run } = useAction({ title: 'Error', failure: 'Could not initiate boost.' });
  return {
    busy,
    isBusy,
    start: (listingId: string) => run(async () => setCheckoutUrl(await boostListing(listingId)), listingId),
    checkoutUrl,
    leave: () => setCheckoutUrl(null),
    finish() {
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
      onSuccess={boost.finish}
      onCancel={boost.leave}
      onClose={boost.leave}
    />
    <Toast {...boost.notice.toast} onHide={boost.notice.hide} />
  </>
);
