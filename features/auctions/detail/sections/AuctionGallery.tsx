import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ListingParam } from '@/data/auctions/auctionsApi';
import { PhotoBadge } from '@/features/browse/offered/cards/PhotoBadge';
import { WishlistHeart } from '@/features/browse/offered/cards/WishlistHeart';
import { ImageCarousel } from '@/features/browse/offered/photos/ImageCarousel';
import { ImageLightbox } from '@/features/browse/offered/photos/ImageLightbox';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface AuctionGalleryProps {
  listing: ListingParam;
  photos: readonly string[];
  isImported: boolean;
}

/** The photos from edge to edge, and all of them once more in small, to go to one at once. */
export function AuctionGallery({ listing, photos, isImported }: AuctionGalleryProps) {
  const { width } = useWindowDimensions();
  const [active, setActive] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const shown = Math.min(active, Math.max(0, photos.length - 1));

  function openFullscreen(index: number) {
    setActive(index);
    setIsOpen(true);
  }

  return (
    <View style={styles.gallery}>
      <ImageCarousel
        isMain
        images={photos}
        width={width}
        height={240}
        showIndicator={false}
        activeIndex={shown}
        onIndexChange={setActive}
        onPress={photos.length > 0 ? openFullscreen : undefined}
      />
      {isImported ? (
        <View style={styles.imported}>
          <PhotoBadge look="yellow" icon="globe-outline" label="IMPORTED" />
        </View>
      ) : null}
      <WishlistHeart listing={listing} size={20} style={styles.heart} />
      {photos.length > 1 ? (
        <>
          <Words kind="fact" style={styles.place}>
            {`Photo ${shown + 1} of ${photos.length} — swipe or select a thumbnail`}
          </Words>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.strip}
            contentContainerStyle={styles.tiles}
          >
            {photos.map((uri, index) => (
              <Pressable
                // biome-ignore lint/suspicious/noArrayIndexKey: the same photo may stand there twice.
                key={index}
                role="button"
                aria-label={`View vehicle photo ${index + 1} of ${photos.length}`}
                aria-selected={index === shown}
                onPress={() => setActive(index)}
              >
                <Photo uri={uri} fit="cover" style={[styles.tile, index === shown && styles.shownTile]} />
              </Pressable>
            ))}
          </ScrollView>
        </>
      ) : null}
      <ImageLightbox
        visible={isOpen}
        images={photos}
        initialIndex={shown}
        onIndexChange={setActive}
        onClose={() => setIsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { marginTop: -20, marginHorizontal: -20 },
  imported: { position: 'absolute', top: 12, left: 12, pointerEvents: 'none' },
  heart: { top: 12, right: 12, width: 44, height: 44, borderRadius: Radius.pill },
  place: { marginTop: 12, marginHorizontal: 20 },
  strip: { flexGrow: 0, flexShrink: 0, marginTop: 8 },
  tiles: { gap: 8, paddingHorizontal: 20 },
  tile: { width: 78, height: 60, borderWidth: 2, borderColor: Colors.border, borderRadius: Radius.chip },
  shownTile: { borderColor: Colors.infoBlue },
});
