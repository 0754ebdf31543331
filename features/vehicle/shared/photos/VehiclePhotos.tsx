import { type ReactNode, useState } from 'react';
import { clampPhotoIndex } from './fullscreenPhotoRules';
import { ImageCarousel } from './ImageCarousel';
import { ImageLightbox } from './ImageLightbox';

/** What leads to one photo or another tells it by `showPhoto`. */
type RenderOverlay = (activeIndex: number, showPhoto: (index: number) => void) => ReactNode;

interface VehiclePhotosProps {
  images: readonly string[];
  width: number;
  height: number;
  showIndicator?: boolean;
  bottomPadding?: number;
  /** The main photos of a page, not those of a card among others. */
  isMain?: boolean;
  /** The box of a vehicle without photos has been pressed. */
  onPressEmpty?: () => void;
  /** Stands over several photos in place of the indicator, and follows them also while they move. */
  overlay?: RenderOverlay;
  /** Stands beside the photos, and follows them once they rest. */
  children?: RenderOverlay;
}

/** A vehicle's photos: a tap shows them over the whole screen, and the page follows to the photo seen last. */
export function VehiclePhotos({ images, onPressEmpty, overlay, children, ...carousel }: VehiclePhotosProps) {
  const [activeImage, setActiveImage] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const photos = images.filter(Boolean);
  const activeIndex = clampPhotoIndex(activeImage, photos.length);

  function openFullscreen(index: number) {
    setActiveImage(index);
    setIsOpen(true);
  }

  return (
    <>
      <ImageCarousel
        {...carousel}
        images={photos}
        overlay={overlay && ((centredIndex) => overlay(centredIndex, setActiveImage))}
        activeIndex={activeIndex}
        onIndexChange={setActiveImage}
        onPress={photos.length > 0 ? openFullscreen : onPressEmpty}
      />
      {children?.(activeIndex, setActiveImage)}
      <ImageLightbox
        visible={isOpen}
        images={photos}
        initialIndex={activeIndex}
        onIndexChange={setActiveImage}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}
