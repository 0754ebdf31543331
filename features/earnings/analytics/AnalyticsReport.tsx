/*
 * Lays out a dealer's analytics report in four sections, covering sales and stock, inventory,
 * customers and vehicle engagement. The component holds no state and loads nothing: a report comes
 * in and is turned into cards. Groups of counts are first brought into one form, a list of name
 * and count pairs, which both the totals and the distribution bars read. Cards that may have no
 * data leave their children empty and let ReportCard show the replacement text.
 */
import { pluralize, replaceUnderscores } from '@/core/formats';
import type { DealerAnalytics } from '@/data/sales/dealerAnalytics';
import { FactRow } from '@/ui/FactRow';
import { ListRow } from '@/ui/ListRow';
import { Section } from '@/ui/Section';
import { figureText, formatCompactPounds } from './analyticsTexts';
import { Distribution } from './Distribution';
import { KeyFigures } from './KeyFigures';
import { ReportCard } from './ReportCard';
import { RevenueTrend } from './RevenueTrend';

/**
 * Pairs rather than an object, so that the order of the bars is explicit. Distribution accepts the
 * same shape.
 */
type Counts = (readonly [name: string, count: number])[];

/**
 * Takes the named counts in the order given and fills gaps with 0, so that a status without
 * entries still gets its bar. From { PENDING: 3 } with the names ACCEPTED and PENDING it makes
 * [['ACCEPTED', 0], ['PENDING', 3]]. The type parameter ties the names to numeric properties of
 * the source, so a misspelt one fails to compile.
 */
const pick = <Name extends string>(from: { [K in Name]?: number | null }, names: readonly Name[]): Counts =>
  names.map((name) => [name, from[name] ?? 0]);
/**
 * Returns text because FactRow gets it as its value. Counts of 2 and 3 give "5", and an empty list
 * gives "0".
 */
const sumOf = (counts: Counts): string => `${counts.reduce((sum, [, count]) => sum + count, 0)}`;

export function AnalyticsReport({ report }: { report: DealerAnalytics }) {
  const { kpis, inventoryHealth: stock, offerBreakdown, salesByType } = report;
  // The names are written out because offerBreakdown also holds averages, such as
  // avgAcceptedAmount, which must not be counted as offers. The "Total offers" row adds up these
  // five statuses, so a new status has to be added here to be counted.
  const offers = pick(offerBreakdown, ['ACCEPTED', 'PENDING', 'COUNTERED', 'REJECTED', 'WITHDRAWN']);
  // Takes every entry of the funnel in the object's own order, so each property of leadFunnel has
  // to be a count.
  const leads = Object.entries(report.leadFunnel);
  // Lead sources pass null when the list is empty, because a Distribution without bars would still
  // count as a child and suppress the "No leads yet" text. The team card is left out completely if
  // there is nobody to show. Every sales channel other than CLASSIFIED is labelled "Auction", so a
  // third channel would need its own label. The model lists use make and model as React keys and
  // so rely on each pair occurring once per list. Ranks in the vehicle list are positions in the
  // order received, since nothing is sorted here.
  return (
    <>
      <Section title="Sales & Stock Overview">
        <KeyFigures report={report} />
        <RevenueTrend months={report.revenueTrend} />
        <ReportCard title="Offer Performance">
          <FactRow dense label="Total offers" value={sumOf(offers)} />
          <FactRow dense label="Win rate" value={figureText(kpis.offerConversionRate, '%')} />
          <Distribution counts={offers} />
          <FactRow dense label="Avg accepted" value={formatCompactPounds(offerBreakdown.avgAcceptedAmount)} />
          <FactRow dense label="Avg response" value={figureText(offerBreakdown.avgTimeToRespond, 'h')} />
        </ReportCard>
        <ReportCard title="Lead Conversion Funnel">
          <FactRow dense label="Total" value={sumOf(leads)} />
          <Distribution counts={leads} />
        </ReportCard>
        <ReportCard title="Inventory Health">
          <FactRow dense label="Stale stock" value={figureText(stock.staleCount)} />
          <Distribution
            title="Stock Distribution"
            counts={pick(stock, ['ACTIVE', 'DRAFT', 'OFFER_ACCEPTED', 'SOLD', 'WITHDRAWN'])}
          />
          <Distribution title="Active Listing Age" counts={Object.entries(stock.agingBuckets ?? {})} />
          <FactRow dense label="Average age" value={figureText(stock.avgAge, 'd')} />
        </ReportCard>
      </Section>

      <Section title="Inventory Performance">
        <ReportCard
          title="Top Selling Models"
          note="Ranked by units sold in selected period"
          emptyText="No sales data for this period"
        >
          {report.topSellingModels.map(({ make, model, units, revenue, avgPrice }) => (
            <ListRow
              key={`${make} ${model}`}
              title={`${make} ${model}`}
              figure={`${units} sold`}
              facts={[`Revenue ${formatCompactPounds(revenue)}`, `Average ${formatCompactPounds(avgPrice)}`]}
            />
          ))}
        </ReportCard>
        <ReportCard title="Fast Movers" note="Lowest avg days to sell" emptyText="No sales yet">
          {report.fastMovers?.map(({ make, model, units, avgDays }) => (
            <FactRow
              key={`${make} ${model}`}
              label={`${make} ${model} · ${units} sold`}
              value={`${avgDays}d`}
            />
          ))}
        </ReportCard>
        <ReportCard title="Slow Movers" note="Longest time in active stock" emptyText="No active stock">
          {report.slowMovers?.map(({ make, model, count, avgDays }) => (
            <FactRow
              key={`${make} ${model}`}
              label={`${make} ${model} · ${count} active`}
              value={`${avgDays}d`}
            />
          ))}
        </ReportCard>
      </Section>

      <Section title="Sales Mix & Customers">
        <ReportCard title="Lead Sources" emptyText="No leads yet">
          {report.leadSourceBreakdown?.length ? (
            <Distribution counts={report.leadSourceBreakdown.map(({ source, count }) => [source, count])} />
          ) : null}
        </ReportCard>
        <ReportCard title="Sales Channel Mix">
          {Object.entries(salesByType).map(([channel, { units, revenue }]) => (
            <FactRow
              key={channel}
              label={channel === 'CLASSIFIED' ? 'Retail' : 'Auction'}
              value={`${units} sold · ${formatCompactPounds(revenue)}`}
            />
          ))}
        </ReportCard>
        <ReportCard
          title="Customers by Area"
          note="UK postcode areas (set when closing a deal)"
          emptyText="No postcode data yet. Buyer postcodes can be recorded when closing deals."
        >
          {report.customersByArea.map(({ postcode, count, revenue }) => (
            <FactRow key={postcode} label={postcode} value={`${count} · ${formatCompactPounds(revenue)}`} />
          ))}
        </ReportCard>
        {report.salespersonPerformance?.length ? (
          <ReportCard title="Team Performance">
            {report.salespersonPerformance.map(({ name, conversionRate, total, active, won }) => (
              <ListRow
                key={name}
                title={name}
                figure={`${conversionRate}%`}
                figureLabel="conversion"
                facts={[pluralize(total, 'lead'), `${active} active`, `${won} won`]}
              />
            ))}
          </ReportCard>
        ) : null}
      </Section>

      <Section title="Vehicle Engagement">
        <ReportCard
          title="Top Performing Vehicles"
          note="Ranked by total views and engagement"
          emptyText="No vehicle engagement yet"
        >
          {report.topVehicles.map(
            ({ id, title, image, views, offerCount, price, status, daysListed }, index) => (
              <ListRow
                key={id}
                photo={image ?? null}
                title={`${index + 1}. ${title}`}
                figure={`${views} / ${offerCount}`}
                figureLabel="Views / Offers"
                facts={[formatCompactPounds(price), replaceUnderscores(status), `${daysListed}d listed`]}
              />
            ),
          )}
        </ReportCard>
      </Section>
    </>
  );
}
