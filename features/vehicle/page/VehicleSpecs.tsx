/*
 * Shows the vehicle's specifications as titled groups of rows, with a toggle for the extra ones.
 * The toggle only changes a flag, and the spec rules decide from the vehicle and that flag which
 * groups and rows appear.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FactRow } from '@/ui/FactRow';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { getSpecSections } from './vehicleSpecRules';

export function VehicleSpecs({ vehicle }: { vehicle: CarListing }) {
  // Starts closed and lives only as long as this component, so opening the page again hides the
  // extras.
  const [isExpanded, setIsExpanded] = useState(false);
  // The rules are asked in both states, so groups can appear while the extras are hidden. Titles
  // serve as keys and must differ between groups, as must the labels within one group. The toggle
  // and groups are siblings in a fragment, which leaves the spacing between them to the parent.
  return (
    <>
      <Pressable
        role="button"
        aria-label={isExpanded ? 'Hide extra vehicle specifications' : 'Show extra vehicle specifications'}
        aria-expanded={isExpanded}
        onPress={() => setIsExpanded(!isExpanded)}
        style={styles.toggle}
      >
        <AppText kind="rowTitle" style={styles.toggleLabel}>
          {isExpanded ? 'Hide extra specifications' : 'View performance and running costs'}
        </AppText>
        <Ionicons name={isExpanded ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
      </Pressable>
      {getSpecSections(vehicle, isExpanded).map(({ title, rows }) => (
        <PageSection key={title} title={title}>
          <RowsCard>
            {rows.map((row) => (
              <FactRow key={row.label} {...row} />
            ))}
          </RowsCard>
        </PageSection>
      ))}
    </>
  );
}

/**
 * The toggle is at least 50 high, and 14 less above and below leaves 22 of that in the layout.
 */
const styles = StyleSheet.create({
  // Higher than the text, so that it is easy to tap. The negative margin compensates for the extra height.
  toggle: { minHeight: 50, flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: -14 },
  toggleLabel: { flex: 1 },
});
