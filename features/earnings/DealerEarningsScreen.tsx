/*
 * Shows a dealership's earnings as three tabs of one list: its own sales, its auction sales and
 * its payment receipts. One earnings request supplies the figure tiles and both sales tabs, while
 * receipts come from a separate hook, so the list's loading and error state depends on the open
 * tab. The chosen tab selects the rows, heading and empty state, and the row renderer then tells
 * the entry types apart by their properties. The search text filters both the visible sales and
 * the CSV export, which fetches fresh data before it writes the file.
 */
import { useState } from 'react';
import { formatCount, formatMonth, formatPounds } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import type { Transaction } from '@/data/payments/transactions';
import { type AuctionSaleEntry, getEarnings, type SaleEntry } from '@/data/sales/earningsApi';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ListPage } from '@/navigation/layouts/ListPage';
import { openDocument } from '@/platform/openDocument';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { FigureTiles } from '@/ui/FigureTiles';
import { ListRow } from '@/ui/ListRow';
import { SearchField } from '@/ui/SearchField';
import { SectionHeading } from '@/ui/SectionHeading';
import { toCsv } from './csv';
import { csvFileName } from './csvFileName';
import { ReceiptRow } from './dealer/ReceiptRow';
import {
  formatPriceDifference,
  formatSaleDay,
  getRegistration,
  searchSales,
  toSaleRows,
} from './dealer/salesRegistry';
import { usePaymentReceipts } from './dealer/usePaymentReceipts';
import { dealerSaleBuyerName } from './saleTexts';

type Tab = 'sales' | 'auctions' | 'receipts';
/**
 * The union has no shared tag, so renderRow checks for 'soldPrice', then 'sellerBonus', and treats
 * what is left as a Transaction. Adding either property to another member would send its rows to
 * the wrong component.
 */
type Row = SaleEntry | AuctionSaleEntry | Transaction;

/**
 * Defined outside the component, so useLoad receives the same function on each render.
 */
const loadEarnings = () =>
  getEarnings().catch(rethrowAs('Your earnings could not be loaded. The figures below may be incomplete.'));

export function DealerEarningsScreen() {
  const [tab, setTab] = useState<Tab>('sales');
  const [search, setSearch] = useState('');
  const load = useLoad(loadEarnings);
  // The flag follows the open tab, but the hook itself is called on every render, as React's rules
  // for hooks require.
  const receipts = usePaymentReceipts(tab === 'receipts');
  const exporting = useAction({ title: 'Export failed', fallbackMessage: 'Could not export sales.' });
  const opening = useAction({ title: 'Download Failed', fallbackMessage: 'Could not download the receipt.' });

  // Before data arrives the totals stay undefined and reach the formatters that way, rather than
  // as zeros that look like real figures. The auction count alone falls back to 0, for its chip.
  const { totalRevenue, totalSales, totalAuctionBonus, totalAuctionSales = 0 } = load.data ?? {};
  // Unknown revenue gives an unknown average, and zero sales give 0 instead of a division by zero.
  // Revenue of 30,000 from 4 sales gives 7,500.
  const average = totalRevenue === undefined ? undefined : totalSales ? totalRevenue / totalSales : 0;
  // The search field is only visible on the sales tab.
  const activeSearch = tab === 'sales' ? search : '';
  // This filtered list also decides whether the export button is enabled, so a search without
  // matches disables it.
  const sales = searchSales(load.data?.sales ?? [], activeSearch);
  const rows: Record<Tab, readonly Row[]> = {
    sales,
    auctions: load.data?.auctionSales ?? [],
    receipts: receipts.payments,
  };

  /** Loads the sales again, since colleagues may have added some. */
  async function exportSales() {
    // Calls getEarnings directly instead of loadEarnings, whose error message speaks of the
    // figures on the screen. A rejection ends the export here, before the list is changed or a
    // file is opened, and is left to the exporting action.
    const earnings = await getEarnings();
    // Puts the fetched earnings into the list as well, so that screen and file agree. The result
    // is deliberately not awaited, and the export goes on without it.
    void load.updateOptimistically(() => earnings);
    // Filters the fetched sales again, because the `sales` constant still belongs to the render in
    // which the button was pressed. On the other two tabs activeSearch is empty, whatever was
    // typed before.
    await openDocument(
      csvFileName('velostra-sales-'),
      toCsv(toSaleRows(searchSales(earnings.sales, activeSearch))),
    );
  }

  // The receipts tab joins both loads, because the tiles above it still need the earnings, but
  // takes its loading flag from the receipts alone, so pending earnings don't hold back the
  // receipts. Receipt numbers count down: with 5 payments the first row is number 5 and the last
  // is 1. The search field stays visible until the data proves that there are no sales, and a
  // search of spaces alone keeps the ordinary empty state.
  return (
    <ListPage<Row>
      margin={16}
      title="Dealership Earnings"
      subtitle="Track dealership vehicle sales proceeds and Velostra auction bonus payments."
      load={tab === 'receipts' ? { ...joinLoads(receipts, load), loading: receipts.loading } : load}
      items={rows[tab]}
      keyExtractor={({ id }) => id}
      getGroupLabel={tab === 'receipts' ? undefined : ({ createdAt }) => formatMonth(createdAt, '')}
      renderRow={(row, index) =>
        'soldPrice' in row ? (
          <SaleRow sale={row} />
        ) : 'sellerBonus' in row ? (
          <AuctionSaleRow sale={row} />
        ) : (
          <ReceiptRow payment={row} number={receipts.payments.length - index} opening={opening} />
        )
      }
      header={
        <>
          <Button
            size="sm"
            variant="outline"
            label="Export sales CSV"
            disabled={load.loading || load.error !== null || sales.length === 0}
            loading={exporting.busy}
            onPress={() => exporting.run(exportSales)}
          />
          <FigureTiles
            tiles={[
              { label: 'Total Dealership Revenue', value: formatPounds(totalRevenue, 'always') },
              { label: 'Total Units Sold', value: formatCount(totalSales) },
              { label: 'Average Sale Price', value: formatPounds(average, 'always') },
              { label: 'Auction Bonuses Earned', value: formatPounds(totalAuctionBonus, 'always') },
            ]}
          />
          <Chips
            label="Show"
            margin={16}
            chips={[
              { id: 'sales', label: 'Sales Registry' },
              { id: 'auctions', label: 'Auction Sales', count: totalAuctionSales },
              { id: 'receipts', label: 'Receipts' },
            ]}
            chosen={tab}
            onChoose={setTab}
          />
          <SectionHeading {...tabHeadings[tab]} />
          {tab === 'sales' && load.data?.sales.length !== 0 ? (
            <SearchField
              label="Search by vehicle, VRM or buyer"
              placeholder="Search by vehicle, VRM or buyer..."
              value={search}
              onChangeText={setSearch}
            />
          ) : null}
        </>
      }
      empty={tab === 'sales' && search.trim() ? noMatchState : emptyStates[tab]}
      pinnedFooter={<DealerPageTabs />}
    />
  );
}

const SaleRow = ({ sale }: { sale: SaleEntry }) => {
  const difference = formatPriceDifference(sale);
  // The tone depends on the text starting with the minus sign "−" (U+2212), which is not the
  // keyboard hyphen. A change to that character in formatPriceDifference must be made here too, or
  // reductions would be coloured as gains.
  return (
    <ListRow
      photo={sale.listing?.images?.[0] ?? null}
      title={sale.listing?.title || 'Vehicle'}
      figure={formatPounds(sale.soldPrice, 'always')}
      figureLabel={difference ?? undefined}
      figureTone={difference ? (difference.startsWith('−') ? 'failed' : 'good') : undefined}
      facts={[getRegistration(sale), dealerSaleBuyerName(sale), formatSaleDay(sale.createdAt)]}
    />
  );
};

/**
 * The large figure is the winning bid, and the bonus goes in the label beneath it, because the two
 * amounts are paid by different parties.
 */
const AuctionSaleRow = ({ sale }: { sale: AuctionSaleEntry }) => (
  <ListRow
    photo={sale.listing?.images?.[0] ?? null}
    title={sale.listing?.title || 'Vehicle'}
    figure={formatPounds(sale.winningBidAmount, 'always')}
    figureLabel={`+${formatPounds(sale.sellerBonus, 'always')} bonus`}
    figureTone="waiting"
    facts={[getRegistration(sale), formatSaleDay(sale.createdAt)]}
  />
);

/**
 * The £100 is fixed text here and in emptyStates, whereas the rows print sellerBonus from the
 * data. A different bonus means editing both texts.
 */
const tabHeadings: Record<Tab, { title: string; note?: string }> = {
  sales: { title: 'Sales Registry' },
  auctions: {
    title: 'Auction Sales',
    note: 'Vehicles sold through auction with handover verified. The winning bid is settled directly with the buyer — the £100 bonus is what Velostra paid you.',
  },
  receipts: {
    title: 'Payment Receipts',
    note: 'All platform fees, listing charges, and KYC payments.',
  },
};

const noMatchState = { icon: 'search-outline', title: 'No sales match your search.' } as const;

const emptyStates = {
  sales: {
    icon: 'business-outline',
    title: 'No sales yet.',
    subtitle: 'Vehicles your dealership sells will appear here.',
  },
  auctions: {
    icon: 'hammer-outline',
    title: 'No completed auction sales yet.',
    subtitle:
      'Records appear here once a winning bidder’s handover has been verified and your £100 bonus released.',
  },
  receipts: {
    icon: 'receipt-outline',
    title: 'No receipts yet.',
    subtitle: 'Your payment receipts will appear here as you make transactions on the platform.',
  },
} as const;
