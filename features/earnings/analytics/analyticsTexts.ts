/*
 * Turns the figures of the analytics report into short display texts, and the report itself into
 * table rows. The display functions share one rule, that a missing figure becomes a dash and never
 * a zero, while the rows keep the raw values.
 */
import type { DealerAnalytics } from '@/data/sales/dealerAnalytics';

type Figure = number | null | undefined;

/** Returns "12.5%", for example, or "—" for a missing figure. */
export const figureText = (value: Figure, unit = ''): string => (value == null ? '—' : `${value}${unit}`);

/** "£18.3k" */
export function formatCompactPounds(amount: Figure): string {
  // Has to come first, because Math.round(null) is 0 and a missing amount would read "£0".
  if (amount == null) return '—';
  // Millions are tested before thousands, or 2,400,000 would come out as "£2400.0k" instead of
  // "£2.4M".
  if (amount >= 1_000_000) return `£${(amount / 1_000_000).toFixed(1)}M`;
  return amount >= 1000 ? `£${(amount / 1000).toFixed(1)}k` : `£${Math.round(amount)}`;
}

/** Leaves out ".0" to keep chart labels short: "£50k". */
export const formatChartPounds = (amount: number): string => formatCompactPounds(amount).replace('.0', '');

/** The difference between sale prices and asking prices: "+4.2%". */
export const marginText = (margin: Figure): string =>
  `${(margin ?? -1) >= 0 ? '+' : ''}${figureText(margin, '%')}`;

/**
 * Values stay unformatted, so the unit stands in the row's label. The empty row separates the
 * metrics from the models table, which has four columns instead of two.
 */
export function toReportRows({ kpis, inventoryHealth, topSellingModels }: DealerAnalytics) {
  return [
    ['Metric', 'Value'],
    ['Total Revenue', kpis.totalRevenue],
    ['Units Sold', kpis.totalUnitsSold],
    ['Avg Sold Price', kpis.avgSoldPrice],
    ['Avg Days to Sell', kpis.avgDaysToSell],
    ['Active Stock', inventoryHealth.ACTIVE],
    ['Stock Value', kpis.stockValue],
    ['Margin vs Listed (%)', kpis.marginVsListed],
    ['Aging Stock (60d+)', inventoryHealth.staleCount],
    ['Offer Win Rate (%)', kpis.offerConversionRate],
    ['Lead Conversion (%)', kpis.leadConversionRate],
    ['Avg Views / Listing', kpis.avgViewsPerListing],
    [],
    ['Top Selling Models'],
    ['Make + Model', 'Units', 'Revenue', 'Avg Price'],
    ...topSellingModels.map(({ make, model, units, revenue, avgPrice }) => [
      `${make} ${model}`,
      units,
      revenue,
      avgPrice,
    ]),
  ];
}
