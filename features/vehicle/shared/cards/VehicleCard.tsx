/*
 * Draws one vehicle as a card that can be pressed, with its photos on top and its title, specs,
 * seller services and location below. `CardFrame` passes a width to the function that renders the
 * photos, and the badges, the save button and the price are laid over them. The price and its
 * label come from the shared price rules, and the distance from a hook that combines the listing's
 * position with the user's. Facts that are missing either show a placeholder, like the year, or
 * are left out, like the power and the distance.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { NOT_SPECIFIED, transmissionLabel } from '@/data/listings/vehicleCodes';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { limitLines } from '@/ui/limitLines';
import { Radius, Type } from '@/ui/tokens';
import { CardFrame } from './CardFrame';
import { CardTitle } from './CardTitle';
import { getNativeListingPrice } from './listingPriceRules';
import { PhotoBadge } from './PhotoBadge';
import { SellerServiceBadges } from './SellerServiceBadges';
import { SpecBadge } from './SpecBadge';
import { useMilesAway } from './useMilesAway';
import { WishlistHeart } from './WishlistHeart';

interface VehicleCardProps {
  listing: CarListing;
  /**
   * Gets the id rather than the listing, so one function can serve a whole list of cards.
   */
  onPress: (listingId: string) => void;
  /** By default, the card fills the available width. */
  width?: number;
  /** Reduces the photo's height, and hides the location, distance and fuel type. */
  compact?: boolean;
}

/** A vehicle in a list of its seller's vehicles. */
export function VehicleCard({ listing, onPress, width, compact = false }: VehicleCardProps) {
  // The reserve and Buy It Now labels of the result aren't used here. An auction with a bid of
  // 15250 shows just "£15,250" and "Current bid".
  const { amount, label } = getNativeListingPrice(listing);
  return (
    <CardFrame
      width={width}
      onPress={() => onPress(listing.id)}
      renderPhotos={(photoWidth) => (
        <View>
          <VehiclePhotos images={listing.images} width={photoWidth} height={compact ? 140 : 180} />
          <Badges listing={listing} />
          <WishlistHeart listing={listing} icon="bookmark" />
          <View style={styles.price}>
            <AppText kind="figure" maxFontSizeMultiplier={1.4} style={styles.amount}>
              {amount}
            </AppText>
            <AppText kind="fact" maxFontSizeMultiplier={1.4} style={styles.label}>
              {label}
            </AppText>
          </View>
        </View>
      )}
    >
      <CardTitle
        eyebrow={listing.make}
        title={`${listing.model} ${listing.variant}`.trim()}
        grade={listing.exteriorGrade}
      />
      <View style={styles.specs}>
        <SpecBadge icon="speedometer-outline" value={formatMileage(listing.mileage)} />
        <SpecBadge icon="calendar-outline" value={`${listing.year ?? '—'}`} />
        <SpecBadge icon="settings-outline" value={transmissionLabel(listing.transmission)} />
        {listing.bhp > 0 ? (
          <SpecBadge icon="flash-outline" value={`${listing.bhp} bhp`} variant="accent" />
        ) : null}
      </View>
      <SellerServiceBadges seller={listing.seller} />
      {compact ? null : <LocationRow listing={listing} />}
    </CardFrame>
  );
}

/**
 * The order of the elements is the order on the photo, where badges that don't fit wrap onto the
 * next line. A premium listing gets two badges from its tier alone: "FEATURED", even if
 * `isFeatured` is false, and "PREMIUM". Other tiers than premium and standard get no tier badge.
 */
function Badges({ listing }: Pick<VehicleCardProps, 'listing'>) {
  const { bannerLabel, badgeTier, isFeatured, isImported, isSellerVerified, isDepartedSale } = listing;
  const isPremium = badgeTier === 'PREMIUM';
  return (
    <View style={styles.badges}>
      {bannerLabel ? <PhotoBadge variant="blue" label={bannerLabel} /> : null}
      {isFeatured || isPremium ? <PhotoBadge variant="accent" icon="star" label="FEATURED" /> : null}
      {isImported ? <PhotoBadge variant="yellow" icon="globe-outline" label="IMPORTED" /> : null}
      {isPremium || badgeTier === 'STANDARD' ? (
        <PhotoBadge variant="blue" icon="shield-checkmark" label={badgeTier} />
      ) : null}
      {isSellerVerified ? <PhotoBadge variant="blue" icon="checkmark-circle" label="VERIFIED" /> : null}
      {isDepartedSale ? <PhotoBadge variant="grey" label="ESTATE" /> : null}
    </View>
  );
}

/**
 * A component of its own because hooks can't be called conditionally: a compact card doesn't
 * render it, and so doesn't run `useMilesAway` either.
 */
function LocationRow({ listing }: Pick<VehicleCardProps, 'listing'>) {
  // Null means that the distance is unknown. Zero is a real distance, shown as "0 mi away", so the
  // check below compares with null instead of testing for a truthy value.
  const miles = useMilesAway(listing);
  return (
    <View style={[styles.locationRow, !limitLines(1) && styles.wrapping]}>
      <View style={styles.location}>
        <Ionicons name="location-outline" size={13} color={Colors.textMuted} />
        <AppText kind="fact" numberOfLines={limitLines(1)} style={styles.town}>
          {listing.location}
        </AppText>
      </View>
      {miles === null ? null : (
        <AppText kind="fact" style={styles.distance}>{`${Math.round(miles)} mi away`}</AppText>
      )}
      {listing.fuelType === NOT_SPECIFIED ? null : (
        <AppText kind="fact" style={styles.fuel}>
          {listing.fuelType}
        </AppText>
      )}
    </View>
  );
}

/**
 * `badges` and `price` lie on top of the photos and ignore touches, so that presses and swipes
 * reach what is beneath them. Without `pointerEvents: 'none'`, the areas they cover would block
 * the photos.
 */
const styles = StyleSheet.create({
  badges: {
    position: 'absolute',
    top: 10,
    left: 10,
    // Leaves room for the bookmark button.
    right: 50,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 5,
    pointerEvents: 'none',
  },
  price: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    maxWidth: '85%',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: Radius.chip,
    backgroundColor: Colors.blackAlpha75,
    pointerEvents: 'none',
  },
  amount: { textAlign: 'right', color: Colors.onAccent },
  label: { fontSize: Type.micro, textAlign: 'right', color: Colors.onAccentMuted },
  specs: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  locationRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  wrapping: { flexWrap: 'wrap' },
  // Shrinks, so that a long place name leaves room for the distance.
  location: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  town: { flexShrink: 1 },
  distance: {
    flexShrink: 0,
    paddingHorizontal: 8,
    paddingVertical: 2,
    overflow: 'hidden',
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgSurface,
    color: Colors.textSecondary,
  },
  fuel: { marginLeft: 'auto' },
});
