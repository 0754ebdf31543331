import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { UseLoadResult } from '@/core/loading/useLoad';
import { startKycCheckout } from '@/data/dealership/dealerKyc';
import { haptics } from '@/platform/haptics';
import { type KycApplication, savePaidFee, withPaidFee } from './kycApplication';

/** Takes the verification fee on the hosted checkout page. */
export function useKycPayment({ change, reload }: Pick<UseLoadResult<KycApplication>, 'change' | 'reload'>) {
  const navigation = useNavigation();
  const [url, setUrl] = useState<string | null>(null);

  async function finish(chargedAt?: string | null) {
    // At once: whoever has paid must not be asked to pay while the application is read again, or can't be.
    const noted = change(
      ({ kyc }) => withPaidFee(kyc, chargedAt),
      () => savePaidFee(chargedAt),
    );
    setUrl(null);
    haptics.success();
    await noted;
    await reload();
  }

  /** `failure`: what to say where the marketplace names no page to pay on. */
  async function begin(failure: string) {
    const checkout = await startKycCheckout();
    if (checkout.alreadyPaid) await finish(checkout.chargedAt);
    else if (!checkout.url) throw new Error(failure);
    // Not over whatever the person has gone to meanwhile.
    else if (navigation.isFocused()) setUrl(checkout.url);
  }

  function leave() {
    setUrl(null);
    // Some people pay and close the page before it has led them back.
    void reload();
  }

  return {
    begin,
    isOpen: url !== null,
    checkout: { url, title: 'Verification Fee', onSuccess: () => finish(), onCancel: leave, onClose: leave },
  };
}
