/*
 * Draws one listing as a card that can be pressed: photos with badges, a bookmark and the price on
 * top, then the title, the specs, the services of the seller and the place. `CardFrame` lays out
 * the whole and calls `photos` with the width it has, which sets the width of the pictures. The
 * listing is passed down unchanged to `Badges` and `Place`, which each pick what they show from
 * it. The card keeps no state of its own; a press gives the id of the listing to the owner.
 */
import { StyleSheet, View } from 'react-native';
import { formatMileage } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import { gearboxFact, NOT_SPECIFIED } from '@/data/listings/vehicleCodes';
import { VehiclePhotos } from '@/features/vehicle/offered/photos/VehiclePhotos';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { lines } from '@/ui/lines';
import { Radius, Type } from '@/ui/tokens';
import { Words } from '@/ui/Words';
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
   * Receives the id rather than the listing, so one handler can serve a whole list of cards.
   */
  onPress: (listingId: string) => void;
  /** Left out, the card is as wide as there is room. */
  width?: number;
  /** Lower, and without the place. */
  compact?: boolean;
}

/** A vehicle among others of its seller. */
export function VehicleCard({ listing, onPress, width, compact = false }: VehicleCardProps) {
  // The price rules also return a reserve and a Buy It Now label, which this card doesn't show. A
  // listing that isn't an auction gets its price over "Retail asking price"; an auction without a
  // positive bid or starting bid gets "View auction" in place of a number.
  const { amount, label } = getNativeListingPrice(listing);
  // What lies over the photos comes after `VehiclePhotos`, because later siblings are drawn on
  // top. `trim` removes the space that an empty variant would leave behind the model. A missing
  // year is shown as a dash, and a `bhp` of 0 leaves out its badge rather than claim "0 bhp".
  return (
    <CardFrame
      width={width}
      onPress={() => onPress(listing.id)}
      photos={(room) => (
        <View>
          <VehiclePhotos images={listing.images} width={room} height={compact ? 140 : 180} />
          <Badges listing={listing} />
          <WishlistHeart listing={listing} icon="bookmark" />
          <View style={styles.price}>
            <Words kind="figure" maxFontSizeMultiplier={1.4} style={styles.amount}>
              {amount}
            </Words>
            <Words kind="fact" maxFontSizeMultiplier={1.4} style={styles.label}>
              {label}
            </Words>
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
        <SpecBadge icon="settings-outline" value={gearboxFact(listing.transmission)} />
        {listing.bhp > 0 ? (
          <SpecBadge icon="flash-outline" value={`${listing.bhp} bhp`} variant="accent" />
        ) : null}
      </View>
      <SellerServiceBadges seller={listing.seller} />
      {compact ? null : <Place listing={listing} />}
    </CardFrame>
  );
}

/**
 * Shows the badges in a fixed order, and several may appear at once. A listing with the tier
 * PREMIUM gets two from its tier alone: FEATURED, even if `isFeatured` is false, and PREMIUM. A
 * listing with the tier STANDARD gets STANDARD, and FEATURED only if `isFeatured` is set. Other
 * tiers get no tier badge.
 */
function Badges({ listing }: Pick<VehicleCardProps, 'listing'>) {
  const { bannerLabel, badgeTier, isFeatured, isImported, isSellerVerified, isDepartedSale } = listing;
  const isPremium = badgeTier === 'PREMIUM';
  return (
    <View style={styles.badges}>
      {bannerLabel ? <PhotoBadge look="blue" label={bannerLabel} /> : null}
      {isFeatured || isPremium ? <PhotoBadge look="accent" icon="star" label="FEATURED" /> : null}
      {isImported ? <PhotoBadge look="yellow" icon="globe-outline" label="IMPORTED" /> : null}
      {isPremium || badgeTier === 'STANDARD' ? (
        <PhotoBadge look="blue" icon="shield-checkmark" label={badgeTier} />
      ) : null}
      {isSellerVerified ? <PhotoBadge look="blue" icon="checkmark-circle" label="VERIFIED" /> : null}
      {isDepartedSale ? <PhotoBadge look="grey" label="ESTATE" /> : null}
    </View>
  );
}

/**
 * A component of its own, so that `useMilesAway` runs only for cards that show the place. Calling
 * that hook conditionally in `VehicleCard` would break the rules of hooks when `compact` changes.
 */
function Place({ listing }: Pick<VehicleCardProps, 'listing'>) {
  // `null` means that no distance is known and leaves the pill out. Zero is a real distance, so
  // compare with `null` and not for truth: 0.4 miles is shown as "0 mi away".
  const miles = useMilesAway(listing);
  // When `lines(1)` sets no limit, the town may take several lines, and the row wraps too so that
  // the distance and the fuel can move below it.
  return (
    <View style={[styles.place, !lines(1) && styles.wrapping]}>
      <View style={styles.location}>
        <Ionicons name="location-outline" size={13} color={Colors.textMuted} />
        <Words kind="fact" numberOfLines={lines(1)} style={styles.town}>
          {listing.location}
        </Words>
      </View>
      {miles === null ? null : (
        <Words kind="fact" style={styles.distance}>{`${Math.round(miles)} mi away`}</Words>
      )}
      {listing.fuelType === NOT_SPECIFIED ? null : (
        <Words kind="fact" style={styles.fuel}>
          {listing.fuelType}
        </Words>
      )}
    </View>
  );
}

/**
 * `badges` and `price` lie over the photos with `pointerEvents: 'none'`, so a touch on them
 * reaches the photos beneath. In `place`, the town shrinks while the distance keeps its width, and
 * the automatic margin of `fuel` pushes it to the far end.
 */
const styles = StyleSheet.create({
  badges: {
    position: 'absolute',
    top: 10,
    left: 10,
    // Clear of the bookmark.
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
  place: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  wrapping: { flexWrap: 'wrap' },
  // Gives way first.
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
