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
  /** The stored URLs, which may have a `#vl-photo=…` fragment. Empty URLs are left out. */
  images: readonly string[];
  width: number;
  height: number;
  /** Called when a photo or the "No photo available" box is pressed. */
  onPress?: (index: number) => void;
  maxImages?: number;
  showIndicator?: boolean;
  /** Replaces the indicator if there are several photos. `centredIndex` also changes during a swipe. */
  overlay?: (centredIndex: number) => ReactNode;
  /** Extra height below the photos for the overlay, so that its controls can be pressed there. */
  bottomPadding?: number;
  /** Update this in `onIndexChange`. Otherwise, the carousel returns to the previous photo after a swipe. */
  activeIndex?: number;
  onIndexChange?: (index: number) => void;
  /**
   * Whether these are the main photos of a page. The photos next to the current one then load before the first swipe,
   * and the carousel scrolls to a new `activeIndex` with an animation.
   */
  isMain?: boolean;
}

/**
 * When the fullscreen photos close, `react-native-web` returns the focus to the element that had it before, and the
 * browser scrolls there. By then, the user may have moved on to another photo. So a click or tap on a photo leaves
 * no element focused.
 */
const preventFocus = {
  onMouseDown(event: MouseEvent) {
    event.preventDefault();
    (event.view?.document.activeElement as HTMLElement | null)?.blur();
  },
};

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
      // Has no pressed style, because the touch may be the start of a swipe.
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
