/*
 * Shows the saved facts of a vehicle to a buyer, in one of two layouts. A caravan gets a single
 * section of seller details, while other vehicles get grouped facts followed by their MOT history.
 * The rows arrive already formatted and without missing values, so this code only lays them out.
 */
import { StyleSheet, View } from 'react-native';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { AppText } from '@/ui/AppText';
import { type Fact, FactRow } from '@/ui/FactRow';
import { RowsCard } from '@/ui/RowsCard';
import { MotHistory } from './MotHistory';
import { caravanFacts, isCaravan, type VehicleRecord, vehicleFacts } from './vehicleFacts';

interface BuyerVehicleFactsProps {
  record: VehicleRecord | null | undefined;
  /**
   * Whether the facts start closed, except for caravans. Only for pages that also show theft and outstanding finance
   * elsewhere.
   */
  isCollapsible?: boolean;
}

export function BuyerVehicleFacts({ record, isCollapsible }: BuyerVehicleFactsProps) {
  if (!record) return null;
  // This returns before `MotHistory`, so a caravan shows no MOT tests even if its record contains
  // some. `isCollapsible` isn't passed on here either.
  if (isCaravan(record)) {
    const { title, rows } = caravanFacts(record);
    return (
      <PageSection
        title={title}
        note="Manually supplied details. See the photographs and description for equipment, dimensions and any damage."
      >
        <FactRows rows={rows} />
      </PageSection>
    );
  }
  return (
    <View style={styles.sections}>
      <PageSection
        isCollapsible={isCollapsible}
        title="FULL VEHICLE INFORMATION"
        note="Saved registration-check details and seller information. Fields not supplied are omitted; this is not a live DVLA update or an independent vehicle history report."
      >
        {vehicleFacts(record).map(({ title, rows }) => (
          <View key={title} style={styles.group}>
            <AppText kind="caption" role="heading" aria-level={3}>
              {title}
            </AppText>
            <FactRows rows={rows} />
          </View>
        ))}
      </PageSection>
      <MotHistory motHistory={record.motHistory} />
    </View>
  );
}

/**
 * The label is the React key, so two rows of the same section must not have the same label.
 */
const FactRows = ({ rows }: { rows: Fact[] }) => (
  <RowsCard>
    {rows.map((row) => (
      <FactRow dense key={row.label} {...row} />
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({
  sections: { gap: 28 },
  group: { gap: 8, paddingTop: 8 },
});
