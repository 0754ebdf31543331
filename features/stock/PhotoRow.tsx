/*
 * Shows photos in a horizontally scrolling row, three of which fit the width of a narrow screen.
 * With `onPress` they become buttons, the first wears a HERO badge and the chosen one a frame.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PhotoBadge } from '@/features/vehicle/shared/cards/PhotoBadge';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

interface PhotoRowProps {
  images: readonly string[];
  /** The index of the photo that is marked with a frame. */
  chosen?: number;
  /**
   * Receives the index within `images`. Without it the photos are plain pictures, and `chosen` has
   * no effect.
   */
  onPress?: (index: number) => void;
}

export function PhotoRow({ images, chosen, onPress }: PhotoRowProps) {
  const { width } = useWindowDimensions();
  // At a width of 390 a photo is (390 - 60) / 3 = 110 wide, so three photos, two gaps of 10 and
  // both paddings of 20 fill the screen exactly. From 540 on, the width stays at 160.
  const size = { width: Math.min(160, (width - 60) / 3) };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.photos}
    >
      {images.map((uri, index) => {
        // The index keeps the keys unique when the same address occurs twice.
        const key = `${index} ${uri}`;
        if (!onPress) return <Photo key={key} uri={uri} style={[styles.photo, size]} />;
        return (
          <Pressable
            key={key}
            role="button"
            aria-label={`Photo ${index + 1} of ${images.length}`}
            onPress={() => onPress(index)}
          >
            <Photo uri={uri} style={[styles.photo, size, index === chosen && styles.chosen]}>
              {index === 0 ? (
                <View style={styles.badge}>
                  <PhotoBadge variant="accent" label="HERO" />
                </View>
              ) : null}
            </Photo>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Cancels out the page's margin, so that the photos scroll to the page's edges.
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -20 },
  photos: { gap: 10, paddingHorizontal: 20 },
  photo: { height: 90, borderRadius: Radius.chip },
  chosen: { borderWidth: 2, borderColor: Colors.accent },
  badge: { position: 'absolute', top: 6, left: 6 },
});
