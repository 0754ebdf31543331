/*
 * Lets the user limit results to a distance from their postcode. The postcode and position come
 * from the location provider, the distance from the parent, and only the editing state is kept
 * here. A distance can be chosen once the position is known. Until then the filter shows the
 * postcode field instead.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocation } from '@/data/location/LocationProvider';
import { PostcodeEntry } from '@/data/location/PostcodeEntry';
import { SEARCH_DISTANCE_CHOICES } from '@/features/browse/search/filterOptions';
import { AppText } from '@/ui/AppText';
import { ChoiceSheet } from '@/ui/ChoiceSheet';
import { CollapsibleFilter } from '@/ui/CollapsibleFilter';
import { Colors } from '@/ui/colors';
import { FilterRow } from '@/ui/FilterRow';
import { Ionicons } from '@/ui/icons';
import { TextLink } from '@/ui/TextLink';
import { useSheet } from '@/ui/useSheet';

interface DistanceFilterProps {
  /**
   * `null` means any distance.
   */
  maxDistanceMi: number | null;
  onChange: (miles: number | null) => void;
}

const formatDistance = (distance: number | null) => (distance === null ? 'Any distance' : `${distance} mi`);
/**
 * The leading `null` adds "Any distance" as the first option, through which the limit is removed.
 */
const distances = [null, ...SEARCH_DISTANCE_CHOICES].map((value) => ({
  value,
  label: formatDistance(value),
}));

/** Distances are measured from the user's postcode. */
export function DistanceFilter({ maxDistanceMi, onChange }: DistanceFilterProps) {
  // `postcode` may be set while `latitude` is `null`, either during a lookup or after one that
  // found nothing. `loading` tells these two apart.
  const { postcode, latitude, loading } = useLocation();
  const sheet = useSheet();
  // Matters only while a position is known, since the postcode field is shown anyway without one.
  const [isEditingPostcode, setIsEditingPostcode] = useState(false);
  // Compares with `null` because latitude 0 is a valid position.
  const hasPosition = latitude !== null;

  // With a position, the postcode and the distance row appear, and "Change" adds the entry field
  // below them. Saving hides the field again if there is a position. The postcode is reported as
  // unknown only if one is set, has no position and isn't being looked up, so the message doesn't
  // flash during a lookup.
  return (
    <CollapsibleFilter title="DISTANCE" value={maxDistanceMi === null ? '' : formatDistance(maxDistanceMi)}>
      {hasPosition ? (
        <>
          <View style={styles.postcodeRow}>
            <Ionicons name="location-outline" size={18} color={Colors.textMuted} />
            <AppText kind="note" style={styles.using}>{`Using ${postcode}`}</AppText>
            <TextLink
              role="button"
              label="Change"
              accessibilityLabel="Change postcode"
              onPress={() => setIsEditingPostcode(true)}
            />
          </View>
          <FilterRow
            label={<AppText kind="rowTitle">Within</AppText>}
            value={formatDistance(maxDistanceMi)}
            isSet={maxDistanceMi !== null}
            icon="chevron-down"
            accessibilityLabel={`Distance, ${formatDistance(maxDistanceMi)}`}
            onPress={sheet.open}
          />
        </>
      ) : (
        <AppText kind="note">Add your postcode to filter by distance.</AppText>
      )}
      {!hasPosition || isEditingPostcode ? (
        <PostcodeEntry
          initialPostcode={postcode ?? ''}
          isUnknown={postcode !== null && !hasPosition && !loading}
          onSaved={() => setIsEditingPostcode(false)}
        />
      ) : null}
      <ChoiceSheet
        visible={sheet.visible}
        title="Distance"
        options={distances}
        chosen={maxDistanceMi}
        onChoose={onChange}
        onClose={sheet.close}
      />
    </CollapsibleFilter>
  );
}

/**
 * `using` takes the free width, which pushes the "Change" link to the end of the row.
 */
const styles = StyleSheet.create({
  postcodeRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  using: { flex: 1 },
});
