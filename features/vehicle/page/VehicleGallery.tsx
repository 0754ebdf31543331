import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ImageCarousel } from '@/features/browse/offered/photos/ImageCarousel';
import { ImageLightbox } from '@/features/browse/offered/photos/ImageLightbox';
import { GalleryMarks } from './GalleryMarks';

const HEIGHT = 320;

/** The photos at the top of the page. A tap shows them over the whole screen, and the page follows. */
export function VehicleGallery({ images }: { images: readonly string[] }) {
  const { width } = useWindowDimensions();
  const [activeImage, setActiveImage] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const photos = images.filter(Boolean);
  const shown = Math.min(activeImage, Math.max(0, photos.length - 1));

  function openFullscreen(index: number) {
    setActiveImage(index);
    setIsOpen(true);
  }

  const marks = (middle: number) => (
    <GalleryMarks photos={photos} shown={middle} handleThumbnailPress={setActiveImage} />
  );

  return (
    <View style={styles.hero}>
      <ImageCarousel
        isMain
        images={photos}
        width={width}
        height={HEIGHT}
        overlay={marks}
        activeIndex={shown}
        onIndexChange={setActiveImage}
        onPress={openFullscreen}
      />
      {photos.length > 1 ? null : marks(0)}
      <ImageLightbox
        visible={isOpen}
        images={photos}
        initialIndex={shown}
        onIndexChange={setActiveImage}
        onClose={() => setIsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ hero: { height: HEIGHT, overflow: 'hidden' } });
