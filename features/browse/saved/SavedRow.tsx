import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { factLine, formatCount, formatMileage } from '@/core/formats';
import { gearboxFact, mapFuelType } from '@/data/listings/vehicleCodes';
import { shownName } from '@/data/listings/vehicleName';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/offered/cards/WishlistHeart';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { lines } from '@/ui/lines';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { Words } from '@/ui/Words';
import type { SavedCardProps } from './SavedCard';
import { SavedPrice } from './SavedPrice';
import { savedState } from './savedRules';

/** A saved vehicle in the list. */
export function SavedRow({ listing, isOpening, onOpen }: SavedCardProps) {
  const { images, year, mileage, fuelType, location, viewCount = 0 } = listing;
  const state = savedState(listing.status);
  const isStacked = useLargeText();
  const facts = [
    year,
    mileage === null ? null : formatMileage(mileage),
    mapFuelType(fuelType),
    gearboxFact(listing.transmission),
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
        <View style={[styles.texts, !isStacked && styles.beside]}>
          <Words kind="rowTitle" style={!isStacked && styles.title}>
            {shownName({ ...listing, year: null })}
          </Words>
          {state ? (
            <View style={styles.state}>
              <PhotoBadge {...state} />
            </View>
          ) : null}
          <Words kind="fact" numberOfLines={lines(2)}>
            {factLine(facts)}
          </Words>
          <View style={styles.figures}>
            <SavedPrice listing={listing} />
            <Words kind="fact">{`${formatCount(viewCount)} views`}</Words>
          </View>
        </View>
      </Pressable>
      <WishlistHeart listing={listing} size={18} style={styles.heart} />
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  photo: { width: 116, height: 92, borderRadius: Radius.chip },
  activity: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackAlpha45 },
  stacked: { flexDirection: 'column', alignItems: 'flex-start' },
  texts: { gap: 4 },
  beside: { flex: 1 },
  state: { alignItems: 'flex-start' },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  title: { marginRight: 32 },
  // Beside the photo it needs no disc.
  heart: {
    top: 0,
    right: 0,
    minWidth: 44,
    minHeight: 44,
    borderWidth: 0,
    backgroundColor: 'transparent',
  },
});
