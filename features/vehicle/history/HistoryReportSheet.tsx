import { StyleSheet, View } from 'react-native';
import { useInterval } from '@/core/useInterval';
import type { HpiSummary } from '@/data/historyChecks/historyApi';
import {
  type CheckResult,
  formatReportVehicle,
  isReportReady,
  toCheckResults,
} from '@/data/historyChecks/historyRules';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import type { HistoryCheck } from './useHistoryCheck';

const RELOAD_INTERVAL_MS = 10_000;

export function HistoryReportSheet({ history }: { history: HistoryCheck }) {
  const { summary, report, message, isFetchingPdf, handleOpenHpiPdf } = history;
  if (!summary) return null;
  const isReady = isReportReady(summary);
  const subject = formatReportVehicle(summary);
  return (
    <BottomSheet
      scroll
      title="Vehicle History Report"
      maxHeightPercent={85}
      visible={report.visible}
      onClose={report.close}
      footer={
        isReady && summary.format === 'ADMIN' ? (
          <Button
            fullWidth
            label="Open full report (PDF)"
            icon="download-outline"
            iconPosition="right"
            loading={isFetchingPdf}
            onPress={handleOpenHpiPdf}
          />
        ) : undefined
      }
    >
      {subject ? <ListingText kind="note">{subject}</ListingText> : null}
      {isReady ? (
        <Findings summary={summary} message={message} />
      ) : (
        <ReportPending onReload={history.reload} />
      )}
    </BottomSheet>
  );
}

function ReportPending({ onReload }: { onReload: () => void }) {
  useInterval(RELOAD_INTERVAL_MS, onReload);
  return (
    <View style={styles.preparing}>
      <Ionicons name="time-outline" size={48} color={Colors.warning} />
      <AppText kind="section">Report being prepared</AppText>
      <AppText style={styles.centred}>
        Our team is compiling the vehicle history report for this car. It'll appear here as soon as it's
        ready.
      </AppText>
    </View>
  );
}

const Findings = ({ summary, message }: { summary: HpiSummary; message: string | null }) => {
  const results = toCheckResults(summary);
  const isDocumentOnly = summary.format === 'ADMIN' && !summary.report;
  return (
    <>
      {message ? <ErrorBanner message={message} /> : null}
      <Verdict isClear={summary.isClear === true} />
      {results.length > 0 ? (
        <View>
          {results.map((result, index) => (
            <Check key={result.key} result={result} isFirst={index === 0} />
          ))}
        </View>
      ) : null}
      {isDocumentOnly ? (
        <ListingText>The full vehicle history check is in the report document below.</ListingText>
      ) : null}
      <ListingText kind="note">
        Velostra presents vehicle-history information from a supplied third-party check. Velostra did not
        originate or independently verify the underlying data.
      </ListingText>
    </>
  );
};

const Verdict = ({ isClear }: { isClear: boolean }) => (
  <View style={[styles.verdict, isClear ? styles.clear : styles.adverse]}>
    <Ionicons
      name={isClear ? 'shield-checkmark' : 'warning'}
      size={22}
      color={isClear ? Colors.success : Colors.error}
    />
    <ListingText
      kind="rowTitle"
      style={[styles.text, { color: isClear ? Colors.successLight : Colors.errorLight }]}
    >
      {isClear ? 'NO ISSUES FOUND — Review report' : 'ISSUES DETECTED — Review checks below'}
    </ListingText>
  </View>
);

const Check = ({ result: { label, passed, detail }, isFirst }: { result: CheckResult; isFirst: boolean }) => (
  <View
    accessible
    role="img"
    aria-label={[`${passed ? 'Passed' : 'Failed'}: ${label}`, detail].filter(Boolean).join('. ')}
    style={[styles.check, !isFirst && styles.next, !passed && styles.failed]}
  >
    <Ionicons
      name={passed ? 'checkmark-circle' : 'close-circle'}
      size={20}
      color={passed ? Colors.success : Colors.error}
    />
    <View style={styles.text}>
      <ListingText kind="rowTitle" style={!passed && styles.failedText}>
        {label}
      </ListingText>
      {detail ? <ListingText kind="note">{detail}</ListingText> : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  preparing: { alignItems: 'center', gap: 12, paddingVertical: 24 },
  centred: { textAlign: 'center' },
  verdict: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: Radius.inline },
  clear: { backgroundColor: cardTint(Colors.successAlpha12, Colors.bgSecondary) },
  adverse: { backgroundColor: cardTint(Colors.errorAlpha14, Colors.bgSecondary) },
  text: { flex: 1, gap: 4 },
  check: { flexDirection: 'row', gap: 12, paddingVertical: 12 },
  // The tint extends beyond the other rows, but the text stays aligned with theirs.
  failed: {
    marginHorizontal: -12,
    paddingHorizontal: 12,
    borderRadius: Radius.chip,
    backgroundColor: cardTint(Colors.errorAlpha14, Colors.bgSecondary),
  },
  failedText: { color: Colors.errorLight },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
});
