import { createDateFormatter, formatPounds } from '@/core/formats';
import { toUkWallTime } from '@/core/ukWallTime';
import { purchaseMatchesSearch } from '@/data/purchases/purchase';
import type { SaleEntry } from '@/data/sales/earningsApi';
import { dealerSaleBuyerName } from '@/features/earnings/saleTexts';

/** "05 Mar", under a heading that says the year. */
export const formatSaleDay = createDateFormatter({ day: '2-digit', month: 'short' });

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

/** How far a sale was from its asking price: "−£250.00". Nothing where there was none. */
export function formatPriceDifference({ soldPrice, listedPrice }: SaleEntry): string | null {
  if (listedPrice === null) return null;
  const difference = soldPrice - listedPrice;
  return `${difference < 0 ? '−' : '+'}${formatPounds(Math.abs(difference), 'always')}`;
}

const toUkDate = (time: string | null | undefined) => {
  const date = new Date(time ?? '');
  return Number.isNaN(date.getTime()) ? '' : toUkWallTime(date).slice(0, 10);
};

/** Sales as a table for spreadsheets. */
export const toSaleRows = (sales: readonly SaleEntry[]) => [
  ['Date', 'Vehicle', 'Registration', 'Buyer', 'Listed price (GBP)', 'Sold price (GBP)'],
  ...sales.map((sale) => [
    toUkDate(sale.createdAt),
    sale.listing?.title,
    sale.listing?.vrm,
    dealerSaleBuyerName(sale),
    // An empty cell: "0" would be a price.
    sale.listedPrice ?? Number.NaN,
    sale.soldPrice,
  ]),
];
