/*
 * Lays out everything below the page's top: features, videos, specifications, history, condition,
 * seller, finance, checks and delivery. The listing and damage loads come from the page, while the
 * history check and the finance setting are requested here, so they start only when this part
 * first renders. Sections with nothing to show are left out. The fragment adds no wrapper, so the
 * page's own spacing applies between them.
 */
import { StyleSheet, View } from 'react-native';
import { type UseLoadResult, useLoad } from '@/core/loading/useLoad';
import type { ApiListing } from '@/data/listings/apiListing';
import type { CarListing } from '@/data/listings/carListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import type { OfferStatus } from '@/data/offers/offer';
import type { SellerContact } from '@/features/vehicle/contact/useSellerContact';
import { DeliverySection } from '@/features/vehicle/delivery/DeliverySection';
import { HistoryStatusLine } from '@/features/vehicle/history/HistoryStatusLine';
import { useHistoryCheck } from '@/features/vehicle/history/useHistoryCheck';
import { VehicleHistory } from '@/features/vehicle/history/VehicleHistory';
import { RequestInspectionCard } from '@/features/vehicle/page/RequestInspectionCard';
import { ConditionReport } from '@/features/vehicle/shared/damage/ConditionReport';
import { BuyerVehicleFacts } from '@/features/vehicle/shared/facts/BuyerVehicleFacts';
import { AppText } from '@/ui/AppText';
import { FinanceCalculator } from './FinanceCalculator';
import { FullRecordFailure } from './FullRecordFailure';
import type { FinanceTerms } from './monthlyPayment';
import { SellerSection } from './SellerSection';
import { VehicleFeatures } from './VehicleFeatures';
import { VehicleSpecs } from './VehicleSpecs';
import { VehicleVideos } from './VehicleVideos';
import { getFinanceEnabled } from './vehicleApi';

interface VehicleSectionsProps {
  vehicle: CarListing;
  /**
   * Null data means that the listing was not found, which differs from undefined, where no answer
   * is there.
   */
  record: UseLoadResult<ApiListing | null>;
  damage: UseLoadResult<DamageRecord[]>;
  isCaravan: boolean;
  /**
   * Passed on to the condition report, whose 3D model waits for it.
   */
  hasScrolled: boolean;
  contact: SellerContact;
  offerStatus: OfferStatus | null;
  terms: FinanceTerms;
  /**
   * Reports new terms to the page, which hands them back through `terms` and also to the summary.
   */
  onTermsChange: (terms: FinanceTerms) => void;
}

/** The lower sections of the page, which render after its visible top. */
export function VehicleSections({
  vehicle,
  record,
  damage,
  isCaravan,
  hasScrolled,
  contact,
  offerStatus,
  terms,
  onTermsChange,
}: VehicleSectionsProps) {
  // Called once here and shared, so that the history section and the status line further down
  // describe the same check.
  const history = useHistoryCheck(vehicle);
  // Only a definite true counts. While the setting loads, or if the request fails, the calculator
  // stays hidden.
  const financeEnabled = useLoad(() => getFinanceEnabled(vehicle.id), { on: 'mount' }).data === true;
  const { features, videoUrls, price } = vehicle;
  // The failure notice needs an error and no data at all. A listing that was not found gives null
  // and doesn't show it, and neither does an error while an earlier record is still there. The
  // facts use the raw record once it exists and the mapped vehicle before that, so they are not
  // blank during loading. The calculator also needs a price, and null or 0 hides it.
  return (
    <>
      {features?.length ? <VehicleFeatures features={features} /> : null}
      {videoUrls?.length ? <VehicleVideos urls={videoUrls} /> : null}
      {isCaravan ? null : <VehicleSpecs vehicle={vehicle} />}
      {record.loading ? (
        <AppText kind="note">Loading saved vehicle specifications and MOT history…</AppText>
      ) : null}
      {record.data === undefined && record.error ? <FullRecordFailure onRetry={record.refresh} /> : null}
      <BuyerVehicleFacts isCollapsible record={record.data ?? vehicle} />
      <VehicleHistory vehicle={vehicle} history={history} isCaravan={isCaravan} />
      <ConditionReport vehicle={vehicle} damage={damage} hasScrolled={hasScrolled} />
      <SellerSection vehicle={vehicle} contact={contact} />
      {financeEnabled && price ? (
        <FinanceCalculator listingId={vehicle.id} price={price} terms={terms} onChange={onTermsChange} />
      ) : null}
      <View style={styles.checks}>
        <HistoryStatusLine history={history} />
        <RequestInspectionCard vehicle={vehicle} />
      </View>
      {vehicle.deliveryAvailable ? <DeliverySection vehicle={vehicle} offerStatus={offerStatus} /> : null}
    </>
  );
}

/**
 * Holds the two checks closer together than the page's sections, as they belong to one group.
 */
const styles = StyleSheet.create({ checks: { gap: 12 } });
