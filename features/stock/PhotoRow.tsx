import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PhotoBadge } from '@/features/vehicle/offered/cards/PhotoBadge';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

interface PhotoRowProps {
  images: readonly string[];
  /** The one looked at last, which has a frame. */
  chosen?: number;
  /** Opens a photo. */
  onPress?: (place: number) => void;
}

/** A vehicle's photos side by side, of which three fit on a phone. */
export function PhotoRow({ images, chosen, onPress }: PhotoRowProps) {
  const { width } = useWindowDimensions();
  const size = { width: Math.min(160, (width - 60) / 3) };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.photos}
    >
      {images.map((uri, place) => {
        const key = `${place} ${uri}`;
        if (!onPress) return <Photo key={key} uri={uri} style={[styles.photo, size]} />;
        return (
          <Pressable
            key={key}
            role="button"
            aria-label={`Photo ${place + 1} of ${images.length}`}
            onPress={() => onPress(place)}
          >
            <Photo uri={uri} style={[styles.photo, size, place === chosen && styles.chosen]}>
              {place === 0 ? (
                <View style={styles.badge}>
                  <PhotoBadge look="accent" label="HERO" />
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
  // To the edges of the page.
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -20 },
  photos: { gap: 10, paddingHorizontal: 20 },
  photo: { height: 90, borderRadius: Radius.chip },
  chosen: { borderWidth: 2, borderColor: Colors.accent },
  badge: { position: 'absolute', top: 6, left: 6 },
});
