/*
 * Shows the seller's description of a car, or what is known about its absence. The description
 * comes from the owner and is shown as soon as there is one, whatever the state of `record`.
 * Without one, `record` decides between a placeholder, a note and no section at all.
 */
import { StyleSheet, View } from 'react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import type { ApiListing } from '@/data/listings/apiListing';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { Colors } from '@/ui/colors';
import { Skeleton } from '@/ui/Skeleton';

interface AboutVehicleProps {
  description: string | undefined;
  /** The full listing. Search results may lack its description. */
  record: UseLoadResult<ApiListing | null>;
}

export function AboutVehicle({ description, record }: AboutVehicleProps) {
  // With no description, no record and no load under way, the section disappears, since "No
  // description provided" would claim something that nobody has confirmed. That note needs a
  // loaded record; until then the skeleton stands in.
  if (!description && !record.data && !record.loading) return null;
  return (
    <PageSection title="ABOUT THIS CAR">
      {description ? (
        <ListingText>{description}</ListingText>
      ) : record.data ? (
        <NoDescription />
      ) : (
        <DescriptionSkeleton />
      )}
    </PageSection>
  );
}

const NoDescription = () => <ListingText style={styles.noDescription}>No description provided</ListingText>;

const DescriptionSkeleton = () => (
  <View style={styles.lines}>
    <Skeleton w="100%" h={14} r={6} />
    <Skeleton w="90%" h={14} r={6} />
    <Skeleton w="60%" h={14} r={6} />
  </View>
);

const styles = StyleSheet.create({
  noDescription: { color: Colors.textMuted, fontStyle: 'italic' },
  lines: { gap: 8 },
});
