import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { startKycCheckout } from '@/data/dealership/dealerKyc';
import { haptics } from '@/platform/haptics';
import { type KycApplication, savePaidFee, withPaidFee } from './kycApplication';

/** Lets the user pay the verification fee on the hosted checkout page. */
export function useKycPayment({
  updateOptimistically,
  reload,
}: Pick<UseLoadResult<KycApplication>, 'updateOptimistically' | 'reload'>) {
  const navigation = useNavigation();
  const [url, setUrl] = useState<string | null>(null);

  async function handlePaid(chargedAt?: string | null) {
    // Update the state first: the user must not be asked to pay again while the reload is running or if it
    // fails.
    const saved = updateOptimistically(
      ({ kyc }) => withPaidFee(kyc, chargedAt),
      () => savePaidFee(chargedAt),
    );
    setUrl(null);
    haptics.success();
    await saved;
    await reload();
  }

  /** Throws an error with `fallbackMessage` if the fee is unpaid, but the response has no checkout URL. */
  async function startPayment(fallbackMessage: string) {
    const checkout = await startKycCheckout();
    if (checkout.alreadyPaid) await handlePaid(checkout.chargedAt);
    else if (!checkout.url) throw new Error(fallbackMessage);
    // Don't open the checkout if the user has gone to another screen.
    else if (navigation.isFocused()) setUrl(checkout.url);
  }

  function handleClose() {
    setUrl(null);
    // The user may have paid and then closed the page before it redirected.
    void reload();
  }

  return {
    startPayment,
    isOpen: url !== null,
    checkout: {
      url,
      title: 'Verification Fee',
      onSuccess: () => handlePaid(),
      onCancel: handleClose,
      onClose: handleClose,
    },
  };
}
