/*
 * Renders one saved listing as a card with its photo, title, status badge, facts, price and views.
 * The row holds no state of its own: the parent says whether the listing is being opened and
 * handles the press. The heart is a sibling of the pressable content, not its child, so saving and
 * opening stay separate controls. With large text, the content changes from a row to a column.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatCount, formatMileage, joinFacts } from '@/core/formats';
import { mapFuelType, transmissionLabel } from '@/data/listings/vehicleCodes';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { limitLines } from '@/ui/limitLines';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import type { SavedCardProps } from './SavedCard';
import { SavedPrice } from './SavedPrice';
import { savedBadge } from './savedRules';

export function SavedRow({ listing, isOpening, onOpen }: SavedCardProps) {
  // The default replaces only an undefined `viewCount`, not null.
  const { images, year, mileage, fuelType, location, viewCount = 0 } = listing;
  // Null while the listing has no status, and then no badge is rendered.
  const state = savedBadge(listing.status);
  const isStacked = useLargeText();
  // The year is among the facts because the title is built with `year: null`. A mileage of 0 is
  // still formatted, since only null counts as unknown.
  const facts = [
    year,
    mileage === null ? null : formatMileage(mileage),
    mapFuelType(fuelType),
    transmissionLabel(listing.transmission),
    location,
  ];
  return (
    <Card>
      <Pressable
        role="button"
        aria-busy={isOpening}
        onPress={() => onOpen(listing)}
        style={[styles.content, isStacked && styles.stacked]}
      >
        <Photo uri={images[0]} style={styles.photo}>
          {isOpening ? (
            <ActivityIndicator
              color={Colors.accent}
              aria-label="Opening saved vehicle"
              style={styles.activity}
            />
          ) : null}
        </Photo>
        <View style={[styles.texts, !isStacked && styles.sideBySide]}>
          <AppText kind="rowTitle" style={!isStacked && styles.title}>
            {vehicleDisplayName({ ...listing, year: null })}
          </AppText>
          {state ? (
            <View style={styles.state}>
              <PhotoBadge {...state} />
            </View>
          ) : null}
          <AppText kind="fact" numberOfLines={limitLines(2)}>
            {joinFacts(facts)}
          </AppText>
          <View style={styles.figures}>
            <SavedPrice listing={listing} />
            <AppText kind="fact">{`${formatCount(viewCount)} views`}</AppText>
          </View>
        </View>
      </Pressable>
      <WishlistHeart listing={listing} size={18} style={styles.heart} />
    </Card>
  );
}

/**
 * `title` keeps 32 points free for the heart in the top right corner. It applies only beside the
 * photo, because in a stacked row the title is below the photo. `sideBySide` gives the texts the
 * width that the photo leaves. `activity` covers the whole photo and darkens it, so that the
 * spinner stands out.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  photo: { width: 116, height: 92, borderRadius: Radius.chip },
  activity: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackAlpha45 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start' },
  texts: { gap: 4 },
  sideBySide: { flex: 1 },
  state: { alignItems: 'flex-start' },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  title: { marginRight: 32 },
  // Beside the photo, the heart needs no background.
  heart: {
    top: 0,
    right: 0,
    minWidth: 44,
    minHeight: 44,
    borderWidth: 0,
    backgroundColor: 'transparent',
  },
});
