import { type ReactNode, useState } from 'react';
import { clampPhotoIndex } from './fullscreenPhotoRules';
import { ImageCarousel } from './ImageCarousel';
import { ImageLightbox } from './ImageLightbox';

type RenderOverlay = (activeIndex: number, showPhoto: (index: number) => void) => ReactNode;

interface VehiclePhotosProps {
  images: readonly string[];
  width: number;
  height: number;
  showIndicator?: boolean;
  bottomPadding?: number;
  /** See `ImageCarousel`. */
  isMain?: boolean;
  /** Called when the "No photo available" box is pressed. */
  onPressEmpty?: () => void;
  /** Replaces the indicator if there are several photos. Also updates during a swipe. */
  overlay?: RenderOverlay;
  /** Rendered after the carousel. Updates when a swipe has ended. */
  children?: RenderOverlay;
}

/** Pressing a photo opens the fullscreen viewer. When that closes, the carousel shows the last photo seen there. */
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
