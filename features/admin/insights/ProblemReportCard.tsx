import { StyleSheet, View } from 'react-native';
import type { ReceivedProblemReport } from '@/core/telemetry';
import { fmtDateTime } from '@/features/admin/kit/adminFormats';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';
import { categoryLabel, deviceLine, reporterLine } from './insightRules';

interface ProblemReportCardProps {
  report: ReceivedProblemReport;
  isBusy: boolean;
  onChangeStatus: () => void;
}

/** What somebody has told the team about a trouble, and whether it has been dealt with. */
export function ProblemReportCard({ report, isBusy, onChangeStatus }: ProblemReportCardProps) {
  const isResolved = report.payload.status === 'resolved';
  return (
    <Card padded style={styles.card}>
      <View style={styles.top}>
        <Words kind="cardTitle" style={styles.category}>
          {categoryLabel(report.payload.category)}
        </Words>
        <Words kind="fact">{fmtDateTime(report.createdAt)}</Words>
      </View>
      <Words selectable>{report.payload.message}</Words>
      <Words selectable kind="fact">
        {reporterLine(report)}
      </Words>
      <Words kind="fact">{deviceLine(report)}</Words>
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

const styles = StyleSheet.create({
  card: { gap: 8 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 12 },
  category: { flexGrow: 1, flexShrink: 1 },
  action: { alignSelf: 'flex-start', marginTop: 4 },
});
