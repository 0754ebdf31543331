import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { startKycCheckout } from '@/data/dealership/dealerKyc';
import { haptics } from '@/platform/haptics';
import { type KycApplication, savePaidFee, withPaidFee } from './kycApplication';

/** Takes the verification fee on the hosted checkout page. */
export function useKycPayment({
  updateOptimistically,
  reload,
}: Pick<UseLoadResult<KycApplication>, 'updateOptimistically' | 'reload'>) {
  const navigation = useNavigation();
  const [url, setUrl] = useState<string | null>(null);

  async function handlePaid(chargedAt?: string | null) {
    // At once: whoever has paid must not be asked to pay while the application is read again, or can't be.
    const saved = updateOptimistically(
      ({ kyc }) => withPaidFee(kyc, chargedAt),
      () => savePaidFee(chargedAt),
    );
    setUrl(null);
    haptics.success();
    await saved;
    await reload();
  }

  /** `failure`: what to say where the marketplace names no page to pay on. */
  async function startPayment(failure: string) {
    const checkout = await startKycCheckout();
    if (checkout.alreadyPaid) await handlePaid(checkout.chargedAt);
    else if (!checkout.url) throw new Error(failure);
    // Not over whatever the person has gone to meanwhile.
    else if (navigation.isFocused()) setUrl(checkout.url);
  }

  function handleClose() {
    setUrl(null);
    // Some people pay and close the page before it has led them back.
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
