/*
 * Shows the photos of the vehicle at the top of the auction page, with a badge for imported cars
 * and a wishlist heart on top. `VehiclePhotos` owns the current position and passes it to its
 * child function together with `showPhoto`. The thumbnails use these two to mark the current photo
 * and to jump to another, so no second copy of the position exists here.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { WishlistHeart } from '@/features/vehicle/shared/cards/WishlistHeart';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { MAX_PAGE_WIDTH } from '@/ui/pageColumn';
import { Radius } from '@/ui/tokens';

interface AuctionGalleryProps {
  /**
   * Needed for the wishlist heart only; the pictures come from `photos`, which the caller has
   * already chosen and filtered.
   */
  listing: ListingParam;
  photos: readonly string[];
  isImported: boolean;
}

export function AuctionGallery({ listing, photos, isImported }: AuctionGalleryProps) {
  // The photo width is set in numbers, so it must be capped like the page column. On a window
  // wider than `MAX_PAGE_WIDTH` the photos would otherwise be wider than the page.
  const width = Math.min(useWindowDimensions().width, MAX_PAGE_WIDTH);
  return (
    <View style={styles.gallery}>
      <VehiclePhotos isMain images={photos} width={width} height={240} showIndicator={false}>
        {(photoIndex, showPhoto) => (
          <>
            {isImported ? (
              <View style={styles.imported}>
                <PhotoBadge variant="yellow" icon="globe-outline" label="IMPORTED" />
              </View>
            ) : null}
            <WishlistHeart listing={listing} size={20} style={styles.heart} />
            {photos.length > 1 ? (
              <Thumbnails photos={photos} photoIndex={photoIndex} showPhoto={showPhoto} />
            ) : null}
          </>
        )}
      </VehiclePhotos>
    </View>
  );
}

interface ThumbnailsProps {
  photos: readonly string[];
  /**
   * Counts from zero, as does the argument of `showPhoto`. The visible and spoken texts add one,
   * so index 0 of five photos reads "Photo 1 of 5".
   */
  photoIndex: number;
  showPhoto: (index: number) => void;
}

/**
 * Rendered only for two or more photos, because a single one leaves nothing to choose.
 */
const Thumbnails = ({ photos, photoIndex, showPhoto }: ThumbnailsProps) => (
  <>
    <AppText kind="fact" style={styles.position}>
      {`Photo ${photoIndex + 1} of ${photos.length} — swipe or select a thumbnail`}
    </AppText>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {photos.map((uri, index) => (
        <Pressable
          // biome-ignore lint/suspicious/noArrayIndexKey: a listing may contain a photo twice.
          key={index}
          role="button"
          aria-label={`View vehicle photo ${index + 1} of ${photos.length}`}
          aria-selected={index === photoIndex}
          onPress={() => showPhoto(index)}
        >
          <Photo uri={uri} fit="cover" style={[styles.tile, index === photoIndex && styles.shownTile]} />
        </Pressable>
      ))}
    </ScrollView>
  </>
);

/**
 * The gallery reaches 20 beyond its container at the top and sides, and `position` and `tiles` add
 * 20 again to bring their content back in line. The badge ignores touches, so a swipe that begins
 * on it still reaches the photos. Each tile has a border of the same width, so selecting one
 * changes only its colour and moves nothing.
 */
const styles = StyleSheet.create({
  gallery: { marginTop: -20, marginHorizontal: -20 },
  imported: { position: 'absolute', top: 12, left: 12, pointerEvents: 'none' },
  heart: { top: 12, right: 12, width: 44, height: 44, borderRadius: Radius.pill },
  position: { marginTop: 12, marginHorizontal: 20 },
  strip: { flexGrow: 0, flexShrink: 0, marginTop: 8 },
  tiles: { gap: 8, paddingHorizontal: 20 },
  tile: { width: 78, height: 60, borderWidth: 2, borderColor: Colors.border, borderRadius: Radius.chip },
  shownTile: { borderColor: Colors.infoBlue },
});
