import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Carousel } from '@/ui/Carousel';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { clampPhotoIndex } from './fullscreenPhotoRules';
import { PhotoIndicator } from './PhotoIndicator';

interface ImageCarouselProps {
  /** The addresses as they are stored; empty ones are left out. */
  images: readonly string[];
  width: number;
  height: number;
  /** A photo has been tapped, or the box without photos. */
  onPress?: (index: number) => void;
  maxImages?: number;
  showIndicator?: boolean;
  /** Stands over several photos in place of the indicator, and is told which is in the middle, also while they move. */
  overlay?: (centredIndex: number) => ReactNode;
  /** The height beneath the photos that belongs to what stands over them, so that it can be pressed there, too. */
  bottomPadding?: number;
  /** The photo to show. Its owner must follow `onIndexChange`. */
  activeIndex?: number;
  onIndexChange?: (index: number) => void;
  /**
   * The main photos of a page, not those of a card among others: the neighbours are there before a finger moves, and
   * another `activeIndex` is scrolled to.
   */
  isMain?: boolean;
}

/**
 * When the photos over the whole screen close, a browser goes back to what had the focus: to the photo that was pressed,
 * although another has been looked at since, or to a control that has long been scrolled away.
 */
const preventFocus = {
  onMouseDown(event: MouseEvent) {
    event.preventDefault();
    (event.view?.document.activeElement as HTMLElement | null)?.blur();
  },
};

/** A vehicle's photos in a box of fixed size, of which a swipe brings one after the other. */
export function ImageCarousel({
  images,
  width,
  height,
  onPress,
  maxImages = 100,
  showIndicator = true,
  overlay,
  bottomPadding = 0,
  activeIndex,
  onIndexChange,
  isMain = false,
}: ImageCarouselProps) {
  const [page, setPage] = useState(0);
  const photos = images.filter(Boolean).slice(0, maxImages);
  const count = photos.length;
  const shown = clampPhotoIndex(activeIndex ?? page, count);
  const size = { width, height };

  if (count === 0) {
    return (
      <Pressable
        role={onPress ? 'button' : 'img'}
        aria-label="Vehicle photo unavailable"
        disabled={!onPress}
        onPress={() => onPress?.(0)}
        style={[size, styles.empty]}
      >
        <Ionicons name="car-outline" size={28} color={Colors.textMuted} />
        <AppText kind="fact">No photo available</AppText>
      </Pressable>
    );
  }

  const renderPhoto = (uri: string, index: number) => {
    const label = `Vehicle photo ${index + 1} of ${count}`;
    return onPress ? (
      // Doesn't dim under the finger, which may be about to swipe.
      <Pressable {...preventFocus} role="button" aria-label={label} onPress={() => onPress(index)}>
        <Photo uri={uri} style={size} />
      </Pressable>
    ) : (
      <Photo uri={uri} label={label} style={size} />
    );
  };

  return (
    <View style={[{ width, height: height + bottomPadding }, styles.box]}>
      {count === 1 ? (
        renderPhoto(photos[0] as string, 0)
      ) : (
        <Carousel
          label="Vehicle photos"
          items={photos}
          keyExtractor={(uri, index) => `${index} ${uri}`}
          width={width}
          index={shown}
          onIndexChange={(index) => {
            setPage(index);
            onIndexChange?.(index);
          }}
          renderPage={renderPhoto}
          disableAnimation={!isMain}
          lazy={!isMain}
          overlay={
            overlay ??
            ((centredIndex) => (showIndicator ? <PhotoIndicator index={centredIndex} count={count} /> : null))
          }
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: Colors.bgElevated },
});
