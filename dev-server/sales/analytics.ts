/*
 * Works out a seller's sales, stock, offer and lead figures from the server state and a list of
 * sales that the caller passes in. The same statistics are taken for the chosen period and for the
 * one just before it, and the two results give the trend percentages. Stock figures and the
 * twelve-month revenue ignore the period and are as of now. An average or percentage without data
 * is null, which helpers pass on until a caller either keeps it or replaces it with 0.
 */
import { accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { roundToTenth } from '../kit/rounding';
import type { ServerState } from '../kit/serverState';
import { ukDay } from '../kit/time';
import { leadStatuses, leadsOf } from '../leads/records';
import { type Listing, listingsIn } from '../listings/records';
import { averageResponseHours, getUpToDateOffers, type Offer } from '../offers/records';
import { isRetail, type Sale } from './records';

const DAY_MS = 86_400_000;
/**
 * The limit itself counts as stale: a listing aged exactly 60 days is in `staleCount` but still in
 * the '31-60 days' bucket.
 */
const STALE_DAYS = 60;

/** `from` is included, `to` isn't. */
export type Period = { from: number; to: number };

/**
 * A null time is parsed as an empty string, which gives NaN. Both comparisons are then false, so a
 * sale without `soldAt` belongs to no period.
 */
const isWithin = (time: string | null, { from, to }: Period) => {
  const at = Date.parse(time ?? '');
  return at >= from && at < to;
};

const sum = (figures: number[]) => figures.reduce((total, figure) => total + figure, 0);
/** Returns null if there are no figures. */
const mean = (figures: number[], round = Math.round) =>
  figures.length ? round(sum(figures) / figures.length) : null;
/**
 * Null means there is nothing to divide by, which differs from 0 percent. For example, 3 of 8
 * gives 37.5.
 */
const toPercent = (part: number, whole: number) => (whole ? roundToTenth((part / whole) * 100) : null);
/**
 * Part days are dropped, so 47 hours count as 1 day. A start later than `to` gives 0, not a
 * negative age.
 */
const wholeDays = (from: string, to: number) => Math.max(0, Math.floor((to - Date.parse(from)) / DAY_MS));

/**
 * Use it only for sales that have a `soldAt`. Without one the result is NaN, which Math.max
 * doesn't turn into 0, and one NaN would spoil a whole average. `getPeriodStats` meets this by
 * filtering with `isWithin` first.
 */
const daysToSell = ({ listingSnapshot, soldAt }: Sale) =>
  wholeDays(listingSnapshot.createdAt, Date.parse(soldAt ?? ''));

/**
 * Groups come out in the order in which their names first appear, and no group is empty. Array
 * sorting is stable, so later sorts keep this order for ties.
 */
function groupBy<T>(items: T[], getName: (item: T) => string): [name: string, items: T[]][] {
  const groups = new Map<string, T[]>();
  for (const item of items) groups.set(getName(item), [...(groups.get(getName(item)) ?? []), item]);
  return [...groups];
}

/**
 * Returns an object with the change from the previous period in percent. It is empty if a value is `null` or the
 * previous one is 0.
 */
function trend<Name extends string>(name: Name, current: number | null, previous: number | null) {
  // A rise from 40 to 50 gives 25, a fall from 50 to 40 gives -20.
  const change = current !== null && previous ? toPercent(current - previous, previous) : null;
  // The result is spread into `kpis`, so an unknown trend leaves the key out instead of sending
  // null. The cast is needed because TypeScript widens a computed key to any string.
  return (change === null ? {} : { [name]: change }) as { [K in Name]?: number };
}

const TOP_COUNT = 5;

/**
 * The joined name serves only as the grouping key. Make and model are read from the first sale of
 * the group, since splitting the name would go wrong for a make with a space in it.
 */
function modelsSold(sales: Sale[]) {
  return groupBy(sales, ({ listingSnapshot }) => `${listingSnapshot.make} ${listingSnapshot.model}`).map(
    ([, group]) => {
      const { make = '', model = '' } = group[0]?.listingSnapshot ?? {};
      const revenue = sum(group.map(({ price }) => price));
      return {
        make,
        model,
        units: group.length,
        revenue,
        avgPrice: Math.round(revenue / group.length),
        avgDays: mean(group.map(daysToSell)) ?? 0,
      };
    },
  );
}

/**
 * The models that have waited longest on average come first, so the caller can cut the list to get
 * the slow movers.
 */
function modelsInStock(stock: Listing[], now: number) {
  return groupBy(stock, ({ make, model }) => `${make} ${model}`)
    .map(([, group]) => {
      const { make = '', model = '' } = group[0] ?? {};
      const avgDays = mean(group.map(({ createdAt }) => wholeDays(createdAt, now))) ?? 0;
      return { make, model, count: group.length, avgDays };
    })
    .sort((a, b) => b.avgDays - a.avgDays);
}

/** The last twelve months, including the current one. */
function monthlySales(sales: Sale[], now: number) {
  // `thisMonth` counts from 1, but Date.UTC counts months from 0 and carries negative ones into
  // earlier years. In March 2025, index 0 gives month -9, which is April 2024, and index 11 gives
  // month 2, which is March 2025.
  const [year = 0, thisMonth = 0] = ukDay(now).split('-').map(Number);
  return Array.from({ length: 12 }, (_, index) => {
    const month = new Date(Date.UTC(year, thisMonth - 12 + index)).toISOString().slice(0, 7);
    // The sale's month comes from `ukDay`, as the current month does, so both follow the same
    // calendar. Months without sales stay in the list with zeros.
    const sold = sales.filter(({ soldAt }) => soldAt && ukDay(soldAt).startsWith(month));
    return { month, revenue: sum(sold.map(({ price }) => price)), unitsSold: sold.length };
  });
}

/**
 * Keep the limits in ascending order: `bucketOf` takes the first one that fits. The infinite last
 * limit gives every age a bucket.
 */
const ageBuckets: [name: string, upTo: number][] = [
  ['0-30 days', 30],
  ['31-60 days', 60],
  ['61-90 days', 90],
  ['Over 90 days', Number.POSITIVE_INFINITY],
];

/**
 * The status counts cover all the stock passed in, but ages are taken from active listings only.
 */
function inventoryHealth(stock: Listing[], now: number) {
  const count = (status: Listing['status']) => stock.filter((listing) => listing.status === status).length;
  const ages = stock
    .filter(({ status }) => status === 'ACTIVE')
    .map(({ createdAt }) => wholeDays(createdAt, now));
  // Limits are inclusive: 30 days falls in the first bucket and 31 in the second.
  const bucketOf = (age: number) => ageBuckets.find(([, upTo]) => age <= upTo)?.[0];
  return {
    ACTIVE: count('ACTIVE'),
    DRAFT: count('DRAFT'),
    OFFER_ACCEPTED: count('OFFER_ACCEPTED'),
    SOLD: count('SOLD'),
    WITHDRAWN: count('WITHDRAWN'),
    staleCount: ages.filter((age) => age >= STALE_DAYS).length,
    avgAge: mean(ages),
    agingBuckets: Object.fromEntries(
      ageBuckets.map(([name]) => [name, ages.filter((age) => bucketOf(age) === name).length]),
    ),
  };
}

/**
 * Cancelled offers have no count of their own here, so the counts may add up to less than the
 * number of offers. The average uses the final amount of an accepted offer, or its first amount if
 * no final one is set.
 */
function offerStats(offers: Offer[]) {
  const count = (status: Offer['status']) => offers.filter((offer) => offer.status === status).length;
  const agreed = offers.filter(({ status }) => status === 'ACCEPTED');
  return {
    ACCEPTED: agreed.length,
    PENDING: count('PENDING'),
    COUNTERED: count('COUNTERED'),
    REJECTED: count('REJECTED'),
    WITHDRAWN: count('WITHDRAWN'),
    avgAcceptedAmount: mean(agreed.map(({ finalAmount, amount }) => finalAmount ?? amount)),
    avgTimeToRespond: averageResponseHours(offers),
  };
}

/**
 * 'HG1 2AE' gives 'HG' and 'm1 1aa' gives 'M'. Text that doesn't start with a letter gives an
 * empty name.
 */
const areaOf = (postcode: string) => /^[A-Z]{1,2}/i.exec(postcode)?.[0].toUpperCase() ?? '';

/** Pass the `sales` that `GET /listings/earnings` counts. Otherwise, analytics and earnings would differ. */
export function getDealerAnalytics(state: ServerState, sellerId: string, sales: Sale[], period: Period) {
  const now = Date.now();
  // This has the same length and ends where the period starts. For a period from 100 to 130 it
  // runs from 70 to 100, and as `to` is excluded, nothing is counted twice.
  const previousPeriod = { from: 2 * period.from - period.to, to: period.from };
  const listings = listingsIn(state);
  // If a vehicle's retail listing and auction listing have the same status, count the vehicle only once.
  const stock = [...listings.values()].filter(
    ({ sellerId: owner, type, status, linkedListingId }) =>
      owner === sellerId && !(type === 'AUCTION' && listings.get(linkedListingId ?? '')?.status === status),
  );
  const active = stock.filter(({ status }) => status === 'ACTIVE');
  const offersFor = (id: string) => getUpToDateOffers(state).filter(({ listingId }) => listingId === id);
  // Offers are gathered through `stock`, so those on an auction listing that was left out as a
  // duplicate don't count.
  const offers = stock.flatMap(({ id }) => offersFor(id));
  const leads = leadsOf(state, sellerId);

  // Offers and leads are picked by creation time but judged by their present status. An offer made
  // in the period and accepted after it still counts as won.
  const getPeriodStats = (periodOfStats: Period) => {
    const sold = sales.filter(({ soldAt }) => isWithin(soldAt, periodOfStats));
    const newOffers = offers.filter(({ createdAt }) => isWithin(createdAt, periodOfStats));
    const newLeads = leads.filter(({ createdAt }) => isWithin(createdAt, periodOfStats));
    return {
      sold,
      newOffers,
      newLeads,
      revenue: sum(sold.map(({ price }) => price)),
      days: mean(sold.map(daysToSell), roundToTenth),
      offersWon: toPercent(newOffers.filter(({ status }) => status === 'ACCEPTED').length, newOffers.length),
      leadsWon: toPercent(newLeads.filter(({ status }) => status === 'WON').length, newLeads.length),
    };
  };
  const current = getPeriodStats(period);
  const previous = getPeriodStats(previousPeriod);
  const { sold, newOffers, newLeads } = current;
  // Sales without a listed price are left out of both sums, otherwise their price would look like
  // pure gain. One sale at 9,500 that was listed at 10,000 gives a margin of -5.
  const compared = sold.filter(({ listedPrice }) => listedPrice);
  const listed = sum(compared.map(({ listedPrice }) => listedPrice ?? 0));
  // Sorting changes an array in place, so the lists below each sort their own copy of this one.
  const models = modelsSold(sold);
  // The owner comes first. A seller without a dealership is the only member.
  const members = [sellerId, ...(ownedDealership(state, sellerId)?.staff.map(({ userId }) => userId) ?? [])];

  return {
    kpis: {
      totalRevenue: current.revenue,
      ...trend('totalRevenueTrend', current.revenue, previous.revenue),
      totalUnitsSold: sold.length,
      ...trend('totalUnitsSoldTrend', sold.length, previous.sold.length),
      avgSoldPrice: mean(sold.map(({ price }) => price)),
      avgDaysToSell: current.days,
      ...trend('avgDaysToSellTrend', current.days, previous.days),
      stockValue: sum(active.map(({ price }) => price)),
      offerConversionRate: current.offersWon,
      ...trend('offerConversionRateTrend', current.offersWon, previous.offersWon),
      leadConversionRate: current.leadsWon,
      ...trend('leadConversionRateTrend', current.leadsWon, previous.leadsWon),
      marginVsListed: toPercent(sum(compared.map(({ price }) => price)) - listed, listed),
      avgViewsPerListing: mean(
        active.map(({ viewCount }) => viewCount),
        roundToTenth,
      ),
    },
    inventoryHealth: inventoryHealth(stock, now),
    leadFunnel: Object.fromEntries(
      leadStatuses.map((name) => [name, newLeads.filter(({ status }) => status === name).length]),
    ),
    offerBreakdown: offerStats(newOffers),
    revenueTrend: monthlySales(sales, now),
    topVehicles: [...active]
      .sort((a, b) => b.viewCount - a.viewCount)
      .slice(0, TOP_COUNT)
      .map(({ id, title, images, viewCount, price, status, createdAt }) => ({
        id,
        title,
        image: images[0],
        views: viewCount,
        offerCount: offersFor(id).length,
        price,
        status,
        daysListed: wholeDays(createdAt, now),
      })),
    topSellingModels: [...models]
      .sort((a, b) => b.units - a.units || b.revenue - a.revenue)
      .slice(0, TOP_COUNT)
      .map(({ avgDays, ...model }) => model),
    fastMovers: [...models]
      .sort((a, b) => a.avgDays - b.avgDays)
      .slice(0, TOP_COUNT)
      .map(({ make, model, units, avgDays }) => ({ make, model, units, avgDays })),
    slowMovers: modelsInStock(active, now).slice(0, TOP_COUNT),
    leadSourceBreakdown: groupBy(newLeads, ({ source }) => source)
      .map(([source, group]) => ({ source, count: group.length }))
      .sort((a, b) => b.count - a.count),
    salesByType: Object.fromEntries(
      groupBy(sold, (sale) => (isRetail(sale) ? 'CLASSIFIED' : 'AUCTION')).map(([name, group]) => [
        name,
        { units: group.length, revenue: sum(group.map(({ price }) => price)) },
      ]),
    ),
    customersByArea: groupBy(
      sold.filter(({ buyerPostcode }) => buyerPostcode),
      ({ buyerPostcode }) => areaOf(buyerPostcode ?? ''),
    )
      .map(([postcode, group]) => ({
        postcode,
        count: group.length,
        revenue: sum(group.map(({ price }) => price)),
      }))
      .sort((a, b) => b.count - a.count || b.revenue - a.revenue)
      .slice(0, 10),
    salespersonPerformance: members.map((id) => {
      const { firstName = '', lastName = '' } = accountsIn(state).get(id) ?? {};
      // Leads assigned to nobody, or to someone who isn't a member now, appear in no row.
      const own = newLeads.filter(({ assignedToId }) => assignedToId === id);
      const won = own.filter(({ status }) => status === 'WON').length;
      const active = own.filter(({ status }) => status !== 'WON' && status !== 'LOST').length;
      const name = `${firstName} ${lastName}`.trim();
      // The rate is taken from all assigned leads, open ones included: 1 won of 4 gives 25.
      return { name, conversionRate: toPercent(won, own.length) ?? 0, total: own.length, active, won };
    }),
  };
}
