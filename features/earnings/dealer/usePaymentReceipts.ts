/*
 * Loads a dealership's payments together with its verification details, and merges both into one
 * list of receipts.
 */
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { getDealerKyc } from '@/data/dealership/dealerKyc';
import { getPaymentHistory, mergePaymentReceipts } from '@/data/payments/transactions';

async function loadReceipts(mayViewVerification: boolean) {
  // Both requests run at once. A failed history fails the whole load, but a failed verification
  // request becomes `undefined` and the history is still shown.
  const [history, verification] = await Promise.all([
    getPaymentHistory().catch(rethrowAs('Payment receipts could not be loaded. Please try again.')),
    mayViewVerification ? getDealerKyc().catch(() => undefined) : null,
  ]);
  // `null` means that the user may not view the verification, which doesn't count as incomplete.
  return { payments: mergePaymentReceipts(history, verification), isComplete: verification !== undefined };
}

/** Returns the payment receipts, newest first. They only load while `isShown` is set. */
export function usePaymentReceipts(isShown: boolean) {
  const { loading, hasPermission } = useDealerAccess();
  const mayViewVerification = hasPermission('MANAGE_KYC');
  // The key contains the permission, so a changed permission means a different load.
  const { data, error, ...load } = useLoad(() => loadReceipts(mayViewVerification), {
    key: `${mayViewVerification}`,
    enabled: isShown && !loading,
  });
  const incompleteMessage =
    data && !data.isComplete
      ? 'Older verification payments could not be checked. This list may be incomplete.'
      : null;
  // A real load error takes precedence over the warning about an incomplete list.
  return { ...load, payments: data?.payments ?? [], error: error ?? incompleteMessage };
}
