/*
 * Shows a dealership's figures for a chosen period and exports them as CSV. The period and the
 * custom dates are local state, and `analyticsRangeIssue` checks them before anything is
 * requested. A valid period is loaded, and the result goes both to the report on the page and to
 * the export. The export therefore contains the figures that were loaded and makes no request for
 * new ones.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getDealerAnalytics } from '@/data/sales/analyticsApi';
import { type AnalyticsRange, analyticsRangeIssue, type DealerAnalytics } from '@/data/sales/dealerAnalytics';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { openDocument } from '@/platform/openDocument';
import { Button } from '@/ui/Button';
import { type Chip, Chips } from '@/ui/Chips';
import { DateField } from '@/ui/DateField';
import { SideBySide } from '@/ui/SideBySide';
import { Skeleton } from '@/ui/Skeleton';
import { StatusNote } from '@/ui/StatusNote';
import { AnalyticsReport } from './analytics/AnalyticsReport';
import { toReportRows } from './analytics/analyticsTexts';
import { toCsv } from './csv';
import { csvFileName } from './csvFileName';

const periods: Chip<AnalyticsRange>[] = [
  { id: '7d', label: 'Last 7 days' },
  { id: '30d', label: 'Last 30 days' },
  { id: '90d', label: 'Last 90 days' },
  { id: 'custom', label: 'Custom' },
];

export function DealerAnalyticsScreen() {
  const [range, setRange] = useState<AnalyticsRange>('30d');
  // Both dates stay in state when another period is chosen, so they're still there when the user
  // returns to `custom`.
  const [from, setFrom] = useState('');
  const [to, setTo] = useState('');
  // Any text here stops the load and is shown below the controls in place of a load error.
  const issue = analyticsRangeIssue(range, from, to);
  // The key tells one period's result from another's. It's the range itself, such as `7d`, and for
  // `custom` both dates joined by a space, so a change to either date counts as a new period. With
  // an issue, `enabled` is false and half-entered dates aren't sent.
  const load = useLoad(
    () =>
      getDealerAnalytics(range, from, to).catch(
        rethrowAs('Could not load your analytics. Please try again.'),
      ),
    { key: range === 'custom' ? `${from} ${to}` : range, enabled: !issue },
  );
  const exporting = useAction({ title: 'Export failed', fallbackMessage: 'Could not export analytics.' });
  // Takes the report as an argument because `load.data` can be empty; the button checks it before
  // calling.
  const exportReport = (report: DealerAnalytics) =>
    exporting.run(() => openDocument(csvFileName('dealer_analytics_'), toCsv(toReportRows(report))));

  return (
    <ScrollPage
      margin={16}
      title="Performance Analytics"
      subtitle="Real-time dealership performance metrics & strategic insights"
      // Nothing loads for an invalid period, so show neither a skeleton nor an earlier error.
      load={issue ? { ...load, loading: false, error: null, refresh: async () => {} } : load}
      skeleton={<ReportSkeleton />}
      header={
        <View style={styles.controls}>
          <Chips label="Period" margin={16} chips={periods} chosen={range} onChoose={setRange} />
          {range === 'custom' ? (
            <SideBySide minWidth={150}>
              <DateField label="Start date" value={from} onChangeText={setFrom} />
              <DateField label="End date" value={to} onChangeText={setTo} />
            </SideBySide>
          ) : null}
          {issue ? <StatusNote isAlert tone="waiting" icon="calendar-outline" text={issue} /> : null}
          <Button
            size="sm"
            variant="outline"
            label="Export Report"
            disabled={!load.data}
            loading={exporting.busy}
            onPress={() => load.data && exportReport(load.data)}
          />
        </View>
      }
      pinnedFooter={<DealerPageTabs />}
    >
      {(report) => <AnalyticsReport report={report} />}
    </ScrollPage>
  );
}

/**
 * The blocks have fixed sizes: three rows of two, then a tall one. The numbers 1 to 3 serve only
 * as keys.
 */
const ReportSkeleton = () => (
  <View aria-label="Loading" style={styles.controls}>
    {[1, 2, 3].map((row) => (
      <SideBySide key={row}>
        <Skeleton w="100%" h={94} r={18} />
        <Skeleton w="100%" h={94} r={18} />
      </SideBySide>
    ))}
    <Skeleton w="100%" h={320} r={18} />
  </View>
);

/**
 * Used by the header and the skeleton, so a new gap changes both.
 */
const styles = StyleSheet.create({ controls: { gap: 12 } });
