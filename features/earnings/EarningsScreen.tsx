/*
 * Shows a private seller's sold cars with lifetime totals and auction bonuses, and exports the
 * ledger as a CSV file. A single load feeds the tiles, the bonus block and the list. The export
 * doesn't use that data: it downloads a finished file and hands it to the device, so it also works
 * when the list has failed to load. Failures in the export pass through its action, apart from the
 * case where the device can't share documents.
 */
import { useNavigation } from '@react-navigation/native';
import { fetchFile } from '@/core/download';
import { formatCount, formatNumericDate, formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { EARNINGS_EXPORT_PATH, getEarnings } from '@/data/sales/earningsApi';
import { ListPage } from '@/navigation/layouts/ListPage';
import { alert } from '@/platform/dialog';
import { canShareDocuments, openDocument } from '@/platform/openDocument';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FigureTiles } from '@/ui/FigureTiles';
import { ListRow } from '@/ui/ListRow';
import { SideBySide } from '@/ui/SideBySide';
import { AuctionBonuses } from './AuctionBonuses';
import { csvFileName } from './csvFileName';
import { privateSaleBuyerName, soldVehicleTitle } from './saleTexts';

/**
 * The 'personal' argument sets this request apart from the dealer screen's, which calls
 * getEarnings without one.
 */
const loadEarnings = () => getEarnings('personal').catch(rethrowAs('Could not load your earnings.'));

/**
 * Runs in strict order: download, name, open. A failed download rejects before there is a file to
 * open, so the "Exported" message can't appear for it.
 */
async function exportLedger(): Promise<void> {
  const ledger = await fetchFile(
    EARNINGS_EXPORT_PATH,
    {
      signedOut: 'Please sign in again to export your ledger.',
      failure: (status) => `Server error ${status}`,
    },
    'text/csv',
  );
  const name = csvFileName('velostra-earnings-');
  // Keeping the file matters for the handler below, which tells the user that it was saved even
  // though it couldn't be opened.
  await openDocument(name, ledger, { title: 'Export Earnings Ledger', keepFile: true }).catch(
    async (error) => {
      // If sharing is possible, the error has some other cause and is thrown on to the action.
      // Otherwise the missing share function is taken as the reason, and the export ends normally
      // with a message that names the file.
      if (await canShareDocuments()) throw error;
      await alert({ title: 'Exported', message: `Saved to: ${name}` });
    },
  );
}

export function EarningsScreen() {
  const navigation = useNavigation();
  const load = useLoad(loadEarnings);
  const exporting = useAction({ title: 'Export Failed', fallbackMessage: 'Could not export the ledger.' });
  // The lists and the bonus get empty defaults because they are passed on as they are. Revenue and
  // sales count stay undefined, so that a missing figure can be told from a real zero.
  const { sales = [], auctionSales = [], totalRevenue, totalSales, totalAuctionBonus = 0 } = load.data ?? {};
  // Dividing by at least 1 avoids NaN when nothing has been sold: 0 / 0 becomes 0 / 1, which is 0.
  // With revenue of 9,000 and 2 sales the average is 4,500.
  const average = totalRevenue === undefined ? undefined : totalRevenue / (totalSales || 1);

  // The figures appear while loading or once there is data. After a failed first load neither
  // holds, so the tiles, bonuses and history heading disappear, while the two buttons stay usable.
  return (
    <ListPage
      title="Sales & Earnings"
      subtitle="Cars you have sold and what you earned."
      load={load}
      items={sales}
      keyExtractor={({ id }) => id}
      renderRow={(sale) => (
        <ListRow
          photo={sale.listing?.images?.[0] ?? null}
          title={soldVehicleTitle(sale)}
          figure={formatPounds(sale.soldPrice, 'always')}
          facts={[privateSaleBuyerName(sale), formatNumericDate(sale.createdAt)]}
        />
      )}
      header={
        <>
          <SideBySide minWidth={140}>
            <Button
              size="sm"
              fullWidth
              variant="outline"
              label="Payment receipts"
              onPress={() => navigation.navigate('PaymentHistory')}
            />
            <Button
              size="sm"
              fullWidth
              variant="outline"
              label="Export Ledger"
              loading={exporting.busy}
              onPress={() => exporting.run(exportLedger)}
            />
          </SideBySide>
          {load.data || load.loading ? (
            <>
              <FigureTiles
                tiles={[
                  {
                    label: 'Total Earnings',
                    value: formatPounds(totalRevenue, 'always'),
                    note: 'Sourced from finalised sales',
                  },
                  { label: 'Vehicles Sold', value: formatCount(totalSales), note: 'Lifetime' },
                  {
                    label: 'Avg. Sale Price',
                    value: formatPounds(average, 'always'),
                    note: 'Mean across all sales',
                  },
                ]}
              />
              <AuctionBonuses sales={auctionSales} total={totalAuctionBonus} />
              <AppText kind="sectionCapitals">SALE HISTORY</AppText>
            </>
          ) : null}
        </>
      }
      empty={{
        icon: 'cash-outline',
        title: 'No earnings yet',
        subtitle: 'Your completed sales and payouts will show here.',
      }}
    />
  );
}
