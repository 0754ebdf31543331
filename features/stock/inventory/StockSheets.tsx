import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { FeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { MarkSoldSheet } from '@/features/stock/shared/MarkSoldSheet';
import { Toast } from '@/ui/Toast';
import type { StockActions } from './useStockActions';

/** The forms and notices of the stock. */
export const StockSheets = ({ actions: { sale, reversal, ...actions } }: { actions: StockActions }) => (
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
        onSold={actions.finishSale}
        reload={actions.reload}
      />
    ) : null}
    {reversal.about ? (
      <SaleCancellationSheet
        key={`reversal ${reversal.number}`}
        visible={reversal.visible}
        listingId={reversal.about.id}
        vehicleTitle={reversal.about.title}
        onClose={reversal.close}
        onCreated={() => void actions.reload()}
      />
    ) : null}
    <FeaturedBoost boost={actions.boost} />
    <Toast {...actions.notice.toast} onHide={actions.notice.hide} />
  </>
);
