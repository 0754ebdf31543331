/*
 * Draws the photos of a result with what belongs on them: badges, the wishlist heart, a ribbon and
 * a stamp. The layers with badges and the stamp let touches through, so whatever lies underneath
 * still receives them. A sold car loses its ribbon and heart and gets a stamp instead.
 */
import { StyleSheet, View } from 'react-native';
import type { CarListing } from '@/data/listings/carListing';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FontFamily, Radius } from '@/ui/tokens';
import { ribbonColor, writeOffLetter } from './resultCardRules';

interface ResultPhotosProps {
  listing: CarListing;
  width: number;
}

/**
 * Covers photos and ribbon together. With a ribbon, the photos shrink to 240 − 28 = 212, so cards
 * with and without one line up.
 */
const HEIGHT = 240;
/**
 * Also the minimum height of the ribbon, which can grow with large text.
 */
const RIBBON = 28;

export function ResultPhotos({ listing, width }: ResultPhotosProps) {
  const { status, badgeTier, isFeatured, linkedListing } = listing;
  const isSold = status === 'SOLD';
  // An empty label counts as none, which leaves the photos at full height.
  const ribbon = isSold ? null : listing.bannerLabel;
  const letter = writeOffLetter(listing);
  // The tier alone isn't enough: the badge below also leaves out caravans.
  const hasReport = badgeTier === 'PREMIUM' || badgeTier === 'STANDARD';
  // The stamp comes last so that it is drawn on top. Cars with an accepted offer have one too, but
  // unlike sold cars they keep their heart and ribbon.
  return (
    <View>
      <VehiclePhotos images={listing.images} width={width} height={HEIGHT - (ribbon ? RIBBON : 0)} />
      <View style={styles.left}>
        {isFeatured ? <PhotoBadge variant="yellow" icon="flash" label="FEATURED" /> : null}
        {linkedListing?.type === 'AUCTION' ? (
          <PhotoBadge variant="amber" icon="hammer-outline" label="Also at Auction" />
        ) : null}
      </View>
      {isSold ? null : <WishlistHeart listing={listing} size={24} style={styles.heart} />}
      <View style={styles.right}>
        {listing.isImported ? (
          <PhotoBadge variant="yellow" icon="globe-outline" label="IMPORTED VEHICLE" />
        ) : null}
        {letter ? <PhotoBadge variant="orange" label={`Category ${letter}`} /> : null}
        {hasReport && listing.bodyTypeRaw !== 'CARAVAN' ? (
          <PhotoBadge variant="white" icon="shield-checkmark-outline" label="History Report Included" />
        ) : null}
      </View>
      {ribbon ? (
        <View style={[styles.ribbon, { backgroundColor: ribbonColor(ribbon) }]}>
          <AppText kind="caption" numberOfLines={1} maxFontSizeMultiplier={1.6} style={styles.ribbonLabel}>
            {ribbon}
          </AppText>
        </View>
      ) : null}
      {isSold || status === 'OFFER_ACCEPTED' ? (
        <View style={styles.stampArea}>
          <AppText kind="section" style={[styles.stamp, { color: isSold ? '#ef4444' : '#fbbf24' }]}>
            {isSold ? 'SOLD' : 'SALE PENDING'}
          </AppText>
        </View>
      ) : null}
    </View>
  );
}

/**
 * `stampArea` fills the whole frame, ribbon included, to centre the stamp.
 */
const styles = StyleSheet.create({
  left: { position: 'absolute', top: 12, left: 12, alignItems: 'flex-start', gap: 6, pointerEvents: 'none' },
  heart: { minWidth: 44, minHeight: 44 },
  // Below the heart.
  right: { position: 'absolute', top: 62, right: 12, alignItems: 'flex-end', gap: 6, pointerEvents: 'none' },
  ribbon: {
    minHeight: RIBBON,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  ribbonLabel: { fontFamily: FontFamily.black, letterSpacing: 2, color: Colors.onAccent },
  stampArea: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  stamp: {
    paddingHorizontal: 18,
    paddingVertical: 8,
    borderRadius: Radius.chip,
    backgroundColor: Colors.blackAlpha75,
    fontFamily: FontFamily.black,
    letterSpacing: 2,
    transform: [{ rotate: '-8deg' }],
  },
});
