/*
 * Renders the sheets and the toast that stock actions can bring up, all driven by the
 * `StockActions` object, so it keeps no state itself.
 */
import { SaleCancellationSheet } from '@/features/purchases/shared/SaleCancellationSheet';
import { FeaturedBoost } from '@/features/stock/ownListing/FeaturedBoost';
import { MarkSoldSheet } from '@/features/stock/shared/MarkSoldSheet';
import { Toast } from '@/ui/Toast';
import type { StockActions } from './useStockActions';

/**
 * A sheet for a sale or its cancellation exists only while its record is set. `openCount` in the
 * key makes React mount a new one when the count changes, which drops the state of the one before.
 * The prefixes keep the two keys apart when both counts are equal.
 */
export const StockSheets = ({ actions: { sale, cancellation, ...actions } }: { actions: StockActions }) => (
  <>
    {sale.record ? (
      <MarkSoldSheet
        key={`sale ${sale.openCount}`}
        visible={sale.visible}
        listingId={sale.record.id}
        price={sale.record.rawPrice}
        vehicle={sale.record.title}
        message="Confirm the price this vehicle sold for."
        onClose={sale.close}
        onSold={actions.finishSale}
        reload={actions.reload}
      />
    ) : null}
    {cancellation.record ? (
      <SaleCancellationSheet
        key={`reversal ${cancellation.openCount}`}
        visible={cancellation.visible}
        listingId={cancellation.record.id}
        vehicleTitle={cancellation.record.title}
        onClose={cancellation.close}
        onCreated={() => void actions.reload()}
      />
    ) : null}
    <FeaturedBoost boost={actions.boost} />
    <Toast {...actions.notice.toast} onHide={actions.notice.hide} />
  </>
);
