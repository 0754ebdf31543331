/*
 * Marks imported vehicles with a badge and links to the listing on the website it came from.
 */
import { StyleSheet, View } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { openUrl } from '@/platform/openUrl';
import { TextLink } from '@/ui/TextLink';
import { getImportSourceName } from './vehicleRules';

/** Shown for imported vehicles, and for listings from another website. */
export function VehicleOrigin({ vehicle }: { vehicle: CarListing }) {
  const { isImported, importedFromUrl, importedSource } = vehicle;
  // The two parts are independent: a vehicle can have the badge, the link or both.
  if (!isImported && !importedFromUrl) return null;
  return (
    <View style={styles.origin}>
      {isImported ? <PhotoBadge variant="yellow" icon="globe-outline" label="IMPORTED VEHICLE" /> : null}
      {importedFromUrl ? (
        <TextLink
          label={`See on ${getImportSourceName(importedSource)}`}
          onPress={() => openUrl(importedFromUrl).catch(() => {})}
        />
      ) : null}
    </View>
  );
}

/**
 * The negative margin takes 8 off the space on either side. Between the page's sections, which are
 * 28 apart, this leaves 20 above and below.
 */
const styles = StyleSheet.create({
  origin: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, marginVertical: -8 },
});
