import { isIsoDate, numberFrom, textFrom } from '@/core/formats';

type OptionalNumber = number | null | undefined;
type OptionalNumbers<Name extends string> = { [Key in Name]?: OptionalNumber };

interface Model {
  make: string;
  model: string;
}

/**
 * A dealership's figures, most of them for a chosen period. Amounts are in pounds. Rates are in percent, as are the
 * trends and the margin in `kpis`. Unknown figures are `null` or missing.
 */
export interface DealerAnalytics {
  kpis: OptionalNumbers<
    | 'totalRevenue'
    | 'totalRevenueTrend'
    | 'totalUnitsSold'
    | 'totalUnitsSoldTrend'
    | 'avgSoldPrice'
    | 'avgDaysToSell'
    | 'avgDaysToSellTrend'
    | 'stockValue'
    | 'offerConversionRate'
    | 'offerConversionRateTrend'
    | 'leadConversionRate'
    | 'leadConversionRateTrend'
    | 'marginVsListed'
    | 'avgViewsPerListing'
    | 'avgViewsPerListingTrend'
  >;
  inventoryHealth: OptionalNumbers<
    'ACTIVE' | 'DRAFT' | 'OFFER_ACCEPTED' | 'SOLD' | 'WITHDRAWN' | 'staleCount' | 'avgAge'
  > & { agingBuckets?: Record<string, number> };
  /** The number of leads in each stage, in display order. */
  leadFunnel: Record<string, number>;
  offerBreakdown: OptionalNumbers<
    'ACCEPTED' | 'PENDING' | 'COUNTERED' | 'REJECTED' | 'WITHDRAWN' | 'avgAcceptedAmount' | 'avgTimeToRespond'
  >;
  /** Months have the form "2028-03". */
  revenueTrend: { month: string; revenue: number; unitsSold: number }[];
  topVehicles: {
    id: string;
    title: string;
    image?: string | null;
    views: number;
    offerCount: number;
    price: number;
    status: string;
    daysListed: number;
  }[];
  topSellingModels: (Model & { units: number; revenue: number; avgPrice: number })[];
  fastMovers?: (Model & { units: number; avgDays: number })[];
  slowMovers?: (Model & { count: number; avgDays: number })[];
  leadSourceBreakdown?: { source: string; count: number }[];
  /** The key "CLASSIFIED" stands for retail sales, any other key for sales at auction. */
  salesByType: Record<string, { units: number; revenue: number }>;
  customersByArea: { postcode: string; count: number; revenue: number }[];
  salespersonPerformance?: {
    name: string;
    conversionRate: number;
    total: number;
    active: number;
    won: number;
  }[];
}

export type AnalyticsRange = '7d' | '30d' | '90d' | 'custom';

/** Returns an error message, or `null` if the period is valid. */
export function analyticsRangeIssue(range: AnalyticsRange, from: string, to: string): string | null {
  if (range !== 'custom') return null;
  if (!from || !to) return 'Choose both a start date and an end date to view a custom report.';
  if (!isIsoDate(from) || !isIsoDate(to)) return 'Enter valid start and end dates.';
  return from > to ? 'The end date must be on or after the start date.' : null;
}

type Trend = DealerAnalytics['revenueTrend'];

/** Leaves out months with missing figures, which the chart can't draw. */
const parseTrend = (response: readonly { [Field in keyof Trend[number]]?: unknown }[]): Trend =>
  response.flatMap((entry) => {
    const month = textFrom(entry?.month);
    const revenue = numberFrom(entry?.revenue);
    const unitsSold = numberFrom(entry?.unitsSold);
    return month && revenue !== null && unitsSold !== null ? [{ month, revenue, unitsSold }] : [];
  });

export function readDealerAnalytics(data: Partial<DealerAnalytics>): DealerAnalytics {
  const { kpis, inventoryHealth, leadFunnel, offerBreakdown, revenueTrend, topVehicles } = data;
  const isComplete =
    [kpis, inventoryHealth, leadFunnel, offerBreakdown].every(Boolean) &&
    [revenueTrend, topVehicles].every(Array.isArray);
  if (!isComplete) throw new Error('Incomplete analytics response');
  return {
    ...(data as DealerAnalytics),
    revenueTrend: parseTrend(revenueTrend ?? []),
    topSellingModels: data.topSellingModels ?? [],
    salesByType: data.salesByType ?? {},
    customersByArea: data.customersByArea ?? [],
  };
}
