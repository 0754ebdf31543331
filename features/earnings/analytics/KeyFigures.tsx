/*
 * Turns the report into a grid of key figures, some with a badge for the change since the previous
 * period. Each tile formats its own value, and getTrend adds the note and badge as extra
 * properties spread into the tile. Arrow and colour are decided separately, because for some
 * figures a fall is good news.
 */
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import type { DealerAnalytics } from '@/data/sales/dealerAnalytics';
import { Badge, toneColors } from '@/ui/Badge';
import { FigureTiles } from '@/ui/FigureTiles';
import { Ionicons } from '@/ui/icons';
import { figureText, formatCompactPounds, marginText } from './analyticsTexts';

type Figure = number | null | undefined;

/** `change` is a percentage. It is missing if there is nothing to compare with. */
function getTrend(change: Figure, lowerIsBetter = false) {
  // Loose equality matches both null and undefined but not 0, so an unchanged figure still gets a
  // badge. The empty object adds nothing when spread, which leaves the tile without note or mark.
  return change == null
    ? {}
    : {
        note: lowerIsBetter ? 'lower is better' : 'vs prev period',
        mark: <Trend change={change} isGood={lowerIsBetter ? change < 0 : change > 0} />,
      };
}

/**
 * The icon follows the sign of the change and the tone follows isGood. Days to sell falling by 3%
 * therefore gives a down arrow in the good tone.
 */
function Trend({ change, isGood }: { change: number; isGood: boolean }) {
  // Zero has to be tested first: isGood is false for it in both directions, so it would otherwise
  // appear as a failure.
  const tone = change === 0 ? 'over' : isGood ? 'good' : 'failed';
  const [icon, direction] =
    change === 0
      ? (['remove', 'unchanged'] as const)
      : change > 0
        ? (['arrow-up', 'up'] as const)
        : (['arrow-down', 'down'] as const);
  // The sign is dropped because the arrow already shows the direction. Screen readers can't see
  // the arrow, so the label says it in words, such as "down 3%".
  return (
    <View accessible role="img" aria-label={`${direction} ${Math.abs(change)}%`} style={styles.trend}>
      <Badge tone={tone} icon={<Ionicons name={icon} size={12} color={toneColors(tone).textColor} />}>
        {`${Math.abs(change)}%`}
      </Badge>
    </View>
  );
}

/**
 * Days to sell is the one trend marked as better when lower. Tiles without a getTrend call show
 * the bare figure.
 */
export function KeyFigures({ report }: { report: DealerAnalytics }) {
  const { kpis, inventoryHealth, customersByArea } = report;
  return (
    <FigureTiles
      tiles={[
        {
          label: 'Total Revenue',
          value: formatCompactPounds(kpis.totalRevenue),
          ...getTrend(kpis.totalRevenueTrend),
        },
        {
          label: 'Units Sold',
          value: figureText(kpis.totalUnitsSold),
          ...getTrend(kpis.totalUnitsSoldTrend),
        },
        { label: 'Avg Sold Price', value: formatCompactPounds(kpis.avgSoldPrice) },
        {
          label: 'Avg Days to Sell',
          value: figureText(kpis.avgDaysToSell, 'd'),
          ...getTrend(kpis.avgDaysToSellTrend, true),
        },
        { label: 'Active Stock', value: figureText(inventoryHealth.ACTIVE) },
        { label: 'Stock Value', value: formatCompactPounds(kpis.stockValue) },
        {
          label: 'Offer Win Rate',
          value: figureText(kpis.offerConversionRate, '%'),
          ...getTrend(kpis.offerConversionRateTrend),
        },
        {
          label: 'Lead Conversion',
          value: figureText(kpis.leadConversionRate, '%'),
          ...getTrend(kpis.leadConversionRateTrend),
        },
        { label: 'Margin vs Listed', value: marginText(kpis.marginVsListed) },
        { label: 'Aging Stock (60d+)', value: figureText(inventoryHealth.staleCount) },
        {
          label: 'Avg Views / Listing',
          value: figureText(kpis.avgViewsPerListing),
          ...getTrend(kpis.avgViewsPerListingTrend),
        },
        { label: 'Buyer Postcodes Captured', value: formatCount(customersByArea.length) },
      ]}
    />
  );
}

const styles = StyleSheet.create({ trend: { flexShrink: 1 } });
