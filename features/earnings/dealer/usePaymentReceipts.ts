import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { getDealerKyc } from '@/data/dealership/dealerKyc';
import { getPaymentHistory, mergePaymentReceipts } from '@/data/payments/transactions';

async function loadReceipts(seesVerification: boolean) {
  const [history, verification] = await Promise.all([
    getPaymentHistory().catch(rethrowAs('Payment receipts could not be loaded. Please try again.')),
    seesVerification ? getDealerKyc().catch(() => undefined) : null,
  ]);
  return { payments: mergePaymentReceipts(history, verification), isWhole: verification !== undefined };
}

/** What a dealership has paid to the marketplace, the newest first. `isShown` says whether anybody looks. */
export function usePaymentReceipts(isShown: boolean) {
  const { loading, hasPermission } = useDealerAccess();
  const seesVerification = hasPermission('MANAGE_KYC');
  const { data, error, ...load } = useLoad(() => loadReceipts(seesVerification), {
    key: `${seesVerification}`,
    enabled: isShown && !loading,
  });
  const missing =
    data && !data.isWhole
      ? 'Older verification payments could not be checked. This list may be incomplete.'
      : null;
  return { ...load, payments: data?.payments ?? [], error: error ?? missing };
}
