import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import {
  getHistoryCheck,
  type ListingToCheck,
  markHistoryCheckPaid,
  startHistoryCheckPayment,
  waitForHistoryCheck,
} from '@/data/historyChecks/buyHistoryCheck';
import type { HpiSummary } from '@/data/historyChecks/historyApi';
import { historyCheckPayments } from '@/data/historyChecks/historyCheckPayments';
import { getHistoryStage } from '@/data/historyChecks/historyRules';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { haptics } from '@/platform/haptics';
import { useSheet } from '@/ui/useSheet';
import { openHpiPdf } from './openHpiPdf';

export type HistoryCheck = ReturnType<typeof useHistoryCheck>;

export function useHistoryCheck({ id, vrm }: ListingToCheck) {
  const navigation = useNavigation();
  const isGuest = !useAuthStore(selectCurrentUserId);
  const historyCheck = useLoad(() => getHistoryCheck({ id, vrm }), { key: vrm ?? '', enabled: !isGuest });
  const payment = useLoad(() => historyCheckPayments.load(id), { enabled: !isGuest });
  /** The report that was last passed to `showReport`, used until `historyCheck` has loaded it. */
  const [purchasedSummary, setPurchasedSummary] = useState<HpiSummary | null>(null);
  const [checkoutUrl, setCheckoutUrl] = useState<string | null>(null);
  const report = useSheet();
  const actions = useAction({ fallbackMessage: 'Vehicle history check failed' });
  const summary = historyCheck.data ?? purchasedSummary;

  function showReport(result: HpiSummary) {
    setPurchasedSummary(result);
    // Don't open the report over another screen that the user has opened meanwhile.
    if (navigation.isFocused()) report.open();
  }

  async function waitForReport() {
    const result = await waitForHistoryCheck({ id, vrm });
    if (!result) throw new Error('Report is still generating — check back in a minute.');
    showReport(result);
  }

  function handleHpiCheck() {
    if (summary) return report.open();
    if (!requireAccount()) return;
    void actions.run(async () => {
      const nextStep = await startHistoryCheckPayment({ id, vrm });
      if ('summary' in nextStep) showReport(nextStep.summary);
      else if ('isPaid' in nextStep) await waitForReport();
      else if (navigation.isFocused()) setCheckoutUrl(nextStep.checkoutUrl);
    });
  }

  async function handleHpiCheckoutSuccess() {
    setCheckoutUrl(null);
    haptics.success();
    await markHistoryCheckPaid(id);
    void payment.reload();
    await actions.run(waitForReport);
  }

  function closeCheckout() {
    setCheckoutUrl(null);
    // Reload the history check: the user may have paid although the app received no confirmation.
    void historyCheck.reload();
  }

  const handleOpenHpiPdf = () =>
    void actions.run(
      () =>
        openHpiPdf(id, summary?.vrm).catch((error) => {
          throw new Error(getErrorMessage(error, 'Could not open the report PDF.'));
        }),
      'pdf',
    );

  return {
    summary,
    stage: getHistoryStage(summary ?? historyCheck.data, payment.data?.isPaid === true),
    isLoading: historyCheck.loading && !isGuest,
    isBuying: actions.isBusy(''),
    isFetchingPdf: actions.isBusy('pdf'),
    /** The error of the last purchase or download. */
    message: actions.error,
    report,
    checkoutUrl,
    reload: historyCheck.reload,
    handleHpiCheck,
    handleHpiCheckoutSuccess,
    closeCheckout,
    handleOpenHpiPdf,
  };
}
