/*
 * Lists the vehicle's features with ticks in a collapsible section, with their number in the
 * title.
 */
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { TickList } from '@/ui/TickList';

export const VehicleFeatures = ({ features }: { features: readonly string[] }) => (
  <PageSection isCollapsible title={`VEHICLE FEATURES (${features.length})`}>
    <TickList items={features} />
  </PageSection>
);
