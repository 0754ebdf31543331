import { SaleCancellationSheet } from '@/features/purchases/offered/SaleCancellationSheet';
import { MarkSoldSheet } from '@/features/stock/offered/MarkSoldSheet';
import { FeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { Toast } from '@/ui/Toast';
import type { StockDesk } from './useStockDesk';

/** The forms and notices of the stock. */
export const StockSheets = ({ desk: { sale, reversal, ...desk } }: { desk: StockDesk }) => (
  <>
    {sale.about ? (
      <MarkSoldSheet
        key={`sale ${sale.number}`}
        visible={sale.visible}
        listingId={sale.about.id}
        price={sale.about.rawPrice}
        vehicle={sale.about.title}
        message="Confirm the price this vehicle sold for."
        onClose={sale.close}
        onSold={desk.finishSale}
        reload={desk.reload}
      />
    ) : null}
    {reversal.about ? (
      <SaleCancellationSheet
        key={`reversal ${reversal.number}`}
        visible={reversal.visible}
        listingId={reversal.about.id}
        vehicleTitle={reversal.about.title}
        onClose={reversal.close}
        onCreated={() => void desk.reload()}
      />
    ) : null}
    <FeaturedBoost boost={desk.boost} />
    <Toast {...desk.notice.toast} onHide={desk.notice.hide} />
  </>
);
