/*
 * Shows the vehicle's photos at the top of the page, with a row of thumbnails that follows the
 * active photo and can change it.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { VehiclePhotos } from '@/features/vehicle/shared/photos/VehiclePhotos';
import { MAX_PAGE_WIDTH } from '@/ui/pageColumn';
import { GalleryThumbnails } from './GalleryThumbnails';

const HEIGHT = 320;
/** The thumbnails extend this far below the photo, so that they hide less of the vehicle. */
const THUMBNAIL_OVERLAP = 24;

export function VehicleGallery({ images }: { images: readonly string[] }) {
  // Wide screens get the page's maximum width, so the photo is no wider than the column.
  const width = Math.min(useWindowDimensions().width, MAX_PAGE_WIDTH);
  // Empty entries are removed once, before both users of the list, so that an index means the same
  // photo in the gallery and in the thumbnails.
  const photos = images.filter(Boolean);
  const renderThumbnails = (activeIndex: number, showPhoto: (index: number) => void) => (
    <GalleryThumbnails photos={photos} activeIndex={activeIndex} handleThumbnailPress={showPhoto} />
  );
  return (
    <View style={styles.hero}>
      <VehiclePhotos
        isMain
        images={photos}
        width={width}
        height={HEIGHT}
        bottomPadding={THUMBNAIL_OVERLAP}
        overlay={renderThumbnails}
      >
        {photos.length > 1 ? undefined : renderThumbnails}
      </VehiclePhotos>
    </View>
  );
}

/**
 * The frame is 320 + 24 = 344 high, which makes room for the thumbnails below the photo. Anything
 * beyond that is clipped.
 */
const styles = StyleSheet.create({ hero: { height: HEIGHT + THUMBNAIL_OVERLAP, overflow: 'hidden' } });
