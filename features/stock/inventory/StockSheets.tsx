import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { FeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { MarkSoldSheet } from '@/features/stock/shared/MarkSoldSheet';
import { Toast } from '@/ui/Toast';
import type { StockActions } from './useStockActions';

/** The forms and notices of the stock. */
export const StockSheets = ({ actions: { sale, cancellation, ...actions } }: { actions: StockActions }) => (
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
    {cancellation.about ? (
      <SaleCancellationSheet
        key={`reversal ${cancellation.number}`}
        visible={cancellation.visible}
        listingId={cancellation.about.id}
        vehicleTitle={cancellation.about.title}
        onClose={cancellation.close}
        onCreated={() => void actions.reload()}
      />
    ) : null}
    <FeaturedBoost boost={actions.boost} />
    <Toast {...actions.notice.toast} onHide={actions.notice.hide} />
  </>
);
