import { getDeclaredHistory } from '@/data/historyChecks/historyRules';
import type { CarListing } from '@/data/listings/carListing';
import { StripeCheckoutModal } from '@/data/payments/StripeCheckoutModal';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { Skeleton } from '@/ui/Skeleton';
import { HistoryCheckCard } from './HistoryCheckCard';
import { HistoryReportSheet } from './HistoryReportSheet';
import type { HistoryCheck } from './useHistoryCheck';

interface VehicleHistoryProps {
  vehicle: CarListing;
  history: HistoryCheck;
  /** Caravans have no history check. */
  isCaravan: boolean;
}

export function VehicleHistory({ vehicle, history, isCaravan }: VehicleHistoryProps) {
  return (
    <PageSection title="VEHICLE HISTORY">
      <FactGrid perRow={3} facts={getDeclaredHistory(vehicle)} />
      {isCaravan ? null : (
        <>
          {history.message ? (
            <ErrorBanner message={history.message} onRetry={history.handleHpiCheck} />
          ) : null}
          {history.isLoading ? (
            <Skeleton w="100%" h={72} r={18} />
          ) : (
            <HistoryCheckCard
              history={history}
              isIncluded={vehicle.badgeTier === 'STANDARD' || vehicle.badgeTier === 'PREMIUM'}
            />
          )}
          <StripeCheckoutModal
            title="Vehicle History Check Checkout"
            url={history.checkoutUrl}
            onSuccess={history.handleHpiCheckoutSuccess}
            onCancel={history.closeCheckout}
            onClose={history.closeCheckout}
          />
          <HistoryReportSheet history={history} />
        </>
      )}
    </PageSection>
  );
}
