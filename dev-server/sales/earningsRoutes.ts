/*
 * Serves a seller's earnings as JSON and as a CSV download. Both routes take the same path: they
 * select the sales for the user and scope, drop auction sales without confirmed payment, and then
 * format what is left. This keeps the totals on the page and the rows in the export in step.
 */
import { accountsIn } from '../accounts/records';
import { get, Reply, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { oneOf, optional } from '../kit/validation';
import { hasBonus, paidSales, revenueOf, salesOf } from './earnings';
import { isRetail, type Sale } from './records';

const SELLER_BONUS = 100;

const scope = { scope: optional(oneOf(['personal'])) };
const vehicleOf = ({ listingSnapshot: { title, vrm, images } }: Sale) => ({ title, vrm, images });

/**
 * The createdAt of a row is the time of the sale. The buyer's account name and the recorded buyer
 * name are separate keys, and each is left out when there is no value for it.
 */
function saleRow(state: ServerState, sale: Sale) {
  const buyer = accountsIn(state).get(sale.buyerId ?? '');
  return {
    id: sale.id,
    createdAt: sale.soldAt,
    soldPrice: sale.price,
    listedPrice: sale.listedPrice,
    ...(buyer && { buyer: { firstName: buyer.firstName, lastName: buyer.lastName } }),
    ...(sale.buyerName && { buyerName: sale.buyerName }),
    listing: vehicleOf(sale),
  };
}

/**
 * Expects sales that were already filtered for payment. The revenue covers all of them, while the
 * auction figures cover those with a paid bonus: three such sales give a totalAuctionBonus of 300.
 */
function earningsOf(state: ServerState, sales: Sale[]) {
  const withBonus = sales.filter((sale) => hasBonus(state, sale));
  return {
    totalRevenue: revenueOf(sales),
    totalSales: sales.length,
    totalAuctionBonus: withBonus.length * SELLER_BONUS,
    totalAuctionSales: withBonus.length,
    sales: sales.map((sale) => saleRow(state, sale)),
    auctionSales: withBonus.map((sale) => ({
      id: sale.id,
      createdAt: sale.soldAt,
      sellerBonusReleasedAt: sale.bonusReleasedAt,
      winningBidAmount: sale.price,
      sellerBonus: SELLER_BONUS,
      listing: vehicleOf(sale),
    })),
  };
}

/** Prevents spreadsheets from running a text as a formula. */
const toCsvCell = (value: string | number): string => {
  const text = String(value);
  // The first part skips leading spaces and control characters, then looks for =, +, - or @. The
  // second catches a leading tab or carriage return. So ' =A1' becomes "' =A1", which a
  // spreadsheet shows as text. Numbers are exempt, so a negative one stays a number.
  const isFormula = typeof value === 'string' && /^[^!-\uffff]*[=+\-@]|^[\t\r]/.test(text);
  return `"${(isFormula ? `'${text}` : text).replaceAll('"', '""')}"`;
};

/**
 * The time zone is fixed, so a sale at 23:30 UTC on 30 June is dated 1 July, whatever the server's
 * own zone is.
 */
const ukDateFormat = new Intl.DateTimeFormat('en-GB', { timeZone: 'Europe/London' });

function createCsv(state: ServerState, sales: Sale[]): string {
  const rows = sales.map((sale) => {
    // Without a buyer account both names stay blank, and the cell falls back to the recorded buyer
    // name, then to 'Direct buyer'.
    const { firstName = '', lastName = '' } = accountsIn(state).get(sale.buyerId ?? '') ?? {};
    return [
      ukDateFormat.format(new Date(sale.soldAt ?? sale.agreedAt)),
      sale.listingSnapshot.title,
      sale.listingSnapshot.vrm,
      isRetail(sale) ? 'Retail' : 'Auction',
      `${firstName} ${lastName}`.trim() || sale.buyerName || 'Direct buyer',
      sale.listedPrice?.toFixed(2) ?? '',
      sale.price.toFixed(2),
      hasBonus(state, sale) ? SELLER_BONUS.toFixed(2) : '',
    ];
  });
  const headings = ['Sold', 'Vehicle', 'Registration', 'Channel', 'Buyer'];
  // The eight headings must stay in the same order as the cells of a row above. Headings pass
  // through toCsvCell too, so every cell is quoted.
  return [[...headings, 'Listed price (£)', 'Sold price (£)', 'Auction bonus (£)'], ...rows]
    .map((row) => row.map(toCsvCell).join(','))
    .join('\r\n');
}

export const earnings: Router = {
  routes: [
    get('/listings/earnings', requireUser, scope, ({ state, user, query }) =>
      earningsOf(state, paidSales(state, salesOf(state, user, query))),
    ),

    get(
      '/listings/earnings/export',
      requireUser,
      scope,
      ({ state, user, query }) =>
        // The byte order mark tells spreadsheets that the file is UTF-8.
        new Reply(`\ufeff${createCsv(state, paidSales(state, salesOf(state, user, query)))}\r\n`, 200, {
          'content-type': 'text/csv; charset=utf-8',
          'content-disposition': 'attachment; filename="velostra-earnings.csv"',
        }),
    ),
  ],
};
