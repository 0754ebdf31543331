/*
 * Lies over the photos of a vehicle and shows which one is in view: dots and a row of small tiles
 * at the bottom, a counter at the top right. The owner holds the position. It comes in as
 * `activeIndex` and marks the dot, the tile and the counter together, and a press on a tile goes
 * back to the owner through `handleThumbnailPress`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  fullscreenPhotoAccessibilityLabel,
  fullscreenPhotoCounter,
} from '@/features/vehicle/shared/photos/fullscreenPhotoRules';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

/**
 * With more photos than this, the last tile also carries the number of photos from itself onwards.
 * For 8 photos it reads "+4", standing for photos 5 to 8; for exactly 5 it is a plain tile.
 */
const MAX_TILES = 5;
/**
 * Keeps the dots on one line: 20 of them, one being wide, take 227 points with their gaps. Beyond
 * that they are left out, and the counter alone gives the exact position.
 */
const MAX_DOTS = 20;
/** Places the photo counter below the `HeroActions`. */
const COUNTER_TOP = 60;

interface GalleryThumbnailsProps {
  photos: readonly string[];
  /** The index of the photo in view. Also changes during a swipe. */
  activeIndex: number;
  /**
   * Gets an index into `photos`, counted from 0. The tile with the "+" passes its own index, 4,
   * like any other tile.
   */
  handleThumbnailPress: (index: number) => void;
}

/**
 * Tiles are the first photos and don't scroll along, so from the sixth photo on no tile is marked,
 * and the dots and the counter show the position.
 */
export function GalleryThumbnails({ photos, activeIndex, handleThumbnailPress }: GalleryThumbnailsProps) {
  const { top } = useSafeAreaInsets();
  const count = photos.length;
  return (
    <>
      <View style={styles.footer}>
        {count > 1 && count <= MAX_DOTS ? <Dots count={count} activeIndex={activeIndex} /> : null}
        <View style={styles.tiles}>
          {photos.slice(0, MAX_TILES).map((uri, index) => (
            <Pressable
              // biome-ignore lint/suspicious/noArrayIndexKey: the same photo may appear twice.
              key={index}
              role="button"
              aria-label={`Show photo ${index + 1}`}
              onPress={() => handleThumbnailPress(index)}
            >
              <Photo uri={uri} fit="cover" style={[styles.tile, index === activeIndex && styles.activeTile]}>
                {index === MAX_TILES - 1 && count > MAX_TILES ? (
                  <View style={styles.more}>
                    <AppText kind="rowTitle" maxFontSizeMultiplier={1.4} style={styles.onPhoto}>
                      {`+${count - MAX_TILES + 1}`}
                    </AppText>
                  </View>
                ) : null}
              </Photo>
            </Pressable>
          ))}
        </View>
      </View>
      <View style={[styles.counter, { top: top + COUNTER_TOP }]}>
        <AppText
          kind="fact"
          maxFontSizeMultiplier={1.6}
          aria-label={fullscreenPhotoAccessibilityLabel(activeIndex, count)}
          style={styles.onPhoto}
        >
          {fullscreenPhotoCounter(activeIndex, count)}
        </AppText>
      </View>
    </>
  );
}

/**
 * Hidden from screen readers, as the counter carries a label with the same position. A single
 * photo gets no dots.
 */
const Dots = ({ count, activeIndex }: { count: number; activeIndex: number }) => (
  <View aria-hidden style={styles.dots}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: dots are identified by their index.
      <View key={index} style={[styles.dot, index === activeIndex && styles.activeDot]} />
    ))}
  </View>
);

/**
 * The overlay must not block swipes on the photos beneath. `box-none` lets touches between the
 * tiles through while the tiles still react, and `none` does so for the dots and the counter
 * entirely. The border of a tile has the same width whether active or not, so marking one doesn't
 * move the others.
 */
const styles = StyleSheet.create({
  footer: { position: 'absolute', bottom: 0, alignSelf: 'center', gap: 10, pointerEvents: 'box-none' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 5, pointerEvents: 'none' },
  dot: { width: 6, height: 6, borderRadius: Radius.pill, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  activeDot: { width: 18, backgroundColor: Colors.onAccent },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 8, pointerEvents: 'box-none' },
  tile: {
    width: 48,
    height: 48,
    borderWidth: 2,
    borderColor: Colors.blackAlpha50,
    borderRadius: Radius.chip,
  },
  activeTile: { borderColor: Colors.accent },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  onPhoto: { color: Colors.onAccent },
  counter: {
    position: 'absolute',
    right: 12,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: Radius.pill,
    backgroundColor: Colors.blackAlpha55,
    pointerEvents: 'none',
  },
});
