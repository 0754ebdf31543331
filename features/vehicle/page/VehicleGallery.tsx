import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { GalleryThumbnails } from './GalleryThumbnails';

const HEIGHT = 320;
/** The small photos lie half on the large one, whose wheels they would cover. */
const FOOT = 24;

/** The photos at the top of the page. */
export function VehicleGallery({ images }: { images: readonly string[] }) {
  const { width } = useWindowDimensions();
  const photos = images.filter(Boolean);
  const marks = (shown: number, show: (index: number) => void) => (
    <GalleryThumbnails photos={photos} shown={shown} handleThumbnailPress={show} />
  );
  return (
    <View style={styles.hero}>
      <VehiclePhotos
        isMain
        images={photos}
        width={width}
        height={HEIGHT}
        bottomPadding={FOOT}
        overlay={marks}
      >
        {photos.length > 1 ? undefined : marks}
      </VehiclePhotos>
    </View>
  );
}

const styles = StyleSheet.create({ hero: { height: HEIGHT + FOOT, overflow: 'hidden' } });
