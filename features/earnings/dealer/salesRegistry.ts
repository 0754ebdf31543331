/*
 * Searches a dealership's sales and turns them into texts for the list and rows for a CSV export.
 * The rows from `toSaleRows` are meant for `toCsv`, which quotes texts and leaves numbers bare.
 */
import { createDateFormatter, formatPounds } from '@/core/formats';
import { toUkWallTime } from '@/core/ukWallTime';
import { purchaseMatchesSearch } from '@/data/purchases/purchase';
import type { SaleEntry } from '@/data/sales/earningsApi';
import { dealerSaleBuyerName } from '@/features/earnings/saleTexts';

/** Returns "05 Mar", for example. The list's headings show the year. */
export const formatSaleDay = createDateFormatter({ day: '2-digit', month: 'short' });

/**
 * An empty number plate also counts as missing. The export doesn't use this fallback and leaves
 * such cells empty.
 */
export const getRegistration = ({ listing }: Pick<SaleEntry, 'listing'>): string => listing?.vrm || 'PRIVATE';

export const searchSales = (sales: readonly SaleEntry[], search: string): SaleEntry[] =>
  sales.filter(({ listing, buyer, buyerName }) =>
    purchaseMatchesSearch(search, [
      listing?.title,
      listing?.vrm,
      `${buyer?.firstName ?? ''} ${buyer?.lastName ?? ''}`,
      buyerName,
    ]),
  );

/** Returns "−£250.00", for example, or `null` without an asking price. */
export function formatPriceDifference({ soldPrice, listedPrice }: SaleEntry): string | null {
  // Keeps a missing asking price apart from a sale at exactly that price, which gives "+£0.00".
  if (listedPrice === null) return null;
  // Negative if sold below the asking price: 9750 − 10000 = −250. The sign is written separately,
  // so the amount is formatted without one.
  const difference = soldPrice - listedPrice;
  return `${difference < 0 ? '−' : '+'}${formatPounds(Math.abs(difference), 'always')}`;
}

/**
 * A sale at 23:30 UTC on 1 July gets the date 2 July, since UK clocks are an hour ahead in summer.
 */
const toUkDate = (time: string | null | undefined) => {
  const date = new Date(time ?? '');
  return Number.isNaN(date.getTime()) ? '' : toUkWallTime(date).slice(0, 10);
};

/**
 * The cells must stay in the order of the headings.
 */
export const toSaleRows = (sales: readonly SaleEntry[]) => [
  ['Date', 'Vehicle', 'Registration', 'Buyer', 'Listed price (GBP)', 'Sold price (GBP)'],
  ...sales.map((sale) => [
    toUkDate(sale.createdAt),
    sale.listing?.title,
    sale.listing?.vrm,
    dealerSaleBuyerName(sale),
    // `NaN` becomes an empty cell. 0 would look like a price.
    sale.listedPrice ?? Number.NaN,
    sale.soldPrice,
  ]),
];
