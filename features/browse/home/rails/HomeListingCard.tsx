/*
 * Renders a car listing as a card with photo, title, price and grade. Pressing it reports the
 * listing's id, and the parent decides what opens. The wishlist heart gets the whole listing and
 * sits on top of the photos.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage, formatPrice, replaceUnderscores } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { vehicleDisplayName } from '@/data/listings/vehicleName';
import { CardFrame } from '@/features/vehicle/shared/cards/CardFrame';
import { CardTitle } from '@/features/vehicle/shared/cards/CardTitle';
import { GradeChip } from '@/features/vehicle/shared/cards/GradeChip';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';

interface HomeListingCardProps {
  listing: CarListing;
  /**
   * Called by the frame and also by `VehiclePhotos` through `onPressEmpty`.
   */
  onPress: (listingId: string) => void;
}

export function HomeListingCard({ listing, onPress }: HomeListingCardProps) {
  // The eyebrow shows the year, or “—” if there is none. `vehicleDisplayName` therefore gets a
  // copy of the listing with `year: null`, so it has no year to repeat in the title.
  const { id, images, isFeatured, year, fuelType, mileage, exteriorGrade, price } = listing;
  return (
    <CardFrame
      width={240}
      onPress={() => onPress(id)}
      renderPhotos={(width) => (
        <View>
          <VehiclePhotos images={images} width={width} height={150} onPressEmpty={() => onPress(id)} />
          {isFeatured ? (
            <View style={styles.corner}>
              <PhotoBadge variant="yellow" label="FEATURED" />
            </View>
          ) : null}
          <WishlistHeart listing={listing} />
        </View>
      )}
    >
      <CardTitle
        eyebrow={`${year ?? '—'} · ${replaceUnderscores(fuelType)} · ${formatMileage(mileage)}`}
        title={vehicleDisplayName({ ...listing, year: null })}
      />
      <View style={styles.price}>
        <AppText kind="figure">{formatPrice(price)}</AppText>
        {/* Beside the title, the grade would cut off long names. */}
        <GradeChip grade={exteriorGrade} />
      </View>
    </CardFrame>
  );
}

/**
 * The featured badge lets presses through to the photo. `flexWrap` moves the grade to a second
 * line if it doesn't fit beside the price.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 10, left: 10, pointerEvents: 'none' },
  price: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
});
