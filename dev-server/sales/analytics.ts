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
const STALE_DAYS = 60;

/** From its first moment to the one after its last. */
export type Period = { from: number; to: number };

const isIn = (time: string | null, { from, to }: Period) => {
  const at = Date.parse(time ?? '');
  return at >= from && at < to;
};

const sum = (figures: number[]) => figures.reduce((total, figure) => total + figure, 0);
/** Null where there is nothing to go by: that is no zero. */
const mean = (figures: number[], round = Math.round) =>
  figures.length ? round(sum(figures) / figures.length) : null;
const share = (part: number, whole: number) => (whole ? roundToTenth((part / whole) * 100) : null);
const wholeDays = (from: string, to: number) => Math.max(0, Math.floor((to - Date.parse(from)) / DAY_MS));

const daysToSell = ({ advert, soldAt }: Sale) => wholeDays(advert.createdAt, Date.parse(soldAt ?? ''));

function grouped<T>(items: T[], nameOf: (item: T) => string): [name: string, items: T[]][] {
  const groups = new Map<string, T[]>();
  for (const item of items) groups.set(nameOf(item), [...(groups.get(nameOf(item)) ?? []), item]);
  return [...groups];
}

/** Change against the period before, in percent; none where there is nothing to compare with. */
function trend<Name extends string>(name: Name, present: number | null, earlier: number | null) {
  const change = present !== null && earlier ? share(present - earlier, earlier) : null;
  return (change === null ? {} : { [name]: change }) as { [K in Name]?: number };
}

const SHOWN = 5;

function modelsSold(sales: Sale[]) {
  return grouped(sales, ({ advert }) => `${advert.make} ${advert.model}`).map(([, same]) => {
    const { make = '', model = '' } = same[0]?.advert ?? {};
    const revenue = sum(same.map(({ price }) => price));
    return {
      make,
      model,
      units: same.length,
      revenue,
      avgPrice: Math.round(revenue / same.length),
      avgDays: mean(same.map(daysToSell)) ?? 0,
    };
  });
}

function modelsWaiting(stock: Listing[], now: number) {
  return grouped(stock, ({ make, model }) => `${make} ${model}`)
    .map(([, same]) => {
      const { make = '', model = '' } = same[0] ?? {};
      const avgDays = mean(same.map(({ createdAt }) => wholeDays(createdAt, now))) ?? 0;
      return { make, model, count: same.length, avgDays };
    })
    .sort((a, b) => b.avgDays - a.avgDays);
}

/** The last twelve months, this one included. */
function months(sales: Sale[], now: number) {
  const [year = 0, thisMonth = 0] = ukDay(now).split('-').map(Number);
  return Array.from({ length: 12 }, (_, index) => {
    const month = new Date(Date.UTC(year, thisMonth - 12 + index)).toISOString().slice(0, 7);
    const sold = sales.filter(({ soldAt }) => soldAt && ukDay(soldAt).startsWith(month));
    return { month, revenue: sum(sold.map(({ price }) => price)), unitsSold: sold.length };
  });
}

const ageBuckets: [name: string, upTo: number][] = [
  ['0-30 days', 30],
  ['31-60 days', 60],
  ['61-90 days', 90],
  ['Over 90 days', Number.POSITIVE_INFINITY],
];

function inventoryHealth(stock: Listing[], now: number) {
  const count = (status: Listing['status']) => stock.filter((listing) => listing.status === status).length;
  const ages = stock
    .filter(({ status }) => status === 'ACTIVE')
    .map(({ createdAt }) => wholeDays(createdAt, now));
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

function offerFigures(offers: Offer[]) {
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

const areaOf = (postcode: string) => /^[A-Z]{1,2}/i.exec(postcode)?.[0].toUpperCase() ?? '';

/** How a dealership does, from the same sales that its earnings list. */
export function getDealerAnalytics(state: ServerState, sellerId: string, sales: Sale[], period: Period) {
  const now = Date.now();
  const before = { from: 2 * period.from - period.to, to: period.from };
  const listings = listingsIn(state);
  // A vehicle that is offered both ways counts once.
  const stock = [...listings.values()].filter(
    ({ sellerId: owner, type, status, linkedListingId }) =>
      owner === sellerId && !(type === 'AUCTION' && listings.get(linkedListingId ?? '')?.status === status),
  );
  const active = stock.filter(({ status }) => status === 'ACTIVE');
  const offersFor = (id: string) => getUpToDateOffers(state).filter(({ listingId }) => listingId === id);
  const offers = stock.flatMap(({ id }) => offersFor(id));
  const leads = leadsOf(state, sellerId);

  const figuresOf = (within: Period) => {
    const sold = sales.filter(({ soldAt }) => isIn(soldAt, within));
    const made = offers.filter(({ createdAt }) => isIn(createdAt, within));
    const come = leads.filter(({ createdAt }) => isIn(createdAt, within));
    return {
      sold,
      made,
      come,
      revenue: sum(sold.map(({ price }) => price)),
      days: mean(sold.map(daysToSell), roundToTenth),
      offersWon: share(made.filter(({ status }) => status === 'ACCEPTED').length, made.length),
      leadsWon: share(come.filter(({ status }) => status === 'WON').length, come.length),
    };
  };
  const present = figuresOf(period);
  const earlier = figuresOf(before);
  const { sold, made, come } = present;
  const compared = sold.filter(({ listedPrice }) => listedPrice);
  const listed = sum(compared.map(({ listedPrice }) => listedPrice ?? 0));
  const models = modelsSold(sold);
  const members = [sellerId, ...(ownedDealership(state, sellerId)?.staff.map(({ userId }) => userId) ?? [])];

  return {
    kpis: {
      totalRevenue: present.revenue,
      ...trend('totalRevenueTrend', present.revenue, earlier.revenue),
      totalUnitsSold: sold.length,
      ...trend('totalUnitsSoldTrend', sold.length, earlier.sold.length),
      avgSoldPrice: mean(sold.map(({ price }) => price)),
      avgDaysToSell: present.days,
      ...trend('avgDaysToSellTrend', present.days, earlier.days),
      stockValue: sum(active.map(({ price }) => price)),
      offerConversionRate: present.offersWon,
      ...trend('offerConversionRateTrend', present.offersWon, earlier.offersWon),
      leadConversionRate: present.leadsWon,
      ...trend('leadConversionRateTrend', present.leadsWon, earlier.leadsWon),
      marginVsListed: share(sum(compared.map(({ price }) => price)) - listed, listed),
      avgViewsPerListing: mean(
        active.map(({ viewCount }) => viewCount),
        roundToTenth,
      ),
    },
    inventoryHealth: inventoryHealth(stock, now),
    leadFunnel: Object.fromEntries(
      leadStatuses.map((name) => [name, come.filter(({ status }) => status === name).length]),
    ),
    offerBreakdown: offerFigures(made),
    revenueTrend: months(sales, now),
    topVehicles: [...active]
      .sort((a, b) => b.viewCount - a.viewCount)
      .slice(0, SHOWN)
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
      .slice(0, SHOWN)
      .map(({ avgDays, ...model }) => model),
    fastMovers: [...models]
      .sort((a, b) => a.avgDays - b.avgDays)
      .slice(0, SHOWN)
      .map(({ make, model, units, avgDays }) => ({ make, model, units, avgDays })),
    slowMovers: modelsWaiting(active, now).slice(0, SHOWN),
    leadSourceBreakdown: grouped(come, ({ source }) => source)
      .map(([source, same]) => ({ source, count: same.length }))
      .sort((a, b) => b.count - a.count),
    salesByType: Object.fromEntries(
      grouped(sold, (sale) => (isRetail(sale) ? 'CLASSIFIED' : 'AUCTION')).map(([name, same]) => [
        name,
        { units: same.length, revenue: sum(same.map(({ price }) => price)) },
      ]),
    ),
    customersByArea: grouped(
      sold.filter(({ buyerPostcode }) => buyerPostcode),
      ({ buyerPostcode }) => areaOf(buyerPostcode ?? ''),
    )
      .map(([postcode, same]) => ({
        postcode,
        count: same.length,
        revenue: sum(same.map(({ price }) => price)),
      }))
      .sort((a, b) => b.count - a.count || b.revenue - a.revenue)
      .slice(0, 10),
    salespersonPerformance: members.map((id) => {
      const { firstName = '', lastName = '' } = accountsIn(state).get(id) ?? {};
      const own = come.filter(({ assignedToId }) => assignedToId === id);
      const won = own.filter(({ status }) => status === 'WON').length;
      const active = own.filter(({ status }) => status !== 'WON' && status !== 'LOST').length;
      const name = `${firstName} ${lastName}`.trim();
      return { name, conversionRate: share(won, own.length) ?? 0, total: own.length, active, won };
    }),
  };
}
