/*
 * Shows one problem report with its message, reporter and device, and a button that resolves or
 * reopens it. The card keeps no state: the parent handles the tap and passes down the updated
 * report.
 */
import { StyleSheet, View } from 'react-native';
import { fmtDateTime } from '@/features/admin/kit/adminFormats';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { categoryLabel, formatDevice, formatReporter } from './insightRules';
import type { ReceivedProblemReport } from './insightsApi';

interface ProblemReportCardProps {
  report: ReceivedProblemReport;
  isBusy: boolean;
  /**
   * Gets no argument, so the parent must work out the new status from the report, in line with the
   * button's label.
   */
  onChangeStatus: () => void;
}

export function ProblemReportCard({ report, isBusy, onChangeStatus }: ProblemReportCardProps) {
  // A status other than `resolved`, such as `new`, counts as open and offers "Mark resolved".
  const isResolved = report.payload.status === 'resolved';
  return (
    <Card padded style={styles.card}>
      <View style={styles.top}>
        <AppText kind="cardTitle" style={styles.category}>
          {categoryLabel(report.payload.category)}
        </AppText>
        <AppText kind="fact">{fmtDateTime(report.createdAt)}</AppText>
      </View>
      <AppText selectable>{report.payload.message}</AppText>
      <AppText selectable kind="fact">
        {formatReporter(report)}
      </AppText>
      <AppText kind="fact">{formatDevice(report)}</AppText>
      <Button
        size="sm"
        variant={isResolved ? 'outline' : 'primary'}
        label={isResolved ? 'Reopen' : 'Mark resolved'}
        loading={isBusy}
        onPress={onChangeStatus}
        style={styles.action}
      />
    </Card>
  );
}

/**
 * The category grows, which pushes the date to the far end of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 },
  category: { flexGrow: 1, flexShrink: 1 },
  action: { alignSelf: 'flex-start', marginTop: 4 },
});
