/*
 * Draws monthly revenue and units sold as two line charts, one above the other. Both take their
 * points from the same months, so they line up. If no month has a sale, the card gets null as its
 * child and shows its empty text instead of two flat lines.
 */
import { StyleSheet, View } from 'react-native';
import { formatMonth } from '@/core/formats';
import type { DealerAnalytics } from '@/data/sales/dealerAnalytics';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { LineChart } from '@/ui/LineChart';
import { formatChartPounds } from './analyticsTexts';
import { ReportCard } from './ReportCard';

export function RevenueTrend({ months }: { months: DealerAnalytics['revenueTrend'] }) {
  // Months are expected as "YYYY-MM": "2024-03" gives the axis label "03" and the date
  // "2024-03-15" for the full name. A day in the middle of the month keeps a time zone shift from
  // moving it into a neighbouring month.
  const pointsOf = (figure: 'revenue' | 'unitsSold') =>
    months.map((entry) => ({
      label: entry.month.slice(5),
      name: formatMonth(`${entry.month}-15`, entry.month),
      value: entry[figure],
    }));
  return (
    <ReportCard
      title="Revenue & Sales Trend"
      note="Monthly revenue and units sold over the past year"
      emptyText="No sales data for this period"
    >
      {months.some(({ unitsSold }) => unitsSold > 0) ? (
        <View style={styles.charts}>
          <AppText kind="caption">Revenue (£)</AppText>
          <LineChart filled label="Revenue" points={pointsOf('revenue')} format={formatChartPounds} />
          <AppText kind="caption" style={styles.second}>
            Units sold
          </AppText>
          <LineChart label="Units sold" points={pointsOf('unitsSold')} height={130} color={Colors.infoBlue} />
        </View>
      ) : null}
    </ReportCard>
  );
}

const styles = StyleSheet.create({ charts: { gap: 8, paddingVertical: 16 }, second: { marginTop: 16 } });
